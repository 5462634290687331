#pragma once

#include "app/sharing/IShareContent.h"
#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"

/// The links with which the game is opened: `The<IncomingLinks>()`.
struct IncomingLinks {
    Event<const std::string&> onReceived;
};

/// Makes short invitation links, and keeps the parameters of the last one received.
class DynamicLinkReciever : public Tracked, public IDynamicLinkReciever {
public:
    using Parameters = OrderedMap<std::string, std::string>;
    using OnText = std::function<void(const std::string&)>;

    bool IsProcessingCreate = false;
    Parameters Data;

    DynamicLinkReciever(std::string baseLink, std::string dynamicLink, std::string packageIOS,
                        std::string packageAndroid, std::string appStoreID);

    /// Names and values are unescaped. Of a repeated name the last one counts.
    static Parameters ParseQueryString(std::string_view link);

    void Is(const std::string& key, const OnText& onYes, const std::function<void()>& onNo) const;
    /// Where no short link can be had, `onCancel` gets the base link with the parameters.
    void CreateDynamicLink(const std::string& title, const std::string& desc, const std::string& imageUrl,
                           const Parameters& data, OnText onDone, OnText onCancel);

private:
    void Listen();

    std::string baseLink;
    std::string dynamicLink;
    std::string packageIOS;
    std::string packageAndroid;
    std::string appStoreID;
};
