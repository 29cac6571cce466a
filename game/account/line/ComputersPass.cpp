/*
 * Answers a sign-in request with the person's kept pass of 64 hex digits.
 */
#include "game/account/line/ComputersPass.h"

#include "engine/base/Files.h"
#include "game/account/line/KeptSecret.h"

namespace game {

engine::Task<std::string> ComputersPass::RequestServerAuthCode(bool /*automatic*/) {
	co_return KeptSecret::Get({engine::Files::PersonFolder() / "pass"}, 64);
}

}  // namespace game
