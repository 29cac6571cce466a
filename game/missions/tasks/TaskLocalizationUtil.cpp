/*
 * Turns enum values into the pieces that tasks put into their texts. Enumerator names serve as
 * keys of the missions table or as sprite names, so renaming an enumerator means renaming its text
 * or icon too.
 */
#include "game/missions/tasks/TaskLocalizationUtil.h"

#include "engine/base/Reflect.h"
#include "engine/text/Localization.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"

namespace game {

std::string TaskLocalizationUtil::GetAreaString(Area area) {
	if (area == Area::Any) return {};
	return engine::Localization::Get().Text(LocalizationKeys::Instance().MissionsTable, engine::EnumName(area));
}

// The prefix keeps this apart from GetAreaString's key: PlayerHouse is looked up as
// "To_PlayerHouse".
std::string TaskLocalizationUtil::GetWayString(Area area) {
	if (area == Area::Any) return {};
	const std::string key = fmt::format("To_{}", engine::EnumName(area));
	return engine::Localization::Get().Text(LocalizationKeys::Instance().MissionsTable, key);
}

std::string TaskLocalizationUtil::GetThrowableTypeString(ThrowableType type) {
	return StringUtilities::GetSpriteHTML(engine::EnumName(type));
}

std::string TaskLocalizationUtil::GetUseableItemString(IUsable::UsableType type) {
	return StringUtilities::GetSpriteHTML(engine::EnumName(type));
}

}  // namespace game
