#include "game/missions/screens/DailyObjectiveCompletedUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/profile/DailyObjective.h"
#include "game/account/profile/DailyObjectiveEvents.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/screens/MissionHUD.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveCompletedUI);

void DailyObjectiveCompletedUI::Created() {
	banner->SetActive(false);
	DailyObjectiveEvents::DailyObjectiveFinished.Add(this, [this](const DailyObjective& objective) {
		Run(ShowInCity(objective.description, objective.dailyObjectiveData.target));
	});
	DailyObjectiveEvents::OnDailyObjectiveClaimed.Add(this, [this](int) { ++claims_; });
}

// Screens have titles where it appears, and missions tell how they ended, so it leaves for them. Whoever had no time to
// read it sees it again, unless they claim something meanwhile: then they have seen the whole list.
engine::Routine DailyObjectiveCompletedUI::ShowInCity(std::string objective, int progress) {
	constexpr float ToRead = 1.5f;  // seconds
	const auto isFree = [] {
		return !engine::Focus::Current().Area() && !(MissionHUD::Instance && MissionHUD::Instance->ShowsResult());
	};
	const int claims = claims_;
	for (float seen = 0; seen < ToRead;) {
		while (!isFree() || banner->IsActive()) co_await engine::NextFrame();
		if (claims_ != claims) co_return;
		ShowDailyObjectiveCompleted(objective, progress);
		for (seen = 0; seen < fadeOutDelay && isFree(); seen += engine::Clock::Delta()) co_await engine::NextFrame();
		banner->SetActive(false);
	}
}

void DailyObjectiveCompletedUI::ShowDailyObjectiveCompleted(const std::string& objectiveDes, int progress) {
	progressText->SetText(fmt::format("{0}/{0}", progress));
	description->SetEntry(LocalizationKeys::Instance().MissionsTable, objectiveDes);
	banner->SetActive(true);
}

}  // namespace game
