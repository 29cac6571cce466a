/*
 * Keeps the places of the check-in spots as JSON text in the stored settings, under one key.
 */
#include "game/economy/daily/CheckInLocalData.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"

namespace game {

namespace {

constexpr const char* CheckInDataKey = "CheckInDataKey";

}  // namespace

CheckInLocalData CheckInLocalData::Load() {
	CheckInLocalData data;
	try {
		// Nothing stored reads as an empty map. Damaged text throws before the assignment, so the
		// map stays empty too, and CheckInManager::Init places new spots.
		data.pointDatas = engine::ParseJson<Points>(engine::StoredSettings::GetText(CheckInDataKey, "{}"));
	} catch (const engine::JsonError& error) {
		engine::Log::Warning("The check-in spots are damaged and get new places: {}", error.what());
	}
	return data;
}

void CheckInLocalData::Save() const {
	engine::StoredSettings::SetText(CheckInDataKey, engine::ToJsonText(pointDatas));
}

void CheckInLocalData::Delete() {
	engine::StoredSettings::Delete(CheckInDataKey);
}

}  // namespace game
