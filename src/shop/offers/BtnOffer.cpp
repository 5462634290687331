#include "shop/offers/BtnOffer.h"

#include "engine/scene/Node.h"
#include "engine/ui/controls/Button.h"

COMPONENT(BtnOffer, visible, btnBuy)
