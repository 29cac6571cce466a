/*
 * Shows each kind of popup by spawning a fresh DialogBox and filling it with the one SetData
 * operation that fits. The popup comes from CreateDialog, so it appears at once, whatever is
 * waiting in the master's queue.
 */
#include "game/ui/popups/OpenDialogCommand.h"

#include "game/ui/popups/DialogBox.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

// Needs DialogMenuMaster::CreateInstance to have run. Each call spawns another popup, so executing
// a command twice shows two.
static DialogBox& NewDialog() {
	return DialogMenuMaster::Instance->CreateDialog();
}

void OpenDialogSingle::Execute() {
	NewDialog().SetDataSingle(title, messege, confirm);
}
// The fourth argument picks the overload that puts a text of its own on the button.
void OpenDialogSingleV2::Execute() {
	NewDialog().SetDataSingle(title, messege, confirm, confirmText);
}
void OpenDialogStorage::Execute() {
	NewDialog().SetDataStorage(title, messege, confirmText, confirm);
}
void OpenDialogInputField::Execute() {
	NewDialog().SetDataInput(title, confirm, confirmText, cancelText);
}
void OpenDialogDouble::Execute() {
	NewDialog().SetDataDouble(title, messege, confirm, cancel, confirmText, cancelText);
}
void OpenDialogWatchAds::Execute() {
	NewDialog().SetDataForWatchAds(title, messege, confirm, cancel, confirmText, cancelText);
}
void OpenDialogSingleWithImage::Execute() {
	NewDialog().SetDataWithImage(title, messege, image, confirm);
}
void OpenDialogReward::Execute() {
	NewDialog().SetDataWithRewards(title, messege, rewards, confirm);
}
// SetDataMissionInfo wants the points before the money, the reverse of the constructor's order.
void OpenMissionInfo::Execute() {
	NewDialog().SetDataMissionInfo(title, messege, infPoints, money);
}
void OpenDialogAd::Execute() {
	NewDialog().SetDataAds(title, haveSkipIts, skipItsText, energyAmount, confirm, confirmText, cancel);
}
void OpenDialogPay::Execute() {
	NewDialog().SetDataPay(title, messege, confirm, confirmText, customValue);
}
void OpenDialogRetry::Execute() {
	NewDialog().SetDataForRetry(title, messege, gems, energy, confirm, cancel, confirmText, activePulseAnimation);
}
void OpenDialogGemToCash::Execute() {
	NewDialog().SetDataGemsToCash(title, confirm, gemsValue, cashValue);
}

}  // namespace game
