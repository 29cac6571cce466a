#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class InputField;
class Label;
class ScrollView;
}  // namespace engine

namespace game {

// A line to type the developers' commands into, with what they answer. "help" tells which there are.
class DebugConsole : public engine::Component {
private:
	void Created() override;
	void Submit(const std::string& typed);
	void Show(const std::string& text);

	engine::Ref<engine::InputField> input;
	engine::Ref<engine::Label> answers;
	engine::Ref<engine::ScrollView> scroll;
	std::string shown_;

	BOOST_DESCRIBE_CLASS(DebugConsole, (engine::Component), (), (), (input, answers, scroll))
};

}  // namespace game
