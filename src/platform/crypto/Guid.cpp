/*
 * Fills the pattern of a version 4 GUID with digits from the caller's source of numbers.
 */
#include "platform/crypto/Guid.h"

std::string NewGuid(const std::function<int(int)>& below) {
    std::string text = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    // `y` becomes 8, 9, a or b.
    for (char& place : text)
        if (place == 'x' || place == 'y')
            place = "0123456789abcdef"[place == 'x' ? below(16) : 8 + below(4)];
    return text;
}
