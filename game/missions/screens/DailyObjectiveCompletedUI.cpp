#include "game/missions/screens/DailyObjectiveCompletedUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"
#include "game/economy/daily/DailyObjectiveEvents.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveCompletedUI);

void DailyObjectiveCompletedUI::Created() {
	banner->SetActive(false);
	DailyObjectiveEvents::DailyObjectiveFinished.Add(this, [this](const DailyObjective& objective) {
		Run(ShowInCity(objective.description, objective.dailyObjectiveData->target));
	});
}

// Screens have titles where it appears.
engine::Routine DailyObjectiveCompletedUI::ShowInCity(std::string objective, int progress) {
	const engine::Wait free = engine::Until([this] { return !engine::Focus::Current().Area() && !banner->IsActive(); });
	co_await free;
	ShowDailyObjectiveCompleted(objective, progress);
}

void DailyObjectiveCompletedUI::ShowDailyObjectiveCompleted(const std::string& objectiveDes, int progress) {
	progressText->SetText(fmt::format("{0}/{0}", progress));
	description->SetEntry(LocalizationKeys::Instance().MissionsTable, objectiveDes);
	banner->SetActive(true);
	CancelCalls(&DailyObjectiveCompletedUI::Hide);  // a second one has its full time
	Later(fadeOutDelay, &DailyObjectiveCompletedUI::Hide);
}

void DailyObjectiveCompletedUI::Hide() {
	banner->SetActive(false);
}

}  // namespace game
