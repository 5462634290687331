/*
 * Runs web calls side by side on one curl multi handle, without blocking the caller. `Start` wraps
 * a call in a `Transfer`, and each `Poll` drops the transfers that are over, lets curl move the
 * others on and hands results to their calls. A transfer holds its call weakly, so a caller that
 * lets go of the call ends the transfer at the next `Poll`. Curl keeps pointers to the transfer
 * and its body, so a transfer must stay at one address while it lives.
 */
#include "platform/web/CurlWeb.h"

#include <curl/curl.h>

namespace {

constexpr size_t largestAnswer = 32 << 20;

size_t Receive(char* bytes, size_t, size_t count, void* target) {
    auto& body = *static_cast<std::string*>(target);
    // Taking fewer bytes than offered makes curl end the transfer with a write error, which
    // `Finish` passes on.
    if (body.size() + count > largestAnswer)
        return 0;
    body.append(bytes, count);
    return count;
}

} // namespace

class CurlWeb::Transfer {
public:
    Transfer(CURLM* multi, const std::shared_ptr<WebCall>& call) : multi(multi), call(call) {
        const WebRequest& request = call->request;
        curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 10L);
        curl_easy_setopt(easy, CURLOPT_PREREQFUNCTION, BeforeSending);
        curl_easy_setopt(easy, CURLOPT_PREREQDATA, this);
        curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easy, CURLOPT_NOPROXY, "localhost,127.0.0.1,::1");
        // Else aborting a request would hold the frame until its name has been looked up.
        curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
        curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
        curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, long(request.timeout * 1000));
        curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, Receive);
        curl_easy_setopt(easy, CURLOPT_WRITEDATA, &body);
        curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
        if (request.body) {
            // The size has to be set before the body: `COPYPOSTFIELDS` copies that many bytes at
            // once, and without a size it would stop at the first zero byte.
            curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body->size()));
            curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, request.body->data());
        }
        // Curl copies each line into the list, but not the list itself, which has to live as long
        // as the handle uses it.
        for (const auto& [name, value] : request.headers)
            headers = curl_slist_append(headers, (name + ": " + value).c_str());
        curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
        // Without this the call would wait forever, since a handle that was not added never
        // reports an end.
        if (const CURLMcode refusal = curl_multi_add_handle(multi, easy))
            call->Finish({.error = curl_multi_strerror(refusal)});
    }

    Transfer(const Transfer&) = delete;

    ~Transfer() {
        if (const auto waiting = call.lock())
            waiting->Abort();
        // The order matters: the handle leaves the multi before it is cleaned up, and the headers
        // go last because the handle refers to them.
        curl_multi_remove_handle(multi, easy);
        curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
    }

    bool IsOver() const {
        const auto waiting = call.lock();
        return !waiting || waiting->IsDone();
    }

    void Finish(CURLcode result) {
        // Stays 0 if no answer came.
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        // `BeforeSending` is the callback that aborts; a body that grows too large arrives as a
        // write error instead.
        const char* error = result == CURLE_ABORTED_BY_CALLBACK ? "An unsafe redirect was refused"
                            : result                            ? curl_easy_strerror(result)
                                                                : "";
        if (const auto waiting = call.lock())
            waiting->Finish({int(status), std::move(body), error});
    }

private:
    /// Called for the first address and for each that a redirect leads to, before anything is sent there.
    static int BeforeSending(void* transfer, char*, char*, int, int) {
        auto& self = *static_cast<Transfer*>(transfer);
        const char *next = "", *method = "";
        curl_easy_getinfo(self.easy, CURLINFO_EFFECTIVE_URL, &next);
        curl_easy_getinfo(self.easy, CURLINFO_EFFECTIVE_METHOD, &method);
        // Remembers this address for the next redirect. The first request has none before it, so
        // there is nothing to compare. `MayFollow` is also told whether the method is something
        // other than GET.
        const std::string last = std::exchange(self.address, next);
        const bool safe = last.empty() || Url::MayFollow(last, next, std::string_view(method) != "GET");
        return safe ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
    }

    CURLM* multi;
    std::weak_ptr<WebCall> call;
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    std::string address;
    std::string body;
};

CurlWeb::CurlWeb() = default;

CurlWeb::~CurlWeb() {
    // Each transfer takes itself off the multi handle, so they go before it does.
    transfers.clear();
    if (multi) {
        curl_multi_cleanup(multi);
        curl_global_cleanup();
    }
}

void CurlWeb::Start(const std::shared_ptr<WebCall>& call) {
    // Curl is set up with the first call, and the destructor undoes it only if that happened.
    if (!multi) {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
    }
    transfers.emplace_back(multi, call);
}

void CurlWeb::Poll() {
    // Done before curl works, so calls that are already over cost no more traffic. Transfers that
    // finish below stay until the next `Poll`, which keeps their handles valid while messages are
    // read.
    transfers.remove_if([](const Transfer& transfer) { return transfer.IsOver(); });
    if (transfers.empty())
        return;
    int unused = 0;
    curl_multi_perform(multi, &unused);
    while (const CURLMsg* message = curl_multi_info_read(multi, &unused)) {
        // The pointer that the constructor stored with `CURLOPT_PRIVATE` leads from curl's handle
        // back to the transfer.
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        if (message->msg == CURLMSG_DONE)
            transfer->Finish(message->data.result);
    }
}
