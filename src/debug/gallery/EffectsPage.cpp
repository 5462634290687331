/*
 * Plays one effect at a time on request and logs when it starts and when it is released. Five
 * buttons each run one named part of a shared compound, two more run that compound whole and a
 * single effect, and the shelf gets an entry for each suitable file of the effect folder. All of
 * them pass through Begin before they execute, so the former effect is released and the new one
 * has its handler in time.
 */
#include "debug/gallery/GalleryPage.h"
#include "engine/core/Find.h"
#include "engine/data/DataFolder.h"
#include "engine/scene/Templates.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/spare/effects/SingleEffect.h"

namespace {

/// How long an effect that would play for ever is let play.
constexpr double patience = 3;

/// A button for every kind of effect, and one for each effect of the library.
class GalleryEffects : public GalleryPage {
public:
    /// Its parts are named as the buttons of their kinds; all together are the compound.
    Ref<EffectCompoundSettings> kinds;
    SingleEffectSettings single;
    Ref<Node> spot;
    std::vector<std::string> leftOut;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    void ShelveLibrary();
    void Begin(const std::string& name, IEffect& effect);
    void PlayFromLibrary(const std::string& name);

    Owned<IEffect> compound, singleEffect, fromLibrary;
    Ref<IEffect> playing;
    Timer limit;
};

COMPONENT(GalleryEffects, kinds, single, spot, leftOut)

void GalleryEffects::Start() {
    compound = kinds->CreateEffect();
    singleEffect = single.CreateEffect();
    for (const std::string kind : {"Simple", "Particle", "Animation", "Animator", "Audio"})
        OnPress(kind, [this, kind] {
            Begin(kind, *compound);
            compound->Execute(kind);
        });
    OnPress("Compound", [this] {
        Begin("Compound", *compound);
        compound->Execute();
    });
    OnPress("Single", [this] {
        Begin("Single", *singleEffect);
        singleEffect->Execute(spot);
    });
    ShelveLibrary();
}

void GalleryEffects::ShelveLibrary() {
    // Only files directly in a folder named effects pass: "templates/effects/Boulder.json" becomes
    // the entry "Boulder", while a file in a subfolder of another name is skipped.
    for (const std::filesystem::path file : The<DataFolder>().List("templates/effects/"))
        if (const std::string name = file.stem(); file.parent_path().filename() == "effects" &&
                                                  file.extension() == ".json" && !Holds(leftOut, name))
            Shelve(name, [this, name] { PlayFromLibrary(name); });
}

void GalleryEffects::Begin(const std::string& name, IEffect& effect) {
    // A timer left from an endless effect would release whatever fromLibrary holds by then:
    // started at 0 s, it would cut off at 3 s an effect begun at 2 s.
    limit.Cancel();
    if (playing)
        playing->Release();
    // Set only after the old effect is released, because that effect's handler empties playing.
    playing = effect;
    GalleryLog::Report(name, "playing");
    effect.onReleased.Set(*this, [this, name](IEffect&) {
        playing = nullptr;
        GalleryLog::Report(name, "released");
    });
}

void GalleryEffects::PlayFromLibrary(const std::string& name) {
    const auto settings = The<Templates>().Get("effects/" + name)->Get<EffectCompoundSettings>();
    auto effect = settings->CreateEffectOnCopy(spot);
    Begin(name, *effect);
    effect->Execute();
    // Begin has already released the former library effect if it still played, so the one replaced
    // here is no longer in use.
    fromLibrary = std::move(effect);
    if (settings->lifeTime <= 0)
        limit = Timer::In(*this, patience, [this] { fromLibrary->Release(); });
}

} // namespace
