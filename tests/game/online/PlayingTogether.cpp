#include "tests/game/online/PlayingTogether.h"

namespace game {

RemoteGame& PlayingTogether::Join(const std::string& name) {
	games.push_back(std::make_unique<RemoteGame>(server, name));
	RemoteGame& player = *games.back();
	for (const char* button : {"continue", "claimDay", "tapToContinue"}) {
		if (!UntilSeen(player, button)) throw std::runtime_error(name + " waits in vain for " + button);
		Wait(1);
		player.Do(std::string("press ") + button);
	}
	Wait(2);
	return player;
}

void PlayingTogether::Frames(int count) {
	for (; count > 0; --count) {
		++frames;
		for (const auto& game : games) game->BeginFrame();
		for (const auto& game : games) game->EndFrame();
	}
}

bool PlayingTogether::Until(const std::function<bool()>& holds, double seconds) {
	for (int left = static_cast<int>(seconds * 10); !holds(); --left) {
		if (left <= 0) return false;
		Frames(6);
	}
	return true;
}

bool PlayingTogether::UntilSeen(RemoteGame& who, const std::string& name, double seconds) {
	return Until([&] { return who.Sees(name); }, seconds);
}

void PlayingTogether::Hold(RemoteGame& who, const std::string& key, double seconds) {
	who.Do("down <Keyboard>/" + key);
	Wait(seconds);
	who.Do("up <Keyboard>/" + key);
	Frames(2);
}

void PlayingTogether::Use(RemoteGame& who, const std::string& place) {
	who.Do("console Go " + place);
	Wait(1.5);
	Hold(who, "e", 0.1);
	Wait(0.5);
}

}  // namespace game
