#pragma once

#include "foundation/ui/Screen.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "shop/offers/OfferSlots.h"

/// A window of packs on the main canvas, or below an anchor.
class SlotsOfferRenderer : public Screen, public OfferSlots {
public:
    explicit SlotsOfferRenderer(const Ref<Node>& pattern, const Ref<Node>& anchor = {})
        : Screen(pattern, anchor ? anchor : Ref<Node>(CanvasUtility::Get("Canvas")->GetNode())) {
        Wire(*this, *root);
    }
};

// The two differ only in the settings that their templates have.
using TripleOfferRenderer = SlotsOfferRenderer;
using MultiOfferMultiAmountRenderer = SlotsOfferRenderer;
