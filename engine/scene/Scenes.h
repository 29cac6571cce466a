#pragma once

#include <deque>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Task.h"
#include "engine/scene/World.h"

namespace engine {

// One scene on its way in. Its progress rises to 0.9 while it is made, and reaches 1 with its activation.
class SceneLoad {
public:
	float Progress() const { return progress_; }
	bool IsDone() const { return done_.IsDone(); }
	// Holds the finished scene back. Scenes asked for later wait behind it, each ready at 0.9.
	void SetActivationAllowed(bool allowed) { allowed_ = allowed; }
	Task<> Done() const { return done_.GetTask(); }

private:
	friend class Scenes;
	std::string name_;
	bool alone_ = false;
	bool allowed_ = true;
	float progress_ = 0;
	std::unique_ptr<std::vector<std::unique_ptr<Object>>> roots_;
	TaskSource<> done_;
};

// Loads and unloads the authored scenes ("city/City.scene.json": { "roots": [nodes as in templates] }).
// The scenes' numbers stand in "Scenes.scene-list.json".
class Scenes : public System {
public:
	enum class Mode { Alone, Added };  // replacing all others, or beside them

	static Scenes& Get() { return World::Current().Use<Scenes>(); }

	// A name without a scene ends the load with an error, and the log says so.
	std::shared_ptr<SceneLoad> Load(std::string_view name, Mode mode = Mode::Alone);
	std::shared_ptr<SceneLoad> Load(int number, Mode mode = Mode::Alone);
	// Gone on the next frame. One that is still on its way doesn't come in.
	Task<> Unload(std::string_view name);
	Task<> Unload(int number);

	bool IsLoaded(std::string_view name) const;
	static bool Knows(std::string_view name);  // there is such a scene
	// Empty when no scene has the number; -1 when none has the name.
	static std::string NameOf(int number);
	static int NumberOf(std::string_view name);
	bool SetActive(std::string_view name);
	std::string ActiveName() const { return World::Current().ActiveScene().Name(); }

	// After the objects' first hooks, whoever asked for the scene.
	Event<const std::string&, Mode> Loaded;

private:
	void BeginFrame() override;
	void Prepare(SceneLoad& load);
	void Activate(SceneLoad& load);
	bool CallOff(std::string_view name);  // false when no such scene is on its way
	static Scene* Find(std::string_view name);

	std::deque<std::shared_ptr<SceneLoad>> loads_;  // in the order in which they were asked for
};

}  // namespace engine
