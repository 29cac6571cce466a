#include "game/missions/screens/MissionSelectButton.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/GameManager.h"
#include "game/missions/MissionData.h"
#include "game/ui/LocalizationKeys.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(MissionSelectButton);

using rules::CurrencyForumlas;

const MissionCardSprite& MissionCardSprite::Of(rules::MissionGenre genre) {
	static const std::array<MissionCardSprite, 3> looks{
		MissionCardSprite{"star", "tangerine"}, MissionCardSprite{"heart", "rose"}, MissionCardSprite{"gift", "sky"}};
	return looks[static_cast<std::size_t>(genre)];
}

void MissionSelectButton::SetData(const MissionData& mission) {
	missionID = mission._missionId;
	const std::string& table = LocalizationKeys::Instance().MissionsTable;
	title->SetEntry(table, mission.missionName);
	description->SetEntry(table, mission.description);
	const int level = GameManager::Instance->PlayerData.playerLevel;
	const int xp = CurrencyForumlas::GetMissionXP(mission.missionDifficulty);
	const float boost = BoostersManager::Instance().GetBoostersAmount().xpBooster;
	const auto followers =
		CurrencyForumlas::GetMissionFollowersShown(mission.missionDifficulty, mission.missionGenre, level);
	cost->SetText(std::to_string(CurrencyForumlas::GetMissionEnergy(mission.missionDifficulty)));
	tending->SetText(std::to_string(xp + static_cast<int>(boost * static_cast<float>(xp))));
	influence->SetText(followers.lowest == followers.highest
						   ? std::to_string(followers.lowest)
						   : fmt::format("{}–{}", followers.lowest, followers.highest));
	prize->SetText(std::to_string(CurrencyForumlas::GetMissionReward(mission.missionDifficulty, level)));
	const MissionCardSprite& look = MissionCardSprite::Of(mission.missionGenre);
	missionIcon->SetSprite(look.sprite);
	missionIconCircle->SetColour(engine::Colour::From(look.colour));
	acceptbutton->OnClick.Add(this, [this] { OnAccept(); });
	infoButton->OnClick.Add(this, [this] { OnDetails(); });
}

void MissionSelectButton::SetCanBeTaken(bool can) {
	acceptbutton->SetInteractable(can);
}

}  // namespace game
