#pragma once

#include <vector>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"
#include "engine/ui/SpriteAsset.h"

namespace engine {
class LocalizedText;
class Picture;
class Slider;
}  // namespace engine

namespace game {

// An advertisement over the whole screen, which the player watches to its end or closes before. The game stands still
// behind it.
class AdCard : public engine::Component {
public:
	engine::Event<> OnWatched;  // to its end
	engine::Event<> OnClosed;

	void Begin(bool rewarding);
	void Close();

protected:
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	struct Advertisement {
		engine::Asset<engine::Sprite> icon;
		engine::Colour colour;
		std::string title;  // keys
		std::string text;
		BOOST_DESCRIBE_CLASS(Advertisement, (), (icon, colour, title, text), (), ())
	};
	void ShowNext();
	void ShowTime();

	std::vector<Advertisement> ads;
	engine::Ref<engine::Picture> icon;
	engine::Ref<engine::LocalizedText> title;
	engine::Ref<engine::LocalizedText> text;
	engine::Ref<engine::Slider> bar;
	engine::Ref<engine::LocalizedText> notice;
	float seconds = 10;

	float watched_ = 0;
	bool rewarding_ = false;
	float gameSpeed_ = 1;
	BOOST_DESCRIBE_CLASS(AdCard, (engine::Component), (Close), (), (ads, icon, title, text, bar, notice, seconds))
};

}  // namespace game
