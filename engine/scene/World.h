#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"

namespace engine {

// A part of the engine that works beside the components: physics, sound, drawing. World::Use makes it when it is first
// needed, and it lives as long as the world.
class System : public Referable {
public:
	virtual void BeginFrame() {}                                // input and messages from outside
	virtual void PhysicsStep(float seconds) { (void)seconds; }  // after the components' own
	// After the frame's last step: how much of the next one has already passed, 0..1.
	virtual void PhysicsDone(float part) { (void)part; }
	virtual void Frame() {}      // after the components' frames and routines: animation, tweens
	virtual void LateFrame() {}  // after their late frames: cameras, layout, listeners
	virtual void Draw() {}
	// A scene's objects are gone, or all of them.
	virtual void SceneUnloaded() {}
};

// Everything that lives: the scenes with their objects, the systems, and the order in which a frame happens.
// There is one at a time.
class World {
public:
	static constexpr float PhysicsSeconds = 0.02f;

	World();
	~World();
	static World& Current();
	static bool Exists();

	// One frame: 1. clock, posted calls, input  2. physics steps  3. Started and Frame  4. routines, delayed calls,
	// tasks  5. systems (animation, tweens)  6. LateFrame  7. systems (cameras, layout), drawing  8. end-of-frame
	// waits, then what was destroyed goes.
	void Step(double realSeconds);

	// --- objects
	Object& Create(std::string name, Object* parent = nullptr);
	// Gives a finished tree its place; its hooks run before this returns.
	Object& Adopt(std::unique_ptr<Object> tree, Object* parent = nullptr, Scene* scene = nullptr);
	// The same for the roots of a scene: all stand in it before the first hook runs.
	void AdoptAll(std::vector<std::unique_ptr<Object>> trees, Scene& scene);
	template <class T>
	T* Find(bool inactiveToo = false) const {
		for (const auto& scene : scenes_) {
			for (const auto& root : scene->Roots()) {
				if (T* found = root->GetInChildren<T>(inactiveToo)) return found;
			}
		}
		return nullptr;
	}
	template <class T>
	std::vector<T*> FindAll(bool inactiveToo = false) const {
		std::vector<T*> found;
		for (const auto& scene : scenes_) {
			for (const auto& root : scene->Roots()) {
				const auto some = root->GetAllInChildren<T>(inactiveToo);
				found.insert(found.end(), some.begin(), some.end());
			}
		}
		return found;
	}
	// The first active object with the name or tag, or at the path "Street/Lamp".
	Object* FindObject(std::string_view nameOrPath) const;
	Object* FindTagged(std::string_view tag) const;
	std::vector<Object*> FindAllTagged(std::string_view tag) const;

	// --- scenes (see Scenes for loading them)
	Scene& ActiveScene() const { return *activeScene_; }
	void SetActiveScene(Scene& scene) { activeScene_ = &scene; }
	// Holds what stays across scenes.
	Scene& Lasting() const { return *scenes_.front(); }
	const std::vector<std::unique_ptr<Scene>>& AllScenes() const { return scenes_; }
	Scene& AddScene(std::string name);
	void RemoveScene(Scene& scene);

	// --- systems
	template <class T>
	T& Use() {
		for (const auto& system : systems_) {
			if (auto* found = dynamic_cast<T*>(system.get())) return *found;
		}
		return static_cast<T&>(AddSystem(std::make_unique<T>()));
	}
	template <class T>
	T* Has() const {
		for (const auto& system : systems_) {
			if (auto* found = dynamic_cast<T*>(system.get())) return found;
		}
		return nullptr;
	}
	// For systems that need more to be made than nothing.
	System& AddSystem(std::unique_ptr<System> system);

	int ObjectCount() const { return objectCount_; }

private:
	friend class Component;
	friend class Object;
	friend class Scene;

	using Hook = void (Component::*)();
	struct HookList {
		std::vector<Component*> components;  // in the order in which they began; empty places are left until the end
		int gaps = 0;
	};

	void Register(Component& component);
	void Unregister(Component& component);
	void RunHooks(HookList& list, Hook hook, int Component::*slot, bool ClassInfo::*has, const char* name);
	void StartNew();
	void StepPhysics();
	void ContinueRoutines(RunningWait::Moment moment);
	void RunDelayedCalls();
	void FlushDestroyed();
	static void Guarded(Component& component, Hook hook, const char* name);
	static void Compact(HookList& list, int Component::*slot);

	std::vector<std::unique_ptr<Scene>> scenes_;
	Scene* activeScene_ = nullptr;
	std::vector<std::unique_ptr<System>> systems_;
	HookList frame_;
	HookList late_;
	HookList physics_;
	std::vector<Ref<Component>> unstarted_;
	std::vector<Ref<Component>> routines_;  // components with routines
	std::vector<Ref<Component>> calls_;     // components with delayed calls
	std::vector<Object*> deadObjects_;      // still owned where they stood
	std::vector<Component*> deadComponents_;
	double physicsDebt_ = 0;
	bool leaving_ = false;  // a scene is to be unloaded
	int objectCount_ = 0;
};

}  // namespace engine
