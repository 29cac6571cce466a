/*
 * Fills one popup layout for many kinds of question. A SetData method picks the texts, shows or
 * hides parts and hooks the caller's actions to buttons through Listen. These methods change only
 * the parts they name and reset nothing else, so the rest stays as the layout has it. Frame can
 * also end the popup without a tap, once IsOver says so or the condition given to SetOpen comes
 * true. CloseDialog announces the end through MenuClosed.
 */
#include "game/ui/popups/DialogBox.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/core/StringUtilities.h"
#include "game/ui/PulseAnimation.h"

namespace game {

using engine::Button;

REGISTER_COMPONENT(DialogBox);

namespace {

void Show(const engine::Component* part, bool on = true) {
	part->Owner().SetActive(on);
}

// An empty key also blanks the label, so that no earlier words stay in it.
void SetEntry(engine::LocalizedText* text, const std::string& key) {
	text->SetKey(key);
	if (key.empty()) text->Get<engine::Label>()->SetText("");
}

// For words that are already final, such as an amount, and not a key to look up.
void SetPlainText(engine::LocalizedText* text, const std::string& shown) {
	text->Clear();
	text->Get<engine::Label>()->SetText(shown);
}

// Builds a rich text tag, which puts an icon in the middle of a line.
std::string Inline(std::string_view sprite) {
	return fmt::format("<sprite name=\"{}\">", sprite);
}

}  // namespace

// --- the parts that several kinds share

void DialogBox::Listen(Button* button, const DialogAction& action) {
	// An empty action is never hooked up, so callers may pass one on without checking it.
	if (!action) return;
	button->OnClick.Add(button, action);
	answers_.push_back(action);
}

void DialogBox::SetTexts(const std::string& title, const std::string& messege) {
	SetEntry(_titleTxt, title);
	SetEntry(_messegeTxt, messege);
}

// Action and text are independent: without an action the button is left as it was, and an empty
// text keeps the words that the button has.
void DialogBox::SetOkConfirm(const DialogAction& confirm, const std::string& confirmText) {
	if (confirm) {
		Listen(_okButton, confirm);
		Show(_okButton);
	}
	if (!confirmText.empty()) _okTxt->SetKey(confirmText);
}

void DialogBox::SetConferm(const DialogAction& confirm, const std::string& confirmText, bool activePulseAnimation) {
	if (confirm) {
		_payButton->Get<PulseAnimation>()->SetEnabled(activePulseAnimation);
		ShowPay(confirm);
		// Keys and gamepad start on this button.
		Get<engine::FocusArea>()->first = _payButton;
	}
	if (!confirmText.empty()) _confirmTxt->SetKey(confirmText);
}

void DialogBox::ShowPay(const DialogAction& confirm) {
	Listen(_payButton, confirm);
	Show(_payButton);
}

// The close button and the cancel button give the same answer. activeCancel shows the cancel
// button even if there is no action for it.
void DialogBox::SetCancel(const DialogAction& cancel, const std::string& cancelText, bool activeCancel) {
	Listen(_closeButton, cancel);
	Listen(_cancelButton, cancel);
	if (cancel || activeCancel) ShowCancelButton();
	if (!cancelText.empty()) _cancelTxt->SetKey(cancelText);
}

void DialogBox::ShowCancelButton() {
	_cancelButtonGroup->SetActive(true);
	Show(_cancelButton);
}

// --- the kinds

void DialogBox::SetDataSingle(const std::string& title, const std::string& messege, const DialogAction& confirm) {
	SetTexts(title, messege);
	// The empty text leaves the button's own words in place.
	SetOkConfirm(confirm, "");
	Show(_okButton);  // without an action it is still the way out
	Show(_closeButton, false);
}

// Unlike the shorter form, this one answers with the pay button and leaves the close button as it
// is. Without an action it shows no button by itself.
void DialogBox::SetDataSingle(const std::string& title, const std::string& messege, const DialogAction& confirm,
							  const std::string& confirmText) {
	SetTexts(title, messege);
	SetConferm(confirm, confirmText, false);
}

// The close button and the background are out of use, so the player has to pick one of the two
// answers. Back leads to the cancel button, unless cancel has both an action and a text of its
// own; then back stays as it was.
void DialogBox::SetDataDouble(const std::string& title, const std::string& messege, const DialogAction& confirm,
							  const DialogAction& cancel, const std::string& confirmText,
							  const std::string& cancelText) {
	SetTexts(title, messege);
	SetOkConfirm(confirm, confirmText);
	SetCancel(cancel, cancelText, true);
	Show(_closeButton, false);
	_backgroundButton->SetEnabled(false);
	// A second answer in words of its own may do something that nobody means by Escape.
	if (!cancel || cancelText.empty()) Get<engine::FocusArea>()->back = _cancelButton;
}

void DialogBox::SetDataWarning(const std::string& title, const std::string& messege, const DialogAction& confirm,
							   const std::string& confirmText, const std::string& cancelText) {
	SetDataDouble(title, messege, confirm, {}, confirmText, cancelText);
	// Set after SetDataDouble, so that a hasty press cancels instead of confirming. As no cancel
	// action is passed, back leads to the same button.
	Get<engine::FocusArea>()->first = _cancelButton;
}

// Adds to a popup that is already filled. It has to come after a method like SetDataDouble, which
// would hide the close button again and could set back anew.
void DialogBox::SetOpen(const DialogAction& cancel, const DialogAction& leave, std::function<bool()> isYes,
						DialogAction yes) {
	Listen(_cancelButton, cancel);
	Listen(_closeButton, leave);
	Show(_closeButton, static_cast<bool>(leave));
	auto& back = Get<engine::FocusArea>()->back;
	back = nullptr;  // nobody means to quit by Escape
	if (leave) back = _closeButton;
	isYes_ = std::move(isYes);
	yes_ = std::move(yes);
}

void DialogBox::Frame() {
	if (IsOver()) return CloseDialog();
	if (!isYes_ || !isYes_()) return;
	// Cleared first, so the condition can't answer a second time.
	isYes_ = {};
	// The copy keeps the action usable even if a listener to MenuClosed changes or removes this
	// popup. It runs after the close, so what it opens comes after this popup's end.
	const DialogAction yes = yes_;
	CloseDialog();
	yes();
}

void DialogBox::SetDataInvitation(const std::string& title, const std::string& messege, const std::string& name,
								  const DialogAction& confirm) {
	// The variable is in place before the key that uses it is set.
	_messegeTxt->SetVariable("name", name.c_str());
	SetDataDouble(title, messege, confirm, {}, "", "");
}

void DialogBox::SetDataStorage(const std::string& title, const std::string& messege, const std::string& confirmText,
							   const DialogAction& confirm) {
	SetTexts(title, messege);
	SetEntry(_confirmTxt, confirmText);
	// With the close button hidden, this is the way out, so without an action it at least hides
	// the popup.
	ShowPay(confirm ? confirm : DialogAction(this, &DialogBox::ClosePopUp));
	Show(_closeButton, false);
}

void DialogBox::SetDataInput(const std::string& title, const DialogAction& confirm, const std::string& confirmText,
							 const std::string& cancelText) {
	SetEntry(_titleTxt, title);
	// The input takes the place of the message, which is why this kind has none.
	_contentPart->SetActive(false);
	_inputPart->SetActive(true);
	Show(_inputField);
	ShowPay(confirm);
	ShowCancelButton();
	if (!confirmText.empty()) _confirmTxt->SetKey(confirmText);
	if (!cancelText.empty()) _cancelTxt->SetKey(cancelText);
	// A tap beside the popup doesn't throw away what has been typed.
	_backgroundButton->SetEnabled(false);
	Show(_closeButton, false);
	Get<engine::FocusArea>()->back = _cancelButton;
}

void DialogBox::SetDataWithImage(const std::string& title, const std::string& messege,
								 const std::shared_ptr<const engine::Sprite>& image, const DialogAction& confirm) {
	SetTexts(title, messege);
	Listen(_okButton, confirm);
	// Shown even without an action, as the close and cancel buttons are both hidden.
	Show(_okButton);
	Show(_cancelButton, false);
	_rewardsContainer->SetActive(true);
	_icon->SetSprite(image);
	Show(_icon);
	Show(_closeButton, false);
}

void DialogBox::SetDataWithRewards(const std::string& title, const std::string& messege,
								   const std::vector<std::string>& rewards, const DialogAction& confirm) {
	SetTexts(title, messege);
	Listen(_okButton, confirm);
	Show(_okButton);
	Show(_cancelButton, false);
	_rewardsContainer->SetActive(true);
	for (const std::string& reward : rewards) {
		// "money:50" splits into the icon's key "money" and the amount "50". Without a colon the
		// whole entry is the key and the amount stays empty. Only the first colon splits.
		const std::size_t colon = reward.find(':');
		const engine::Template* look = icons->GetItem(reward.substr(0, colon));
		// A reward without an icon is left out, its amount included.
		if (!look) continue;
		engine::Object& entry = look->Spawn(_rewardsContainer);
		const std::string amount = colon == std::string::npos ? "" : reward.substr(colon + 1);
		entry.GetInChildren<engine::Label>()->SetText(amount);
	}
	Show(_closeButton, false);
}

void DialogBox::SetDataMissionInfo(const std::string& title, const std::string& messege, int infPoints, int currency) {
	SetTexts(title, messege);
	_moneyPrize->SetText(fmt::format("{} {}", Inline("money"), currency));
	_infpointPrize->SetText(fmt::format("{} {}", Inline("infPoint"), infPoints));
	// There is nothing to answer here, so the close button takes the place of the whole row of
	// buttons.
	_buttonsPart->SetActive(false);
	Show(_closeButton);
	_missionRewardInfo->SetActive(true);
}

void DialogBox::SetDataForWatchAds(const std::string& title, const std::string& messege, const DialogAction& confirm,
								   const DialogAction& cancel, const std::string& confirmText,
								   const std::string& cancelText) {
	SetTexts(title, messege);
	// The pulse goes on whenever there is an action to confirm.
	SetConferm(confirm, confirmText, true);
	ShowPrice();
	SetCancel(cancel, cancelText, true);
	_backgroundButton->SetEnabled(false);
}

// A skip-it or an advertisement.
void DialogBox::ShowPrice() {
	// The enumerator's name serves as the sprite's name, so renaming one breaks the picture. The
	// choice is made once, while the popup is filled.
	payIcon->SetSprite(engine::EnumName(SkipItOrAd::TakesSkipIt() ? HtmlSprites::SkipIts : HtmlSprites::WatchAd));
	Show(payIcon);
}

void DialogBox::SetDataAds(const std::string& title, bool haveSkipIts, const std::string& skipItsText, int energyAmount,
						   const DialogAction& confirm, const std::string& confirmText, const DialogAction& cancel) {
	SetEntry(_titleTxt, title);
	Show(_messegeTxt, false);
	Show(_closeButton);
	_adEnergyIcon->SetActive(true);
	_adEnergyText->SetText(fmt::format("{}{}", energyAmount, Inline("energy")));
	Show(_adEnergyText);
	// However the popup is left, the caller hears of it.
	Listen(_watchAdButton, confirm);
	// The watch button carries both actions, confirm added first. The caller's cancel therefore
	// has to cope with a tap that also confirmed.
	Listen(_watchAdButton, cancel);
	Listen(_closeButton, cancel);
	Listen(_backgroundButton, cancel);
	Show(_watchAdButton);
	// With skip-its at hand their text wins over confirmText, and the icon for the advertisement
	// goes.
	if (haveSkipIts) {
		SetPlainText(_freeButtonText, skipItsText);
		adIcon->SetActive(false);
	} else if (!confirmText.empty()) {
		_freeButtonText->SetKey(confirmText);
	}
	_contentPart->SetActive(false);
	// Only the width changes; the height is handed back as it was.
	panelRectTransform->SetSize({energyPopupWidth, panelRectTransform->Size().y});
}

void DialogBox::SetDataPay(const std::string& title, const std::string& messege, const DialogAction& confirm,
						   const std::string& confirmText, float customValue) {
	SetEntry(_titleTxt, title);
	_messegeTxt->SetVariable("value", engine::TextVariable(double{customValue}));
	SetEntry(_messegeTxt, messege);
	if (confirm) {
		ShowPay(confirm);
		// Shown as it is, not looked up as a key. Without an action the close button is all that
		// this method offers.
		SetPlainText(_confirmTxt, confirmText);
	}
	Show(_closeButton);
}

void DialogBox::SetDataForRetry(const std::string& title, const std::string& messege, int gems, int energy,
								const DialogAction& confirm, const DialogAction& cancel, const std::string& confirmText,
								bool activePulseAnimation) {
	SetTexts(title, messege);
	// Not every text names these amounts, so each is set only where the text has a place for it.
	if (_messegeTxt->HasVariable("GE")) _messegeTxt->SetVariable("GE", gems);
	if (_messegeTxt->HasVariable("EN")) _messegeTxt->SetVariable("EN", energy);
	// Without confirm, cancel isn't hooked up either, and the background keeps working.
	if (confirm) {
		_payButton->Get<PulseAnimation>()->SetEnabled(activePulseAnimation);
		ShowPay(confirm);
		Listen(_closeButton, cancel);
		_backgroundButton->SetEnabled(false);
		SetEntry(_confirmTxt, confirmText);
	}
	// The pulse also stands for an offer that is paid with a skip-it or an advertisement, hence
	// the icon.
	if (activePulseAnimation) ShowPrice();
	Show(_cancelButton, false);
}

void DialogBox::SetDataGemsToCash(const std::string& title, const DialogAction& confirm, const std::string& gemsValue,
								  const std::string& cashValue) {
	SetEntry(_titleTxt, title);
	Show(_messege, false);
	_cashItem->SetActive(true);
	_cashTxt->SetText(cashValue);
	if (confirm) {
		ShowPay(confirm);
		// The gems are the price and stand on the button, while the cash stands in the popup
		// itself.
		SetPlainText(_confirmTxt, gemsValue);
	}
}

// --- its end

void DialogBox::CloseDialog() {
	// Undoes what several kinds have switched off. It comes before the event, whose listeners may
	// remove the popup.
	_backgroundButton->SetEnabled(true);
	MenuClosed();
}

// Only hides the popup; MenuClosed isn't raised, so its listeners don't hear of it.
void DialogBox::ClosePopUp() {
	Owner().SetActive(false);
}

// Finds a button by the name of its member, such as "_okButton". It goes through the members
// described for the class and compares only those that refer to a Button; an unknown name, or that
// of another kind of member, gives null.
Button* DialogBox::ButtonNamed(std::string_view name) const {
	Button* found = nullptr;
	boost::mp11::mp_for_each<engine::MembersOf<DialogBox>>([&](auto member) {
		using Member = std::remove_cvref_t<decltype(this->*member.pointer)>;
		if constexpr (std::is_same_v<Member, engine::Ref<Button>>) {
			if (name == member.name) found = this->*member.pointer;
		}
	});
	return found;
}

}  // namespace game
