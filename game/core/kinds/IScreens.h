#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/core/kinds/DialogAction.h"

namespace engine {
class Object;
}

namespace game {

// What the game asks of the screens above it. Texts are keys of "GameStrings"; actions and the buttons' own texts may
// be left out.
class IScreens {
public:
	using Action = DialogAction;
	static IScreens& Current() { return *current_; }
	virtual ~IScreens() = default;

	virtual void Tell(std::string title, std::string message, Action then = {}) = 0;
	virtual void Ask(std::string title, std::string message, Action yes, Action no, std::string yesText = {},
					 std::string noText = {}) = 0;
	struct Question {
		std::string title, message;
		Action yes, no;
		std::string yesText, noText;
		Action leave;                 // when given, the player needn't answer
		std::function<bool()> isYes;  // once this holds, nobody needs to: the answer is yes
	};
	virtual void Ask(Question question) = 0;
	virtual void AskForName() = 0;
	// Patience, for as long as what it returns is kept and the player has any.
	virtual std::shared_ptr<void> Cover() = 0;
	virtual void ShowWaiting(bool on) = 0;  // for a wait that is short, however it ends
	// At the screen's edge, towards something out of sight.
	virtual void PointAt(engine::Object& thing) = 0;

protected:
	IScreens() { current_ = this; }

private:
	static inline IScreens* current_ = nullptr;
};

}  // namespace game
