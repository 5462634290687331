#pragma once

#include "screens/tips/TipBase.h"
#include "screens/tips/TipList.h"

/// A tip that code shows and hides, or the player skips.
class Tip : public TipBase {
    void Register() override;
    /// Begins its pages, if it has some. They do not hide it when they are over.
    void OnAppear() override;
};

/// `StoreTips::Show("Tip.Build")`, `StoreTips::Hide("Tip.Build")`.
using StoreTips = TipList<Tip>;
