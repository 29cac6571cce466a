#pragma once

#include <functional>
#include <string>

namespace engine {

// A two-way line of text messages to somebody else: across the network or inside this process.
// Everything here runs on the main thread; the handlers are called from Poll() alone, never from inside Send().
// A handler may send or close, but must not destroy the line.
class Link {
public:
	virtual ~Link() = default;

	// Kept until the line is open; lost without a word once it is closed.
	virtual void Send(std::string text) = 0;
	// Hands over what has come since the last time. Call it every frame.
	virtual void Poll() = 0;
	// For good: a new line needs a new object. `closed` isn't called for it.
	virtual void Close() = 0;

	// Between being reached and being closed.
	virtual bool IsOpen() const = 0;

	std::function<void(std::string text)> received;
	// Once, when the other side goes away or could not be reached; but for this one, the reason is for the log.
	std::function<void(const std::string& reason)> closed;
	static constexpr const char* NoRoom = "There is no room for more players";
};

}  // namespace engine
