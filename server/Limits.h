#pragma once

#include <chrono>
#include <cstddef>

#include "engine/base/JsonBounds.h"

namespace server {

// So many at once, and from then on one each so often.
struct Allowance {
	int atOnce;
	std::chrono::milliseconds each;
};

// How much others may ask of the server. Honest games stay far below all of it.
struct Limits {
	// a message
	std::size_t longestMessage = 128 << 10;  // bytes
	std::size_t longestPicture = 1 << 20;    // bytes of a message that brings a picture
	engine::JsonBounds members;
	std::size_t longestId = 64;
	std::size_t longestTold = 4 << 10;  // bytes of what a game has stored under one key

	// a line
	std::size_t lines = 5000;
	std::size_t strangersOfAnAddress = 100;               // who haven't signed in
	std::size_t playersOfAnAddress = 1000;                // who have: a school's
	std::chrono::seconds greeting{5};                     // until it speaks our language
	std::chrono::seconds silence{30};                     // until it counts as dead
	int strangers = 50;                                   // secrets that it brings and nobody knows
	Allowance calls{300, std::chrono::milliseconds(20)};  // whoever asks more often waits for their turn
	std::size_t sizeOfACall = 16 << 10;                   // bytes; a longer one counts as several
	std::size_t enoughForALine = 512 << 10;  // bytes that it hasn't taken yet; until it does nothing more is read of it
	std::size_t waitingForALine = 4 << 20;   // bytes, with what others say to it; more costs the line
	std::size_t waitingForAll = 200 << 20;   // bytes, in both directions; more costs the heaviest line
	std::chrono::seconds takesNothing{10};   // until a line that has to take something counts as dead
	std::size_t together = 64;               // answers that are stored and sent at once

	// an address
	Allowance kept{60'000, std::chrono::milliseconds(1440)};  // kilobytes a day of new accounts and pictures
	std::size_t sizeOfAnAccount = 48 << 10;                   // bytes that a new one may come to, without its picture

	// a room
	int playersOfARoom = 32;
	int roomsOfALine = 4;
	std::size_t longestSaying = 16 << 10;            // bytes
	std::size_t sayings = 600 << 10;                 // bytes a second that a room hears, in equal shares
	std::chrono::seconds patience{5};                // so much of that can be said at once
	Allowance entries{30, std::chrono::seconds(2)};  // of a player, into any room
	std::size_t longestRules = 2 << 10;              // bytes of what those who meet must have in common
	std::chrono::seconds toBegin{15};                // for whoever leads a full one; then somebody else does
	std::chrono::seconds toBeginWithFewer{120};      // while nobody else comes; a game begins by itself before that
	std::chrono::seconds toReturn{8};                // for a player of a hosted game whose line dropped
	std::size_t missed = 2 << 20;                    // bytes of what was said meanwhile, for each of them
	std::size_t missedByAll = 50 << 20;

	// a player
	int keys = 20;                                          // secrets that open the account
	Allowance missions{200, std::chrono::seconds(24)};      // energy that rewarded missions may have cost
	Allowance rolls{40, std::chrono::seconds(30)};          // for edits, besides the free ones
	Allowance advertisements{10, std::chrono::minutes(3)};  // that double a reward
	Allowance energy{5, std::chrono::minutes(10)};          // for advertisements
	std::size_t friendRequests = 100;                       // open ones, sent and received apart
	int friends = 200;
	int newcomersItems = 30;  // that the introduction gives away
};

}  // namespace server
