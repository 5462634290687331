#include "debug/console/Watch.h"
#include "engine/core/Strings.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/story/StorytellerForm.h"
#include "platform/Console.h"
#include "platform/time/Clock.h"

namespace {

/// Gives both consoles something to show: a value that changes in every frame, and lines for the log.
class TestConsoles : public Component {
public:
    void Start() override {
        The<Helpers::Watcher::Watch>().enable = true;
        Run(CountSeconds());
    }

    void Update() override { Show("frame", The<Clock>().Frame()); }

private:
    void Show(const std::string& key, int64_t value) {
        The<Helpers::Watcher::Watch>().Add(*this, key, std::to_string(value));
    }

    Routine CountSeconds() {
        for (int seconds = 0;; ++seconds) {
            Show("seconds", seconds);
            Console::Info("{}: second {}", GetNode().name, seconds);
            co_await GameSeconds(1);
        }
    }
};

/// Logs which texts count as numbers. Ours have a point in every country, so a French comma is replaced
/// first.
class TestConvertFloat : public Component {
public:
    void Start() override {
        for (const auto text : {"0.01", "0.0001", "0", "1,1"})
            Parse(text);
        for (const auto french : {"0,0001", "1,1"})
            Parse(Strings::Replace(french, ",", "."));
    }

private:
    static void Parse(std::string_view text) {
        const auto number = Strings::ParseDouble(text);
        Console::Info("{}",
                      Strings::Format("{0} {1}", number.has_value(), static_cast<float>(number.value_or(0))));
    }
};

/// Plays one sound over and over.
class SoundTestTemp : public Component {
public:
    std::string soundId;
    float freq = 5; ///< Seconds from one time to the next.

    void Fields(FieldVisitor& v) override;
    void Update() override {
        const float now = The<Clock>().Time();
        if (now - playTime <= freq)
            return;
        SoundPlayer::PlaySound(soundId, Ref<Node>(GetNode()));
        playTime = now;
    }

private:
    float playTime = 0;
};

/// Tells the story of a template.
class TestStorytellerForm : public Component {
public:
    Required<Node> prefab;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        storytellerForm = Make<StorytellerForm>(prefab, "Canvas");
        if (storytellerForm->Binding->stories.empty())
            Console::Warning("No stories found to render!");
        else
            storytellerForm->Play();
    }

private:
    Owned<StorytellerForm> storytellerForm;
};

REGISTER_COMPONENT(TestConsoles);
REGISTER_COMPONENT(TestConvertFloat);
COMPONENT(SoundTestTemp, soundId, freq)
COMPONENT(TestStorytellerForm, prefab)

} // namespace
