#include "foundation/ui/progress/ProgressBar.h"

void ProgressBar::SetMaxLenght(float amount) {
    maxLenght = amount;
    Binding->backgound->GetRect().SetWidth(Binding->scale * amount);
    // A length of 8 under a new maximum of 6 becomes 5.
    if (maxLenght < currentLenght)
        SetCurrentLenght(maxLenght - 1);
}

void ProgressBar::SetCurrentLenght(float amount) {
    currentLenght = std::min(amount, maxLenght);
    if (Binding)
        Binding->line->GetRect().SetWidth(Binding->scale * currentLenght);
}
