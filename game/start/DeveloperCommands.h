#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

// What developers can ask of the player's profile and services by the console. What changes the profile stays in
// memory.
class DeveloperCommands : public engine::Component {
public:
	static inline engine::Ref<DeveloperCommands> Instance;

	void LoadDebugger();
	void TestNotification();
	void AddStartRewards();

private:
	void Created() override;
	void IncreasePlayerMoney1();
	void IncreasePlayerLevel();
	void AddEnergy();
	void BypassMissions();
	void UnlockCustomization();
	void Stage2();
	void ShowInterstialAd();
	void ShowRewarAd();
	void RefreshLeaderboard();

	engine::Asset<engine::Template> Debugger;  // the developers' popup
	engine::Asset<engine::Template> grapahy;   // the frame rate

	BOOST_DESCRIBE_CLASS(DeveloperCommands, (engine::Component), (), (), (Debugger, grapahy))
};

}  // namespace game
