#pragma once

#include <functional>
#include <queue>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/ui/popups/OpenDialogCommands.h"

namespace engine {
class Button;
class Template;
}  // namespace engine

namespace game {

class ChangeNameDialog;
class DialogBox;

// Fills the popup when its turn has come.
using OpenDialogCommand = std::function<void(DialogBox&)>;

// Asks and tells the player things in popups: one at a time, in the order in which they were asked for.
// Texts are keys of "GameStrings" (see LocalizationKeys); an empty one leaves the text as it is. Actions may be empty.
// A question ends with those whom its actions belong to, asked or not.
class DialogMenuMaster : public engine::Component {
public:
	static inline engine::Ref<DialogMenuMaster> Instance;
	static void CreateInstance();

	// One button, "OK".
	void OpenDialogSingleOption(std::string title, std::string messege, DialogAction confirm = {});
	// One large button with a text of its own.
	void OpenDialogInsufficientCurrency(std::string title, std::string messege, DialogAction confirm,
										std::string confirmText);
	void OpenDialogStorageFull(std::string title, std::string message, std::string confirmText, DialogAction confirm);
	void OpenDialogDoubleOption(std::string title, std::string messege, DialogAction confirm, DialogAction cancel = {},
								std::string confirmText = {}, std::string cancelText = {});
	// Whoever says yes can't take it back, so keys begin at the other answer.
	void OpenDialogWarning(std::string title, std::string messege, DialogAction confirm, std::string confirmText,
						   std::string cancelText);
	void OpenDialogOpenQuestion(game::OpenDialogOpenQuestion question);
	// From another player, of whom the message may speak as {name}.
	void OpenDialogInvitation(std::string title, std::string messege, std::string name, DialogAction confirm);
	void OpenDialogWithInputOption(std::string title, DialogAction confirm, std::string confirmText = {},
								   std::string cancelText = {});
	void OpenDialogWithImage(std::string title, std::string messege, std::shared_ptr<const engine::Sprite> image,
							 DialogAction confirm = {});
	// Each reward is a name and an amount: "Gems:30".
	void OpenDialogRewards(std::string title, std::string messege, std::vector<std::string> rewards,
						   DialogAction confirm = {});
	void OpenMissionInf(std::string title, std::string messege, int money, int inf);
	// Energy for an ad, or for a skip-it, whose text is shown as it is. The caller closes this one with CloseDialog.
	void OpenDialAd(std::string title, bool haveSkipIts, std::string skipItsText, int amount, DialogAction callback,
					std::string confirmText, DialogAction cancel);
	// The message may speak of {value}; the price on the button is shown as it is.
	void OpenDialPay(std::string title, std::string messege, DialogAction confirm, std::string confirmText,
					 float customvalue);
	// The message may speak of {GE} gems and {EN} energy.
	void OpenDialRetry(std::string title, std::string messege, int gems, int energy, DialogAction confirm,
					   DialogAction cancel, std::string confirmText, bool activePulseAnimation);
	// Both values are shown as they are.
	void OpenDialogGemsToCash(std::string title, DialogAction confirm, std::string gemsValue, std::string cashValue);
	void OpenDialogForWatchAds(std::string title, std::string messege, DialogAction confirm, DialogAction cancel,
							   std::string confirmText, std::string cancelText);

	// Shows an empty popup at once, past those that wait.
	DialogBox& CreateDialog();
	// Closes the one that is showing; the next one follows at once.
	void CloseDialog();
	ChangeNameDialog& CreateChangeNameDialog();

	// Points at the pay button, for the studio's tutorial.
	void HighlightBuyButton();
	// The button of the popup that its layout calls by this name, such as "_payButton".
	engine::Button* GetButtonRefelction(std::string_view name) const;

	bool IsDialogActive = false;
	engine::Ref<DialogBox> currentDialog;
	engine::Ref<ChangeNameDialog> currentChangeNameDialog;

private:
	template <class Command>
	void Ask(Command command);
	void CheckQueue();
	void OnCloseDialog(DialogBox& closed);
	void OnCloseChangeNameDialog();

	std::queue<OpenDialogCommand> _openDialogCommands;
	// More than one only when some were created past the queue.
	std::vector<engine::Ref<DialogBox>> open_;
	engine::Asset<engine::Template> dialogBox;
	engine::Asset<engine::Template> changeNameDialog;

	BOOST_DESCRIBE_CLASS(DialogMenuMaster, (engine::Component), (CloseDialog), (), (dialogBox, changeNameDialog))
};

}  // namespace game
