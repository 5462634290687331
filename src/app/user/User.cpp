#include "app/user/User.h"

#include "app/store/ITessaronStore.h"
#include "app/world/GameData.h"
#include "screens/draw/Magnet.h"

User::User() {
    ActivateMagnet();
    The<GameData>().Objects.Registry(*this);
}

int User::GetRank() const {
    const auto passed = std::ranges::lower_bound(levels, Profile().Experience) - levels.begin();
    return std::max(1, static_cast<int>(passed));
}

void User::ActivateMagnet() {
    const auto store = The<GameData>().Store();
    magnet = Make<Magnet>(store ? store->User().defaultMagnet : HoowerData());
    magnet->Activate();
    magnet->onMagneted.Add(*this, [this](IMagneticObject& piece) {
        if (auto* flag = dynamic_cast<FlyFlagState*>(&piece))
            Profile().Experience += std::exchange(flag->amount, 0);
    });
}

void User::Take(FlyFlagState& flyFlag) {
    magnet->Add(flyFlag);
}
