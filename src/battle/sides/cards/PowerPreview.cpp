/*
 * Listens to the drags of the cards it follows. The start of a drag shows power over the marching
 * enemies and turns on the labels of the spawn places, further moves rewrite those labels, and the
 * end hides both.
 */
#include "battle/sides/cards/PowerPreview.h"

#include "battle/sides/cards/TroopsBuilderRender.h"
#include "battle/troops/SourceTroops.h"

namespace {

constexpr float lineHalfWidth = 0.3f;

std::vector<Ref<ITroop>> MarchingEnemies() {
    auto enemies = ViewBattlefield::Troops(Side::Second);
    // Kinds that contain this text get no power shown and do not count as first in a lane.
    std::erase_if(enemies, [](const auto& troop) { return Strings::Contains(troop->Kind(), "troop3wall"); });
    return enemies;
}

Ref<ITroop> FirstInLane(const std::vector<Ref<ITroop>>& enemies, Vec3 place) {
    Ref<ITroop> first;
    float nearest = std::numeric_limits<float>::infinity();
    for (const auto& enemy : enemies) {
        // Height is dropped, so distance is measured along the ground. From a place at 0, enemies
        // at x and z of (0.2, 5) and (0.1, 3) give 25.04 and 9.01, so the second is first; one at
        // (0.5, 1) is nearer but more than 0.3 off the lane.
        const Vec3 way = (enemy->Transform()->Position() - place) * Vec3(1, 0, 1);
        if (std::abs(way.x) <= lineHalfWidth && Math::SqrLength(way) < nearest) {
            first = enemy;
            nearest = Math::SqrLength(way);
        }
    }
    return first;
}

} // namespace

void PowerPreview::Follow(SlotUnitRender& card) {
    card.onBeginDrag.Add(*this, [this](const TroopCardKind& kind) { Begin(kind.tag); });
    card.onDrag.Add(*this, [this](const TroopCardKind& kind) { Refresh(kind.tag); });
    // The card raises onDrop for a drag that was called off too, so the preview does not stay
    // open.
    card.onDrop.Add(*this, [this](const TroopCardKind&) { End(); });
}

void PowerPreview::Begin(const std::string& kind) {
    // The source must know the kind, as the result of GetData is dereferenced.
    for (const auto& enemy : MarchingEnemies())
        enemy->ShowPower(kind, *source->GetData(kind));
    ShowLabels(true);
}

void PowerPreview::Refresh(const std::string& kind) {
    const auto enemies = MarchingEnemies();
    for (const auto& mark : bar->SpawnPlaceRender()) {
        const auto enemy = FirstInLane(enemies, mark->Position());
        if (const auto label = mark->GetInChildren<Wording>(Among::All))
            label->SetText(enemy ? std::to_string(Math::RoundToInt(
                                       source->CalculatePower(kind, enemy->AttackMaterial())))
                                 : "???");
    }
}

void PowerPreview::End() {
    for (const auto& enemy : MarchingEnemies())
        enemy->HidePower();
    ShowLabels(false);
}

void PowerPreview::ShowLabels(bool shown) {
    for (const auto& mark : bar->SpawnPlaceRender())
        if (mark->ChildCount() > 0)
            mark->Child(0)->SetActive(shown);
}
