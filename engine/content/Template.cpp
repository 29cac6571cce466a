/*
 * Keeps one tree of objects read from JSON and hands out copies of it; both ways to spawn go
 * through Copy, and the world then adopts the result under the given parent.
 */
#include "engine/content/Template.h"

#include "engine/content/TreeReader.h"
#include "engine/scene/World.h"

namespace engine {

REGISTER_ASSET(Template);

Template::Template() = default;
Template::~Template() = default;

void AssetKind<Template>::Read(const Json& json, Template& asset) {
	asset.root_ = TreeReader().Read(json);
}

std::unique_ptr<Object> Template::Read(const Json& node) {
	return TreeReader().Read(node);
}

std::unique_ptr<Object> Template::Copy() const {
	// root_ is set once the whole tree has been read, so it is still null for a copy asked for
	// during that read.
	if (!root_) throw ContentError("a template can't hold itself");
	std::unique_ptr<Object> copy = root_->CopyTree();
	copy->RetargetTree();
	Object::ForgetCopies(*root_);
	return copy;
}

Object& Template::Spawn(Object* parent) const {
	return World::Current().Adopt(Copy(), parent);
}

Object& Template::Spawn(const glm::vec3& position, const glm::quat& rotation, Object* parent) const {
	std::unique_ptr<Object> copy = Copy();
	const glm::quat turn = parent ? parent->Rotation() : glm::quat(1, 0, 0, 0);
	copy->SetLocalPosition(parent ? parent->ToLocal(position) : position);
	// World rotation is the parent's times the local one, hence the inverse on the left: parent
	// and wanted rotation both 90 degrees about one axis leave no local turn.
	copy->SetLocalRotation(glm::inverse(turn) * rotation);
	return World::Current().Adopt(std::move(copy), parent);
}

}  // namespace engine
