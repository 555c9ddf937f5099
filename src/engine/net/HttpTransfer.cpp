/*
 * Runs one HTTP request through libcurl's multi interface. The constructor sets the options and
 * adds the handle, and poll then drives the transfer, during which receive gathers the body. When
 * nothing is running any more, poll turns the result into a status or an error and frees the
 * connection, so later polls return true at once. Until then libcurl holds pointers into this
 * object and its request.
 */
#include "engine/net/HttpTransfer.h"

#include "engine/core/Numbers.h"

#include <curl/curl.h>

namespace {

constexpr auto WebProtocols = "http,https";
constexpr long MostRedirects = 5;

} // namespace

struct HttpTransfer::Connection {
    CURLM* multi = curl_multi_init();
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    curl_mime* form = nullptr;

    Connection() = default;
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;

    // The easy handle leaves the multi handle before either is cleaned up. The form and headers
    // are freed last, because the easy handle refers to them until its own cleanup.
    ~Connection() {
        curl_multi_remove_handle(multi, easy);
        curl_easy_cleanup(easy);
        curl_multi_cleanup(multi);
        curl_mime_free(form);
        curl_slist_free_all(headers);
    }

    void attach(const HttpRequest::FormFile& file) {
        form = curl_mime_init(easy);
        curl_mimepart* part = curl_mime_addpart(form);
        curl_mime_name(part, file.field.c_str());
        curl_mime_filename(part, file.fileName.c_str());
        curl_mime_type(part, file.contentType.c_str());
        curl_mime_data(part, file.bytes.data(), file.bytes.size());
        curl_easy_setopt(easy, CURLOPT_MIMEPOST, form);
    }
};

HttpTransfer::HttpTransfer(HttpRequest toSend)
    : request(std::move(toSend)), connection(std::make_unique<Connection>()) {
    CURL* easy = connection->easy;
    curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, WebProtocols);
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, WebProtocols);
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, MostRedirects);
    // Keeps libcurl from using signals, which would affect the whole process.
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Seconds become milliseconds: the default 30 gives 30000.
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(toInt(request.timeout * 1000)));
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &HttpTransfer::receive);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);

    for (const std::string& header : request.headers)
        connection->headers = curl_slist_append(connection->headers, header.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, connection->headers);
    // A body wins over a file when both are set; with neither, libcurl sends its default GET.
    if (request.body) {
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE, static_cast<long>(request.body->size()));
        // libcurl does not copy these bytes. They stay valid because request is const and declared
        // before connection, so it is destroyed later.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body->data());
    } else if (request.file) {
        connection->attach(*request.file);
    }
    curl_multi_add_handle(connection->multi, easy);
}

HttpTransfer::~HttpTransfer() = default;

std::size_t HttpTransfer::receive(char* bytes, std::size_t size, std::size_t count, void* transfer) {
    auto& self = *static_cast<HttpTransfer*>(transfer);
    const std::size_t length = size * count;
    // Taking fewer bytes than were offered ends the transfer.
    if (self.answer.body.size() + length > self.request.maxBytes)
        return 0;
    self.answer.body.append(bytes, length);
    return length;
}

bool HttpTransfer::poll() {
    if (!connection)
        return true;
    int running = 0;
    if (curl_multi_perform(connection->multi, &running) == CURLM_OK && running > 0)
        return false;

    int queued = 0;
    const CURLMsg* message = curl_multi_info_read(connection->multi, &queued);
    const CURLcode result = message ? message->data.result : CURLE_FAILED_INIT;
    // CURLE_OK speaks of the transfer alone: a 404 lands here too, with its status and body and no
    // error.
    if (result == CURLE_OK) {
        long status = 0;
        curl_easy_getinfo(connection->easy, CURLINFO_RESPONSE_CODE, &status);
        answer.status = static_cast<int>(status);
    } else {
        // Drops what had arrived, so a failed transfer does not show a partial body.
        answer.body.clear();
        answer.error = result == CURLE_WRITE_ERROR ? "The answer is too large" : curl_easy_strerror(result);
    }
    connection.reset();
    return true;
}
