#include "screens/forms/NewShipRender.h"

#include "platform/Console.h"
#include "screens/forms/ClipReports.h"

COMPONENT(NewShipSettings, ok, previewShip, title, about, previews)

bool NewShipRender::Open(std::string_view kindShip) {
    LogOnlyReport(*settings, "fightnewitem", "opened");
    const auto* found = FindIf(settings->previews, [&](const ShipPreview& entry) {
        return Strings::EqualsIgnoringCase(entry.nameShip, kindShip);
    });
    if (!found) {
        Console::Error("Ship preview dont found  {}", kindShip);
        return false;
    }
    The<Sprites>().Prepare(found->preview);
    settings->previewShip->overrideSprite = found->preview;
    for (const auto& [label, key] :
         {std::pair{settings->title, found->title}, {settings->about, found->about}}) {
        label->GetNode().SetActive(!key.empty());
        label->SetKey(key);
    }
    Screen::Open();
    return true;
}

void NewShipRender::Close(std::function<void()> onFinish) {
    if (!root)
        return;
    LogOnlyReport(*settings, "fightnewitem", "closed");
    Screen::Close();
    if (onFinish)
        Timer::In(*settings, 3, std::move(onFinish));
}
