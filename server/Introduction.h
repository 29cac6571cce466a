#pragma once

#include <boost/describe.hpp>

namespace rules {
struct CatalogItem;
}

namespace server {

class Player;

// What the backend knows of a newcomer's introduction. The game tells its phase, but what the introduction gives away
// depends on this alone: it never goes back.
struct Introduction {
	static constexpr int LastPhase = 16;

	bool ended = false;
	bool videoReleased = false;  // and with it the clips that were given
	int itemsGiven = 0;

	// To a phase that the player has behind them.
	static bool LeadsBack(const Player& player, int phase);

	static Introduction Of(const Player& player);
	void Store(Player& player) const;

	// Clothes that everybody may buy from the first level on.
	static bool Gives(const rules::CatalogItem& item);
};
BOOST_DESCRIBE_STRUCT(Introduction, (), (ended, videoReleased, itemsGiven))

}  // namespace server
