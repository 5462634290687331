/*
 * Writes a slot's rank on its badge, at once or at the top of a pulse.
 */
#include "progression/upgrades/ShipSlotRender.h"

COMPONENT(ShipSlotSettings, tag, icon, rank)

void ShipSlotRender::SetRank(int rank, bool animate) {
    // The new rank is kept at once, though the label may follow later, so a repeated call cannot
    // restart the pulse.
    if (std::exchange(lastRank, rank) == rank)
        return;
    pulse.Kill();
    const auto write = [this] { settings->rank->SetText(std::to_string(lastRank)); };
    if (!animate) {
        Root().SetLocalScale(Math::one);
        return write();
    }
    pulse = Tween::Scale(Root(), {1.1f, 1.1f, 1}, 0.3f).Eased(Ease::Linear).Delay(0.5f);
    pulse.OnComplete(*this, [this, write] {
        write();
        pulse = Tween::Scale(Root(), Math::one, 0.7f).Eased(Ease::BounceOut);
    });
}
