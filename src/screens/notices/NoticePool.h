/*
 * Keeps resting notices in a queue. `Take` hands out the front one, or creates another when none
 * rests, and `Launch` starts it with a callback that puts it back at the end. A derived pool sets
 * the notice's text between the two calls.
 */
#pragma once

#include "engine/scene/Templates.h"

#include <deque>

/// Keeps notices of one kind as its children and uses them again, the one that has rested longest first.
template <class Notice> class NoticePool : public Component {
public:
    /// Carries a `Notice`.
    Ref<Node> notifyTemplate;
    int initialPoolCount = 10;

    void Awake() override {
        for (int i = 0; i < initialPoolCount; ++i)
            ReturnToPool(Create());
    }
    void OnDestroy() override {
        // The queue is emptied before its notices are destroyed, so it keeps no references to
        // them.
        for (const auto& notice : std::exchange(parked, {}))
            if (notice)
                notice->GetNode().Destroy();
    }

    void ReturnToPool(Notice& notice) {
        notice.GetNode().SetActive(false);
        parked.push_back(notice);
    }

protected:
    Notice& Take() {
        // A notice destroyed while it rested reads as null and must go before the front one is
        // dereferenced.
        std::erase(parked, nullptr);
        if (parked.empty())
            return Create();
        // This refers to the notice itself, not to its place in the queue, and so outlives
        // `pop_front`.
        auto& oldest = *parked.front();
        parked.pop_front();
        return oldest;
    }
    void Launch(Notice& notice, Vec3 position) {
        // A notice can finish after its pool is gone; the `Ref` then reads as null and nothing is
        // put back.
        notice.Init(position, [pool = Ref(this)](Notice& done) {
            if (pool)
                pool->ReturnToPool(done);
        });
    }

private:
    Notice& Create() {
        return *Instantiate(notifyTemplate, Math::zero, Math::noTurn, GetNode())->template Get<Notice>();
    }

    std::deque<Ref<Notice>> parked;
};
