#pragma once

#include "engine/behaviour/StateGraph.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/onboarding/guide/GuidedWay.h"
#include "game/ui/guide/Conversation.h"

namespace engine {
class Button;
}

namespace game {

class MainMenu;
class Mission;
class MissionSelectButton;

// A state of the tutorial: the step that it takes, and the event that leads on from it.
struct TutorialState {
	std::string name;
	std::string step;  // a method of the manager
	std::string event;
	std::string next;
};
BOOST_DESCRIBE_STRUCT(TutorialState, (), (name, step, event, next))

// For developers: a short way into the game from the menu, as a graph of steps. A name, a look, who is famous, and off
// to the city, where the phone and its missions are shown. It needs no phase of the introduction. It ends with the
// first mission, or with the city.
class TutorialManager : public engine::Component {
public:
	static inline engine::Ref<TutorialManager> Instance;

	void TriggerNextState(const std::string& eventName);

	// --- the steps
	void OpenSelectName();
	void CreateShopMenu();
	void MovePlayerToRoom();
	void StartDialog();
	void OnGameStarted();
	void NavigateMissionMenu();

protected:
	void Created() override;

private:
	static constexpr const char* FIRST_MISSION_Name = "FirstCar_Name";  // "Buy your first car"

	void AcceptName();
	void OnShopClosed();
	void GoToPc() { TriggerNextState("GoToPc"); }
	void LoadGame();
	void LetPhoneFly();
	void StartMissionDialog();
	void HighlightPhoneButton();
	void OnPhoneClicked();
	void OnMissionTabClicked();
	engine::Routine OfferOneMission();
	void AddMissions(Mission* mission, float time);
	static std::vector<MissionSelectButton*> Offers();
	void Say(const engine::Asset<Conversation>& conversation, void (TutorialManager::*then)());
	GuidedWay& Way();

	std::vector<TutorialState> states;
	engine::StateGraph graph_;
	engine::Ref<MainMenu> mainMenu;
	engine::Ref<engine::Object> menuCanvas;
	engine::Asset<engine::Template> enterNamePopup;
	engine::Ref<engine::Object> namePopup_;
	engine::Ref<engine::Object> dressingRoom;  // with the avatar shop
	engine::Asset<engine::Template> leaderBoardUI;
	engine::Asset<Conversation> firstDialog;
	engine::Asset<Conversation> dialog;
	engine::Asset<Conversation> missionConversation;
	engine::Asset<Conversation> missionEnergyConversation;
	engine::Asset<engine::Template> popup;  // before the phone is shown
	engine::Ref<engine::Object> highlightCanvas;
	engine::Ref<engine::Button> missionTabButton;  // on the phone

	BOOST_DESCRIBE_CLASS(TutorialManager, (engine::Component),
						 (OpenSelectName, CreateShopMenu, MovePlayerToRoom, StartDialog, OnGameStarted,
						  NavigateMissionMenu),
						 (),
						 (states, mainMenu, menuCanvas, enterNamePopup, dressingRoom, leaderBoardUI, firstDialog,
						  dialog, missionConversation, missionEnergyConversation, popup))
};

}  // namespace game
