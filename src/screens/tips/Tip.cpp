#include "screens/tips/Tip.h"

REGISTER_COMPONENT(Tip);

void Tip::Register() {
    StoreTips::Reg(*this);
}
