#include "game/ui/map/Pulsating.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER_COMPONENT(Pulsating);

void Pulsating::Started() {
	_transform = &Owner();
	targetScale = _transform->LocalScale();
}

void Pulsating::Frame() {
	const float wave = std::sin(static_cast<float>(engine::Clock::Now()) * _frequancy);
	const float scale = _maxScale - _range + _range * wave;
	_transform->SetLocalScale({scale, scale, targetScale.z});
}

// As it was, not in the middle of a swell.
void Pulsating::Disabled() {
	if (_transform) _transform->SetLocalScale(targetScale);
}

}  // namespace game
