#pragma once

#include "game/ui/UIManager.h"

namespace game {

// Covers the city's screens for as long as it lives, however the work ends that the player waits for.
struct WaitingScreen {
	WaitingScreen() {
		if (UIManager::Instance) UIManager::Instance->OpenLoadingScreen();
	}
	~WaitingScreen() {
		if (UIManager::Instance) UIManager::Instance->CloseLoadingScreen();
	}
	WaitingScreen(const WaitingScreen&) = delete;
	WaitingScreen& operator=(const WaitingScreen&) = delete;
};

}  // namespace game
