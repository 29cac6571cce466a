#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/OneAtATime.h"

namespace game {

// Sells loot boxes within another shop, to whoever wants an item that comes out of them.
class LootBoxUI : public engine::Component {
protected:
	void Enabled() override;

private:
	engine::Task<> OnBuyClick(int row);

	engine::Asset<engine::Template> card;
	bool _isInitialized = false;
	OneAtATime buying_;
	BOOST_DESCRIBE_CLASS(LootBoxUI, (engine::Component), (), (), (card))
};

}  // namespace game
