#pragma once

#include "engine/core/Globals.h"
#include "engine/core/Strings.h"

/// The tips of one kind, the oldest first. Tags match whatever their letter case, and a tag that no living
/// tip has does nothing.
template <class Kind> class TipList {
public:
    static const std::vector<Ref<Kind>>& Tips() { return The<TipList>().tips; }

    static void Reg(Kind& tip) {
        auto& all = The<TipList>().tips;
        std::erase_if(all, [](const Ref<Kind>& known) { return !known; });
        all.emplace_back(tip);
    }

    static Ref<Kind> Find(std::string_view tagTip) {
        for (const auto& tip : Tips())
            if (tip && Strings::EqualsIgnoringCase(tip->tag, tagTip))
                return tip;
        return {};
    }

    static Ref<Kind> Show(std::string_view tagTip, std::function<void()> onFinish = {}) {
        const auto tip = Find(tagTip);
        if (tip)
            tip->Show(std::move(onFinish));
        return tip;
    }

    static void Hide(std::string_view tagTip) {
        if (const auto tip = Find(tagTip))
            tip->Hide();
    }

private:
    std::vector<Ref<Kind>> tips;
};
