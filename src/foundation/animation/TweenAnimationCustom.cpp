/*
 * Adds `callEvent` to the tween's fields, so that data can set it.
 */
#include "foundation/animation/TweenAnimationCustom.h"

COMPONENT_AFTER(TweenAnimationCustom, TweenAnimation, callEvent)
