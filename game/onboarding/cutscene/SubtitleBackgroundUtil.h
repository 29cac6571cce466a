#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// Marks every text that its object shows. Hidden until the subtitles' track wants it.
class SubtitleBackgroundUtil : public engine::Component {
public:
	void ModifyText(const std::string& text);

protected:
	void Created() override;

private:
	engine::Ref<engine::Label> subtitle;
	BOOST_DESCRIBE_CLASS(SubtitleBackgroundUtil, (engine::Component), (), (), ())
};

}  // namespace game
