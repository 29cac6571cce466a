/*
 * Stores what a popup needs in one class per kind, behind a common virtual Execute. The
 * constructor takes over the texts, numbers and actions, and Execute later hands them to a new
 * DialogBox. Nothing is shown before Execute, so a command can be kept for as long as needed and
 * run through a pointer to the base.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {
// A declaration is enough, since a shared_ptr can be held without knowing the whole type.
struct Sprite;
}

namespace game {

using DialogAction = std::function<void()>;

// A popup that waits for its turn. Texts are keys of "GameStrings"; both texts and actions may be left out.
class OpenDialogCommand {
public:
	// Virtual, so that deleting a command through a pointer to the base also frees the texts and
	// actions of the derived one.
	virtual ~OpenDialogCommand() = default;
	// Shows it.
	virtual void Execute() {}
};

struct OpenDialogSingle : OpenDialogCommand {
	// Arguments come by value and are moved on, so a temporary text isn't copied. Inside the
	// parentheses title means the parameter, not the field; the same holds for the constructors
	// below.
	OpenDialogSingle(std::string title, std::string messege, DialogAction confirm)
		: title(std::move(title)), messege(std::move(messege)), confirm(std::move(confirm)) {}
	void Execute() override;
	std::string title, messege;
	// May be empty. Calling an empty std::function throws, so whoever runs it has to test it
	// first.
	DialogAction confirm;
};

struct OpenDialogSingleV2 : OpenDialogSingle {
	OpenDialogSingleV2(std::string title, std::string messege, DialogAction confirm, std::string confirmText)
		: OpenDialogSingle(std::move(title), std::move(messege), std::move(confirm)),
		  confirmText(std::move(confirmText)) {}
	// Overrides the base's version once more, so even through an OpenDialogSingle pointer the
	// popup gets confirmText.
	void Execute() override;
	std::string confirmText;
};

struct OpenDialogStorage : OpenDialogCommand {
	OpenDialogStorage(std::string title, std::string messege, std::string confirmText, DialogAction confirm)
		: title(std::move(title)),
		  messege(std::move(messege)),
		  confirmText(std::move(confirmText)),
		  confirm(std::move(confirm)) {}
	void Execute() override;
	// Fields are initialized in the order of their declaration, whatever the constructor's list
	// says, so keep the two alike when adding one.
	std::string title, messege, confirmText;
	DialogAction confirm;
};

// The only text besides the title is on the buttons: there is no message, as the player is to
// write something.
struct OpenDialogInputField : OpenDialogCommand {
	OpenDialogInputField(std::string title, DialogAction confirm, std::string confirmText, std::string cancelText)
		: title(std::move(title)),
		  confirm(std::move(confirm)),
		  confirmText(std::move(confirmText)),
		  cancelText(std::move(cancelText)) {}
	void Execute() override;
	std::string title;
	DialogAction confirm;
	std::string confirmText, cancelText;
};

struct OpenDialogDouble : OpenDialogCommand {
	// confirm stands before cancel, and so do their texts. The pairs have equal types, so a swap
	// would compile and give each button the other's part.
	OpenDialogDouble(std::string title, std::string messege, DialogAction confirm, DialogAction cancel,
					 std::string confirmText, std::string cancelText)
		: title(std::move(title)),
		  messege(std::move(messege)),
		  confirm(std::move(confirm)),
		  cancel(std::move(cancel)),
		  confirmText(std::move(confirmText)),
		  cancelText(std::move(cancelText)) {}
	void Execute() override;
	std::string title, messege;
	DialogAction confirm, cancel;
	std::string confirmText, cancelText;
};

// Has the same six arguments as its base and so inherits its constructor; only the SetData
// operation that Execute picks is different.
struct OpenDialogWatchAds : OpenDialogDouble {
	using OpenDialogDouble::OpenDialogDouble;
	void Execute() override;
};

struct OpenDialogSingleWithImage : OpenDialogCommand {
	OpenDialogSingleWithImage(std::string title, std::string messege, std::shared_ptr<const engine::Sprite> image,
							  DialogAction confirm)
		: title(std::move(title)), messege(std::move(messege)), image(std::move(image)), confirm(std::move(confirm)) {}
	void Execute() override;
	std::string title, messege;
	// Shares ownership, so the picture stays loaded while the command waits, even if the caller
	// lets go of it.
	std::shared_ptr<const engine::Sprite> image;
	DialogAction confirm;
};

struct OpenDialogReward : OpenDialogCommand {
	// Here confirm comes before the rewards, while OpenDialogRewards of the master takes them the
	// other way round.
	OpenDialogReward(std::string title, std::string messege, DialogAction confirm, std::vector<std::string> rewards)
		: title(std::move(title)),
		  messege(std::move(messege)),
		  confirm(std::move(confirm)),
		  rewards(std::move(rewards)) {}
	void Execute() override;
	std::string title, messege;
	DialogAction confirm;
	std::vector<std::string> rewards;  // "Gems:30"
};

struct OpenMissionInfo : OpenDialogCommand {
	// Money first, then points: 30, 5 means 30 money and 5 points. Execute turns them round for
	// SetDataMissionInfo.
	OpenMissionInfo(std::string title, std::string messege, int money, int infPoints)
		: title(std::move(title)), messege(std::move(messege)), money(money), infPoints(infPoints) {}
	void Execute() override;
	std::string title, messege;
	int money, infPoints;
};

struct OpenDialogAd : OpenDialogCommand {
	// The three texts come together, with the button's before the skip-it's; the compiler can't
	// tell them apart.
	OpenDialogAd(std::string title, std::string confirmText, std::string skipItsText, DialogAction confirm,
				 DialogAction cancel, bool haveSkipIts, int energyAmount)
		: title(std::move(title)),
		  confirmText(std::move(confirmText)),
		  skipItsText(std::move(skipItsText)),
		  confirm(std::move(confirm)),
		  cancel(std::move(cancel)),
		  haveSkipIts(haveSkipIts),
		  energyAmount(energyAmount) {}
	void Execute() override;
	std::string title, confirmText;
	std::string skipItsText;  // shown as it is
	DialogAction confirm, cancel;
	bool haveSkipIts;
	int energyAmount;
};

struct OpenDialogPay : OpenDialogCommand {
	OpenDialogPay(std::string title, std::string messege, std::string confirmText, float customValue,
				  DialogAction confirm)
		: title(std::move(title)),
		  messege(std::move(messege)),
		  confirmText(std::move(confirmText)),
		  customValue(customValue),
		  confirm(std::move(confirm)) {}
	void Execute() override;
	std::string title, messege;
	std::string confirmText;  // shown as it is
	// The number for {value} in the message. The price on the button is confirmText and isn't
	// worked out from this.
	float customValue;
	DialogAction confirm;
};

struct OpenDialogRetry : OpenDialogCommand {
	OpenDialogRetry(std::string title, std::string messege, int gems, int energy, std::string confirmText,
					DialogAction confirm, DialogAction cancel, bool activePulseAnimation)
		: title(std::move(title)),
		  messege(std::move(messege)),
		  gems(gems),
		  energy(energy),
		  confirmText(std::move(confirmText)),
		  confirm(std::move(confirm)),
		  cancel(std::move(cancel)),
		  activePulseAnimation(activePulseAnimation) {}
	void Execute() override;
	std::string title, messege;
	// The message may speak of these as {GE} and {EN}, in this order.
	int gems, energy;
	std::string confirmText;
	DialogAction confirm, cancel;
	bool activePulseAnimation;
};

struct OpenDialogGemToCash : OpenDialogCommand {
	// Gems come before cash. Both are finished texts, so any formatting of the numbers has to be
	// done by the caller.
	OpenDialogGemToCash(std::string title, std::string gemsValue, std::string cashValue, DialogAction confirm)
		: title(std::move(title)),
		  gemsValue(std::move(gemsValue)),
		  cashValue(std::move(cashValue)),
		  confirm(std::move(confirm)) {}
	void Execute() override;
	std::string title;
	std::string gemsValue, cashValue;  // shown as they are
	DialogAction confirm;
};

}  // namespace game
