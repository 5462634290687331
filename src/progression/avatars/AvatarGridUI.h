#pragma once

#include "progression/avatars/AvatarSlotUI.h"

#include <map>

/// Shows all avatars of the `AvatarManager` as tiles. The template "avatars/Grid" is one.
class AvatarGridUI : public Component {
public:
    Required<Node> gridParent, slotPrefab;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void Start() override { Rebuild(); }
    void OnDisable() override;

    void Rebuild();
    void RefreshSelection();

private:
    std::map<std::string, Ref<AvatarSlotUI>> slots;
};
