#include "game/online/PlayerName.h"

#include "game/account/line/PlayFabLogin.h"

namespace game {

std::string PlayerName::Of(std::string name) {
	name = PlayFabLogin::GetPlayerName(name);
	int letters = 0;
	for (std::size_t i = 0; i < name.size(); ++i) {
		const bool begins = (name[i] & 0xC0) != 0x80;
		if (begins && ++letters > Letters) return name.substr(0, i);
	}
	return name;
}

}  // namespace game
