/*
 * Carries the scene tree, in which objects own their children and components. SetActive and
 * SetParent lead to Refresh, which first settles active_ across the subtree and only then runs
 * hooks. Poses are stored as local parts: setters mark the subtree stale, and Matrix() rebuilds on
 * demand. Destroy switches the object off, empties the Refs to it and leaves it on the World's
 * list of dead objects, while Copy builds a second tree, redirects its references and hands it to
 * the World.
 */
#include "engine/scene/Object.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Messages.h"
#include "engine/scene/World.h"

namespace engine {

void Messages::Failed(const Component& component, const std::exception& error) {
	Log::Error("{} of \"{}\" failed: {}", component.ClassName(), component.Owner().Name(), error.what());
}

Object::Object(std::string name) : name_(std::move(name)) {
	static int lastId = 0;
	id_ = ++lastId;
}

Object::~Object() {
	// Matches the count in SetScene, which goes up when an object without a scene is given one; a
	// copy dropped before that was never counted.
	if (scene_) --World::Current().objectCount_;
}

void Object::SetLayer(int layer, bool withChildren) {
	layer_ = layer;
	if (!withChildren) return;
	for (const auto& child : children_) child->SetLayer(layer, true);
}

// --- activity

void Object::SetActive(bool on) {
	if (IsGone() || switchedOn_ == on) return;
	switchedOn_ = on;
	Refresh();
}

void Object::Refresh() {
	// Refs rather than plain pointers, because a hook may destroy components that are still
	// waiting in the list.
	std::vector<Ref<Component>> changed;
	CollectChanges(changed);
	RunChanges(changed);
}

void Object::RunChanges(const std::vector<Ref<Component>>& changed) {
	// Everybody is created before anybody is enabled, so that a whole copy knows itself. A hook may change anything,
	// so each step looks at the state that holds by then.
	for (const auto& component : changed) {
		if (!component || component->created_ || !component->owner_->active_) continue;
		// Set before the hook, so that a hook which leads back here can't have the same component
		// created twice.
		component->created_ = true;
		World::Guarded(*component, &Component::Created, "Created");
	}
	for (const auto& component : changed) {
		if (!component) continue;
		component->Update();
		if (component && !component->owner_->active_) component->StopRoutines();
	}
}

void Object::CollectChanges(std::vector<Ref<Component>>& changed) {
	const bool active = switchedOn_ && !IsGone() && scene_ && (!parent_ || parent_->active_);
	// An unchanged state ends the walk, because the objects below depend on what is above them
	// only through active_. Switching on a child of an inactive parent therefore stops here, and
	// no hook runs.
	if (active == active_) return;
	active_ = active;
	for (const auto& component : components_) {
		if (!component->IsGone()) changed.push_back(component.get());
	}
	for (const auto& child : children_) child->CollectChanges(changed);
}

// --- the tree

Object& Object::Root() {
	Object* root = this;
	while (root->parent_) root = root->parent_;
	return *root;
}

Object* Object::Child(int index) const {
	return index >= 0 && index < ChildCount() ? children_[static_cast<std::size_t>(index)].get() : nullptr;
}

std::vector<std::unique_ptr<Object>>& Object::Siblings() const {
	return parent_ ? parent_->children_ : scene_->roots_;
}

int Object::SiblingIndex() const {
	const auto& siblings = Siblings();
	const auto self = std::find_if(siblings.begin(), siblings.end(), [this](const auto& o) { return o.get() == this; });
	return static_cast<int>(self - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
	auto& siblings = Siblings();
	const auto from = siblings.begin() + SiblingIndex();
	// The clamp lets MoveToFront pass a huge index and land last. Moving A to 2 in A B C D gives B
	// C A D: the ones between shift by one and keep their order.
	const auto to = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
	if (from < to)
		std::rotate(from, from + 1, to + 1);
	else
		std::rotate(to, from, from + 1);
}

void Object::SetParent(Object* parent, bool keepWorldPose) {
	if (parent == parent_ || IsGone()) return;
	if (parent && parent->IsWithin(*this)) return Log::Error("\"{}\" can't lie within itself", name_);
	// Taken before the move, while the old parent still counts. Without turns or scales, an object
	// at local x = 2 under a parent at 10 stands at 12; a new parent at 5 then gives it local x =
	// 7.
	const glm::mat4 matrix = Matrix();
	const glm::quat rotation = Rotation();

	auto& siblings = Siblings();
	const auto place = siblings.begin() + SiblingIndex();
	std::unique_ptr<Object> self = std::move(*place);
	siblings.erase(place);
	parent_ = parent;
	SetScene(parent ? parent->scene_ : scene_);
	Siblings().push_back(std::move(self));

	if (keepWorldPose) {
		const glm::mat4 local = parent ? glm::inverse(parent->Matrix()) * matrix : matrix;
		position_ = glm::vec3(local[3]);
		rotation_ = parent ? glm::inverse(parent->Rotation()) * rotation : rotation;
		scale_ = {glm::length(glm::vec3(local[0])), glm::length(glm::vec3(local[1])), glm::length(glm::vec3(local[2]))};
	}
	poseStale_ = false;
	PoseChanged();
	Refresh();
}

void Object::SetScene(Scene* scene) {
	if (!scene_) ++World::Current().objectCount_;
	scene_ = scene;
	for (const auto& child : children_) child->SetScene(scene);
}

bool Object::IsWithin(const Object& other) const {
	for (const Object* o = this; o; o = o->parent_) {
		if (o == &other) return true;
	}
	return false;
}

Object* Object::Find(std::string_view path) {
	Object* at = this;
	// From Arm, "../Leg/Foot" goes to the parent, then to Leg, then to Foot. An empty path gives
	// the object itself, empty steps are skipped, and ".." from a root ends the search with null.
	while (at && !path.empty()) {
		const std::size_t slash = path.find('/');
		const std::string_view step = path.substr(0, slash);
		path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
		if (step == "." || step.empty()) continue;
		if (step == "..") {
			at = at->parent_;
			continue;
		}
		const auto& children = at->children_;
		const auto found = std::find_if(children.begin(), children.end(),
										[&](const auto& child) { return child->name_ == step && !child->IsGone(); });
		at = found == children.end() ? nullptr : found->get();
	}
	return at;
}

Object* Object::FindDeep(std::string_view name) {
	// Direct children are tried before anything deeper, so a child named Lamp wins over a Lamp
	// inside an earlier sibling.
	for (const auto& child : children_) {
		if (child->name_ == name && !child->IsGone()) return child.get();
	}
	for (const auto& child : children_) {
		if (Object* found = child->FindDeep(name)) return found;
	}
	return nullptr;
}

// --- components

Component& Object::Add(std::unique_ptr<Component> component) {
	Component& added = *component;
	added.owner_ = this;
	added.class_ = &ClassInfo::Of(added);
	components_.push_back(std::move(component));
	// On an inactive object, Created waits until a Refresh finds the object active; on an active
	// one it has run by the time Add returns.
	if (active_) {
		added.created_ = true;
		World::Guarded(added, &Component::Created, "Created");
		added.Update();
	}
	return added;
}

// --- the place in space

void Object::PoseChanged() {
	if (poseStale_) return;  // then everything below it is stale as well
	poseStale_ = true;
	for (const auto& child : children_) child->PoseChanged();
}

const glm::mat4& Object::Matrix() const {
	if (poseStale_) {
		const glm::mat3 turn = glm::mat3_cast(rotation_);
		const glm::mat4 local(glm::vec4(turn[0] * scale_.x, 0), glm::vec4(turn[1] * scale_.y, 0),
							  glm::vec4(turn[2] * scale_.z, 0), glm::vec4(position_, 1));
		// Asking the parent brings the ancestors up to date first. So a fresh object has fresh
		// ancestors, which is what lets PoseChanged stop at an object that is already stale.
		matrix_ = parent_ ? parent_->Matrix() * local : local;
		poseStale_ = false;
		++poseVersion_;
	}
	return matrix_;
}

glm::quat Object::Rotation() const {
	// Multiplied up the chain from the local rotations rather than taken from Matrix(), whose
	// columns also carry the scale.
	return parent_ ? parent_->Rotation() * rotation_ : rotation_;
}

glm::vec3 Object::ToLocal(const glm::vec3& world) const {
	return glm::vec3(glm::inverse(Matrix()) * glm::vec4(world, 1));
}

void Object::SetLocalPosition(const glm::vec3& position) {
	position_ = position;
	PoseChanged();
}
void Object::SetLocalRotation(const glm::quat& rotation) {
	rotation_ = glm::normalize(rotation);
	PoseChanged();
}
void Object::SetLocalScale(const glm::vec3& scale) {
	scale_ = scale;
	PoseChanged();
}
void Object::SetPosition(const glm::vec3& position) {
	SetLocalPosition(parent_ ? parent_->ToLocal(position) : position);
}
void Object::SetRotation(const glm::quat& rotation) {
	SetLocalRotation(parent_ ? glm::inverse(parent_->Rotation()) * rotation : rotation);
}
void Object::SetPose(const glm::vec3& position, const glm::quat& rotation) {
	SetPosition(position);
	SetRotation(rotation);
}
void Object::LookAt(const glm::vec3& target) {
	SetRotation(LookRotation(target - Position()));
}

// --- its end

void Object::Destroy() {
	if (IsGone()) return;
	// Comes before EndLives, so that the hooks for switching off run while the Refs to this object
	// still work.
	SetActive(false);
	if (IsGone()) return;  // a hook was quicker
	// While something above is being switched off, these may not have heard of it yet.
	const auto components = GetAllInChildren<Component>(true);
	RunChanges({components.begin(), components.end()});
	if (IsGone()) return;
	EndLives();
	// Only the top of the destroyed tree is listed here; what lies below is owned by it and goes
	// with it.
	World::Current().deadObjects_.push_back(this);
}

void Object::EndLives() {
	for (const auto& component : components_) {
		component->StopRoutines();
		component->EndLife();
	}
	for (const auto& child : children_) child->EndLives();
	EndLife();
}

void Object::KeepAcrossScenes() {
	if (parent_) return Log::Error("Only a root object can stay across scenes, \"{}\" isn't one", name_);
	Scene& lasting = World::Current().Lasting();
	if (scene_ == &lasting) return;
	const auto place = scene_->roots_.begin() + SiblingIndex();
	std::unique_ptr<Object> self = std::move(*place);
	scene_->roots_.erase(place);
	// No Refresh follows: a root that has a scene is active by its own switch alone, whichever
	// scene that is.
	SetScene(&lasting);
	lasting.roots_.push_back(std::move(self));
}

// --- copies

Object& Object::Copy(Object* parent) {
	// Three passes, in this order. CopyTree notes in copy_ of each original what it became,
	// RetargetTree uses these notes to redirect references, and ForgetCopies clears them for the
	// next copy. Retargeting has to wait for the whole tree, since a component may refer to an
	// object that is copied after it.
	std::unique_ptr<Object> copy = CopyTree();
	copy->RetargetTree();
	ForgetCopies(*this);
	return World::Current().Adopt(std::move(copy), parent ? parent : parent_);
}

std::unique_ptr<Object> Object::CopyTree() const {
	std::unique_ptr<Object> copy(new Object(name_));
	copy_ = copy.get();
	copy->layer_ = layer_;
	copy->tag_ = tag_;
	copy->switchedOn_ = switchedOn_;
	copy->position_ = position_;
	copy->rotation_ = rotation_;
	copy->scale_ = scale_;
	// The new object's matrix_ is still the identity, so it has to count as stale until Matrix()
	// computes it.
	copy->poseStale_ = true;
	copy->components_.reserve(components_.size());
	for (const auto& component : components_) {
		if (component->IsGone()) continue;
		if (!component->class_->make) {
			Log::Error("{} of \"{}\" isn't registered and can't be copied", component->ClassName(), name_);
			continue;
		}
		std::unique_ptr<Component> made = component->class_->make();
		component->copy_ = made.get();
		made->owner_ = copy.get();
		made->class_ = component->class_;
		made->enabled_ = component->enabled_;
		component->class_->Copy(*component, *made);
		copy->components_.push_back(std::move(made));
	}
	copy->children_.reserve(children_.size());
	for (const auto& child : children_) {
		if (child->IsGone()) continue;
		copy->children_.push_back(child->CopyTree());
		copy->children_.back()->parent_ = copy.get();
	}
	return copy;
}

void Object::RetargetTree() {
	for (const auto& component : components_) component->class_->Retarget(*component);
	for (const auto& child : children_) child->RetargetTree();
}

void Object::ForgetCopies(const Object& original) {
	original.copy_ = nullptr;
	for (const auto& component : original.components_) component->copy_ = nullptr;
	for (const auto& child : original.children_) ForgetCopies(*child);
}

void* Object::First(Cast cast) const {
	for (const auto& component : components_) {
		if (component->IsGone()) continue;
		// The cast gives the address of the T part, which for an interface can differ from that of
		// the component, so the result may only be turned back into a T*.
		if (void* found = cast(*component)) return found;
	}
	return nullptr;
}

void* Object::FirstInParents(Cast cast) const {
	for (const Object* o = this; o; o = o->parent_) {
		if (void* found = o->First(cast)) return found;
	}
	return nullptr;
}

void* Object::FirstInChildren(Cast cast, bool inactiveToo) const {
	if (!inactiveToo && !active_) return nullptr;
	if (void* found = First(cast)) return found;
	for (const auto& child : children_) {
		if (void* found = child->FirstInChildren(cast, inactiveToo)) return found;
	}
	return nullptr;
}

void Object::Collect(Cast cast, std::vector<void*>& found) const {
	for (const auto& component : components_) {
		if (component->IsGone()) continue;
		if (void* one = cast(*component)) found.push_back(one);
	}
}

void Object::CollectInChildren(Cast cast, bool inactiveToo, std::vector<void*>& found) const {
	if (!inactiveToo && !active_) return;
	Collect(cast, found);
	for (const auto& child : children_) child->CollectInChildren(cast, inactiveToo, found);
}

}  // namespace engine
