#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A small real HTTP server on the loopback address that follows a script: each request gets the next answer, whatever
// it asks for, and 404 when the script is at its end.
class LoopbackServer {
public:
    enum class Delivery {
        Whole,
        // Closes the connection in the middle of the body.
        CutOff,
        // Closes the connection without a word.
        None,
    };
    struct Answer {
        std::string body = {};
        int status = 200;
        // Where a redirection leads.
        std::string location = {};
        Delivery delivery = Delivery::Whole;
        // Sent after `release`.
        bool held = false;
    };

    LoopbackServer();
    ~LoopbackServer();
    LoopbackServer(const LoopbackServer&) = delete;
    LoopbackServer& operator=(const LoopbackServer&) = delete;

    // "http://127.0.0.1:PORT" with the path behind it.
    std::string url(const std::string& path = "") const;

    void answer(Answer answer);
    // Lets all held answers go, those still to be asked for too.
    void release();

    // The first lines of the requests so far, such as "GET / HTTP/1.1".
    std::vector<std::string> getRequests();

private:
    void acceptConnections();
    void serve(int connection);
    Answer nextAnswer(const std::string& request);

    int listener = -1;
    int port = 0;
    std::mutex lock;
    std::condition_variable releasing;
    bool released = false;
    std::deque<Answer> script;
    std::vector<std::string> requests;
    std::vector<std::thread> connections;
    std::thread acceptor;
};
