/*
 * Counts a label to a new amount over two seconds, and owns the collector whose tokens land on the
 * icon. Partners hold the same `Shared` and so the same tween: `Set` on one ends a count of the
 * other.
 */
#include "screens/top/ResourceCounter.h"

#include "screens/top/TokenLanding.h"

namespace {

constexpr float secondsOfCount = 2;

} // namespace

ResourceCounter::ResourceCounter(Ref<Label> label, const Ref<EffectCompoundSettings>& effect,
                                 const ResourcesHoower::ResourcesHoowerData& flight)
    : label(std::move(label)) {
    const Ref<Node> icon = effect ? &effect->GetNode() : nullptr;
    shared.reset(new Shared{{icon, flight}, effect ? effect->CreateEffect() : nullptr, {}});
    Hoower().onHoowered.Add(*this, [icon](ResourceRender2D& token) {
        token.Hide();
        if (const auto landing = icon ? icon->Get<TokenLanding>() : nullptr)
            landing->Greet();
    });
}

ResourceCounter::ResourceCounter(Ref<Label> label, const ResourceCounter& partner)
    : label(std::move(label)), shared(partner.shared) {}

void ResourceCounter::Set(int amount, bool runEffect) {
    // Asking again for the same amount with the effect does not restart a running count. Without
    // the effect the call goes through and ends the count.
    if (!label || (runEffect && amount == lastAmount))
        return;
    shared->count.Kill();
    // The count starts from the last amount set, not from the number on the label: 150 set half
    // way to 100 counts from 100.
    const int from = std::exchange(lastAmount, amount);
    if (!runEffect)
        return Write(amount);

    shared->count = Tween::Value(*this, from, amount, secondsOfCount, [this](int shown) { Write(shown); });
    shared->count.OnComplete(*this, [this, amount] { Write(amount); });
    if (shared->effect)
        shared->effect->Execute();
}

void ResourceCounter::Write(int amount) {
    // `written` is empty at first, so even a first 0 reaches the label. After that only a changed
    // number does.
    if (label && std::exchange(written, amount) != amount)
        label->SetText(std::to_string(amount));
}
