#pragma once

#include <random>

#include "tests/server/Guest.h"

// Somebody who is in a room with a real game and says to it whatever might do harm: what games say to each other, with
// one thing or the other changed.
class Stranger {
public:
	Stranger(server::Server& server, uint32_t seed) : guest_(server, "stranger"), random_(seed) {}

	void Enter(const rules::protocol::EnterRoom& request) { room_ = guest_.Ask(request); }
	void Leave() { guest_.Ask(rules::protocol::LeaveRoom{room_.room}); }
	int Number() const { return room_.player; }

	void Say(const engine::Json& message) { SayText(engine::JsonText(message)); }
	void SayText(const std::string& text);
	// Something else each time.
	void SayAnything();
	// Hears what is said, and learns from it.
	void Listen();

	// What was said last, the newest at the end.
	std::vector<std::string> said;

private:
	engine::Json Learned();
	void Spoil(engine::Json& json, int depth);
	engine::Json Odd();
	int Below(int count) { return static_cast<int>(random_() % static_cast<uint32_t>(count)); }
	const std::string& Word();

	Guest guest_;
	std::mt19937 random_;
	rules::protocol::EnteredRoom room_;
	static inline std::vector<engine::Json> learned_;  // from all games
};
