#include "game/ui/popups/DialogMenuMaster.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/IndicatorSystem.h"
#include "game/ui/TutorialIndicator.h"
#include "game/ui/TutorialIndicatorBackGround.h"
#include "game/ui/UIMaster.h"
#include "game/ui/popups/ChangeNameDialog.h"
#include "game/ui/popups/DialogBox.h"

namespace game {

REGISTER_COMPONENT(DialogMenuMaster);

void DialogMenuMaster::CreateInstance() {
	Instance = &engine::Content::Load<engine::Template>("DialogBoxMaster").Spawn<DialogMenuMaster>();
	Instance->Owner().KeepAcrossScenes();
	UIMaster::HearButtons();
}

// --- the queue

void DialogMenuMaster::Ask(std::unique_ptr<OpenDialogCommand> command) {
	_openDialogCommands.push(std::move(command));
	CheckQueue();
}

void DialogMenuMaster::CheckQueue() {
	if (IsDialogActive || _openDialogCommands.empty()) return;
	const std::unique_ptr<OpenDialogCommand> command = std::move(_openDialogCommands.front());
	_openDialogCommands.pop();
	command->Execute();
}

DialogBox& DialogMenuMaster::CreateDialog() {
	IsDialogActive = true;
	DialogBox& dialog = dialogBox->Spawn<DialogBox>(&Owner());
	open_.push_back(&dialog);
	currentDialog = &dialog;
	dialog.MenuClosed.Add(this, [this, &dialog] { OnCloseDialog(dialog); });
	return dialog;
}

void DialogMenuMaster::CloseDialog() {
	if (currentDialog) currentDialog->CloseDialog();
}

void DialogMenuMaster::OnCloseDialog(DialogBox& closed) {
	closed.MenuClosed.RemoveAll(this);
	closed.Owner().Destroy();
	std::erase_if(open_, [](const auto& dialog) { return !dialog; });
	currentDialog = open_.empty() ? nullptr : open_.back();
	IsDialogActive = !open_.empty();
	CheckQueue();
}

ChangeNameDialog& DialogMenuMaster::CreateChangeNameDialog() {
	ChangeNameDialog& dialog = changeNameDialog->Spawn<ChangeNameDialog>(&Owner());
	currentChangeNameDialog = &dialog;
	dialog.MenuClosed.Add(this, &DialogMenuMaster::OnCloseChangeNameDialog);
	return dialog;
}

void DialogMenuMaster::OnCloseChangeNameDialog() {
	if (!currentChangeNameDialog) return;
	currentChangeNameDialog->MenuClosed.RemoveAll(this);
	currentChangeNameDialog->Owner().Destroy();
}

void DialogMenuMaster::HighlightBuyButton() {
	if (!currentDialog) return;
	engine::Object& button = currentDialog->PayButton()->Owner();
	IndicatorSystem& pointer = IndicatorSystem::Instance();
	pointer.SetIndicatorPosition(engine::RectTransform::Of(button)->ScreenPosition()).AnimateIndicator();
	pointer.SetBackgroundImageAsParent(button).EnableBackgroundImage(true);
}

engine::Button* DialogMenuMaster::GetButtonRefelction(std::string_view name) const {
	return currentDialog ? currentDialog->ButtonNamed(name) : nullptr;
}

// --- what can be asked and told

void DialogMenuMaster::OpenDialogSingleOption(std::string title, std::string messege, DialogAction confirm) {
	Ask(std::make_unique<OpenDialogSingle>(std::move(title), std::move(messege), std::move(confirm)));
}

void DialogMenuMaster::OpenDialogInsufficientCurrency(std::string title, std::string messege, DialogAction confirm,
													  std::string confirmText) {
	Ask(std::make_unique<OpenDialogSingleV2>(std::move(title), std::move(messege), std::move(confirm),
											 std::move(confirmText)));
}

void DialogMenuMaster::OpenDialogStorageFull(std::string title, std::string message, std::string confirmText,
											 DialogAction confirm) {
	Ask(std::make_unique<OpenDialogStorage>(std::move(title), std::move(message), std::move(confirmText),
											std::move(confirm)));
}

void DialogMenuMaster::OpenDialogDoubleOption(std::string title, std::string messege, DialogAction confirm,
											  DialogAction cancel, std::string confirmText, std::string cancelText) {
	Ask(std::make_unique<OpenDialogDouble>(std::move(title), std::move(messege), std::move(confirm), std::move(cancel),
										   std::move(confirmText), std::move(cancelText)));
}

void DialogMenuMaster::OpenDialogWithInputOption(std::string title, DialogAction confirm, std::string confirmText,
												 std::string cancelText) {
	Ask(std::make_unique<OpenDialogInputField>(std::move(title), std::move(confirm), std::move(confirmText),
											   std::move(cancelText)));
}

void DialogMenuMaster::OpenDialogWithImage(std::string title, std::string messege,
										   std::shared_ptr<const engine::Sprite> image, DialogAction confirm) {
	Ask(std::make_unique<OpenDialogSingleWithImage>(std::move(title), std::move(messege), std::move(image),
													std::move(confirm)));
}

void DialogMenuMaster::OpenDialogRewards(std::string title, std::string messege, std::vector<std::string> rewards,
										 DialogAction confirm) {
	Ask(std::make_unique<OpenDialogReward>(std::move(title), std::move(messege), std::move(confirm),
										   std::move(rewards)));
}

void DialogMenuMaster::OpenMissionInf(std::string title, std::string messege, int money, int inf) {
	Ask(std::make_unique<OpenMissionInfo>(std::move(title), std::move(messege), money, inf));
}

void DialogMenuMaster::OpenDialAd(std::string title, bool haveSkipIts, std::string skipItsText, int amount,
								  DialogAction callback, std::string confirmText, DialogAction cancel) {
	Ask(std::make_unique<OpenDialogAd>(std::move(title), std::move(confirmText), std::move(skipItsText),
									   std::move(callback), std::move(cancel), haveSkipIts, amount));
}

void DialogMenuMaster::OpenDialPay(std::string title, std::string messege, DialogAction confirm,
								   std::string confirmText, float customvalue) {
	Ask(std::make_unique<OpenDialogPay>(std::move(title), std::move(messege), std::move(confirmText), customvalue,
										std::move(confirm)));
}

void DialogMenuMaster::OpenDialRetry(std::string title, std::string messege, int gems, int energy, DialogAction confirm,
									 DialogAction cancel, std::string confirmText, bool activePulseAnimation) {
	Ask(std::make_unique<OpenDialogRetry>(std::move(title), std::move(messege), gems, energy, std::move(confirmText),
										  std::move(confirm), std::move(cancel), activePulseAnimation));
}

void DialogMenuMaster::OpenDialogGemsToCash(std::string title, DialogAction confirm, std::string gemsValue,
											std::string cashValue) {
	Ask(std::make_unique<OpenDialogGemToCash>(std::move(title), std::move(gemsValue), std::move(cashValue),
											  std::move(confirm)));
}

void DialogMenuMaster::OpenDialogForWatchAds(std::string title, std::string messege, DialogAction confirm,
											 DialogAction cancel, std::string confirmText, std::string cancelText) {
	Ask(std::make_unique<OpenDialogWatchAds>(std::move(title), std::move(messege), std::move(confirm),
											 std::move(cancel), std::move(confirmText), std::move(cancelText)));
}

}  // namespace game
