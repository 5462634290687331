/*
 * Adds the tip to `StoreTips` as it wakes, and begins the pages below it whenever it appears.
 */
#include "screens/tips/Tip.h"

#include "screens/tips/NextMessage.h"

REGISTER_COMPONENT(Tip);

void Tip::Register() {
    StoreTips::Reg(*this);
}

void Tip::OnAppear() {
    if (const auto pages = GetNode().GetInChildren<NextMessage>(Among::All))
        pages->Begin();
}
