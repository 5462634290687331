/*
 * Moments are kept in the settings as the decimal text of a binary number, written and read with
 * the clock's current UTC offset. Only an absent key means now.
 */
#include "foundation/time/DateTimeSaver.h"

#include "engine/core/Globals.h"
#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

void DateTimeSaver::SaveDateTime(std::string_view keyTime, DateTime saveDate) {
    The<Settings>().SetText(keyTime, std::to_string(saveDate.ToBinary(The<Clock>().utcOffset)));
}

DateTime DateTimeSaver::LoadDateTime(std::string_view keyTime) {
    if (!The<Settings>().Has(keyTime))
        return The<Clock>().LocalNow();
    // Text that is no number and a number that is no moment both fall through to the error.
    if (const auto binary = Strings::ParseLong(The<Settings>().GetText(keyTime)))
        if (const auto moment = DateTime::FromBinary(*binary, The<Clock>().utcOffset))
            return *moment;
    const auto complaint = fmt::format("The setting {} holds no date", keyTime);
    Console::Error("{}", complaint);
    throw std::invalid_argument(complaint);
}
