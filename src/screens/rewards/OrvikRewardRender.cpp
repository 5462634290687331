/*
 * Fills the reward window with the gold of a battle and picks the offer by its verdict, a spinner
 * or the plain video button.
 */
#include "screens/rewards/OrvikRewardRender.h"

COMPONENT(OrvikRewardRenderSettings, spinWin, spinFail, spinDraw)

namespace {

template <class T> T ByVerdict(Verdict verdict, const T& win, const T& draw, const T& fail) {
    switch (verdict) {
    case Verdict::WIN:
        return win;
    case Verdict::DRAW:
        return draw;
    case Verdict::FAIL:
        return fail;
    default:
        // Any other verdict gives an empty value: no spinner appears, or the video button keeps
        // its picture.
        return {};
    }
}

} // namespace

void OrvikRewardRender::OpenGoldWithAds(int amount, Verdict resultBattle,
                                        std::function<void(float)> multiply) {
    ShowAmount(*settings->countGold, amount, "gold");
    ShowConfirmButton(true);
    if (const auto caption = settings->ok->GetNode().GetInChildren<Label>())
        caption->SetKey("Reward.Only", amount);

    const auto spinners = root->Get<OrvikRewardRenderSettings>();
    if (!spinners || !spinners->spinWin || !spinners->spinDraw || !spinners->spinFail) {
        ShowAdsButton(ByVerdict(resultBattle, settings->ads2, settings->ads3, settings->ads5));
    } else if (const auto spinner =
                   ByVerdict(resultBattle, spinners->spinWin, spinners->spinDraw, spinners->spinFail)) {
        // Set before the node is switched on, because the spinner multiplies it for its prize
        // caption as early as `Awake`.
        spinner->baseAmount = amount;
        spinner->GetNode().SetActive(true);
        spinner->OnSpinComplete.Replace(*this, std::move(multiply));
        // Whoever takes the plain amount ends the spin, so a later stop can no longer report a
        // multiplier.
        Ok().Add(*spinner, [spinner] { spinner->Halt(); });
    }
    Open();
}
