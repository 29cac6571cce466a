#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game::CartMiniGame {

// Who came in, and in which place. Those who are still driving get theirs as they come in.
class CartScoreboard : public engine::Component {
public:
	void ShowEndGameScoreBoard();

protected:
	void Frame() override;

private:
	void Fill();

	engine::Ref<engine::Object> scores_;
	engine::Asset<engine::Template> scoreItem_;
	std::vector<int> standings_;  // as shown
	std::size_t finished_ = 0;
	BOOST_DESCRIBE_CLASS(CartScoreboard, (engine::Component), (), (), (scores_, scoreItem_))
};

}  // namespace game::CartMiniGame
