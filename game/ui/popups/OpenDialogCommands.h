/*
 * Holds the arguments of each kind of popup as plain data, with an Execute that passes them to a
 * given DialogBox. DialogMenuMaster fills the records in braces, wraps them and runs them later.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "game/core/kinds/DialogAction.h"

namespace engine {
struct Sprite;
}

namespace game {

class DialogBox;

// What somebody asked or told the player, while it waits for its turn: one record for each kind of popup, which then
// fills the one on the screen.
struct OpenDialogSingle {
	// The master fills these by position, so a field moved or put in between changes what its
	// braces mean, here and in the records below.
	std::string title, messege;
	DialogAction confirm;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogSingleV2 : OpenDialogSingle {
	std::string confirmText;
	// Hides the base's version instead of overriding it, as neither is virtual. The record must be
	// kept by its own type, or the button's text is lost.
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogStorage {
	std::string title, messege, confirmText;
	DialogAction confirm;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogInputField {
	std::string title;
	DialogAction confirm;
	std::string confirmText, cancelText;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogDouble {
	std::string title, messege;
	DialogAction confirm, cancel;
	std::string confirmText, cancelText;
	void Execute(DialogBox& dialog) const;
};

// Adds no field, only another Execute. The master leaves cancel empty for it.
struct OpenWarning : OpenDialogDouble {
	void Execute(DialogBox& dialog) const;
};

// The player may leave it unanswered, when `leave` says what follows; and it answers itself with yes once `isYes`.
struct OpenDialogOpenQuestion : OpenDialogDouble {
	DialogAction leave;
	// Must be cheap to call and free of side effects, as it may be asked again and again while the
	// popup is open.
	std::function<bool()> isYes;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogWatchAds : OpenDialogDouble {
	void Execute(DialogBox& dialog) const;
};

struct OpenInvitation {
	std::string title, messege, name;
	DialogAction confirm;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogSingleWithImage {
	std::string title, messege;
	// Keeps the picture alive while the question waits.
	std::shared_ptr<const engine::Sprite> image;
	DialogAction confirm;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogReward {
	std::string title, messege;
	DialogAction confirm;
	std::vector<std::string> rewards;
	void Execute(DialogBox& dialog) const;
};

struct OpenMissionInfo {
	std::string title, messege;
	// Money is first here and second in SetDataMissionInfo.
	int money = 0, infPoints = 0;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogAd {
	std::string title, confirmText, skipItsText;
	DialogAction confirm, cancel;
	bool haveSkipIts = false;
	int energyAmount = 0;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogPay {
	std::string title, messege, confirmText;
	float customValue = 0;
	DialogAction confirm;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogRetry {
	std::string title, messege;
	int gems = 0, energy = 0;
	std::string confirmText;
	DialogAction confirm, cancel;
	bool activePulseAnimation = false;
	void Execute(DialogBox& dialog) const;
};

struct OpenDialogGemToCash {
	std::string title, gemsValue, cashValue;
	DialogAction confirm;
	void Execute(DialogBox& dialog) const;
};

}  // namespace game
