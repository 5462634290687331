#pragma once

#include "screens/tips/TipBase.h"
#include "screens/tips/TipList.h"

/// A tip that code shows and hides, or the player skips.
class Tip : public TipBase {
    void Register() override;
};

/// `StoreTips::Show("Tip.Build")`, `StoreTips::Hide("Tip.Build")`.
using StoreTips = TipList<Tip>;
