#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Url {

/// Names and values, in their order.
using Pairs = std::vector<std::pair<std::string, std::string>>;

/// Whether it begins with "http://" or "https://".
bool IsWeb(std::string_view address);
/// Everything but letters, digits and "-._~" becomes "%XX".
std::string Escape(std::string_view text);
/// "%XX" becomes its byte and "+" a blank; a stray "%" stays.
std::string Unescape(std::string_view text);
/// "a=1&b=2", escaped: a query, or the body of a form.
std::string Form(const Pairs& pairs);
/// The address with the pairs added to its query.
std::string WithQuery(std::string_view address, const Pairs& pairs);
/// The address without login, query and fragment, which may hold secrets: the form to log.
std::string ForLog(std::string_view address);
/// Whether a request may follow a redirect: never from https to http, and with its body only on one server.
bool MayFollow(std::string_view from, std::string_view to, bool withBody);

} // namespace Url
