/*
 * Keeps the questions in a queue and shows them as popups. Each Open operation packs its arguments
 * into a record, which Ask wraps in a function and queues; CheckQueue takes the front one when no
 * popup is open, spawns a DialogBox and lets the record fill it. When that popup raises
 * MenuClosed, OnCloseDialog destroys it and calls CheckQueue again, which keeps the queue moving.
 * IsDialogActive, currentDialog and open_ describe the same state and must change together.
 */
#include "game/ui/popups/DialogMenuMaster.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/UIMaster.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/guide/TutorialIndicatorBackGround.h"
#include "game/ui/popups/ChangeNameDialog.h"
#include "game/ui/popups/DialogBox.h"

namespace game {

REGISTER_COMPONENT(DialogMenuMaster);

// Must run before anything uses Instance, and once, since another call would spawn a second master
// with a queue of its own. The object outlives scene changes, and the waiting questions with it.
void DialogMenuMaster::CreateInstance() {
	Instance = &engine::Content::Load<engine::Template>("DialogBoxMaster").Spawn<DialogMenuMaster>();
	Instance->Owner().KeepAcrossScenes();
	UIMaster::HearButtons();
}

// --- the queue

template <class Command>
void DialogMenuMaster::Ask(Command command) {
	// The lambda holds the record by its own type, so the right Execute is chosen without virtual
	// calls. Its copy is const, which is why Execute must be const, and std::function needs the
	// record to be copyable.
	_openDialogCommands.push([command = std::move(command)](DialogBox& dialog) { command.Execute(dialog); });
	CheckQueue();
}

// Does nothing while a popup is open: with A showing, B and C only wait, and B comes when A
// closes.
void DialogMenuMaster::CheckQueue() {
	if (IsDialogActive || _openDialogCommands.empty()) return;
	// Taken out and popped before it runs, because closing the popup below leads back into this
	// method, which must then find the next question at the front.
	const OpenDialogCommand command = std::move(_openDialogCommands.front());
	_openDialogCommands.pop();
	DialogBox& dialog = CreateDialog();
	command(dialog);
	// Can be asked only after the command has filled in the actions. If B and C have lost their
	// owners, each is closed in turn and D is the first to stay.
	if (dialog.IsOver()) dialog.CloseDialog();  // nobody has seen it
}

// Also called from outside the queue. Setting IsDialogActive here makes later questions wait for
// such a popup too.
DialogBox& DialogMenuMaster::CreateDialog() {
	IsDialogActive = true;
	DialogBox& dialog = dialogBox->Spawn<DialogBox>(&Owner());
	open_.push_back(&dialog);
	currentDialog = &dialog;
	// MenuClosed carries no argument, so the lambda remembers which popup it was; with several
	// open, it need not be currentDialog.
	dialog.MenuClosed.Add(this, [this, &dialog] { OnCloseDialog(dialog); });
	return dialog;
}

void DialogMenuMaster::CloseDialog() {
	if (currentDialog) currentDialog->CloseDialog();
}

void DialogMenuMaster::OnCloseDialog(DialogBox& closed) {
	closed.MenuClosed.RemoveAll(this);
	closed.Owner().Destroy();
	// The destroyed popup's Ref now reads as null, so this drops it. With A and B open, closing B
	// makes A current again and the queue goes on waiting; closing A as well empties the list and
	// lets the next question in.
	std::erase_if(open_, [](const auto& dialog) { return !dialog; });
	currentDialog = open_.empty() ? nullptr : open_.back();
	IsDialogActive = !open_.empty();
	CheckQueue();
}

// Stands outside the queue and may show beside another popup. While one is open, a second call
// returns the same one.
ChangeNameDialog& DialogMenuMaster::CreateChangeNameDialog() {
	if (currentChangeNameDialog) return *currentChangeNameDialog;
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
	Ask(OpenDialogSingle{title, messege, confirm});
}

void DialogMenuMaster::OpenDialogInsufficientCurrency(std::string title, std::string messege, DialogAction confirm,
													  std::string confirmText) {
	// The inner braces fill the OpenDialogSingle base, the rest the record's own field.
	Ask(OpenDialogSingleV2{{title, messege, confirm}, confirmText});
}

void DialogMenuMaster::OpenDialogStorageFull(std::string title, std::string message, std::string confirmText,
											 DialogAction confirm) {
	Ask(OpenDialogStorage{title, message, confirmText, confirm});
}

void DialogMenuMaster::OpenDialogDoubleOption(std::string title, std::string messege, DialogAction confirm,
											  DialogAction cancel, std::string confirmText, std::string cancelText) {
	Ask(OpenDialogDouble{title, messege, confirm, cancel, confirmText, cancelText});
}

void DialogMenuMaster::OpenDialogWarning(std::string title, std::string messege, DialogAction confirm,
										 std::string confirmText, std::string cancelText) {
	Ask(OpenWarning{{title, messege, confirm, {}, confirmText, cancelText}});
}

// The record needs its namespace here, since within the class the plain name means this method.
void DialogMenuMaster::OpenDialogOpenQuestion(game::OpenDialogOpenQuestion question) {
	Ask(std::move(question));
}

void DialogMenuMaster::OpenDialogInvitation(std::string title, std::string messege, std::string name,
											DialogAction confirm) {
	Ask(OpenInvitation{title, messege, name, confirm});
}

void DialogMenuMaster::OpenDialogWithInputOption(std::string title, DialogAction confirm, std::string confirmText,
												 std::string cancelText) {
	Ask(OpenDialogInputField{title, confirm, confirmText, cancelText});
}

void DialogMenuMaster::OpenDialogWithImage(std::string title, std::string messege,
										   std::shared_ptr<const engine::Sprite> image, DialogAction confirm) {
	Ask(OpenDialogSingleWithImage{title, messege, image, confirm});
}

void DialogMenuMaster::OpenDialogRewards(std::string title, std::string messege, std::vector<std::string> rewards,
										 DialogAction confirm) {
	Ask(OpenDialogReward{title, messege, confirm, rewards});
}

void DialogMenuMaster::OpenMissionInf(std::string title, std::string messege, int money, int inf) {
	Ask(OpenMissionInfo{title, messege, money, inf});
}

void DialogMenuMaster::OpenDialAd(std::string title, bool haveSkipIts, std::string skipItsText, int amount,
								  DialogAction callback, std::string confirmText, DialogAction cancel) {
	// The three texts are neighbours of one type in the record, so a wrong order would compile and
	// show them in the wrong places.
	Ask(OpenDialogAd{title, confirmText, skipItsText, callback, cancel, haveSkipIts, amount});
}

void DialogMenuMaster::OpenDialPay(std::string title, std::string messege, DialogAction confirm,
								   std::string confirmText, float customvalue) {
	Ask(OpenDialogPay{title, messege, confirmText, customvalue, confirm});
}

void DialogMenuMaster::OpenDialRetry(std::string title, std::string messege, int gems, int energy, DialogAction confirm,
									 DialogAction cancel, std::string confirmText, bool activePulseAnimation) {
	Ask(OpenDialogRetry{title, messege, gems, energy, confirmText, confirm, cancel, activePulseAnimation});
}

void DialogMenuMaster::OpenDialogGemsToCash(std::string title, DialogAction confirm, std::string gemsValue,
											std::string cashValue) {
	Ask(OpenDialogGemToCash{title, gemsValue, cashValue, confirm});
}

void DialogMenuMaster::OpenDialogForWatchAds(std::string title, std::string messege, DialogAction confirm,
											 DialogAction cancel, std::string confirmText, std::string cancelText) {
	Ask(OpenDialogWatchAds{{title, messege, confirm, cancel, confirmText, cancelText}});
}

}  // namespace game
