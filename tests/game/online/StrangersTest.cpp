/*
 * Puts a stranger who writes his own protocol messages into the public lobby with a real game, and
 * checks that of all he sends just a visitor's figure appears there, under a harmless name. He
 * enters first, which fills room; Say and Brings build their messages from it and need it set.
 * Seen then asks Mia's process whom she sees.
 */
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/PlayerMovement.h"
#include "game/online/RoomLine.h"
#include "game/online/hide/HideController.h"
#include "tests/game/online/PlayingTogether.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

using engine::Json;

class Strangers : public PlayingTogether {
protected:
	void Say(Guest& who, const Json& message) {
		who.link_->Send(">" + room.room + " 0 " + engine::JsonText(message));
		who.Poll();
		// Gives the message five frames to pass the server and take effect before anything is
		// checked.
		Frames(5);
	}
	// Player 3 would get the id "3.1". It is the same in each call, and the change of states
	// further down names it again.
	Json Brings(const char* prefab, const Json& states = Json::array()) const {
		return {{"spawn",
				 {{"id", std::to_string(room.player) + ".1"},
				  {"prefab", prefab},
				  {"position", {0, 0, 1394}},
				  {"rotation", {0, 0, 0}},
				  {"owner", room.player},
				  {"states", states}}}};
	}
	// The names of those who are seen in the lobby; none when the player isn't there.
	static std::vector<std::string> Seen(RemoteGame& who) {
		return who.Ask([](const Json&) {
			Json names = Json::array();
			// Had a message thrown her out of the lobby, the list would be empty and the counts
			// below would fail.
			if (!engine::Scenes::Get().IsLoaded("Lobby") || !engine::Scenes::Get().IsLoaded("City")) return names;
			for (const auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>())
				names.push_back(figure->Get<OnlineCustomization>()->Look.Nickname);
			return names;
		});
	}

	rules::protocol::EnteredRoom room;
};

TEST_F(Strangers, InTheLobbyCanDoNothingButWalkThere) {
	RemoteGame& mia = *Join({"Mia"})[0];
	Guest rude(server, "rude");
	const rules::protocol::EnterRoom lobby{RoomLine::KindOf("PublicLobby"), "", nullptr, 20};
	room = rude.Ask(lobby);  // before her: so the stranger leads
	Use(mia, "-42.5 12");
	Wait(1);
	ASSERT_EQ(Seen(mia).size(), 1u) << "she needs nobody's word to get in";

	for (const char* scene : {"MainMenu", "HideNSeek", "Lobby"}) {
		for (const int mode : {0, 1}) Say(rude, {{"scenes", Json::array({Json{{"name", scene}, {"mode", mode}}})}});
	}
	for (const char* prefab : {"online/Hider", "online/Kart", "online/Connections"}) Say(rude, Brings(prefab));
	EXPECT_EQ(Seen(mia).size(), 1u);

	const std::string longName(8000, 'a');
	const Json look{{"Nickname", "shit"}, {"EquipedCustomization", {{"Hat", "city/things/fountain"}}}};
	Say(rude, Brings("online/Visitor", {nullptr, nullptr, look, look, look, look}));
	EXPECT_EQ(Seen(mia), (std::vector<std::string>{"Player", "Player"})) << "no rude names";
	const Json other{{"Nickname", longName}};
	Say(rude, {{"states", {{std::to_string(room.player) + ".1", {nullptr, nullptr, other, other, other, other}}}}});
	EXPECT_EQ(Seen(mia), (std::vector<std::string>{"Player", "Player"})) << "nor other ones later";

	// Each member ends with a comma, so "x" closes the list as valid JSON. 200 messages of 1501
	// members are some 300,000 to go through, measured in real time since frames wouldn't show the
	// work.
	std::string members = "{\"states\":{";
	for (int i = 0; i < 1500; ++i) members += fmt::format("\"{}\":0,", i);
	const auto before = std::chrono::steady_clock::now();
	for (int i = 0; i < 200; ++i) rude.link_->Send(">" + room.room + " 0 " + members + "\"x\":0}}");
	rude.Poll();
	Frames(30);
	EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(5)) << "nobody is held up by talk";
	EXPECT_EQ(Seen(mia).size(), 2u);
}

}  // namespace
}  // namespace game
