#pragma once

#include <string>
#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Gives its element the picture of the player's language, or puts its text on the side where reading begins.
// For canvases that don't turn round by themselves.
class LanguageSelector : public engine::Component {
public:
	enum class Type { None, Image, Text, SetActive };

	void UpdateLanguage();

protected:
	void Created() override;

private:
	void ChooseSprite();
	void ChooseSide();

	Type type = Type::None;
	std::vector<engine::Asset<engine::Sprite>> sprites;  // in the order of the locales: Arabic, English
	bool changeAlignment = false;
	bool invertAlignment = false;
	BOOST_DESCRIBE_CLASS(LanguageSelector, (engine::Component), (UpdateLanguage), (),
						 (type, sprites, changeAlignment, invertAlignment))
};
BOOST_DESCRIBE_ENUM(LanguageSelector::Type, None, Image, Text, SetActive)

}  // namespace game
