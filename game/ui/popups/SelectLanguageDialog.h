#pragma once

#include "engine/scene/Component.h"
#include "game/core/GameSettingsData.h"

namespace engine {
class Button;
}

namespace game {

// Asks for the language before the very first game.
class SelectLanguageDialog : public engine::Component {
public:
	void SetLanguage(Language language);
	void ChangeLanguage(int index);
	void CloseDialog();
	engine::Event<> onClose;

protected:
	void Created() override;

private:
	engine::Ref<engine::Button> arabicButton;
	engine::Ref<engine::Button> englishButton;
	engine::Ref<engine::Object> arabicMark;  // on the chosen one
	engine::Ref<engine::Object> englishMark;
	BOOST_DESCRIBE_CLASS(SelectLanguageDialog, (engine::Component), (ChangeLanguage, CloseDialog), (),
						 (arabicButton, englishButton, arabicMark, englishMark))
};

}  // namespace game
