/*
 * Starts spreadsheet calls from the stored address and sheet ID, and turns each added value into
 * text for the request body.
 */
#include "player/online/ServerCall.h"

#include "platform/storage/Services.h"

ServerCall ServerCall::Sheet(const std::string& sheet, const std::string& action) {
    return ServerCall({The<Services>().Get("sheetUrl"), false})
        .With("ssid", The<Services>().Get("sheetId"))
        .With("sheet", sheet)
        .With("action", action);
}

// Returns the same object, so fields can be chained.
ServerCall& ServerCall::With(std::string key, const Strings::Value& value) {
    wrapper.AddBody(std::move(key), Strings::ToText(value));
    return *this;
}
