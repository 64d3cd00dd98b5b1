/*
 * Makes SDL's disk driver write the sound into a small pipe whose other end the test reads. A full
 * pipe blocks the writer, so the sound moves on only as `listen` drains it. The players are ended
 * before the environment changes, so that they open this device when they next start.
 */
#include "tests/support/phone/SoundRecorder.h"

#include "engine/audio/MusicPlayer.h"
#include "engine/audio/SoundPlayer.h"

#include <array>
#include <csignal>
#include <cstdint>
#include <cstdlib>
#include <stdexcept>
#include <string>

#include <fcntl.h>
#include <unistd.h>

namespace {

// The lowest byte comes first: 44100, which is 0xAC44, gives 44 AC in two bytes. A negative level
// keeps its two's complement, so -2 gives FE FF.
std::string littleEndian(std::uint32_t number, int bytes) {
    std::string text;
    for (int i = 0; i < bytes; i++) text += static_cast<char>(number >> 8 * i);
    return text;
}

// More than the pipe and the buffers before it hold, so that older sound is over.
constexpr std::size_t kSkippedBytes = 16384;
constexpr int kPipeBytes = 4096;

void endPlayers() {
    SoundPlayer::end();
    MusicPlayer::end();
}

}

SoundRecorder::SoundRecorder() {
    endPlayers();
    int ends[2];
    if (pipe(ends)) throw std::runtime_error("no pipe");
    source = ends[0];
    sink = ends[1];
    fcntl(sink, F_SETPIPE_SZ, kPipeBytes);
    // The device writes on until it notices that nobody listens any more.
    std::signal(SIGPIPE, SIG_IGN);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", ("/dev/fd/" + std::to_string(sink)).c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "0", 1);
}

SoundRecorder::~SoundRecorder() {
    // Closing the reading end first makes a blocked write fail, so ending the players does not
    // wait for a pipe that nobody empties. The sink stays open until they are done with it.
    close(source);
    endPlayers();
    close(sink);
    unsetenv("SDL_AUDIODRIVER");
}

int SoundRecorder::listen() {
    std::array<std::int16_t, 2> sample{};
    for (std::size_t heard = 0; heard < kSkippedBytes;) {
        // One frame is 4 bytes, 2 for each channel. At 176400 bytes a second the 16384 skipped
        // bytes are about 0.09 s, and the last frame read is the one returned.
        ssize_t count = read(source, sample.data(), sizeof sample);
        if (count <= 0) throw std::runtime_error("the sound device is gone");
        heard += static_cast<std::size_t>(count);
    }
    return sample[0];
}

std::string SoundRecorder::constantWave(int level, int samples) {
    constexpr int kSecond = 44100;
    constexpr int kFrameBytes = 4;
    std::string data;
    for (int i = 0; i < samples * 2; i++) data += littleEndian(static_cast<std::uint32_t>(level), 2);
    auto size = static_cast<std::uint32_t>(data.size());
    // The first size counts all that follows it: 36 bytes of header and the data. The default 4410
    // samples give 17640 bytes, so 17676 is written there.
    return "RIFF" + littleEndian(size + 36, 4) + "WAVEfmt " + littleEndian(16, 4) + littleEndian(1, 2) +
           littleEndian(2, 2) + littleEndian(kSecond, 4) + littleEndian(kSecond * kFrameBytes, 4) +
           littleEndian(kFrameBytes, 2) + littleEndian(16, 2) + "data" + littleEndian(size, 4) + data;
}
