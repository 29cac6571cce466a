#pragma once

namespace engine {
class LocalizedText;
class Session;
}  // namespace engine

namespace game {

// Those who gather for a game. Their host begins it; once the last place is taken, or nobody else comes for long, it
// soon begins by itself.
struct Gathering {
	static bool CanBegin(const engine::Session& session);   // the host's to say
	static bool MustBegin(const engine::Session& session);  // on the host's machine
	// Without a server nobody can, and whoever plays there would wait for ever.
	static bool CanOthersCome();
	// What is waited for, or nothing while it is the player who decides.
	static void Tell(engine::LocalizedText& hint, const engine::Session& session);
};

}  // namespace game
