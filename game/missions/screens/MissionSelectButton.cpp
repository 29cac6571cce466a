/*
 * Fills one card with a mission's texts, price, rewards and pictures, and passes on what the
 * player presses. SetData does the filling and joins the card's buttons to the OnAccept and
 * OnDetails events, so the owner listens to those and needn't know the buttons. SetCanBeTaken can
 * be called again at any time afterwards, since it touches only the accept button and the tint of
 * the cost.
 */
#include "game/missions/screens/MissionSelectButton.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/missions/MissionData.h"
#include "game/missions/MissionReward.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(MissionSelectButton);

using rules::CurrencyForumlas;

const MissionCardSprite& MissionCardSprite::Of(rules::MissionGenre genre) {
	// The genre's number is the index, so the order must follow the enum: 0 gives the star on
	// tangerine, 2 the present on sky. A further genre needs a further entry.
	static const std::array<MissionCardSprite, 3> looks{MissionCardSprite{"star", "tangerine"},
														MissionCardSprite{"heart", "rose"},
														MissionCardSprite{"present", "sky"}};
	return looks[static_cast<std::size_t>(genre)];
}

void MissionSelectButton::SetData(const MissionData& mission) {
	missionID = mission._missionId;
	const std::string& table = LocalizationKeys::Instance().MissionsTable;
	title->SetEntry(table, mission.missionName);
	description->SetEntry(table, mission.description);
	const MissionReward reward = MissionReward::Of(mission);
	cost->SetText(std::to_string(CurrencyForumlas::GetMissionEnergy(mission.missionDifficulty)));
	tending->SetText(StringUtilities::Grouped(reward.xp));
	influence->SetText(reward.FollowersText());
	prize->SetText(StringUtilities::Grouped(reward.money));
	const MissionCardSprite& look = MissionCardSprite::Of(mission.missionGenre);
	missionIcon->SetSprite(look.sprite);
	missionIconCircle->SetColour(engine::Colour::From(look.colour));
	InitializeImageSprite(mission.missionDifficulty);
	// Listeners are added here, so this is meant to run once on a freshly spawned card, as
	// DrawMissionButton does.
	acceptbutton->OnClick.Add(this, [this] { OnAccept(); });
	for (const auto& button : {infoButton, cardButton}) button->OnClick.Add(this, [this] { OnDetails(); });
}

// The harder it is, the larger the heap.
void MissionSelectButton::InitializeImageSprite(rules::MissionDifficulty difficulty) {
	// Both arrays are indexed by the difficulty's number: 0 picks "followers" and "money", 2 picks
	// "followersHard" and "moneyHard".
	static constexpr std::array followers{"followers", "followersMeduim", "followersHard"};
	static constexpr std::array money{"money", "moneyMeduim", "moneyHard"};
	followersDifficultyImage->SetSprite(followers[static_cast<std::size_t>(difficulty)]);
	moneyDifficultyImage->SetSprite(money[static_cast<std::size_t>(difficulty)]);
}

std::string MissionSelectButton::GetTitle() const {
	return title->Get<engine::Label>()->Text();
}

void MissionSelectButton::SetCanBeTaken(bool can) {
	acceptbutton->SetInteractable(can);
	costImage->SetColour(engine::Colour::From(can ? "white" : "mist"));
}

}  // namespace game
