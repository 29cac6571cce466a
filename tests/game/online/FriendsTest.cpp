/*
 * Plays the friends screen against the fixture's server, with guests as the other people.
 * Requests, acceptances and presence go through the server, and frames have to run before the
 * screen shows their effect. The tests follow a friendship from request to removal, tap keys and
 * buttons by touch, and destroy the screen to see what FriendsManager keeps without it. A last
 * test checks the codes of private lobbies.
 */
#include "engine/input/Input.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointers.h"
#include "game/online/CodeGenerator.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/online/UIHandler.h"
#include "game/online/friends/FriendsManager.h"
#include "tests/game/account/PlayingOnline.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

class FriendsScreens : public PlayingOnline {
protected:
	FriendsScreens() {
		auto& sheet = device->world.Create("sheet");
		sheet.Add<engine::Canvas>();
		screen = &engine::Content::Load<engine::Template>("ui/game/online/FriendsScreen").Spawn<UIHandler>(&sheet);
		omar.Ask(rules::protocol::UpdateDisplayName{"Omar"});
		omar.Ask(rules::protocol::Subscribe{"Influencer", {omar.account.playFabId}});
	}
	// Sends the player's id to the named server function on Omar's behalf, so the same helper
	// serves for asking and for accepting. The frames let the news reach the player's screen.
	void OmarAsks(const char* function) {
		rules::PlayerPlayFabIdRequest request;
		request.playerPlayFabId = PlayFabLogin::LoggedInPlayer->PlayFabId;
		omar.Run<rules::ResultBase>(function, request);
		device->Frames(30);
	}

	Guest omar{server, "omars-device"};
	UIHandler* screen = nullptr;
};

TEST_F(FriendsScreens, ShowPeopleWhoAskedAndWereAccepted) {
	screen->OpenFriends();
	device->Frames(30);
	EXPECT_TRUE(device->Sees("noFriends"));
	ASSERT_TRUE(device->Tap("findTab"));
	OmarAsks("SendFriendRequest");
	ASSERT_TRUE(device->Sees("FriendRequest"));
	EXPECT_TRUE(screen->HasNotifcation()) << "the phone's badge";
	EXPECT_TRUE(device->TextOf("who").starts_with("Omar"));
	EXPECT_TRUE(device->Tap("accept"));
	device->Frames(30);
	EXPECT_FALSE(device->Sees("FriendRequest"));
	EXPECT_FALSE(screen->HasNotifcation());
	ASSERT_TRUE(device->Sees("FriendRow")) << "the page with the new friend";
	EXPECT_FALSE(device->Sees("invite")) << "he isn't there";

	// Presence is what makes Omar invitable: the button was missing above while he hadn't entered.
	omar.Ask(rules::protocol::EnterPresence{"Influencer"});
	// Written straight into the database, so that he has earned a title to claim. It shows on his
	// card further down.
	server.GetDatabase().Do("UPDATE accounts SET XP = 5000 WHERE name LIKE 'Omar%'");
	omar.Run<rules::ClaimTrophyTitleResult>("ClaimTrophyTitles", rules::RequestsBase());
	// Opening the page again makes it load his presence and title afresh.
	screen->CloseFriends();
	screen->OpenFriends();
	device->Frames(30);
	// Drops earlier pushes, so that the last one below can only be the invitation.
	omar.pushes.clear();
	EXPECT_TRUE(device->Tap("invite"));
	device->Frames(30);
	EXPECT_FALSE(device->Sees("invite")) << "once is enough";
	EXPECT_TRUE(device->Sees("sent"));
	omar.Poll();
	ASSERT_FALSE(omar.pushes.empty());
	EXPECT_NE(omar.pushes.back()["data"].get<std::string>().find(PrivateLobbyManager::activePrivateLobby->lobbyId),
			  std::string::npos);

	EXPECT_TRUE(device->Tap("FriendRow"));
	EXPECT_EQ(device->TextOf("friendTitle"), "Local face");
	EXPECT_TRUE(device->Tap("more"));
	EXPECT_TRUE(device->Tap("removeFriend"));
	device->Frames(30);
	EXPECT_FALSE(device->Sees("FriendCard"));
	EXPECT_FALSE(device->Sees("FriendRow"));
}

TEST_F(FriendsScreens, TakeAnIdFromAThumbInEveryLanguage) {
	engine::Localization::Get().Select(0);
	// Arabic runs from right to left, yet the id still has to take the Latin letter of the key
	// that was tapped.
	ASSERT_EQ(engine::Localization::Get().Selected().code, "ar");
	screen->OpenFriends();
	device->Frames(30);
	ASSERT_TRUE(device->Tap("findTab"));
	engine::Input::Current().Press("<Touchscreen>/press");
	device->Frames(2);
	ASSERT_TRUE(device->Tap("friendsId"));
	device->Frames(2);
	ASSERT_TRUE(device->Tap("LetterKey")) << "the last one";
	EXPECT_EQ(device->TextOf("friendsId"), "M");
}

TEST_F(FriendsScreens, AskOnceEvenIfTheyAreClosedBeforeTheAnswerIsThrough) {
	OmarAsks("SendFriendRequest");
	screen->OpenFriends();
	device->Frames(30);
	ASSERT_TRUE(device->Tap("accept"));
	// Closes the page before any frame has run since the tap, so the answer is still on its way.
	// It has to arrive all the same, or the badge would stay.
	screen->CloseFriends();
	device->Frames(30);
	EXPECT_FALSE(screen->HasNotifcation());
}

TEST_F(FriendsScreens, RememberWhomThePlayerHasAsked) {
	Await(FriendsManager::AddFriendRequest(omar.account.playFabId));
	screen->OpenFriends();
	ASSERT_TRUE(device->Tap("findTab"));
	device->Frames(30);
	EXPECT_EQ(device->TextOf("sent"), "Sent");
	OmarAsks("AcceptFriendRequest");
	EXPECT_EQ(device->TextOf("sent"), "Accepted");
}

TEST_F(FriendsScreens, ShowWhoeverAcceptsWhileOneLooks) {
	// Held but not awaited, so the request proceeds while the page opens. Omar's acceptance then
	// has to change a page that is already being looked at.
	const auto asks = FriendsManager::AddFriendRequest(omar.account.playFabId);
	screen->OpenFriends();
	device->Frames(30);
	ASSERT_TRUE(device->Sees("noFriends"));
	OmarAsks("AcceptFriendRequest");
	EXPECT_TRUE(device->Sees("FriendRow"));
	EXPECT_FALSE(device->Sees("noFriends"));
}

TEST_F(FriendsScreens, InviteEverybodyWhomAQuickThumbTaps) {
	Guest lina{server, "linas-device"}, mia{server, "mias-device"};
	// Each guest has to be a friend and present, or there would be no invite button for them.
	for (Guest* friendly : {&omar, &lina, &mia}) {
		Await(FriendsManager::AddFriendRequest(friendly->account.playFabId));
		rules::PlayerPlayFabIdRequest player;
		player.playerPlayFabId = PlayFabLogin::LoggedInPlayer->PlayFabId;
		friendly->Run<rules::ResultBase>("AcceptFriendRequest", player);
		friendly->Ask(rules::protocol::EnterPresence{"Influencer"});
	}
	screen->OpenFriends();
	device->Frames(30);
	const auto buttons = [this] {
		std::vector<glm::vec2> places;
		for (engine::Button* button : device->world.FindAll<engine::Button>()) {
			// Buttons without a place on the screen are left out, so this counts what a thumb
			// could hit.
			const auto place = engine::Pointers::Current().PlaceOf(button->Owner());
			if (place && button->Owner().Name() == "invite") places.push_back(*place);
		}
		return places;
	};
	// The places are taken once, before the first tap. If an invitation moved the rows, the later
	// taps would miss.
	const auto down = buttons();
	ASSERT_EQ(down.size(), 3U);
	float aside = -20;  // no thumb hits the middle
	for (glm::vec2 place : down) {
		// exchange returns the old value and stores its opposite, so the taps land 20 below, above
		// and again below the middle.
		place.y += std::exchange(aside, -aside);
		engine::Input::Current().Press("<Touchscreen>/press");
		engine::Input::Current().TouchBegan(1, place);
		device->Frames(3);
		engine::Input::Current().TouchEnded(1, place);
		engine::Input::Current().Release("<Touchscreen>/press");
		device->Frames(6);
	}
	EXPECT_TRUE(buttons().empty()) << buttons().size() << " are still to be invited";
}

TEST_F(FriendsScreens, KeepInvitationsWhileThePlayerIsOutOfTheCity) {
	// Taken before the screen is destroyed, as the next screen needs the same parent.
	engine::Object& sheet = *screen->Owner().Parent();
	screen->Owner().Destroy();
	device->Frames(2);
	// Arrives while there is no screen at all, so it has to be kept outside of it until the next
	// one opens.
	FriendsManager::LobbyInviteReceived({"their lobby", omar.account.playFabId}, "Omar");
	const auto comeBack = [&] {
		screen = &engine::Content::Load<engine::Template>("ui/game/online/FriendsScreen").Spawn<UIHandler>(&sheet);
		screen->OpenFriends();
		device->Frames(30);
	};
	comeBack();
	ASSERT_TRUE(device->Sees("InviteRow"));
	EXPECT_TRUE(screen->HasNotifcation());
	EXPECT_TRUE(device->Tap("decline"));
	// A second new screen shows that the answer was remembered too, and not just the row removed.
	screen->Owner().Destroy();
	device->Frames(2);
	comeBack();
	EXPECT_FALSE(device->Sees("InviteRow")) << "answered";
}

TEST(PrivateLobbies, HaveCodesThatCantBeGuessed) {
	const std::string code = CodeGenerator::GenerateSecureCode();
	EXPECT_EQ(code.size(), 16u);
	EXPECT_EQ(code.find_first_not_of(CodeGenerator::AllowedChars), code.npos);
	EXPECT_NE(CodeGenerator::GenerateSecureCode(), code);
}

}  // namespace
}  // namespace game
