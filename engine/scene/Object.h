#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/Component.h"

namespace engine {

class Scene;
namespace class_detail {
Referable* CopyOf(Referable* original);
}

// A thing in a scene: a name, a place in the tree and in space, and the components that make it what it is.
// Objects are made by World::Create, by templates and by scenes, and owned by their parent or scene.
class Object final : public Referable {
public:
	~Object() override;

	// Unique while the program runs.
	int Id() const { return id_; }
	const std::string& Name() const { return name_; }
	void SetName(std::string name) { name_ = std::move(name); }
	const std::string& Tag() const { return tag_; }
	void SetTag(std::string tag) { tag_ = std::move(tag); }
	bool HasTag(std::string_view tag) const { return tag_ == tag; }
	int Layer() const { return layer_; }
	void SetLayer(int layer, bool withChildren = false);

	// --- activity: an object works only when it and all above it are switched on
	bool IsActive() const { return active_; }
	bool IsSwitchedOn() const { return switchedOn_; }
	void SetActive(bool on);

	// --- the tree
	Object* Parent() const { return parent_; }
	Object& Root();
	Scene* InScene() const { return scene_; }
	int ChildCount() const { return static_cast<int>(children_.size()); }
	Object* Child(int index) const;
	const std::vector<std::unique_ptr<Object>>& Children() const { return children_; }
	int SiblingIndex() const;
	void SetSiblingIndex(int index);
	void MoveToFront() { SetSiblingIndex(1 << 30); }
	// Keeps its place in the world, or its place relative to the parent. No parent: a root of its scene.
	void SetParent(Object* parent, bool keepWorldPose = true);
	bool IsWithin(const Object& other) const;
	// "Arm/Hand" leads down, ".." up, "." stays; empty when there is none.
	Object* Find(std::string_view path);
	// The first below this one with the name, at any depth, inactive ones included.
	Object* FindDeep(std::string_view name);

	// --- components; T may be an interface
	template <class T>
	T* Get() const {
		return static_cast<T*>(First(&As<T>));
	}
	template <class T>
	T* GetInParents() const {  // itself first
		return static_cast<T*>(FirstInParents(&As<T>));
	}
	template <class T>
	T* GetInChildren(bool inactiveToo = false) const {  // itself first, depth first
		return static_cast<T*>(FirstInChildren(&As<T>, inactiveToo));
	}
	template <class T>
	std::vector<T*> GetAll() const {
		std::vector<void*> found;
		Collect(&As<T>, found);
		return Typed<T>(found);
	}
	template <class T>
	std::vector<T*> GetAllInChildren(bool inactiveToo = false) const {
		std::vector<void*> found;
		CollectInChildren(&As<T>, inactiveToo, found);
		return Typed<T>(found);
	}
	const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

	template <class T>
	T& Add() {
		return static_cast<T&>(Add(std::make_unique<T>()));
	}
	// Returns the one that is there, or adds it.
	template <class T>
	T& GetOrAdd() {
		T* found = Get<T>();
		return found ? *found : Add<T>();
	}
	Component& Add(std::unique_ptr<Component> component);

	// --- the place in space
	const glm::vec3& LocalPosition() const { return position_; }
	const glm::quat& LocalRotation() const { return rotation_; }
	const glm::vec3& LocalScale() const { return scale_; }
	void SetLocalPosition(const glm::vec3& position);
	void SetLocalRotation(const glm::quat& rotation);
	void SetLocalScale(const glm::vec3& scale);
	glm::vec3 Position() const { return glm::vec3(Matrix()[3]); }
	glm::quat Rotation() const;
	void SetPosition(const glm::vec3& position);
	void SetRotation(const glm::quat& rotation);
	void SetPose(const glm::vec3& position, const glm::quat& rotation);
	glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
	glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
	glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }
	void LookAt(const glm::vec3& target);
	// From this object's space to the world's.
	const glm::mat4& Matrix() const;
	glm::vec3 ToWorld(const glm::vec3& local) const { return glm::vec3(Matrix() * glm::vec4(local, 1)); }
	glm::vec3 ToLocal(const glm::vec3& world) const;
	// Grows with every change of the place in the world; for those that mirror it.
	uint32_t PoseVersion() const { return Matrix(), poseVersion_; }

	// --- its end
	// At once inactive and empty for every Ref, with all below it; gone at the end of the frame. Until then it still
	// stands among the children of its parent, so a loop over them can destroy them.
	void Destroy();
	// Stays when other scenes are loaded.
	void KeepAcrossScenes();

	// A copy beside this one (or under a parent), with all below it. Refs within stay within.
	Object& Copy(Object* parent = nullptr);

private:
	friend class Component;
	friend class Scene;
	friend class Template;
	friend class TreeReader;
	friend class World;
	friend Referable* class_detail::CopyOf(Referable*);

	explicit Object(std::string name);

	// The searches are compiled once; what differs is the question whether a component is a T.
	using Cast = void* (*)(Component&);
	template <class T>
	static void* As(Component& component) {
		return dynamic_cast<T*>(&component);
	}
	template <class T>
	static std::vector<T*> Typed(const std::vector<void*>& found) {
		std::vector<T*> typed;
		typed.reserve(found.size());
		for (void* component : found) typed.push_back(static_cast<T*>(component));
		return typed;
	}
	void* First(Cast cast) const;
	void* FirstInParents(Cast cast) const;
	void* FirstInChildren(Cast cast, bool inactiveToo) const;
	void Collect(Cast cast, std::vector<void*>& found) const;
	void CollectInChildren(Cast cast, bool inactiveToo, std::vector<void*>& found) const;

	std::vector<std::unique_ptr<Object>>& Siblings() const;
	void Refresh();  // after anything that may have changed what is active in this subtree
	static void RunChanges(const std::vector<Ref<Component>>& changed);
	void CollectChanges(std::vector<Ref<Component>>& changed);
	void SetScene(Scene* scene);
	void EndLives();
	void PoseChanged();
	std::unique_ptr<Object> CopyTree() const;
	void RetargetTree();
	static void ForgetCopies(const Object& original);

	int id_;
	int layer_ = 0;
	std::string name_;
	std::string tag_;
	Object* parent_ = nullptr;
	Scene* scene_ = nullptr;
	std::vector<std::unique_ptr<Object>> children_;
	std::vector<std::unique_ptr<Component>> components_;
	mutable Object* copy_ = nullptr;

	glm::vec3 position_{0};
	glm::quat rotation_{1, 0, 0, 0};
	glm::vec3 scale_{1};
	mutable glm::mat4 matrix_{1};
	mutable uint32_t poseVersion_ = 1;
	mutable bool poseStale_ = false;

	bool switchedOn_ = true;
	bool active_ = false;
};

template <class T>
T* Component::Get() const {
	return owner_->Get<T>();
}

}  // namespace engine
