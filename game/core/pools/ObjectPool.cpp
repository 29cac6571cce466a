/*
 * Hands out copies of a template and keeps those that come back for the next Get. A copy comes
 * from waiting_ or Create, and its PooledGameObject passes it to Release when it is switched off
 * while marked. References in waiting_ may have gone empty, so they are tested before use.
 */
#include "game/core/pools/ObjectPool.h"

#include <cassert>

#include "engine/content/Template.h"
#include "engine/physics/RigidBody.h"
#include "game/core/kinds/Iinit.h"
#include "game/core/pools/PooledGameObject.h"

namespace game {

ObjectPool::ObjectPool(const engine::Template& prefab, int maxSize, Return returns)
	: prefab_(&prefab), maxSize_(maxSize), returns_(returns) {}

engine::Object& ObjectPool::Get() {
	engine::Ref<engine::Object> object;
	// Those whose scene has ended in the meantime are skipped.
	while (!object && !waiting_.empty()) {
		object = waiting_.back();
		waiting_.pop_back();
	}
	if (!object) object = &Create();
	if (auto* body = object->Get<engine::RigidBody>(); body && !body->IsKinematic()) {
		body->SetVelocity(glm::vec3(0));
		body->SetAngularVelocity(glm::vec3(0));
	}
	// It may have come back in the hands of somebody who is away.
	if (object->Parent() && !object->Parent()->IsActive()) object->SetParent(nullptr);
	// Disabled takes the mark off at each return, so it has to be set again each time.
	if (returns_ == Return::Always) object->Get<PooledGameObject>()->Release = true;
	Taken(*object);
	object->SetActive(true);
	return *object;
}

engine::Object& ObjectPool::Create() {
	engine::Object& object = prefab_->Spawn();
	auto* pooled = object.Get<PooledGameObject>();
	if (!pooled)
		throw engine::ContentError(fmt::format("\"{}\" can't be pooled, it has no PooledGameObject", prefab_->Name()));
	if (auto* prepared = object.Get<Iinit>()) prepared->Init();
	object.SetActive(false);
	pooled->Pool = this;
	Made(object);
	return object;
}

void ObjectPool::Release(engine::Object& object) {
	assert(std::find(waiting_.begin(), waiting_.end(), &object) == waiting_.end());
	Returned(object);
	// Only living objects count: with a maxSize of 20 and 20 waiting, the next one is destroyed.
	if (Waiting() >= maxSize_) return object.Destroy();
	waiting_.push_back(&object);
}

void ObjectPool::Clear() {
	// The list is emptied first, so nothing that Destroy sets off finds the old entries in it.
	for (const auto& object : std::exchange(waiting_, {})) {
		if (object) object->Destroy();
	}
}

int ObjectPool::Waiting() const {
	return static_cast<int>(
		std::count_if(waiting_.begin(), waiting_.end(), [](const auto& object) { return object.Get(); }));
}

}  // namespace game
