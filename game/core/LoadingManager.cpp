/*
 * Carries the game from one group of scenes to another. A request goes through Accept, which also
 * bars a second one, and then either brings up the loading scene first or goes straight to
 * LoadGroup. From there control passes back and forth between the routines and SceneLoaded, which
 * hears of each scene that arrives and starts Finish when the group is in place.
 */
#include "game/core/LoadingManager.h"

#include "engine/base/Log.h"

namespace game::LevelLoading {
namespace {

constexpr float Ready = 0.9f;  // a scene that is made and waits to come in

}  // namespace

LoadingManager& LoadingManager::Instance() {
	if (!_instance) {
		engine::Log::Info("Create instance");
		engine::Object& object = engine::World::Current().Create("Loading Manager");
		// The routines run on this object, so it must outlive the scenes that it replaces.
		object.KeepAcrossScenes();
		_instance = &object.Add<LoadingManager>();
	}
	return *_instance;
}

void LoadingManager::Created() {
	engine::Scenes::Get().Loaded.Add(this, &LoadingManager::SceneLoaded);
}

void LoadingManager::LoadScenes(const ScenesGroup& scenesGroup, LoadingVisual loadVisuals) {
	if (!Accept(scenesGroup, false)) return;
	_currentLoadingVisuals = loadVisuals;
	engine::Scenes::Get().Load(c_LoadingLevelName);  // and SceneLoaded goes on
}

void LoadingManager::LoadSceneInBackground(const ScenesGroup& scenesGroup, const engine::Referable* owner,
										   std::function<void()> callback) {
	// Asked before the listeners are cleared, so a refused request leaves those of the running
	// load alone.
	if (!Accept(scenesGroup, true)) return;
	OnFinishedLoading.Clear();
	if (callback) OnFinishedLoading.Add(owner, std::move(callback));
	LoadMainScene();
}

bool LoadingManager::Accept(const ScenesGroup& scenesGroup, bool silent) {
	if (_loadingLevels) {
		engine::Log::Warning("<color=#FF0000>  Already loading a level </color>");
		return false;
	}
	_loadingLevels = true;
	silentLoad = silent;
	// A copy, because the routines read the group long after the caller has returned.
	_currentSceneGroup = scenesGroup;
	return true;
}

void LoadingManager::LoadMainScene() {
	Run(LoadGroup());
}

void LoadingManager::CleanUp() {
	_loadingLevels = false;
	_currentLoadProgress = 0;
	_loadedLevels = 0;
}

void LoadingManager::SceneLoaded(const std::string& name, engine::Scenes::Mode) {
	// The loading scene has arrived, so the real work can begin; a silent load has already started
	// it.
	if (name == c_LoadingLevelName && _loadingLevels && !silentLoad) LoadMainScene();
	const auto& [main, subs] = _currentSceneGroup;
	if (main.empty()) return;
	if (name == main) {
		engine::Scenes::Get().SetActive(name);
		// Without sub scenes the main one ends the load; otherwise the first sub scene does.
		if (subs.empty()) Run(Finish());
	}
	if (!subs.empty() && name == subs.front()) Run(Finish());
}

// The main scene is held back until all are made, so that they come in together and in order.
engine::Routine LoadingManager::LoadGroup() {
	co_await engine::NextFrame();  // those before have gone
	if (Prepare) {
		const engine::Task<> preparation = Prepare(_currentSceneGroup);
		co_await preparation;
	}
	co_await engine::EndOfFrame();
	const auto main = engine::Scenes::Get().Load(_currentSceneGroup.MainScene, engine::Scenes::Mode::Added);
	// Set before the first wait, so the main scene can't come in early.
	main->SetActivationAllowed(false);
	co_await Watch(main);
	for (const std::string& name : _currentSceneGroup.SubScenes) {
		co_await Watch(engine::Scenes::Get().Load(name, engine::Scenes::Mode::Added));
		co_await engine::RealSeconds(0.5);
	}
	main->SetActivationAllowed(true);
}

engine::Routine LoadingManager::Watch(std::shared_ptr<engine::SceneLoad> load) {
	while (load->Progress() < Ready) {
		const float made = load->Progress() + static_cast<float>(_loadedLevels) * Ready;
		// With one sub scene there are 2 levels. When the main one is made, progress is 1 / 2 =
		// 0.5; the sub scene at 0.1 then gives (0.1 + 0.9) / 2 * 0.9 = 0.45, and the maximum keeps
		// the bar from slipping back.
		_currentLoadProgress = std::max(_currentLoadProgress, made / NumberOfLevels() * Ready);
		co_await engine::EndOfFrame();
	}
	++_loadedLevels;
	_currentLoadProgress = static_cast<float>(_loadedLevels) / NumberOfLevels();
}

engine::Routine LoadingManager::Finish() {
	co_await engine::RealSeconds(3);
	OnFinishedLoading();
	if (!silentLoad) engine::Scenes::Get().Unload(c_LoadingLevelName);
	// Last, so IsLoading is still true while the listeners run, and a load requested by one of
	// them is refused.
	CleanUp();
}

}  // namespace game::LevelLoading
