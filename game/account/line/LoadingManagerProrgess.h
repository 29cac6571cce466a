#pragma once

#include "engine/base/Ref.h"
#include "game/core/kinds/IPrepare.h"

namespace game {

// While the game's scenes are loaded: how many of them are there.
class LoadingManagerProrgess : public engine::Referable, public IPrepare {
public:
	void PrepareMessege(engine::LocalizedText& text) override;
	float PrepareProgress() override;
};

}  // namespace game
