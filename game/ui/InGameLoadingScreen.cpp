#include "game/ui/InGameLoadingScreen.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(InGameLoadingScreen);

void InGameLoadingScreen::Init() {
	Instance = this;
	_loadingScreen = &loadingScreen->Spawn(&Owner());
	HideLoadingScreen();
}

void InGameLoadingScreen::ShowLoadingScreen() {
	if (_loadingScreen) _loadingScreen->SetActive(true);
}

void InGameLoadingScreen::HideLoadingScreen() {
	if (_loadingScreen) _loadingScreen->SetActive(false);
}

InGameLoadingScreen::Cover::Cover() {
	if (Instance) Instance->ShowLoadingScreen();
}

InGameLoadingScreen::Cover::~Cover() {
	if (Instance) Instance->HideLoadingScreen();
}

}  // namespace game
