/*
 * Fixes the JSON form of what game and server exchange: requests are compared with their exact
 * text, results are read from differing spellings, and an answer is written and read back.
 */
#include "rules/Messages.h"
#include "rules/MissionResults.h"
#include "rules/Protocol.h"
#include "rules/Requests.h"

#include <gtest/gtest.h>

using namespace rules;

namespace {

// With this style enumerations go out as names instead of numbers.
const engine::JsonStyle Sent{.enumNames = true};

TEST(Requests, GoOutWithTheirSenderAndEnumerationsByName) {
	// Set before the requests are built, since each goes out with this sender. It is static and
	// shared by all of them, so it is cleared at the end to keep it out of other tests.
	RequestsBase::signedInPlayer = "P1";
	MissionRequestsBase mission;
	mission.missionDifficulty = MissionDifficulty::Meduim;
	LootBoxRollRequest box;
	box.lootBoxType = Tier::Legendary;
	EXPECT_EQ(engine::ToJsonText(mission, Sent),
			  R"({"playFabId":"P1","isDoubleRewards":false,"missionDifficulty":"Meduim"})");
	EXPECT_EQ(engine::ToJsonText(box, Sent), R"({"playFabId":"P1","lootBoxType":"Legendary"})");
	EXPECT_EQ(engine::ToJsonText(PrivateLobbyInviteRequest(), Sent),
			  R"({"playFabId":"P1","hostId":"","invitedPlayerId":"","lobbyId":"","playerName":null})");
	RequestsBase::signedInPlayer.clear();
}

TEST(Results, AreReadInEitherSpelling) {
	// Each record is read from the spelling its own field doesn't have; unknown fields are ignored
	// and a missing code reads as 0.
	EXPECT_EQ(engine::ParseJson<ResultBase>(R"({"ResponseCode":200,"other":[1]})").responseCode, 200);
	EXPECT_EQ(engine::ParseJson<MissionResultBase>(R"({"responseCode":200})").ResponseCode, 200);
	EXPECT_EQ(engine::ParseJson<MissionResultBase>("{}").ResponseCode, 0);
	EXPECT_EQ(engine::ParseJson<PubSubMessage>(R"({"type":"LobbyInvite","message":{}})").type,
			  PubSubMessageType::LobbyInvite);
}

TEST(Protocol, AnswersComeBackAsTheyWereSent) {
	protocol::LoginResult result;
	result.playFabId = "A1";
	result.payload.currencies = {{"MN", 5}};
	result.payload.inventory.emplace_back().RemainingUses = 3;
	const auto text = engine::ToJsonText(protocol::Answer{"7", engine::ToJson(result), {}});
	const auto answer = engine::ParseJson<protocol::Answer>(text);
	ASSERT_TRUE(answer.result);
	EXPECT_FALSE(answer.error);
	protocol::LoginResult read;
	// The result travels as plain JSON inside the answer and gets its type only here, from the
	// caller who knows what was asked.
	engine::ReadJson(*answer.result, read);
	EXPECT_EQ(engine::ToJsonText(read), engine::ToJsonText(result));
}

}  // namespace
