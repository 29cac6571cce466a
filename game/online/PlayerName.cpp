/*
 * Makes a name fit for others to see, or falls back on what an empty name gives. It is shortened
 * first, so the checks judge just the text that will be shown.
 */
#include "game/online/PlayerName.h"

#include "game/account/line/PlayFabLogin.h"
#include "game/core/ProfanityFilter.h"
#include "rules/PlayerName.h"

namespace game {

namespace {

void Shorten(std::string& name) {
	int letters = 0;
	for (std::size_t i = 0; i < name.size(); ++i) {
		// Bytes of the form 10xxxxxx continue a UTF-8 character and aren't counted: "é" has two
		// bytes but is one letter. The cut comes where the 17th letter begins, so it splits none.
		const bool begins = (name[i] & 0xC0) != 0x80;
		if (begins && ++letters > PlayerName::Letters) return name.resize(i);
	}
}

}  // namespace

std::string PlayerName::Of(std::string name) {
	name = PlayFabLogin::GetPlayerName(name);
	Shorten(name);
	const bool isFit = rules::PlayerName::IsReadable(name) && !ProfanityFilter::ContainsProfanity(name);
	return isFit ? name : PlayFabLogin::GetPlayerName("");
}

}  // namespace game
