/*
 * Keeps the pages from counting as readable while a window is in view.
 */
#include "screens/tips/NextMessage.h"

#include "screens/turns/Reading.h"

bool NextMessage::CanBeRead() const {
    return !IsWindowInView();
}
