#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class ObjectPool;

// Always has one thing ready at its place: once that is carried away there is the next. Its trigger is the place.
class ThrowableMachine : public engine::Component {
public:
	ThrowableMachine();
	~ThrowableMachine() override;
	// What one can throw from here; None while it is empty, or offers boxes full of things.
	ThrowableType Offers() const;

protected:
	void Started() override;
	void Frame() override;
	void TriggerLeft(engine::Collider& other) override;

private:
	void Spawn();

	engine::Asset<engine::Template> throwablePrefab;
	glm::vec3 spawnOffset{0};
	engine::Ref<engine::Collider> guard;  // keeps people off the place, and not what lies there
	engine::Ref<engine::Object> currentThrowable;
	std::unique_ptr<ObjectPool> throwPool;
	BOOST_DESCRIBE_CLASS(ThrowableMachine, (engine::Component), (), (), (throwablePrefab, spawnOffset, guard))
};

}  // namespace game
