#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/Emotion.h"

namespace game {

// Fumes over the head of somebody who was hit and takes it badly.
class NPCReactionVFX : public engine::Component {
public:
	void ShowVFX(Emotion emotion);
	void DisableVFX();

private:
	engine::Asset<engine::Template> angryVFX;
	engine::Ref<engine::Object> head;
	engine::Ref<engine::Object> currentVfx;

	BOOST_DESCRIBE_CLASS(NPCReactionVFX, (engine::Component), (), (), (angryVFX, head))
};

}  // namespace game
