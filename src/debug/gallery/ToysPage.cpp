/*
 * Puts a set of toys on the stage and lets buttons combine, blow up, push, cut and renew them.
 * Reset makes both the toys and the dragon afresh, while Combine replaces only the dragon. The
 * blows are templates placed below a part of the toys, and are destroyed after two seconds.
 */
#include "debug/gallery/GalleryPage.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Templates.h"
#include "engine/ui/controls/Slider.h"
#include "foundation/spare/skinning/ComponentSkinCollider.h"
#include "foundation/spare/skinning/SkinMeshCombineHelper.h"

namespace {

/// A dragon of three skins, crates to blow up, a sign on joints and a tree with levels of detail.
class GalleryToys : public GalleryPage {
public:
    Ref<Node> stage;
    Ref<Node> tree;
    SkinMaterial combinedMaterial;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    void Reset();
    void NewDragon();
    void Combine();
    /// Puts up a template that does its work by being there.
    void Trigger(const std::string& name, std::string_view below);

    OwnNode toys, dragon;
};

COMPONENT(GalleryToys, stage, tree, combinedMaterial)

void GalleryToys::Start() {
    OnPress("Combine", [this] { Combine(); });
    OnPress("Blast", [this] { Trigger("Blast", "Crates"); });
    OnPress("Push", [this] { Trigger("Push", "Board"); });
    OnPress("Cut", [this] { Trigger("Cut", "Board"); });
    OnPress("Reset", [this] { Reset(); });
    Part("Size").Get<Slider>()->onValueChanged.Add(*this,
                                                   [this](float size) { tree->SetLocalScale(Vec3(size)); });
    Reset();
}

void GalleryToys::Reset() {
    // The new toys take the place of those in use, however these were moved or broken. The tree is
    // not touched and keeps the size that the slider gave it.
    toys = Instantiate("gallery/toys/Toys", stage);
    NewDragon();
    dragon->Get<ClipPlayer>()->Play();
}

// Leaves the clip stopped, because Combine has to merge the skins before anything moves. Each
// caller starts it when ready.
void GalleryToys::NewDragon() {
    dragon = Instantiate("gallery/toys/Dragon", stage);
}

void GalleryToys::Combine() {
    NewDragon(); // one that has not moved yet
    const auto parts = dragon->GetAllInChildren<SkinnedMeshRenderer>();
    Node& skin =
        Helpers::SkinMeshCombineHelper::Combine(dragon, parts, combinedMaterial, false, 512, true)->GetNode();
    skin.Add<MeshCollider>();
    skin.Add<ComponentSkinCollider>();
    dragon->Get<ClipPlayer>()->Play();
    GalleryLog::Report("Dragon", skin.name);
}

void GalleryToys::Trigger(const std::string& name, std::string_view below) {
    // The toys must hold a node of the name in below. Trigger("Cut", "Board") puts
    // gallery/toys/Cut under Board and logs "Board: Cut".
    Instantiate("gallery/toys/" + name, toys->FindBelow(below))->DestroyIn(2);
    GalleryLog::Report(std::string(below), name);
}

} // namespace
