/*
 * Decides when to ask for a rating and stores the answer. ScoreUser opens the window once the
 * experience reaches a stored threshold. Its buttons end in Take, which stores what the next
 * ScoreUser reads.
 */
#include "naval/states/frame/Review.h"

#include "lobby/rate/RateGameInStore.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "screens/forms/ReviewRender.h"

namespace Tessaron {
namespace {

constexpr auto nextReviewKey = "ReviewNextExpShow";
constexpr int firstReviewAt = 3000, growthToNextReview = 5;

std::string StorePage() {
    const bool ratesInStore = The<Device>().platform == PlatformKind::Android || The<Device>().insideEditor;
    return The<Services>().Get(ratesInStore ? "storeUrl" : "reviewUrl");
}

} // namespace

void Review::ScoreUser(int amount) {
    auto& stored = The<Settings>();
    if (StorePage().empty() || amount < stored.GetInt(nextReviewKey, firstReviewAt))
        return;
    // The threshold rises even where the stored answer then keeps the window shut. An experience
    // of 4000 sets it to 20000; the cap before the multiplication keeps the product within an int.
    stored.SetInt(nextReviewKey, std::min(amount, INT32_MAX / growthToNextReview) * growthToNextReview);
    if (const Answer last{stored.GetInt(RateGameInStore::askedKey)};
        last != Answer::Declined && last != Answer::Rated)
        return;

    if (!IsAsking())
        render = Make<ReviewRender>(pattern);
    render->Open([this](bool yes) { Take(yes ? Answer::Rated : Answer::Declined); },
                 [this] { Take(Answer::AlreadyRated); });
}

bool Review::IsAsking() const {
    return render && !render->IsClosing();
}

void Review::Take(Answer answer) {
    // A second press while the window closes must not overwrite the first answer.
    if (render->IsClosing())
        return;
    The<Settings>().SetInt(RateGameInStore::askedKey, static_cast<int>(answer));
    if (answer == Answer::Rated)
        The<UrlOpener>().Open(StorePage());
    render->CloseAndDestroy();
}

} // namespace Tessaron
