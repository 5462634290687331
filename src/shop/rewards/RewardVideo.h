#pragma once

#include "engine/time/RoutineTask.h"
#include "player/profile/ResourcePackage.h"

class Game;
class SimpleFormRender;

/// Plays a rewarded video, claims its reward from the server, and shows what was won.
class RewardVideo : public Tracked {
public:
    /// True: the video was watched, and the reward is being claimed. False: it was left early or, after a
    /// true, the server gave nothing. Nothing follows a false.
    using OnFinished = std::function<void(bool watched)>;
    /// With "gold" when the gold window closes, and with "" when all is over. Without
    /// `showReward`, the "" also comes when the player quits after the video; the package is then empty.
    using OnUpdateResource = std::function<void(const std::string& kind, const ResourcePackage&)>;

    /// The one that the game keeps, made on first use.
    static RewardVideo& Of(Game& game);
    /// Whether a video is loaded, and the player has not paid to be spared them.
    static bool CanOffer(const Game& game);

    explicit RewardVideo(Ref<Game> game);

    /// Answers whether a video has started. If not, neither callback is ever called. Both may be empty, and
    /// may be called many seconds later: let them hold `Ref`s.
    bool Show(const std::string& placeGame, const std::string& idPackage, int amountGold,
              OnFinished finishedShow, OnUpdateResource onUpdateResource, bool showReward);
    bool IsRewardShow() const;

private:
    struct Viewing;
    using ViewingPtr = std::shared_ptr<Viewing>;

    void OnWatched(const ViewingPtr& viewing);
    void OnClosed(const ViewingPtr& viewing);
    Routine ShowVideo(ViewingPtr viewing, Owned<Tracked> turnsHeld);
    Routine Claim(ViewingPtr viewing);
    Routine ShowPackage(ViewingPtr viewing, ResourcePackage package);
    void ClaimBeforeQuitting() const;
    Ref<SimpleFormRender> ShowMessage(const std::string& screen, std::function<void()> onClose = {}) const;

    Ref<Game> game;
    std::weak_ptr<Viewing> latest;
};
