#pragma once

#include "engine/core/Strings.h"
#include "foundation/net/HTTPWrapper.h"
#include "foundation/net/Request.h"

/// One call of a web service in the making: its fields, and at last the way in which it is sent.
///
///     ServerCall(wrapper).With("userID", id).With("score", 12).Get<int>()
class ServerCall {
public:
    explicit ServerCall(HTTPWrapper wrapper) : wrapper(std::move(wrapper)) {}

    /// A call of the spreadsheet service, which is never repeated.
    static ServerCall Sheet(const std::string& sheet, const std::string& action);

    ServerCall& With(std::string key, const Strings::Value& value);
    ServerCall& WithUnlessEmpty(std::string key, const std::string& text) {
        return text.empty() ? *this : With(std::move(key), text);
    }

    template <class T> Request<T> Get() const { return By<T>(&HTTPWrapper::GET<T>); }
    template <class T> Request<T> GetJson() const { return By<T>(&HTTPWrapper::GETJson<T>); }
    template <class T> Request<T> GetAnyBody() const { return By<T>(&HTTPWrapper::GETAnyBody<T>); }
    template <class T> Request<T> Post() const { return By<T>(&HTTPWrapper::POST<T>); }

private:
    template <class T>
    using Operation = Routine (HTTPWrapper::*)(HTTPWrapper::Response<T>, HTTPWrapper::OnError) const;

    template <class T> Request<T> By(Operation<T> operation) const {
        return Request<T>(
            [sender = wrapper, operation](auto ok, auto error) { return (sender.*operation)(ok, error); });
    }

    HTTPWrapper wrapper;
};
