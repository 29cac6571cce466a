#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/Sounds.h"

namespace game {

// A banner that tells how something has ended. It is heard as it unrolls; after good news its sign sparkles.
class ResultBanner : public engine::Component {
protected:
	void Enabled() override { Run(Play()); }

private:
	engine::Routine Play();

	Sounds news = Sounds::MissionWinFirst;
	engine::Ref<engine::Object> sign;

	BOOST_DESCRIBE_CLASS(ResultBanner, (engine::Component), (), (), (news, sign))
};

}  // namespace game
