#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game::CartMiniGame {

// A row of a scoreboard: who, and their place or points.
class CartScoreItem : public engine::Component {
public:
	void Show(const std::string& player, bool isOwn);  // who sees it finds the own one at once
	void UpdateScoreText(float score);

private:
	engine::Ref<engine::Label> playerText;
	engine::Ref<engine::Label> scoreText;
	BOOST_DESCRIBE_CLASS(CartScoreItem, (engine::Component), (), (), (playerText, scoreText))
};

}  // namespace game::CartMiniGame
