/*
 * Declares the component through which one set of layout parts serves every kind of popup.
 * DialogMenuMaster spawns it, listens to MenuClosed, and lets a waiting record call the SetData
 * operation of its kind. IsOver then tells the master whether the question still has somebody to
 * answer to; if not, the popup is closed again at once. The fields down to icons belong to the
 * layout, and the last three hold what the current question brought along.
 */
#pragma once

#include <algorithm>

#include "engine/scene/Component.h"
#include "game/core/ItemsContainer.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace engine {
class Button;
class InputField;
class Label;
class LocalizedText;
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

// The one layout of all popups, with a part for every kind. Each SetData operation shows what its kind needs.
// The layout's buttons close the popup after the actions given here; only the ad button leaves that to its caller.
// It closes by itself when one of those has gone whom the actions belong to.
class DialogBox : public engine::Component {
public:
	void SetDataSingle(const std::string& title, const std::string& messege, const DialogAction& confirm);
	void SetDataSingle(const std::string& title, const std::string& messege, const DialogAction& confirm,
					   const std::string& confirmText);
	void SetDataDouble(const std::string& title, const std::string& messege, const DialogAction& confirm,
					   const DialogAction& cancel, const std::string& confirmText, const std::string& cancelText);
	// Takes no cancel action, unlike SetDataDouble, so saying no runs nothing of the caller's.
	void SetDataWarning(const std::string& title, const std::string& messege, const DialogAction& confirm,
						const std::string& confirmText, const std::string& cancelText);
	// After SetDataDouble: see OpenDialogOpenQuestion.
	void SetOpen(const DialogAction& cancel, const DialogAction& leave, std::function<bool()> isYes, DialogAction yes);
	void SetDataInvitation(const std::string& title, const std::string& messege, const std::string& name,
						   const DialogAction& confirm);
	void SetDataStorage(const std::string& title, const std::string& messege, const std::string& confirmText,
						const DialogAction& confirm);
	void SetDataInput(const std::string& title, const DialogAction& confirm, const std::string& confirmText,
					  const std::string& cancelText);
	void SetDataWithImage(const std::string& title, const std::string& messege,
						  const std::shared_ptr<const engine::Sprite>& image, const DialogAction& confirm);
	void SetDataWithRewards(const std::string& title, const std::string& messege,
							const std::vector<std::string>& rewards, const DialogAction& confirm);
	// Points come first and money second, the other way round from OpenMissionInf. Both are int,
	// so a swap would compile: 30 money and 5 points must arrive here as 5, 30.
	void SetDataMissionInfo(const std::string& title, const std::string& messege, int infPoints, int currency);
	void SetDataForWatchAds(const std::string& title, const std::string& messege, const DialogAction& confirm,
							const DialogAction& cancel, const std::string& confirmText, const std::string& cancelText);
	void SetDataAds(const std::string& title, bool haveSkipIts, const std::string& skipItsText, int energyAmount,
					const DialogAction& confirm, const std::string& confirmText, const DialogAction& cancel);
	// confirmText is the finished price for the button, while customValue is the number that the
	// message may show as {value}.
	void SetDataPay(const std::string& title, const std::string& messege, const DialogAction& confirm,
					const std::string& confirmText, float customValue);
	void SetDataForRetry(const std::string& title, const std::string& messege, int gems, int energy,
						 const DialogAction& confirm, const DialogAction& cancel, const std::string& confirmText,
						 bool activePulseAnimation);
	void SetDataGemsToCash(const std::string& title, const DialogAction& confirm, const std::string& gemsValue,
						   const std::string& cashValue);

	// DialogMenuMaster counts on this to raise MenuClosed: its handler destroys the popup's object
	// and takes the next question from the queue.
	void CloseDialog();
	// Only hides it: those that wait go on waiting.
	void ClosePopUp();

	engine::Event<> MenuClosed;
	// Whoever asked has gone.
	bool IsOver() const { return std::ranges::any_of(answers_, &DialogAction::IsOver); }

	// HighlightBuyButton uses the result without a test, so the layout must fill _payButton.
	engine::Button* PayButton() const { return _payButton; }
	// By the name of its field; null for any other name.
	engine::Button* ButtonNamed(std::string_view name) const;

protected:
	void Frame() override;

private:
	void Listen(engine::Button* button, const DialogAction& action);
	void SetTexts(const std::string& title, const std::string& messege);
	void SetOkConfirm(const DialogAction& confirm, const std::string& confirmText);
	void SetConferm(const DialogAction& confirm, const std::string& confirmText, bool activePulseAnimation);
	void SetCancel(const DialogAction& cancel, const std::string& cancelText, bool activeCancel);
	void ShowPay(const DialogAction& confirm);
	void ShowPrice();
	void ShowCancelButton();

	engine::Ref<engine::Label> _title;
	engine::Ref<engine::Object> _contentPart;
	engine::Ref<engine::Label> _messege;
	engine::Ref<engine::Picture> _icon;
	engine::Ref<engine::Object> _rewardsContainer;
	engine::Ref<engine::Object> _missionRewardInfo;
	engine::Ref<engine::Label> _moneyPrize;
	engine::Ref<engine::Label> _infpointPrize;
	engine::Ref<engine::Object> _cashItem;
	engine::Ref<engine::Label> _cashTxt;
	engine::Ref<engine::Picture> _contentImage;
	engine::Ref<engine::RectTransform> panelRectTransform;

	engine::Ref<engine::Button> _watchAdButton;
	engine::Ref<engine::LocalizedText> _freeButtonText;
	engine::Ref<engine::Object> _adEnergyIcon;
	engine::Ref<engine::Object> adIcon;
	engine::Ref<engine::Picture> payIcon;  // what a second try takes
	engine::Ref<engine::Label> _adEnergyText;
	float energyPopupWidth = 900;

	engine::Ref<engine::Object> _inputPart;
	engine::Ref<engine::InputField> _inputField;
	engine::Ref<engine::LocalizedText> _errorTxt;

	engine::Ref<engine::Object> _buttonsPart;
	engine::Ref<engine::Object> _cancelButtonGroup;
	engine::Ref<engine::Button> _okButton;
	engine::Ref<engine::Button> _payButton;
	engine::Ref<engine::Button> _cancelButton;
	engine::Ref<engine::Button> _noButton;

	engine::Ref<engine::LocalizedText> _titleTxt;
	engine::Ref<engine::LocalizedText> _messegeTxt;
	engine::Ref<engine::LocalizedText> _confirmTxt;  // on the pay button
	engine::Ref<engine::LocalizedText> _okTxt;
	engine::Ref<engine::LocalizedText> _cancelTxt;

	engine::Ref<engine::Button> _backgroundButton;
	engine::Ref<engine::Button> _closeButton;
	// A reward such as "Gems:30" has its picture under "Gems"; the 30 is only the amount.
	engine::Asset<ItemsContainer> icons;  // what a reward looks like, by its name

	// The actions that IsOver looks through. An action that isn't put in here can't end the popup
	// when its owner goes.
	std::vector<DialogAction> answers_;
	// Comes from SetOpen and stays empty for other kinds of popup. Calling an empty std::function
	// throws, so it has to be tested first.
	std::function<bool()> isYes_;
	// OpenDialogOpenQuestion hands over its confirm action here as well as to SetDataDouble, so a
	// yes that comes by itself does the same as the button.
	DialogAction yes_;

	// The lists are the public, protected and private members, in that order. A field that the
	// layout fills must stand here under its exact name, so renaming one means changing this list
	// and the layout too. answers_, isYes_ and yes_ are left out because they exist only while a
	// question is open.
	BOOST_DESCRIBE_CLASS(DialogBox, (engine::Component), (CloseDialog, ClosePopUp), (),
						 (_title, _contentPart, _messege, _icon, _rewardsContainer, _missionRewardInfo, _moneyPrize,
						  _infpointPrize, _cashItem, _cashTxt, _contentImage, panelRectTransform, _watchAdButton,
						  _freeButtonText, _adEnergyIcon, adIcon, payIcon, _adEnergyText, energyPopupWidth, _inputPart,
						  _inputField, _errorTxt, _buttonsPart, _cancelButtonGroup, _okButton, _payButton,
						  _cancelButton, _noButton, _titleTxt, _messegeTxt, _confirmTxt, _okTxt, _cancelTxt,
						  _backgroundButton, _closeButton, icons))
};

}  // namespace game
