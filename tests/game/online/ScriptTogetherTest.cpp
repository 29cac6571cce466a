#include <fstream>

#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "tests/game/online/PlayingTogether.h"

namespace game {
namespace {

// Plays a script with several games, for whoever wants to see them (CITY_TEST_PICTURES=1 draws):
//   TOGETHER=FILE tests --gtest_also_run_disabled_tests --gtest_filter='*ScriptedTogether*'
// A line is "join Mia Omar", "wait 3", or one for a player: "Mia press hostGame", "Mia use -57 -2.5", "Mia at 3 8" (the
// own figure), "Mia cut", "Mia back", "Mia kill", "Mia asks Omar" to be friends, "Omar friends findTab", "Omar closes",
// "Mia brings" the hunter to a hider, when she is the host; all else as in Driver.h.
class ScriptedTogether : public PlayingTogether {
protected:
	void PlayLine(RemoteGame& who, const std::string& step) {
		std::istringstream words(step);
		std::string verb, rest;
		words >> verb;
		std::getline(words >> std::ws, rest);
		if (verb == "use") return Use(who, rest);
		if (verb == "cut" || verb == "back") return who.Cut(verb == "cut");
		if (verb == "kill") return who.Kill();
		if (verb == "delay") return void(who.delay = std::stoi(rest));
		if (verb == "text") return void(std::cout << who.name << " " << rest << ": " << who.Text(rest) << "\n");
		if (verb == "asks") return AskToBeFriends(who, *players.at(rest));
		if (verb == "friends") return OpenFriends(who, rest);
		if (verb == "closes") return CloseFriends(who);
		if (verb == "at") return Put(who, rest);
		if (verb == "brings") return BringHunter(who);
		Play(who, step);
	}
	std::map<std::string, RemoteGame*> players;

	static void BringHunter(RemoteGame& host) {
		host.Ask(
			[](const engine::Json&) {
				const auto* hider = engine::World::Current().Find<PropHunt::HideController>();
				auto* hunter = engine::World::Current().Find<PropHunt::HunterController>();
				if (hider && hunter) hunter->Owner().SetPosition(hider->Owner().Position() + glm::vec3(0.8f, 0, 0));
				return engine::Json();
			},
			{});
	}
	static void Put(RemoteGame& who, const std::string& place) {
		float x = 0, z = 0;
		std::istringstream(place) >> x >> z;
		who.Ask(
			[](const engine::Json& place) {
				for (auto* object : engine::World::Current().FindAll<engine::NetworkObject>()) {
					if (!object->IsSpawned() || object->InputAuthority() != engine::Session::Current()->LocalPlayer())
						continue;
					const glm::vec3 stands = object->Owner().Position();
					object->Owner().SetPosition({place.at(0).get<float>(), stands.y, place.at(1).get<float>()});
				}
				return engine::Json();
			},
			{x, z});
	}
};

TEST_F(ScriptedTogether, DISABLED_AsTold) {
	std::ifstream script(getenv("TOGETHER"));
	for (std::string line; std::getline(script, line);) {
		std::istringstream words(line);
		std::string first, rest;
		if (!(words >> first) || first.starts_with('#')) continue;
		std::getline(words >> std::ws, rest);
		std::cout << frames / 60 << " s, " << time(nullptr) % 1000 << ": " << line << std::endl;
		if (first == "wait") {
			Wait(std::stod(rest));
		} else if (first == "join") {
			std::istringstream list(rest);
			const std::vector<std::string> names{std::istream_iterator<std::string>(list), {}};
			for (RemoteGame* player : Join(names)) players[player->name] = player;
		} else {
			try {
				PlayLine(*players.at(first), rest);
			} catch (const std::exception& error) {
				ADD_FAILURE() << line << ": " << error.what();
			}
		}
	}
}

}  // namespace
}  // namespace game
