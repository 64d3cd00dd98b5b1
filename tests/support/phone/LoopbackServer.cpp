/*
 * Accepts connections on one thread and serves each on a thread of its own: read the request, take
 * the next answer from the script, send it, close. `lock` guards the script, the noted requests
 * and the release flag, which the test's thread shares with the serving ones. The destructor lets
 * held answers go before it joins, as a thread that still waits would never end.
 */
#include "tests/support/phone/LoopbackServer.h"

#include <cstdlib>
#include <stdexcept>

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {

// All up to the empty line; the requests that arrive here have no body.
std::string receiveRequest(int connection) {
    std::string request;
    char part[1024];
    while (request.find("\r\n\r\n") == std::string::npos) {
        // A request may arrive in several parts, so the end is sought in all that has been
        // gathered. A closed or failed connection ends the loop with what there is.
        ssize_t count = recv(connection, part, sizeof part, 0);
        if (count <= 0) break;
        request.append(part, static_cast<std::size_t>(count));
    }
    return request;
}

std::string textOf(const LoopbackServer::Answer& answer) {
    std::string text = "HTTP/1.1 " + std::to_string(answer.status) + " Scripted\r\nConnection: close\r\n";
    if (!answer.location.empty()) text += "Location: " + answer.location + "\r\n";
    text += "Content-Length: " + std::to_string(answer.body.size()) + "\r\n\r\n";
    bool whole = answer.delivery == LoopbackServer::Delivery::Whole;
    // The announced length is that of the whole body even when half is sent: of 10 bytes the
    // client gets 5 and can tell that the rest is lacking.
    text.append(answer.body, 0, whole ? answer.body.size() : answer.body.size() / 2);
    return text;
}

void sendAll(int connection, const std::string& text) {
    for (std::size_t sent = 0; sent < text.size();) {
        // May take only a part of the text, hence the loop. MSG_NOSIGNAL makes a client that has
        // gone an error here instead of a SIGPIPE, which would end the process.
        ssize_t count = ::send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) return;
        sent += static_cast<std::size_t>(count);
    }
}

}

LoopbackServer::LoopbackServer() {
    // A proxy of the machine does not reach this address.
    setenv("no_proxy", "127.0.0.1", 1);

    listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    socklen_t size = sizeof address;
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* place = reinterpret_cast<sockaddr*>(&address);
    // The port was left at 0, so the system picks a free one and `getsockname` tells which. Test
    // processes running side by side thus do not collide.
    if (bind(listener, place, size) || listen(listener, 16) || getsockname(listener, place, &size))
        throw std::runtime_error("cannot listen on the loopback address");
    port = ntohs(address.sin_port);
    acceptor = std::thread([this] { acceptConnections(); });
}

LoopbackServer::~LoopbackServer() {
    release();
    // Wakes the acceptor out of `accept`, which then fails and ends its loop. The descriptor is
    // closed only after the joins.
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    // Only the acceptor adds to this list, so it must have been joined before the list is walked.
    for (std::thread& connection : connections) connection.join();
    close(listener);
}

std::string LoopbackServer::url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(port) + path;
}

void LoopbackServer::answer(Answer answer) {
    std::lock_guard guard(lock);
    script.push_back(std::move(answer));
}

void LoopbackServer::release() {
    std::lock_guard guard(lock);
    released = true;
    releasing.notify_all();
}

std::vector<std::string> LoopbackServer::getRequests() {
    std::lock_guard guard(lock);
    return requests;
}

void LoopbackServer::acceptConnections() {
    for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0;)
        connections.emplace_back([this, connection] { serve(connection); });
}

void LoopbackServer::serve(int connection) {
    Answer answer = nextAnswer(receiveRequest(connection));
    if (answer.delivery != Delivery::None) sendAll(connection, textOf(answer));
    close(connection);
}

LoopbackServer::Answer LoopbackServer::nextAnswer(const std::string& request) {
    std::unique_lock guard(lock);
    // Noted before any waiting, so a test can see that a held request has arrived.
    requests.push_back(request.substr(0, request.find("\r\n")));
    if (script.empty()) return {.status = 404};
    Answer answer = std::move(script.front());
    script.pop_front();
    // Waiting gives the lock back, so other requests are served meanwhile. After `release` the
    // condition is true at once, which lets later held answers pass.
    if (answer.held) releasing.wait(guard, [this] { return released; });
    return answer;
}
