/*
 * Builds screens without their behaviour and gathers what `TextFaults` reports in each language.
 * `FaultsOf` strips a screen down to its look, then walks the tree and switches hidden parts on as
 * it goes. The later cases check the finder itself on a faulty screen, and the rule for keys that
 * a language lacks.
 */
#include "engine/data/DataFolder.h"
#include "engine/paint/Image.h"
#include "engine/paint/TextFaults.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiComponent.h"
#include "foundation/ui/elements/TextExtended.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

/// Leaves what lays out and what shows, with a number wherever code would write one.
void KeepOnlyTheLook(Node& screen) {
    // Filled with tens, a text such as "Level {0}" becomes "Level 10", so places that code would
    // fill do not count as faults. Plain labels are not touched.
    for (const auto& pattern : screen.GetAllInChildren<TextExtended>(Among::All))
        if (pattern->Text() && Strings::Contains(pattern->Text()->Text(), "{"))
            pattern->Text()->SetText(Strings::Format(pattern->defaultText, 10, 10, 10, 10));
    for (const auto& component : screen.GetAllInChildren<Component>(Among::All))
        if (!component.As<UiComponent>() && !component.As<Arranger>())
            component->Destroy();
}

/// The icon of a button that has none, which nobody switches on.
bool IsBlank(const Node& part) {
    // All three must hold: an image with a sprite, or a part that is switched on, is still looked
    // at.
    const auto image = part.Get<Image>();
    return image && image->sprite.empty() && !part.ActiveSelf();
}

/// Looks at it as it comes, and then with each part that is switched off switched on by itself.
std::set<std::string> FaultsOf(const std::string& name) {
    const OwnNode canvas = Node::Create("Canvas");
    // The canvas stays off until the screen has been stripped.
    canvas->SetActive(false);
    canvas->Add<Canvas>();
    KeepOnlyTheLook(*Instantiate(name, canvas));
    canvas->SetActive(true);

    // A set, since the same fault may turn up in several looks.
    std::set<std::string> faults;
    const std::function<void(Node&)> look = [&](Node& part) {
        const bool wasOn = part.ActiveSelf();
        part.SetActive(true);
        // Parts that were on have been seen already with the nearest look above them. A new look
        // is needed only for the whole and for a part that was just switched on.
        if (!wasOn || &part == canvas.Get())
            for (const auto& fault : TextFaults())
                faults.insert(fault);
        for (Node& child : part.Children())
            if (!IsBlank(child))
                look(child);
        // Switched back after its children, so they are seen with it on and its siblings with it
        // off again.
        part.SetActive(wasOn);
    };
    look(*canvas);
    return faults;
}

} // namespace

TEST_CASE("every screen reads well in every language") {
    HeadlessGame game;
    for (const auto& language : The<Localization>().Languages()) {
        The<Localization>().SetLanguage(language);
        // A file such as "templates/screens/Shop.json" is built by the name "screens/Shop".
        // `FAIL_CHECK` lets the loops go on, so one run lists the faults of all these folders.
        for (const char* folder :
             {"templates/screens", "templates/resources", "templates/upgrades", "templates/naval/game"})
            for (const std::filesystem::path file : The<DataFolder>().List(folder))
                if (file.extension() == ".json")
                    for (const auto& fault :
                         FaultsOf(file.lexically_relative("templates").replace_extension()))
                        FAIL_CHECK(language << ": " << fault);
    }
}

TEST_CASE("a text that is cut, a key and an unfilled place are found, also in a part that is switched off") {
    HeadlessGame game;
    // "Good" has a dot and an ellipsis, which must not pass for a key or a cut text. "Open" has a
    // plain label, so its place stays unfilled.
    game.Data("templates/Faulty.json", R"({ "Column": {}, "children": [
        { "name": "Good", "Label": { "literal": "1.5 loaves..." } },
        { "name": "Cut", "size": [120, 50], "Label": { "literal": "A sentence that is much too long" } },
        { "name": "Key", "Label": { "literal": "Shop.Title" } },
        { "name": "Open", "active": false, "Label": { "literal": "Level {0}" } } ] })");
    std::string names;
    // The node's name is the last step of the path before the colon. The set is sorted, so the
    // order does not depend on the walk.
    for (const auto& fault : FaultsOf("Faulty"))
        names += Strings::Split(Strings::Split(fault, ':').front(), '/').back() + " ";
    CHECK(names == "Cut Key Open ");
}

TEST_CASE("a language must have every key, but for those of folders that it leaves out") {
    HeadlessGame game;
    // The new key exists in English alone. Russian must have it, while German passes because it
    // leaves that folder out.
    game.Data("texts/English/naval/late.json", R"({ "Late.Word": "Late" })");
    CHECK_THROWS_WITH(The<Localization>().Check("Russian"),
                      doctest::Contains("\"Late.Word\" has no Russian text"));
    CHECK_NOTHROW(The<Localization>().Check("German"));

    // An empty file is enough to bring the folder into French, and from then on the key is missed.
    game.Data("texts/French/naval/late.json", "{}");
    CHECK_THROWS_WITH(The<Localization>().Check("French"), doctest::Contains("has no French text"));
}
