#pragma once

#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class InputField;
class LocalizedText;
}  // namespace engine

namespace game {

// Deletes the player's account for good, once the code that it shows has been typed.
class DeleteAccountDialog : public engine::Component {
public:
	void SetPassKey(const std::string& key);
	bool CheckIfKeyIsCorrect() const { return passKey == bypassKey; }
	void CallDeleteAccount();
	void CloseMenu();

protected:
	void Created() override;
	void Enabled() override;

private:
	engine::Task<> DeleteAccount();
	engine::Task<bool> AskBackend();
	void ShowWaysOut(bool on);
	void ShakeInput();

	engine::Ref<engine::Button> deleteButton;
	engine::Ref<engine::InputField> playerInputText;
	engine::Ref<engine::LocalizedText> content;
	std::vector<engine::Ref<engine::Object>> waysOut_;
	std::string bypassKey;  // what has to be typed
	std::string passKey;    // what was typed
	int delayTime = 10;     // seconds until the title screen, paused or not

	BOOST_DESCRIBE_CLASS(DeleteAccountDialog, (engine::Component), (CallDeleteAccount, CloseMenu), (),
						 (deleteButton, playerInputText, content, waysOut_, delayTime))
};

}  // namespace game
