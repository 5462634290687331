#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/Form.h"
#include "shop/offers/OfferSlots.h"

/// A window of packs on the main canvas, or below an anchor.
class SlotsOfferRenderer : public Tracked, public OfferSlots {
public:
    explicit SlotsOfferRenderer(const Ref<Node>& pattern, const Ref<Node>& anchor = {})
        : root(anchor ? Instantiate(pattern, anchor) : Form::Create(pattern, "Canvas")) {
        Wire(*this, *root);
    }

    /// Null once it has closed.
    const Ref<Node>& Root() const { return root; }
    void Destroy() { root.reset(); }

private:
    OwnNode root;
};

// The two differ only in the settings that their templates have.
using TripleOfferRenderer = SlotsOfferRenderer;
using MultiOfferMultiAmountRenderer = SlotsOfferRenderer;
