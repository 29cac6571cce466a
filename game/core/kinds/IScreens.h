#pragma once

#include <functional>
#include <memory>
#include <string>

namespace engine {
class Object;
}

namespace game {

// What the game asks of the screens above it. Texts are keys of "GameStrings"; actions and the buttons' own texts may
// be left out.
class IScreens {
public:
	using Action = std::function<void()>;
	static IScreens& Current() { return *current_; }
	virtual ~IScreens() = default;

	virtual void Tell(std::string title, std::string message, Action then = {}) = 0;
	virtual void Ask(std::string title, std::string message, Action yes, Action no, std::string yesText = {},
					 std::string noText = {}) = 0;
	virtual void AskForName() = 0;
	// Patience, for as long as what it returns is kept.
	virtual std::shared_ptr<void> Cover() = 0;
	// At the screen's edge, towards something out of sight.
	virtual void PointAt(engine::Object& thing) = 0;

protected:
	IScreens() { current_ = this; }

private:
	static inline IScreens* current_ = nullptr;
};

}  // namespace game
