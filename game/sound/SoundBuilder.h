#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Object.h"
#include "game/sound/SoundData.h"

namespace game {

class SoundManager;

// A wish for a sound: SoundManager::Instance->CreateSound().WithSoundData(record).WithPosition(place).Play();
class SoundBuilder {
public:
	explicit SoundBuilder(SoundManager& manager) : soundManager(&manager) {}

	SoundBuilder& WithSoundData(SoundRecord data);
	SoundBuilder& WithPosition(const glm::vec3& place);
	SoundBuilder& WithRandomPich();
	// What it moves with; otherwise it stays where it is.
	SoundBuilder& WithParent(engine::Object* object);

	// Nothing happens when the record plays often enough already.
	void Play();

private:
	SoundManager* soundManager;
	SoundRecord soundData;
	glm::vec3 position{0};
	bool randomPich = false;
	engine::Ref<engine::Object> parent;
};

}  // namespace game
