/*
 * Lets two or three complete games find each other as friends, meet in a lobby, go on to games and
 * come back. The helpers work the phone as a player would: requests and invitations are sent and
 * accepted through its friends window, and AreTogether then looks into each game to see whether
 * the meeting has come about. An invitation may carry players straight to a lobby or first put a
 * question to them; the tests go through such cases by changing who waits where, and when the yes
 * comes.
 */
#include "engine/camera/VirtualCamera.h"
#include "engine/scene/World.h"
#include "engine/ui/Label.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/online/PlayerMovement.h"
#include "game/online/friends/FriendsManager.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "tests/game/online/PlayingTogether.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

using engine::Json;

class MeetingFriends : public PlayingTogether {
protected:
	// For a player who stays in the city after inviting, since it closes the phone there. Where
	// the press itself can lead to the lobby, the tests use PressInvite, which leaves the phone as
	// it is.
	void Invite(RemoteGame& who) {
		PressInvite(who);
		Wait(0.5);
		CloseFriends(who);
	}
	void PressInvite(RemoteGame& who) {
		OpenFriends(who);
		ASSERT_TRUE(UntilSeen(who, "invite", 3));
		who.Do("press invite");
	}
	void BecomeFriends(RemoteGame& one, RemoteGame& other) {
		AskToBeFriends(one, other);
		OpenFriends(other, "findTab");
		ASSERT_TRUE(UntilSeen(other, "accept", 3));
		other.Do("press accept");
		Wait(0.5);
		CloseFriends(other);
	}
	// Doesn't close the phone: the press takes the player away to the lobby.
	void AcceptInvitation(RemoteGame& who) {
		OpenFriends(who);
		ASSERT_TRUE(UntilSeen(who, "InviteRow", 3));
		who.Do("press accept");
	}
	// To what they are asked within so many seconds.
	bool SayYes(RemoteGame& who, double seconds = 3) {
		if (!UntilSeen(who, "ok", seconds)) return false;
		Wait(0.7);
		who.Do("press ok");
		return true;
	}
	// All see each other in a lobby, and each follows the own figure.
	bool AreTogether(const std::vector<RemoteGame*>& players) {
		return std::ranges::all_of(players, [&](RemoteGame* player) {
			return player
				->Ask(
					[](const Json& others) {
						const auto figures = engine::World::Current().FindAll<LobbyLogic::PlayerMovement>();
						// The number has to match exactly: with {&mia} a second visitor makes it
						// false, so it also tells that nobody else is there.
						if (figures.size() != others.get<std::size_t>()) return Json(false);
						// A figure alone isn't enough; the camera must have been handed over to
						// the one this game controls.
						const auto* watched = CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Follow();
						const auto* figure = watched ? watched->Get<LobbyLogic::PlayerMovement>() : nullptr;
						return Json(figure && figure->IsLocal());
					},
					players.size())
				.get<bool>();
		});
	}
	// Makes a guest the player's friend.
	void Befriend(Guest& guest, RemoteGame& who) {
		// A guest has no phone to press on, so the request goes straight to the server and the
		// player's game accepts it by the guest's id.
		rules::PlayerPlayFabIdRequest request;
		request.playerPlayFabId = IdOf(who);
		guest.Run<rules::ResultBase>("SendFriendRequest", request);
		who.Ask(
			[](const Json& id) {
				FriendsManager::AcceptFriendRequest(id.get<std::string>());
				return Json();
			},
			guest.account.playFabId);
		Wait(0.5);
	}
	static std::string IdOf(RemoteGame& who) {
		return who.Ask([](const Json&) { return Json(PlayFabLogin::LoggedInPlayer->PlayFabId); }).get<std::string>();
	}
	void LeaveLobby(RemoteGame& who) {
		who.Do("press leaveLobby");
		Wait(0.7);
		who.Do("press ok");
		ASSERT_TRUE(UntilSeen(who, "phoneButton", 5));
	}
	// Puts the player's figure into a ring of the lobby.
	static void EnterRing(RemoteGame& who, const std::string& name) {
		who.Ask(
			[](const Json& name) {
				const engine::Object* ring = engine::World::Current().FindObject(name.get<std::string>());
				// Each game holds the figures of the others too, so the local one has to be picked
				// out.
				for (auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>()) {
					if (figure->IsLocal()) figure->Owner().SetPosition(ring->Position());
				}
				return Json();
			},
			name);
	}
	static bool ReadsOverARing(RemoteGame& who, const std::string& text) {
		return who.Ask(
			[](const Json& text) {
				const auto labels = engine::World::Current().FindAll<engine::Label>();
				return Json(std::ranges::any_of(labels, [&](const auto* label) { return label->Text() == text; }));
			},
			text);
	}
	void LeaveGame(RemoteGame& who) {
		Hold(who, "escape", 0.05);
		Wait(0.5);
		who.Do("press ok");
	}
};

TEST_F(MeetingFriends, FromWhereverTheyAreAndOnToGamesAndBack) {
	const auto players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	AskToBeFriends(mia, omar);
	EXPECT_TRUE(UntilSeen(omar, "toast", 3)) << "his phone tells him";
	// OpenFriends would choose a tab itself; here the phone has to open on the requests of its own
	// accord.
	Play(omar, "press phoneButton\nwait 1\npress friends\nwait 1");  // and shows at once who asks
	ASSERT_TRUE(UntilSeen(omar, "decline", 3));
	omar.Do("press decline");
	Wait(0.5);
	EXPECT_FALSE(omar.Sees("FriendRequest"));
	CloseFriends(omar);
	AskToBeFriends(omar, mia);  // then he thinks better of it
	OpenFriends(mia, "findTab");
	ASSERT_TRUE(UntilSeen(mia, "accept", 3));
	mia.Do("press accept");
	Wait(0.5);
	CloseFriends(mia);

	Invite(mia);
	// Ends with her sitting in a car, which the check below confirms, so that the call to the
	// lobby finds her driving.
	Play(mia,
		 "console Money1\nwait 0.5\nconsole Go -42.5 51.5\nwait 1\nhold e 0.1\nwait 1\npress buy\nwait 2\n"
		 "console Go -44 50\nwait 1.5\nhold a 0.15\nwait 0.3\nhold q 0.1\nwait 1");
	const auto drives = [](RemoteGame& who) {
		return who.Ask([](const Json&) { return Json(CityPlayer::IsInCar()); }).get<bool>();
	};
	ASSERT_TRUE(drives(mia));
	AcceptInvitation(omar);
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 10)) << "she was in the car";
	EXPECT_FALSE(omar.Sees("phoneButton") || omar.Sees("Friends")) << "nothing of the city can be used from here";
	LeaveLobby(mia);
	EXPECT_FALSE(drives(mia));
	// PressInvite, because he is already there and the press takes her to him.
	PressInvite(mia);
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 10)) << "she opened it, and he still waits there";
	for (RemoteGame* player : players) LeaveLobby(*player);

	Guest lina(server, "linas-device");
	Befriend(lina, mia);

	Invite(mia);
	Use(mia, "-42.5 12");
	// One figure only: she stands alone in the public lobby until Omar's yes calls her away.
	ASSERT_TRUE(Until([&] { return AreTogether({&mia}); }, 10));
	AcceptInvitation(omar);
	ASSERT_TRUE(Until([&] { return AreTogether(players); }, 10)) << "she was in the lobby for everybody";

	LeaveLobby(omar);  // and wants to come back; she has no phone there
	Invite(omar);
	ASSERT_TRUE(UntilSeen(mia, "ok", 3));
	EXPECT_EQ(mia.Text("content/message"), "Player invites you to meet. Say yes, and they come over to you.");
	Wait(0.7);
	mia.Do("press ok");
	ASSERT_TRUE(Until([&] { return AreTogether(players); }, 10));

	for (RemoteGame* player : players) {
		EnterRing(*player, "To hide-and-seek");
		ASSERT_TRUE(UntilSeen(*player, "gatheringCount", 5));
	}
	Wait(0.5);
	for (const char* key : {"tab", "enter"}) Hold(mia, key, 0.1);
	for (RemoteGame* player : players) ASSERT_TRUE(UntilSeen(*player, "leaveGame"));
	Wait(3);
	// Sent while Mia is in the game, where she can't answer; the question has to wait until she is
	// back in the lobby.
	rules::PrivateLobbyInviteRequest invitation;
	invitation.invitedPlayerId = IdOf(mia);
	invitation.lobbyId = "LinasLobby123456";
	EXPECT_EQ(lina.Run<rules::ResultBase>("SendLobbyInvite", invitation).responseCode, 200);
	// Omar alone leaves, yet both are expected back, as a game can't go on with one.
	LeaveGame(omar);
	ASSERT_TRUE(Until([&] { return AreTogether(players); }, 60)) << "both meet there again";
	ASSERT_TRUE(SayYes(mia)) << "and hear who has invited them meanwhile";
	Wait(0.7);

	EnterRing(mia, "To the race");
	EXPECT_TRUE(Until([&] { return ReadsOverARing(omar, "Player is waiting for the race!"); }, 3))
		<< "so that he can join her";
	for (RemoteGame* player : players) {
		EnterRing(*player, "To the race");
		ASSERT_TRUE(UntilSeen(*player, "findMatch", 5));
		player->Do("press findMatch");
	}
	for (RemoteGame* player : players) ASSERT_TRUE(UntilSeen(*player, "leaveRace"));
	Wait(2);
	for (RemoteGame* player : players) LeaveGame(*player);
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 60));

	Wait(2);
	LeaveLobby(omar);
	// The reward window has to be closed before he can walk out of the house.
	if (omar.Sees("dailyRewardMenu")) Play(omar, "hold escape 0.05\nwait 0.7");
	Hold(omar, "s", 1.5);
	EXPECT_TRUE(UntilHome(omar, 11, -2.5f)) << "he was at home all the time, and goes out";
	LeaveLobby(mia);
	// The place from Use above, kept over two games and several lobbies.
	EXPECT_TRUE(UntilHome(mia, -42.5f, 12)) << "after both games she is where she had gone to the lobby";
}

// Omar and Lina are friends already; Mia becomes his.
class MeetingThroughAFriend : public MeetingFriends {
protected:
	// Members are made in the order they stand in: Join fills players, the references then pick
	// from it, and the body runs last, when both exist.
	MeetingThroughAFriend() { BecomeFriends(omar, lina); }
	const std::vector<RemoteGame*> players = Join({"Mia", "Omar", "Lina"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	RemoteGame& lina = *players[2];
};

TEST_F(MeetingThroughAFriend, WhoeverComesLateIsCalledToWhereTheOthersAre) {
	// Omar's first invitation goes out before Mia is his friend, so Lina is the one who gets it.
	// She answers it late, when he is already in Mia's lobby.
	Invite(omar);
	BecomeFriends(mia, omar);
	Invite(mia);
	AcceptInvitation(omar);
	ASSERT_TRUE(Until([&] { return AreTogether({&mia, &omar}); }, 10));
	AcceptInvitation(lina);
	ASSERT_TRUE(SayYes(omar, 10)) << "he isn't taken away, but asked";
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 10));
}

TEST_F(MeetingThroughAFriend, WhoeverHasCalledSomebodyToAFriendsLobbyCanComeBackThereAndLeave) {
	BecomeFriends(mia, omar);
	Invite(mia);
	AcceptInvitation(omar);
	ASSERT_TRUE(Until([&] { return AreTogether({&mia, &omar}); }, 10));
	Invite(lina);
	ASSERT_TRUE(SayYes(omar));
	ASSERT_TRUE(Until([&] { return AreTogether(players); }, 10));
	lina.Kill();
	LeaveLobby(omar);
	Wait(2);
	PressInvite(omar);
	ASSERT_TRUE(SayYes(mia));
	ASSERT_TRUE(Until([&] { return AreTogether({&mia, &omar}); }, 10));
	LeaveLobby(omar);
	// Two seconds for a call back to show itself; he must still be in the city then.
	Wait(2);
	EXPECT_TRUE(omar.Sees("phoneButton")) << "their games call each other back without end";
}

TEST_F(MeetingThroughAFriend, AYesDuringARaceIsHeardOfAfterIt) {
	// Sends Mia and Omar into a race and lets Lina accept his invitation so many seconds after
	// their press: with 0 they are just setting out, with 5 they are further on the way. Her phone
	// is opened first, because opening it takes seconds itself and would spoil that timing. She
	// leaves before they return, so she has to be called again afterwards.
	const auto race = [&](double secondsUntilYes) {
		for (RemoteGame* player : {&mia, &omar}) ASSERT_TRUE(UntilSeen(*player, "findMatch", 5));
		OpenFriends(lina);
		ASSERT_TRUE(UntilSeen(lina, "InviteRow", 3));
		for (RemoteGame* player : {&mia, &omar}) player->Do("press findMatch");
		Wait(secondsUntilYes);
		lina.Do("press accept");
		ASSERT_TRUE(UntilSeen(lina, "leaveLobby", 10));
		for (RemoteGame* player : {&mia, &omar}) ASSERT_TRUE(UntilSeen(*player, "leaveRace"));
		LeaveLobby(lina);  // nobody comes
		for (RemoteGame* player : {&mia, &omar}) LeaveGame(*player);
	};
	Invite(omar);
	for (RemoteGame* player : {&mia, &omar}) Use(*player, "-42.5 -17");
	race(0);  // they are just leaving the city
	ASSERT_TRUE(Until([&] { return AreTogether({&omar}); }, 60));
	AcceptInvitation(lina);
	EXPECT_TRUE(Until([&] { return AreTogether({&omar, &lina}); }, 10)) << "he has called her again";
	for (RemoteGame* player : {&omar, &lina}) LeaveLobby(*player);

	for (RemoteGame* player : {&mia, &omar})
		Play(*player, "until dailyRewardMenu\nwait 0.7\nhold escape 0.05\nwait 0.7");
	Invite(omar);
	BecomeFriends(mia, omar);
	Invite(mia);
	AcceptInvitation(omar);
	ASSERT_TRUE(Until([&] { return AreTogether({&mia, &omar}); }, 10));
	for (RemoteGame* player : {&mia, &omar}) EnterRing(*player, "To the race");
	race(5);
	ASSERT_TRUE(SayYes(omar, 60)) << "he is back with Mia, and isn't taken away";
	Wait(0.5);
	AcceptInvitation(lina);
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 10));
}

TEST_F(MeetingFriends, WhoeverWaitsInTheirOwnLobbyIsAskedBeforeTheyLeaveIt) {
	const auto players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	BecomeFriends(mia, omar);
	// Leaves the host waiting in the own lobby and the guest in the city, which is the state the
	// test is about.
	const auto visit = [&](RemoteGame& host, RemoteGame& guest) {
		Invite(host);
		AcceptInvitation(guest);
		ASSERT_TRUE(Until([&] { return AreTogether(players); }, 10));
		LeaveLobby(guest);
	};
	visit(mia, omar);
	LeaveLobby(mia);
	visit(omar, mia);
	Invite(mia);
	ASSERT_TRUE(SayYes(omar)) << "though he once waited in hers";
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 10));
}

TEST_F(MeetingFriends, AnInvitationIsAnsweredByInvitingBack) {
	const auto players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	BecomeFriends(mia, omar);
	Invite(mia);
	OpenFriends(omar);
	ASSERT_TRUE(UntilSeen(omar, "InviteRow", 3));
	// With her invitation waiting, his own counts as the answer and takes both to one lobby.
	omar.Do("press invite");
	ASSERT_TRUE(Until([&] { return AreTogether(players); }, 10));
	LeaveLobby(omar);
	OpenFriends(omar);
	ASSERT_TRUE(UntilSeen(omar, "FriendRow", 3));
	// The used invitation mustn't offer itself again; FriendRow is awaited first so that the list
	// has certainly been filled.
	EXPECT_FALSE(omar.Sees("InviteRow"));

	CloseFriends(omar);
	LeaveLobby(mia);
	Invite(mia);
	// Takes her through the main menu into a city that is just starting, where his invitation then
	// reaches her.
	Play(mia, "press pause\nwait 1\npress mainMenu\nuntil play\nwait 3\npress play\nwait 2");
	PressInvite(omar);
	ASSERT_TRUE(UntilSeen(mia, "phoneButton"));
	Play(mia, "until dailyRewardMenu\nwait 0.7\nhold escape 0.05\nwait 0.7");
	AcceptInvitation(mia);
	EXPECT_TRUE(Until([&] { return AreTogether(players); }, 10)) << "it came while her city began";
}

}  // namespace
}  // namespace game
