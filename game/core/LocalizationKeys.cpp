/*
 * Hands out the authored table if the content has one, or else logs an error and falls back on the
 * header's preset values.
 */
#include "game/core/LocalizationKeys.h"

#include "engine/base/Log.h"

namespace game {

REGISTER_ASSET(LocalizationKeys);

const LocalizationKeys& LocalizationKeys::Instance() {
	if (engine::Content::Has<LocalizationKeys>("LocalizationKeys"))
		return engine::Content::Load<LocalizationKeys>("LocalizationKeys");
	engine::Log::Error("GameSettings asset not found in Resources folder!");
	static const LocalizationKeys defaults;
	return defaults;
}

}  // namespace game
