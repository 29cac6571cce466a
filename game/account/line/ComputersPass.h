#pragma once

#include "game/account/line/PlatformSignIn.h"

namespace game {

// A desktop knows who uses it, but has nobody who could vouch for them. So each person's own folder holds a pass, which
// finds the account again when the game's files are lost.
class ComputersPass : public PlatformSignIn {
public:
	engine::Task<std::string> RequestServerAuthCode(bool automatic) override;
};

}  // namespace game
