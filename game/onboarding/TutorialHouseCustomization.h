#pragma once

#include "game/onboarding/GuidedPhase.h"

namespace game {

// The player gets a phone, sees who is famous, and buys a first piece of furniture.
class TutorialHouseCustomization : public GuidedPhase {
public:
	void Init() override;

private:
	engine::Routine Lead();
	void LeadToLeaderboard();
	void RemoveLeaderboardIcon();
	void SpawnHouseShopMenuOnbording();
	void HouseCustomizationShopOpen();
	void PointIntoShop();
	void EndPhase();

	// The room and the place in it that are still empty.
	static constexpr int overallShopIndex = 0;
	static constexpr int floorDecorationsIndex = 2;
	static constexpr float shopOpenDelay = 0.01f;  // seconds

	PhoneBuzzNotifcation leaderBoardNotification;
	engine::Asset<Conversation> houseCustomizationConversation;
	bool isPhoneOpened = false;
	bool hasSeenBoard_ = false;

	BOOST_DESCRIBE_CLASS(TutorialHouseCustomization, (GuidedPhase), (), (),
						 (leaderBoardNotification, houseCustomizationConversation))
};

}  // namespace game
