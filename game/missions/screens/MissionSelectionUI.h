#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/core/INotifier.h"
#include "game/core/OneAtATime.h"
#include "game/core/kinds/MissionSaveData.h"
#include "rules/Awards.h"

namespace engine {
class Button;
}

namespace game {

class MissionFetcher;
class MissionSelectButton;
class QuickMissionPopup;
struct MissionData;
struct MissionList;

// The missions that the player may take, on the phone.
class MissionSelectionUI : public engine::Component, public INotifier {
public:
	static inline engine::Ref<MissionSelectionUI> Instance;
	static constexpr int refreshMissionPrice = 20;  // gems
	using Offer = std::shared_ptr<const MissionData>;

	MissionSelectionUI();
	~MissionSelectionUI() override;

	// Once the player has settled in: from then on there are offers.
	void Initialize();
	// A mission is over and another takes its place; with quickShowMission the player may take one at once.
	void UpdateMission(const MissionData& missionToRemove, bool quickShowMission);
	void QuickShowMissionFromAvailableMissions();
	void ShowOffers();
	void RefreshButtonList();       // four new ones
	void OnRefreshButtonPressed();  // for gems
	// For the first days in the city, which bring their own.
	MissionSelectButton& DrawCustomMissionButton(Offer mission);
	// It was taken and lost, and the player has had enough of it for now: it is on offer again.
	void ReEnableTutorialMission(Offer mission);
	void ClearMissionSelectButtons();
	// On the first offer; none without one.
	engine::Button* GetAcceptButton() const;

	bool HasNotifcation() override;

protected:
	void Created() override;

private:
	MissionSelectButton& DrawMissionButton(Offer mission);
	engine::Routine CheckOffers();
	engine::Routine OfferLeftMission();
	void DropLeftMission(const Offer& mission);
	void UpdateWhatCanBeTaken();
	void DrawMission(int index);
	void DrawAllMissions();
	void LogMission(int index);
	void InitMission(const Offer& mission);
	void InitTutorialMission(const Offer& mission);
	bool MayTake(const MissionData& mission, bool isPaid = false);
	void OpenDialogWatchAd();
	engine::Task<> GrantEnergy();
	engine::Task<> BuyRefresh();
	void OpenStorageFullPopUp();
	void LeadToStorage();
	void CloseTheScreens();

	engine::Asset<MissionList> missionContainer;
	std::unique_ptr<MissionFetcher> fetcher_;
	engine::Asset<engine::Template> missionSelectButton;
	engine::Ref<engine::Object> missionsList;
	engine::Ref<engine::Object> panel;
	engine::Ref<QuickMissionPopup> quickMissionPopup;
	std::vector<engine::Ref<MissionSelectButton>> missionSelectButtons;
	OneAtATime refreshing_;
	std::optional<MissionDataHolder> left_;  // in its middle the game was closed: it is paid for

	BOOST_DESCRIBE_CLASS(MissionSelectionUI, (engine::Component), (OnRefreshButtonPressed), (),
						 (missionContainer, missionSelectButton, missionsList, panel, quickMissionPopup))
};

}  // namespace game
