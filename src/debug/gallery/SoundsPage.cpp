#include "debug/gallery/GalleryPage.h"
#include "engine/sound/SoundLibrary.h"
#include "foundation/sound/SoundPlayer.h"

namespace {

/// A button for every sound there is. One plays at a time, since some never end.
class GallerySounds : public GalleryPage {
public:
    void Start() override;
    void OnDisable() override { playing.Stop(); }

private:
    Sound playing;
};

REGISTER_COMPONENT(GallerySounds);

void GallerySounds::Start() {
    OnPress("Silence", [this] { playing.Stop(); });
    for (const auto& name : The<SoundLibrary>().Names())
        Shelve(name, [this, name] {
            playing.Stop();
            playing = SoundPlayer::PlaySound(name);
            GalleryLog::Report(name, "playing");
        });
}

} // namespace
