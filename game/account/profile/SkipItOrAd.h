#pragma once

#include <optional>
#include <string>

#include "engine/base/Task.h"
#include "game/core/kinds/DialogAction.h"
#include "rules/Awards.h"

namespace game {

// How the player pays for something extra: with a skip-it where there is one, else with a look at an advertisement.
//   const auto paid = SkipItOrAd::Choose(*this);
//   const auto claimType = co_await paid;
//   if (!claimType) co_return;
//   ... asks the backend for it, with the claim type, and once it has granted it: ...
//   SkipItOrAd::Settle(*claimType, "ClaimDailyLogin");
class SkipItOrAd {
public:
	enum class Gain { Reward, Energy };  // the backend counts them apart

	static bool TakesSkipIt();
	static std::string Sign();  // of what it takes now, for a label
	// Nothing when the player has thought better of it, there is no line or nothing to watch. Whoever has watched too
	// many advertisements is told when the next one counts. The choice ends with the one that offers it.
	static engine::Task<std::optional<rules::ClaimType>> Choose(const engine::Referable& offer,
																Gain gain = Gain::Reward);
	// All of it, for what no function of the backend charges. False when the player has thought better of it.
	static engine::Task<bool> Pay(std::string reason);
	static engine::Task<> HandleWatchAdClick(DialogAction callbackAction, std::string skippitsLog);
	static void Settle(rules::ClaimType claimType, const std::string& reason);
};

}  // namespace game
