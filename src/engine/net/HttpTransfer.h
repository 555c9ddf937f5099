#pragma once

#include "engine/core/Object.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

/// A GET, or a POST when it has a body or a file. Only http and https are spoken, also after a redirect.
struct HttpRequest {
    struct FormFile {
        std::string field, fileName, contentType, bytes;
    };

    std::string url;
    /// Whole lines, such as "Cache-Control: public".
    std::vector<std::string> headers;
    std::optional<std::string> body;
    /// Sent as a multipart form.
    std::optional<FormFile> file;
    /// Seconds for the whole transfer.
    float timeout = 30;
    /// A longer answer is a failure.
    std::size_t maxBytes = std::size_t{8} << 20;
};

struct HttpResponse {
    /// 0 when no whole answer came; `error` then says why.
    int status = 0;
    std::string body, error;
};

/// One request on its way. It moves only when polled, never blocks, and is abandoned when dropped.
class HttpTransfer : public Object {
public:
    explicit HttpTransfer(HttpRequest request);
    ~HttpTransfer() override;

    /// Does what can be done now, and tells whether the response is final.
    bool poll();
    const HttpResponse& response() const { return answer; }

private:
    struct Connection;

    static std::size_t receive(char* bytes, std::size_t size, std::size_t count, void* transfer);

    const HttpRequest request;
    HttpResponse answer;
    /// Null once the transfer has ended.
    std::unique_ptr<Connection> connection;
};
