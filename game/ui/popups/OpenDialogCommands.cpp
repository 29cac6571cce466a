/*
 * Hands the contents of each record to the matching SetData operation of a popup that already
 * exists. DialogMenuMaster spawns that popup and calls Execute when the record's turn has come, so
 * nothing here creates, closes or queues one. The records stay unchanged.
 */
#include "game/ui/popups/OpenDialogCommands.h"

#include "game/ui/popups/DialogBox.h"

namespace game {

void OpenDialogSingle::Execute(DialogBox& dialog) const {
	dialog.SetDataSingle(title, messege, confirm);
}

void OpenDialogSingleV2::Execute(DialogBox& dialog) const {
	dialog.SetDataSingle(title, messege, confirm, confirmText);
}

void OpenDialogStorage::Execute(DialogBox& dialog) const {
	dialog.SetDataStorage(title, messege, confirmText, confirm);
}

void OpenDialogInputField::Execute(DialogBox& dialog) const {
	dialog.SetDataInput(title, confirm, confirmText, cancelText);
}

void OpenDialogDouble::Execute(DialogBox& dialog) const {
	dialog.SetDataDouble(title, messege, confirm, cancel, confirmText, cancelText);
}

// The inherited cancel action isn't passed on, since SetDataWarning has no place for one.
void OpenWarning::Execute(DialogBox& dialog) const {
	dialog.SetDataWarning(title, messege, confirm, confirmText, cancelText);
}

void OpenDialogOpenQuestion::Execute(DialogBox& dialog) const {
	// The cancel action is left empty here because SetOpen brings it next, together with the one
	// for leaving. SetOpen builds on what this call has set up, so the order matters.
	dialog.SetDataDouble(title, messege, confirm, {}, confirmText, cancelText);
	// confirm goes in a second time as the yes that isYes can give without a click.
	dialog.SetOpen(cancel, leave, isYes, confirm);
}

void OpenDialogWatchAds::Execute(DialogBox& dialog) const {
	dialog.SetDataForWatchAds(title, messege, confirm, cancel, confirmText, cancelText);
}

void OpenInvitation::Execute(DialogBox& dialog) const {
	dialog.SetDataInvitation(title, messege, name, confirm);
}

void OpenDialogSingleWithImage::Execute(DialogBox& dialog) const {
	dialog.SetDataWithImage(title, messege, image, confirm);
}

void OpenDialogReward::Execute(DialogBox& dialog) const {
	dialog.SetDataWithRewards(title, messege, rewards, confirm);
}

void OpenMissionInfo::Execute(DialogBox& dialog) const {
	// Points before money, against the order of the fields; both are int, so the compiler wouldn't
	// notice a mistake.
	dialog.SetDataMissionInfo(title, messege, infPoints, money);
}

void OpenDialogAd::Execute(DialogBox& dialog) const {
	dialog.SetDataAds(title, haveSkipIts, skipItsText, energyAmount, confirm, confirmText, cancel);
}

void OpenDialogPay::Execute(DialogBox& dialog) const {
	dialog.SetDataPay(title, messege, confirm, confirmText, customValue);
}

void OpenDialogRetry::Execute(DialogBox& dialog) const {
	dialog.SetDataForRetry(title, messege, gems, energy, confirm, cancel, confirmText, activePulseAnimation);
}

void OpenDialogGemToCash::Execute(DialogBox& dialog) const {
	dialog.SetDataGemsToCash(title, confirm, gemsValue, cashValue);
}

}  // namespace game
