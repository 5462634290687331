#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/ui/forms/Form.h"

/// The bar of counters across the top of the screen.
class TopMenuUI : public Tracked {
public:
    explicit TopMenuUI(const Ref<Node>& pattern) : root(Form::Create(pattern, "Canvas")) {}

    void Show() { root->SetActive(true); }
    void Hide() { root->SetActive(false); }

private:
    OwnNode root;
};
