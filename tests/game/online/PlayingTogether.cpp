/*
 * Runs several complete games side by side on one server and works them as players would. Time
 * passes in Frames, which the other helpers reach through Wait or Until, so while one player holds
 * a key the games of the others go on too. A test begins with Join and then uses the players it
 * gets back.
 */
#include "tests/game/online/PlayingTogether.h"

#include "game/account/profile/PlayerData.h"
#include "game/player/CityPlayer.h"

namespace game {

std::vector<RemoteGame*> PlayingTogether::Join(const std::vector<std::string>& names) {
	std::vector<RemoteGame*> players;
	for (const std::string& name : names) {
		// games owns them through pointers, so those handed out stay valid when the list grows.
		games.push_back(std::make_unique<RemoteGame>(server, name));
		players.push_back(games.back().get());
	}
	// Past the film and the introduction; its way out stands beside the hats.
	for (const char* button : {"continue", "skip", "hatTab", "skip", "ok"}) {
		// Each button is awaited in all games before it is pressed in the first, which keeps them
		// in step.
		for (RemoteGame* player : players) {
			if (!UntilSeen(*player, button)) throw std::runtime_error(player->name + " waits in vain for " + button);
		}
		Wait(1);
		for (RemoteGame* player : players) player->Do(std::string("press ") + button);
	}
	for (RemoteGame* player : players) {
		if (!UntilSeen(*player, "phoneButton")) throw std::runtime_error(player->name + " doesn't get into the city");
	}
	Wait(4);
	return players;
}

void PlayingTogether::Frames(int count) {
	for (; count > 0; --count) {
		++frames;
		for (const auto& game : games) game->BeginFrame();
		for (const auto& game : games) game->EndFrame();
		// Once in 60 frames, a second of play; the count goes on between calls, so short waits add
		// up.
		if (frames % 60 == 0) server.rooms.Tidy(server);
	}
}

bool PlayingTogether::Until(const std::function<bool()>& holds, double seconds) {
	// Ten looks a second with 6 frames between: 0.5 seconds give at most 5 steps, 30 frames. The
	// condition is asked before the first and after the last, so 0 seconds still ask once.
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

void PlayingTogether::Play(RemoteGame& who, const std::string& steps) {
	std::istringstream lines(steps);
	// One step a line: wait with seconds, hold with key and seconds, until with a name; other
	// lines go to the game as they are.
	for (std::string line; std::getline(lines, line);) {
		std::istringstream words(line);
		std::string verb, what;
		double seconds = 0;
		words >> verb >> what >> seconds;
		if (verb == "wait") {
			Wait(std::stod(what));
		} else if (verb == "hold") {
			Hold(who, what, seconds);
		} else if (verb == "until") {
			if (!UntilSeen(who, what, 60)) throw std::runtime_error(who.name + " waits in vain for " + what);
		} else {
			who.Do(line);
		}
	}
}

void PlayingTogether::Use(RemoteGame& who, const std::string& place) {
	if (who.Sees("dailyRewardMenu")) Play(who, "hold escape 0.05\nwait 0.7");  // greets whoever comes back
	who.Do("console Go " + place);
	Wait(1.5);
	Hold(who, "e", 0.1);
	Wait(0.5);
}

void PlayingTogether::OpenFriends(RemoteGame& who, const std::string& tab) {
	who.Do("press phoneButton");
	Wait(1);
	who.Do("press friends");
	Wait(1);
	who.Do("press " + tab);
	Wait(0.5);
}

void PlayingTogether::CloseFriends(RemoteGame& who) {
	Hold(who, "escape", 0.05);
	Wait(0.7);
	// The friends button seen here means that the phone behind the window is still open and needs
	// its own escape.
	if (who.Sees("friends")) Hold(who, "escape", 0.05);
	Wait(0.7);
}

void PlayingTogether::AskToBeFriends(RemoteGame& who, RemoteGame& whom) {
	const std::string code =
		whom.Ask([](const engine::Json&) { return engine::Json(PlayerData::Current().shortCodeId); });
	EXPECT_FALSE(code.empty());
	OpenFriends(who, "findTab");
	who.Do("press friendsId");
	who.Do("type " + code);
	who.Do("press search");
	EXPECT_TRUE(UntilSeen(who, "add", 3)) << "found by what the profile shows";
	who.Do("press add");
	Wait(0.5);
	CloseFriends(who);
}

void PlayingTogether::ExpectTold(RemoteGame& who, const std::string& message) {
	ASSERT_TRUE(UntilSeen(who, "ok", 3)) << who.name << " should be told: " << message;
	EXPECT_EQ(who.Text("content/message"), message);
	who.Do("press ok");
	Wait(0.5);
}

bool PlayingTogether::UntilHome(RemoteGame& who, float x, float z) {
	return Until([&] {
		return who
			.Ask(
				[](const engine::Json& place) {
					// Before the city has begun there is no place to ask for.
					if (!CityPlayer::HasBegun()) return engine::Json(false);
					// Height doesn't count, and being within 4 units on the ground is near enough.
					const glm::vec3 stands = CityPlayer::Place()->Position();
					return engine::Json(glm::distance(glm::vec2(stands.x, stands.z),
													  glm::vec2(place.at(0).get<float>(), place.at(1).get<float>())) <
										4);
				},
				{x, z})
			.get<bool>();
	});
}

}  // namespace game
