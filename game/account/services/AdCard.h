#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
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
	void ShowTime();

	std::vector<engine::Ref<engine::Object>> ads;  // one of which is to be seen
	engine::Ref<engine::Slider> bar;
	engine::Ref<engine::LocalizedText> notice;
	float seconds = 10;

	float watched_ = 0;
	bool rewarding_ = false;
	float gameSpeed_ = 1;
	BOOST_DESCRIBE_CLASS(AdCard, (engine::Component), (Close), (), (ads, bar, notice, seconds))
};

}  // namespace game
