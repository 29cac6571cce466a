/*
 * Takes followers from the player for the days since the last visit, then stores the present time
 * as the new start.
 */
#include "game/career/DecayedInfluancePoints.h"

#include "engine/base/Clock.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/RealDateTime.h"

namespace game {

REGISTER_COMPONENT(DecayedInfluancePoints);

void DecayedInfluancePoints::Started() {
	const auto& clock = RealDateTime::Instance;
	const engine::Utc now = clock ? clock->GetCurrentDateTime() : engine::Clock::LocalNow();
	const auto last = engine::FromIso(engine::StoredSettings::GetText(ClosePref, ""));
	// Hours short of a day are dropped: after 47 hours one day counts, which costs 5 at the
	// default decayedValue. A first visit or an unreadable date costs nothing.
	const auto days = last ? std::chrono::duration_cast<std::chrono::days>(now - *last).count() : 0;
	if (days > 0) {
		PlayerData::Current().DetuctInflunce(decayedValue * static_cast<int>(days));
	}
	engine::StoredSettings::SetText(ClosePref, engine::ToIso(now));
}

}  // namespace game
