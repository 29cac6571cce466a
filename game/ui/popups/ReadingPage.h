#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
}

namespace game {

// A page to read, over whatever is open.
class ReadingPage : public engine::Component {
public:
	// Both are keys of the game's texts. Brings the text, which may have variables.
	engine::LocalizedText& Show(const std::string& heading, const std::string& text);
	void Close();

private:
	engine::Ref<engine::LocalizedText> heading_;
	engine::Ref<engine::LocalizedText> text_;
	BOOST_DESCRIBE_CLASS(ReadingPage, (engine::Component), (Close), (), (heading_, text_))
};

}  // namespace game
