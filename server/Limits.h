#pragma once

#include <chrono>
#include <cstddef>

namespace server {

// So many at once, and from then on one each so often.
struct Allowance {
	int atOnce;
	std::chrono::seconds each;
};

// How much others may ask of the server. Honest games stay far below all of it.
struct Limits {
	// a message
	std::size_t longestMessage = 128 << 10;  // bytes
	std::size_t longestPicture = 1 << 20;    // bytes of a message that brings a picture
	int deepestMessage = 32;
	int mostMembers = 500;  // of one object or list
	std::size_t longestId = 64;

	// a player
	Allowance missions{20, std::chrono::seconds(60)};       // rewards; more than a full store of energy pays for
	Allowance advertisements{10, std::chrono::minutes(3)};  // that double a reward
	Allowance energy{5, std::chrono::minutes(10)};          // for advertisements
	std::size_t friendRequests = 100;                       // open ones
	int newcomersItems = 30;                                // that the introduction gives away
};

}  // namespace server
