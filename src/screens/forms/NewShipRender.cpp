/*
 * Fills a window with the picture, title and description of one kind and shows it. A kind is
 * looked up first among the previews set on the window, then among the troops, ships and walls.
 */
#include "screens/forms/NewShipRender.h"

#include "platform/Console.h"
#include "player/ShipKind.h"
#include "player/TroopKind.h"
#include "player/WallKind.h"
#include "screens/forms/ClipReports.h"

COMPONENT(NewShipSettings, ok, previewShip, title, about, previews)

namespace {

std::optional<ShipPreview> PreviewOf(const std::vector<ShipPreview>& previews, std::string_view kind) {
    for (const auto& entry : previews)
        if (Strings::EqualsIgnoringCase(entry.nameShip, kind))
            return entry;
    // Reached only when no entry above matched, so a listed preview overrides the one built from
    // the kind itself.
    return ShipPreview::Of(kind);
}

} // namespace

std::optional<ShipPreview> ShipPreview::Of(std::string_view kind) {
    // The kinds are looked up in lower case, so "Troop3" is sought as "troop3".
    const auto id = Strings::ToLower(kind);
    if (const auto* troop = TroopKind::Find(id))
        return ShipPreview{id, troop->portrait, troop->name, troop->about};
    if (const auto* ship = ShipKind::Find(id))
        return ShipPreview{id, ship->portrait, ship->name, ship->about};
    // Walls have no description of their own here: they share one key.
    if (const auto* wall = WallKind::Find(id))
        return ShipPreview{id, wall->portrait, wall->name, "NewBuilding.About"};
    return {};
}

bool NewShipRender::Open(std::string_view kindShip) {
    LogOnlyReport(*settings, "fightnewitem", "opened");
    const auto found = PreviewOf(settings->previews, kindShip);
    if (!found) {
        Console::Error("Ship preview dont found  {}", kindShip);
        return false;
    }
    The<Sprites>().Prepare(found->preview);
    settings->previewShip->overrideSprite = found->preview;
    for (const auto& [label, key] :
         {std::pair{settings->title, found->title}, {settings->about, found->about}}) {
        // The window can be opened again, so a label hidden for an empty key must be switched on
        // for the next preview that has one.
        label->GetNode().SetActive(!key.empty());
        label->SetKey(key);
    }
    Screen::Open();
    return true;
}

void NewShipRender::Close(std::function<void()> onFinish) {
    LogOnlyReport(*settings, "fightnewitem", "closed");
    Screen::Close();
    if (onFinish)
        Timer::In(*settings, 3, std::move(onFinish));
}
