#pragma once

#include <vector>

#include "engine/base/Event.h"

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
	// Makes one ahead of time.
	void Prepare() { waiting_.emplace_back(&Create()); }
	// Keeps it for later, or destroys it when enough are waiting. Each object comes back once.
	void Release(engine::Object& object);
	// Destroys all that wait; what is out stays where it is.
	void Clear();
	int Waiting() const;

	// For owners who have more to do than the things have themselves: once for each new one, then whenever one is about
	// to be switched on, and when it has come back.
	engine::Event<engine::Object&> Made;
	engine::Event<engine::Object&> Taken;
	engine::Event<engine::Object&> Returned;

private:
	engine::Object& Create();

	const engine::Template* prefab_;
	int maxSize_;
	Return returns_;
	std::vector<engine::Ref<engine::Object>> waiting_;
};

}  // namespace game
