#pragma once

#include "engine/scene/Component.h"

/// Stands in for the store's review service, which answers each step a frame later: `The<ReviewService>()`.
struct ReviewService {
    /// The name of the error that each step ends in; empty for none.
    std::string requestError, launchError;
    std::string reviewInfo = "review";
    int launches = 0;
};

/// Answers the message "RunReview" with the store's own review dialog, which only Android has.
class ReviewInAppInGooglePlay : public Component {
public:
    void Awake() override;
    void RunReview() { Run(Review()); }

private:
    Routine Review();
};
