#pragma once

#include "engine/core/Find.h"
#include "engine/scene/Templates.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "player/profile/GroupUnitInfo.h"
#include "progression/upgrades/NoMoneyScreen.h"
#include "progression/upgrades/PartDock.h"
#include "progression/upgrades/UnitPager.h"
#include "progression/upgrades/UpgradeTutorial.h"
#include "progression/upgrades/WorkshopAmbience.h"

class UpgradeScreenSettings : public Component {
public:
    Required<Node> rootPartDock;
    Required<Image> flyPart;
    Required<RectTransform> rootPages;
    Required<Node> noMoneyOverlayScreen;
    float widthPage = 1096;
    Required<Node> kinds;             ///< Holds the pages.
    std::vector<Ref<Node>> listShips; ///< The pages, from left to right. Filled by `AddPages`.
    Required<Button> left, right;
    Required<EffectCompoundSettings> effectUp;
    /// The template of what lies beside the page in a wide window.
    Required<Node> surroundings;

    void Fields(FieldVisitor& v) override;
    /// One for each kind.
    virtual void AddPages() {}
};

/// A `Page` for each kind of unit over a dock of parts. It only shows and tells, and keeps copies of the
/// records that it is given.
template <class ScreenSettings, class Page, class DockOfParts = PartDock>
class UpgradeScreen : public ScreenOf<ScreenSettings> {
public:
    using Unit = GroupUnitInfo::Unit;

    /// The player wants the next rank: the kind, and the tag of the row.
    Event<const std::string&, const std::string&> onSetupPart;

    DockOfParts& Dock() const { return *partDockRender; }
    NoMoneyScreen& NoMoney() const { return *noMoneyScreen; }

    /// Of the kind that is shown; null where it has no such row.
    auto GetUsePartRect(std::string_view partID) const {
        const auto page = PageOf(pager->Kind());
        return page ? page->GetPartSlot(partID) : nullptr;
    }

    /// Does nothing for a kind without a page.
    void OpenShip(const std::string& kind) { pager->Open(kind); }
    /// True plays the sounds of the workshop, false silences them.
    void Mute(bool enable) { ambience.SetPlaying(enable); }
    /// For as long as no other page is in view.
    void ShowSurroundings(bool shown) { surroundings->SetActive(shown); }

protected:
    using ScreenOf<ScreenSettings>::settings;

    /// Only the kinds among `allKinds` get a page.
    UpgradeScreen(const Ref<Node>& pattern, const std::vector<Unit>& allKinds)
        : ScreenOf<ScreenSettings>(pattern, "Canvas"),
          partDockRender(Make<DockOfParts>(settings->rootPartDock, settings->flyPart)),
          noMoneyScreen(Make<NoMoneyScreen>(settings->noMoneyOverlayScreen)),
          effectUp(settings->effectUp->CreateEffect()),
          surroundings(Instantiate(settings->surroundings, CanvasUtility::Get("Canvas")->GetNode())) {
        this->SetSiblingIndex(1);
        surroundings->SetSiblingIndex(0);
        pager = Make<UnitPager>(UnitPager::Parts{settings->rootPages, settings->widthPage, settings->left,
                                                 settings->right,
                                                 this->root->template GetInChildren<SwipeHandler>()},
                                LayOutPages(allKinds));
        pager->onTurned.Add(*this, [this] {
            const auto& shown = PageOf(pager->Kind())->InfoUnit();
            FitToShown(shown ? &*shown : nullptr);
        });
    }

    /// Fits the dock to the kind that is shown: `unit` is null for one that is locked.
    virtual void FitToShown(const Unit* unit) = 0;

    /// Whatever the letter case; null for a kind without a page.
    Ref<Page> PageOf(std::string_view kind) const {
        const auto found = pages.find(Strings::ToLower(kind));
        return found == pages.end() ? nullptr : Ref<Page>(found->second);
    }

    /// Tells the page's rows what the dock holds, before they are updated.
    void ShowStock(const Page& page) const {
        for (const auto& tag : partDockRender->Tags())
            if (const auto row = page.GetPartSlot(tag))
                row->SetStock(partDockRender->Count(tag));
    }

    /// The sound and the sparks of a rank that was bought.
    void CheerRank() {
        SoundPlayer::PlaySound("setupPartShip");
        effectUp->Execute();
    }

    const Owned<DockOfParts> partDockRender;
    Owned<UnitPager> pager;
    Owned<UpgradeTutorial> tutorial;

private:
    /// Answers the kinds that got a page.
    std::vector<std::string> LayOutPages(const std::vector<Unit>& allKinds) {
        std::vector<std::string> kinds;
        settings->AddPages();
        for (const Ref<Node>& node : settings->listShips) {
            const auto* kind = FindBy(allKinds, &Unit::id, Page::KindOf(*node));
            node->SetActive(kind);
            if (!kind)
                continue;
            RectTransform::Of(*node).SetAnchoredPosition({settings->widthPage * float(kinds.size()), 0});
            kinds.push_back(kind->id);
            auto& page = pages[Strings::ToLower(kind->id)] = Make<Page>(*node, kind->expUnblock);
            page->onSetupPart.Add(*this,
                                  [this](const auto& id, const auto& tag) { onSetupPart.Raise(id, tag); });
        }
        return kinds;
    }

    std::map<std::string, Owned<Page>> pages;
    Owned<NoMoneyScreen> noMoneyScreen;
    Owned<IEffect> effectUp;
    OwnNode surroundings;
    WorkshopAmbience ambience;
};
