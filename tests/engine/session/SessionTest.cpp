/*
 * Plays a session against a line that the test itself speaks through. Starting a session makes a
 * LineToTest, which leaves its address in the Room; from then on a test calls the line's callbacks
 * to act as the other players, and reads in the Room what the session sent. Stepping the world by
 * whole ticks lets states, inputs and scenes take effect. The tests cover who may change what,
 * what is sent to whom, and how a session ends.
 */
#include "engine/session/Session.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/NetworkTransform.h"

namespace engine {

// What the players of these tests have in the scene.
class Cart : public NetworkBehaviour {
public:
	int laps = 0;
	float fuel = 10;
	std::string driver;
	int hits = 0;
	// The order here is the order of values in a state: {2, 7.5, "Sami"} means laps, fuel, driver.
	// The field hits is left out, so it changes only through calls.
	NETWORKED(laps, fuel, driver)

	void RpcHit(int strength) { hits += strength; }
	// Undoes every hit, so a test can see at once if somebody managed to call it from afar.
	void Repair() { hits = 0; }

protected:
	void Tick(float) override {
		// Makes each tick on the deciding machine a change of state, which tells the tests that
		// time passes and gives the session something to send.
		if (HasStateAuthority()) fuel -= 0.5f;
	}
	bool Accepts(std::string_view, int player) const override { return player != 9; }
	// Repair is described just like RpcHit, so the test of calls shows that being described isn't
	// enough to be called by others.
	BOOST_DESCRIBE_CLASS(Cart, (NetworkBehaviour), (RpcHit, Repair), (), ())
};
REGISTER_COMPONENT(Cart);

namespace {

// The test speaks for all the others.
struct Room {
	// Unless a test changes it, this player enters as number 1 with nobody else there, so the
	// first thing it spawns is "1.1".
	SessionLine::Entered entered{"AB12", 1, {}, 4, nullptr};
	bool isFound = true;
	SessionLine* line = nullptr;
	std::vector<std::string> said;
	bool left = false;
};

class LineToTest : public SessionLine {
public:
	// The room keeps a plain pointer while the session owns the line, so room.line may be used
	// only after a start has made one, and each new start replaces it.
	explicit LineToTest(Room& room) : room_(room) { room.line = this; }
	Task<std::optional<Entered>> Enter(SessionRoom) override {
		if (!room_.isFound) co_return std::nullopt;
		co_return room_.entered;
	}
	void Leave() override { room_.left = true; }
	void CloseToNewcomers() override {}
	// The receiver's number is put before the message: what goes to player 2 begins with "2{".
	void Send(int player, const std::string& text) override { room_.said.push_back(std::to_string(player) + text); }

private:
	Room& room_;
};

class SessionTest : public testing::Test {
protected:
	SessionTest() {
		Clock::Reset();
		Content::Open("content");
		Content::Put("template", "cart",
					 {{"name", "Cart"}, {"NetworkObject", Json::object()}, {"Cart", Json::object()}});
		Content::Put("template", "parked cart",
					 {{"name", "Cart"},
					  {"NetworkObject", Json::object()},
					  {"NetworkTransform", Json::object()},
					  {"Cart", Json::object()}});
		Content::Put("template", "house", {{"name", "House"}, {"NetworkObject", Json::object()}});
		// A player may bring two carts and nothing else; "house" is a valid template but isn't
		// named here.
		Content::Put("session-rules", "Race", {{"brings", {{"cart", 2}}}, {"scenes", Json::array()}});
		session.SetRules(Asset<SessionRules>("Race"));
		Session::UseLines([this] { return std::make_unique<LineToTest>(room); });
	}
	// The maker of lines captures this fixture and must not outlive it.
	~SessionTest() override { Session::UseLines({}); }

	ShutdownReason Start(GameMode mode) {
		// Starting is a task that goes on while the world steps. One tick is enough here because
		// the line answers at once, and only then is the result read.
		const auto task = session.Start(mode, {.kind = "Race"});
		world.Step(Session::TickSeconds);
		return task.Result();
	}
	void Ticks(int count) {
		for (int i = 0; i < count; ++i) world.Step(Session::TickSeconds);
	}
	void Hear(int player, const Json& message) { room.line->received(player, JsonText(message)); }
	// A spawn message as another machine would send it. The states hold one list for each
	// behaviour, here only the Cart's, with its values in the order of NETWORKED.
	Json CartOf(int player, const char* id) {
		return {{"spawn",
				 {{"id", id},
				  {"prefab", "cart"},
				  {"position", {1, 2, 3}},
				  {"rotation", ToJson(glm::quat(1, 0, 0, 0))},
				  {"owner", player},
				  {"states", {{2, 7.5, "Sami"}}}}}};
	}
	Cart* TheCart(const char* id) {
		NetworkObject* object = session.Find(id);
		return object ? object->Get<Cart>() : nullptr;
	}

	World world;
	Room room;
	Session& session = world.Create("session").Add<Session>();
};

TEST_F(SessionTest, OthersThingsAppearFollowThemAndGoWithThem) {
	room.entered.player = 2;
	room.entered.players = {1};
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	EXPECT_FALSE(session.IsMaster());
	// Sent before player 1 has said which scenes it is in, so the cart is held back; the message
	// about scenes then lets it appear without being sent again.
	Hear(1, CartOf(1, "1.1"));
	EXPECT_FALSE(TheCart("1.1")) << "this player isn't where the others are yet";
	Hear(1, {{"scenes", Json::array()}});
	ASSERT_TRUE(TheCart("1.1"));
	EXPECT_EQ(TheCart("1.1")->driver, "Sami");
	EXPECT_EQ(TheCart("1.1")->Owner().Position(), glm::vec3(1, 2, 3));

	Hear(1, {{"states", {{"1.1", {{3, 5, "Sami"}}}}}});
	// Five ticks would burn 2.5 if this machine decided about the cart, and the fuel would no
	// longer be 5.
	Ticks(5);
	EXPECT_EQ(TheCart("1.1")->laps, 3);
	EXPECT_EQ(TheCart("1.1")->fuel, 5) << "only its own player's machine burns it";
	room.line->left(1);
	EXPECT_FALSE(TheCart("1.1"));
	EXPECT_TRUE(session.IsMaster()) << "nobody else is left";
}

TEST_F(SessionTest, NobodyDecidesAboutWhatBelongsToSomebodyElse) {
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	room.line->joined(2);
	room.line->joined(9);
	Cart& own = *session.Spawn("cart", {}, {1, 0, 0, 0}, 1).Get<Cart>();
	Ticks(2);
	// Taken after the ticks, and no further tick follows, so the later comparison can be exact:
	// any difference would come from the messages.
	const float fuel = own.fuel;
	EXPECT_LT(fuel, 10);
	Hear(2, {{"states", {{"1.1", {{50, 0, "Thief"}}}}}});
	Hear(2, {{"despawn", "1.1"}});
	Hear(2, CartOf(1, "1.2"));
	// The owner is right this time; only the prefab is wrong, so the refusal can have no other
	// reason.
	Json house = CartOf(2, "2.1");
	house["spawn"]["prefab"] = "house";
	Hear(2, house);
	EXPECT_EQ(own.laps, 0);
	EXPECT_EQ(own.fuel, fuel);
	EXPECT_FALSE(TheCart("1.2"));
	EXPECT_FALSE(session.Find("2.1")) << "houses aren't brought into a race";
	// The value 3 makes the count tell what got through: one accepted hit gives 3, a second would
	// give 6, and Repair would give 0.
	const auto call = [&](int player, const char* method) {
		Hear(player, {{"call", {{"id", "1.1"}, {"behaviour", 0}, {"method", method}, {"value", 3}}}});
	};
	call(2, "RpcHit");
	EXPECT_EQ(own.hits, 3);
	call(9, "RpcHit");
	call(2, "Repair");
	EXPECT_EQ(own.hits, 3) << "one player isn't listened to, and this is no remote call";
	room.line->received(2, "{rubbish");
	EXPECT_TRUE(session.IsRunning());
}

TEST_F(SessionTest, ANewcomerIsToldWhatIsThere) {
	ASSERT_EQ(Start(GameMode::Host), ShutdownReason::Ok);
	session.Spawn("cart", {4, 0, 0}, {1, 0, 0, 0}, 1);
	room.said.clear();
	room.line->joined(2);
	// The order matters: a newcomer has to know the scenes before it can place a cart in them.
	ASSERT_GE(room.said.size(), 2u);
	EXPECT_TRUE(room.said[0].starts_with("2{\"scenes\""));
	EXPECT_TRUE(room.said[1].starts_with("2{\"spawn\""));
	EXPECT_NE(room.said[1].find("\"prefab\":\"cart\""), std::string::npos);
	room.said.clear();
	Ticks(3);
	EXPECT_FALSE(room.said.empty()) << "its fuel";

	// The cart is gone but no tick has passed since, so neither somebody who joins now nor the
	// line's return may bring it up again. The search for "spawn" finds "despawn" as well, so that
	// mustn't be said either.
	session.Despawn(*session.Find("1.1"));
	room.said.clear();
	room.line->joined(3);  // in the same frame
	room.line->returned();
	for (const std::string& text : room.said) EXPECT_EQ(text.find("spawn"), std::string::npos) << text;
}

// A full lobby has four hundred pairs of eyes: nobody can say all of it all the time.
TEST_F(SessionTest, OnlyNewsIsToldButNewcomersMissNothing) {
	// Runs some ticks and returns what was said about "1.1" in each message with states. The text
	// is read from its first brace on, because the player's number stands before it.
	const auto told = [&](int ticks) {
		std::vector<Json> told;
		room.said.clear();
		Ticks(ticks);
		for (const std::string& text : room.said) {
			const Json message = ParseJsonText(text.substr(text.find('{')));
			if (message.contains("states")) told.push_back(message["states"]["1.1"]);
		}
		return told;
	};
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	room.line->joined(2);
	Object& cart = session.Spawn("parked cart", {1, 2, 3}, {1, 0, 0, 0}, 1).Owner();
	// The first messages after the spawn may still hold everything, so they are thrown away.
	told(2);
	auto news = told(5);
	ASSERT_GE(news.size(), 4u);
	// One entry for each behaviour in the template's order: 0 is the NetworkTransform, 1 the Cart.
	// Null means that nothing has changed.
	EXPECT_TRUE(news.back()[0].is_null()) << "it stands still";
	EXPECT_FALSE(news.back()[1].is_null()) << "but burns fuel";

	cart.SetPosition({4, 2, 3});
	room.line->joined(3);
	news = told(2);
	ASSERT_FALSE(news.empty());
	EXPECT_FALSE(news.front()[0].is_null()) << "who has just come must hear it, too";

	// Nineteen others are there now, yet thirty ticks bring about ten messages: one tick in three.
	for (int player = 4; player <= 20; ++player) room.line->joined(player);
	EXPECT_NEAR(static_cast<double>(told(30).size()), 10, 1) << "times a second in a crowd";
}

TEST_F(SessionTest, OthersMoveEvenlyThoughTheySpeakSeldom) {
	Content::Put("session-rules", "Walk", {{"brings", {{"parked cart", 1}}}, {"scenes", Json::array()}});
	session.SetRules(Asset<SessionRules>("Walk"));
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	room.line->joined(2);
	Json cart = CartOf(2, "2.1");
	cart["spawn"]["prefab"] = "parked cart";
	cart["spawn"]["states"] = Json::array();
	Hear(2, cart);
	ASSERT_TRUE(session.Find("2.1"));
	const Object& seen = session.Find("2.1")->Owner();
	float slowest = 100, fastest = 0;
	for (int frame = 0; frame < 120; ++frame) {
		// Each frame is worth 0.05 m, so the message of frame 6 says x = 1.3 and that of frame 12
		// says 1.6. Between them the session gets nothing and has to fill in the five frames
		// itself. The null leaves the Cart's state as it was.
		if (frame % 6 == 0)  // ten times a second, at 3 m/s
			Hear(2, {{"states", {{"2.1", {{{1 + static_cast<float>(frame) * 0.05f, 2, 3}, {0, 0, 0}}, nullptr}}}}});
		const float before = seen.Position().x;
		world.Step(1 / 60.0);
		// The first half second is left out, since the movement has to get going before it can be
		// even.
		if (frame < 30) continue;
		// The way of one frame times 60 is its speed in m/s. A cart that jumped with each message
		// would show 0 in most frames and 18 in the others.
		slowest = std::min(slowest, (seen.Position().x - before) * 60);
		fastest = std::max(fastest, (seen.Position().x - before) * 60);
	}
	EXPECT_NEAR(slowest, 3, 0.3);
	EXPECT_NEAR(fastest, 3, 0.3);
}

TEST_F(SessionTest, WhatAPlayerWantsReachesTheHostInOrderAndWithoutGaps) {
	ASSERT_EQ(Start(GameMode::Host), ShutdownReason::Ok);
	room.line->joined(2);
	// No tick passes between the wishes, so the number waiting grows by one each time and they are
	// numbered 1 to 5.
	for (const char* wish : {"walk", "jump", "walk", "walk", "turn"})
		Hear(2, {{"input", {{"number", session.InputsWaiting(2) + 1}, {"record", wish}}}});
	Ticks(6);
	std::string heard;
	while (const auto input = session.TakeInput(2)) heard += input->record.get<std::string>() + " ";
	EXPECT_EQ(heard, "walk jump walk walk turn ");
	for (int i = 0; i < 1000; ++i) Hear(2, {{"input", {{"number", i}, {"record", "flood"}}}});
	// Whoever sends without end must not fill the host's memory; what matters is that there is a
	// limit, not where it lies.
	EXPECT_LT(session.InputsWaiting(2), 100);
}

// What somebody says who isn't there to play.
TEST_F(SessionTest, NobodyCanDoMoreToAnothersGameThanTheRulesAllow) {
	// The scene "Track" comes in mode Alone, which clears away what was there, and the session's
	// object has to survive that.
	session.Owner().KeepAcrossScenes();
	for (const char* scene : {"Track", "Grandstand", "Menu"}) Content::Put("scene", scene, {{"roots", Json::array()}});
	Content::Put("session-rules", "Led",
				 {{"brings", {{"cart", 2}}},
				  {"scenes", {{{"name", "Track"}, {"mode", "Alone"}}, {{"name", "Grandstand"}, {"mode", "Added"}}}}});
	session.SetRules(Asset<SessionRules>("Led"));
	// Player 1 leads in this test; player 2 is somebody who plays along without a say about
	// scenes, and this machine is neither.
	room.entered.player = 3;
	room.entered.players = {1, 2};
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	std::string begun;
	session.SceneBegins.Add(&session, [&](const std::string& scene) { begun += scene + " "; });
	const auto lead = [&](int player, std::initializer_list<const char*> names) {
		Json scenes = Json::array();
		for (const char* name : names)
			scenes.push_back({{"name", name}, {"mode", name == std::string("Grandstand") ? 1 : 0}});
		Hear(player, {{"scenes", scenes}});
		Ticks(5);
	};
	// Grandstand is allowed only on top of the track, which isn't there yet, and Menu isn't in the
	// rules at all.
	lead(1, {"Grandstand", "Menu"});
	Hear(2, CartOf(2, "2.1"));
	EXPECT_FALSE(TheCart("2.1")) << "not where there is no track";
	lead(2, {"Track"});
	EXPECT_EQ(begun, "") << "only the leader, and only to the track";
	// The second Track and the Menu fall out, which leaves Track and Grandstand. Sending both
	// again in another order begins nothing anew.
	lead(1, {"Track", "Track", "Menu", "Grandstand"});
	lead(1, {"Grandstand", "Track"});
	EXPECT_EQ(begun, "Track Grandstand ") << "each once";

	// Player 2 speaks for player 1 here. The same id is accepted right afterwards when the owner
	// is player 2, so the refusal costs neither the id nor a place among the two carts.
	Hear(2, CartOf(1, "2.1"));
	EXPECT_FALSE(TheCart("2.1")) << "for nobody else";
	for (const char* id : {"2.1", "2.2", "2.3"}) Hear(2, CartOf(2, id));
	EXPECT_TRUE(TheCart("2.1") && TheCart("2.2"));
	EXPECT_FALSE(TheCart("2.3")) << "that is one too many";
	Json broken = CartOf(1, "1.1");
	// The id, prefab and owner are fine and only the states can't be read, so this shows that
	// nothing is left standing when a spawn fails late.
	broken["spawn"]["states"] = {{"much", "too", "odd"}};
	Hear(1, broken);
	EXPECT_FALSE(session.Find("1.1")) << "not even half of it";

	// Written by hand because JsonText couldn't produce a comment or padding within the message.
	// The first call sets the fuel to 4; after that, 4 means that the message was refused.
	const auto fuelled = [&](const std::string& fuel) {
		room.line->received(2, "{\"states\":{\"2.1\":[[1," + fuel + ",\"Sami\"]]}}");
		return TheCart("2.1")->fuel;
	};
	EXPECT_EQ(fuelled("4"), 4);
	EXPECT_EQ(fuelled("1e30"), 4);
	EXPECT_EQ(fuelled("5 /* hm */"), 4);
	// This is valid JSON with blanks after the number, so only its length speaks against it.
	EXPECT_EQ(fuelled("5" + std::string(Hearing::LongestMessage, ' ')), 4);
	for (int i = 0; i < 1000; ++i)
		Hear(1, {{"call", {{"id", "2.1"}, {"behaviour", 0}, {"method", "RpcHit"}, {"value", 1}}}});
	EXPECT_LT(TheCart("2.1")->hits, 100) << "nobody presses so fast";
}

TEST_F(SessionTest, EverybodyBeginsInTheFirstSceneWhateverTheLeaderSays) {
	Content::Put("scene", "Square", {{"roots", Json::array()}});
	room.entered.player = 2;
	room.entered.players = {1};
	// The first scene is passed to Start itself, so it must load although player 1 never says a
	// word and the rules of "Race" name no scenes.
	const auto task = session.Start(GameMode::Shared, {.kind = "Race"}, SessionScene{"Square", Scenes::Mode::Added});
	Ticks(5);
	EXPECT_TRUE(Scenes::Get().IsLoaded("Square"));
	Cart& own = *session.Spawn("cart", {}, {1, 0, 0, 0}, 2).Get<Cart>();
	Ticks(2);
	EXPECT_LT(own.fuel, 10) << "time passes";
}

TEST_F(SessionTest, EndsForAReasonThatCanBeTold) {
	std::vector<ShutdownReason> reasons;
	session.Ended.Add(&session, [&](ShutdownReason reason) { reasons.push_back(reason); });
	// A start that fails tells its reason only as its result. Ended isn't called for it, so four
	// starts leave three reasons.
	room.isFound = false;
	EXPECT_EQ(Start(GameMode::Client), ShutdownReason::GameNotFound);
	room.isFound = true;
	room.entered.player = 2;
	room.entered.players = {1};
	ASSERT_EQ(Start(GameMode::Client), ShutdownReason::Ok);
	room.line->left(1);
	EXPECT_FALSE(session.IsRunning()) << "the host has gone";
	EXPECT_TRUE(room.left);
	// The room still lists player 1, so this start succeeds again and the line that is then lost
	// is a new one.
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	room.line->lost(ShutdownReason::ConnectionLost);
	ASSERT_EQ(Start(GameMode::Shared), ShutdownReason::Ok);
	session.Shutdown();
	EXPECT_EQ(reasons,
			  (std::vector{ShutdownReason::DisconnectedByServer, ShutdownReason::ConnectionLost, ShutdownReason::Ok}));
}

}  // namespace
}  // namespace engine
