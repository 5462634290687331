/*
 * Handles invitation links in both directions. For incoming ones it first checks the platform's
 * services, then listens and replaces `Data` with the parameters of each link, which `Is` looks
 * up. For outgoing ones it packs parameters into a long link and asks a web service for a short
 * one. The answer comes back later through callbacks, with `IsProcessingCreate` set in the
 * meantime.
 */
#include "app/spare/services/DynamicLinkReciever.h"

#include "app/Game.h"
#include "app/PlatformDependencies.h"
#include "engine/core/Strings.h"
#include "foundation/net/HTTPWrapper.h"
#include "platform/Console.h"
#include "platform/storage/Services.h"

namespace {

struct ShortLinkRequest {
    struct Suffix {
        std::string option = "UNGUESSABLE";
        FIELDS(option)
    };

    std::string longDynamicLink;
    // `Shorten` fills in only the link, so each request carries the default option.
    Suffix suffix;
    FIELDS(longDynamicLink, suffix)
};

struct ShortLinkAnswer {
    struct Warning {
        std::string waningCode;
        std::string warningMessage;
        FIELDS(waningCode, warningMessage)
    };

    std::string shortLink;
    std::string previewLink;
    std::vector<Warning> warning;
    FIELDS(shortLink, previewLink, warning)
};

Request<ShortLinkAnswer> Shorten(const std::string& longLink) {
    const auto& services = The<Services>();
    const HTTPWrapper wrapper(
        Url::WithQuery(services.Get("shortLinkUrl") + "/shortLinks", {{"key", services.Get("shortLinkKey")}}),
        false);
    // The wrapper and the link are captured by value because the request runs after this function
    // has returned.
    return Request<ShortLinkAnswer>([wrapper, longLink](auto ok, auto error) {
        return wrapper.POSTJson<ShortLinkAnswer>(ShortLinkRequest{longLink}, ok, error);
    });
}

} // namespace

DynamicLinkReciever::DynamicLinkReciever(std::string baseLink, std::string dynamicLink,
                                         std::string packageIOS, std::string packageAndroid,
                                         std::string appStoreID)
    : baseLink(std::move(baseLink)), dynamicLink(std::move(dynamicLink)), packageIOS(std::move(packageIOS)),
      packageAndroid(std::move(packageAndroid)), appStoreID(std::move(appStoreID)) {
    // The answer may come after the receiver is gone, so the callback holds a `Ref` and tests it
    // before listening.
    The<PlatformDependencies>().Check([self = Ref(this)](DependencyStatus status) {
        // Comes before the test of `self`, so a failure is logged even when the receiver no longer
        // exists.
        if (status != DependencyStatus::Available) {
            const auto complaint =
                "Links cannot be received: the platform's services are " + EnumName(status);
            Console::Error("{}", complaint);
            Game::SendLog("Error", "DynamicLinkReciever", complaint).Run();
        } else if (self) {
            self->Listen();
        }
    });
}

void DynamicLinkReciever::Listen() {
    The<IncomingLinks>().onReceived.Add(*this, [this](const std::string& link) {
        Console::Info("Received dynamic link {}", link);
        // Replaces the whole set, so no parameter of an earlier link lingers.
        Data = ParseQueryString(link);
    });
}

DynamicLinkReciever::Parameters DynamicLinkReciever::ParseQueryString(std::string_view link) {
    // A text without "?" is parsed whole, so a bare query works too.
    if (const size_t mark = link.find('?'); mark != link.npos)
        link.remove_prefix(mark + 1);
    Parameters parameters;
    for (const auto& part : Strings::Split(link, '&')) {
        const auto pieces = Strings::Split(part, '=');
        // "room=5&vip" gives "5" for room and an empty text for vip. A value with a raw "=" in it
        // makes three pieces and also ends up empty, so such values must arrive escaped.
        parameters[Url::Unescape(pieces[0])] = pieces.size() == 2 ? Url::Unescape(pieces[1]) : "";
    }
    return parameters;
}

void DynamicLinkReciever::Is(const std::string& key, const OnText& onYes,
                             const std::function<void()>& onNo) const {
    // A name with an empty value still counts as present and leads to `onYes`.
    const auto* value = Data.Find(key);
    if (value && onYes)
        onYes(*value);
    else if (!value && onNo)
        onNo();
}

void DynamicLinkReciever::CreateDynamicLink(const std::string& title, const std::string& desc,
                                            const std::string& imageUrl, const Parameters& data,
                                            OnText onDone, OnText onCancel) {
    // A pair is escaped twice: for the invitation, and again because that is a value in the long link.
    std::string extended = baseLink;
    // The pair id and 5 is added as "%26id%3D5". Without the outer escape its "&" would end the
    // link value and make id a parameter of the long link.
    for (const auto& pair : data)
        extended += Url::Escape("&" + Url::Form({pair}));
    // The base link goes in as it stands, so it must already be in a form that fits inside a query
    // value.
    const auto longLink =
        Url::WithQuery("https://" + dynamicLink + "/?link=" + extended, {{"sd", desc},
                                                                         {"si", imageUrl},
                                                                         {"st", title},
                                                                         {"apn", packageAndroid},
                                                                         {"ibi", packageIOS},
                                                                         {"isi", appStoreID},
                                                                         {"utm_campaign", "friendviral"},
                                                                         {"utm_medium", "viral"},
                                                                         {"utm_source", "friendpost"}});
    const auto done = [this, onDone](const ShortLinkAnswer& answer) {
        // Cleared before the callback, so a callback that starts the next link does not have its
        // flag wiped afterwards.
        IsProcessingCreate = false;
        Console::Info("Generated short link {}", answer.shortLink);
        if (onDone)
            onDone(answer.shortLink);
        for (const auto& warning : answer.warning)
            Console::Warning("{}", warning.warningMessage);
    };
    // Keeps its own copy of the extended link, since the local one is gone when the failure
    // arrives. The caller gets it with the added pairs still escaped.
    const auto failed = [this, onCancel, extended](const std::string&) {
        IsProcessingCreate = false;
        if (onCancel)
            onCancel(extended);
    };
    // Set before the request runs, so that even an immediate answer clears it last.
    IsProcessingCreate = true;
    Console::Info("{}", longLink);
    // Both handlers are bound to this object, whose flag they change.
    Shorten(longLink).OnOk(*this, done).OnError(*this, failed).Run();
}
