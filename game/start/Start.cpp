/*
 * Prepares what the whole program shares, then loads the "Bootstrap" scene and begins the game's
 * process when that scene reports in.
 */
#include "game/start/Start.h"

#include "engine/scene/Layers.h"
#include "engine/scene/Scenes.h"
#include "engine/session/Session.h"
#include "game/core/ConstStrings.h"
#include "game/core/Statics.h"
#include "game/online/RoomLine.h"
#include "game/start/Bootstrap.h"
#include "game/start/CitySteps.h"

namespace game {

void Start::Prepare() {
	Statics::NewGame();
	const auto& layers = ConstStrings::LayerStrings::All;
	engine::Layers::SetNames({layers.begin(), layers.end()});
	engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
}

Start::Start() {
	Prepare();
	CitySteps::Teach();
	engine::Scenes& scenes = engine::Scenes::Get();
	// Added before Load, so the report can't be missed.
	scenes.Loaded.Add(this, [this](const std::string& name, engine::Scenes::Mode) { SceneLoaded(name); });
	scenes.Load("Bootstrap");
}

void Start::SceneLoaded(const std::string& name) {
	if (name != "Bootstrap") return;
	// Without this, loading "Bootstrap" again would begin the process a second time.
	engine::Scenes::Get().Loaded.RemoveAll(this);
	Bootstrap::BeginProcess();
}

}  // namespace game
