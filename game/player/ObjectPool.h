#pragma once

#include <vector>

#include "engine/base/Ref.h"

namespace engine {
class Object;
class Template;
}  // namespace engine

namespace game {

// Copies of one template that are used again and again. Whoever has one switches it off when it has served, and its
// PooledGameObject, which the template must have, brings it back.
class ObjectPool : public engine::Referable {
public:
	enum class Return { WhenMarked, Always };
	ObjectPool(const engine::Template& prefab, int maxSize, Return returns = Return::WhenMarked);

	// Active and at rest: one that waits, or a new one.
	engine::Object& Get();
	// Keeps it for later, or destroys it when enough are waiting. Each object comes back once.
	void Release(engine::Object& object);
	// Destroys all that wait; what is out stays where it is.
	void Clear();
	int Waiting() const;

private:
	engine::Object& Create();

	const engine::Template* prefab_;
	int maxSize_;
	Return returns_;
	std::vector<engine::Ref<engine::Object>> waiting_;
};

}  // namespace game
