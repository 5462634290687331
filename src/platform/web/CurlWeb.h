#pragma once

#include <list>

#include "platform/web/Web.h"

/// The real network.
class CurlWeb : public Web {
public:
    CurlWeb();
    CurlWeb(const CurlWeb&) = delete;
    ~CurlWeb() override;

    void Poll() override;

private:
    class Transfer;

    void Start(const std::shared_ptr<WebCall>& call) override;

    /// Made with the first request: most runs never send one.
    void* multi = nullptr;
    std::list<Transfer> transfers;
};
