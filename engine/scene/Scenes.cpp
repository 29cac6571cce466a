#include "engine/scene/Scenes.h"

#include "engine/base/Log.h"
#include "engine/content/Content.h"
#include "engine/content/TreeReader.h"

namespace engine {
namespace {

struct SceneText {
	Json roots;
};

struct SceneList {
	std::vector<std::string> names;
};
BOOST_DESCRIBE_STRUCT(SceneList, (), (names))

}  // namespace

template <>
struct AssetKind<SceneText> {
	static constexpr const char* Name = "scene";
	// Made once here, so that the content check finds every fault; the real ones are made anew for each load.
	static void Read(const Json& json, SceneText& asset) {
		for (const auto& [key, value] : json.items()) {
			if (key != "roots") throw JsonError(fmt::format("unknown member \"{}\"", key));
		}
		asset.roots = json.at("roots");
		TreeReader().ReadAll(asset.roots);
	}
};
template <>
struct AssetKind<SceneList> : RecordAsset<SceneList> {
	static constexpr const char* Name = "scene-list";
};
REGISTER_ASSET(SceneText);
REGISTER_ASSET(SceneList);

std::string Scenes::NameOf(int number) {
	if (!Content::Has<SceneList>("Scenes")) return "";
	const auto& names = Content::Load<SceneList>("Scenes").names;
	return number >= 0 && number < static_cast<int>(names.size()) ? names[static_cast<std::size_t>(number)] : "";
}

int Scenes::NumberOf(std::string_view name) {
	if (!Content::Has<SceneList>("Scenes")) return -1;
	const auto& names = Content::Load<SceneList>("Scenes").names;
	const auto found = std::find(names.begin(), names.end(), name);
	return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

std::shared_ptr<SceneLoad> Scenes::Load(std::string_view name, Mode mode) {
	auto load = std::make_shared<SceneLoad>();
	load->name_ = name;
	load->alone_ = mode == Mode::Alone;
	loads_.push_back(load);
	return load;
}

std::shared_ptr<SceneLoad> Scenes::Load(int number, Mode mode) {
	return Load(NameOf(number), mode);
}

void Scenes::BeginFrame() {
	// One scene is made a frame; a finished one comes in as soon as all before it are in.
	for (const auto& load : loads_) {
		if (load->roots_) continue;
		Prepare(*load);
		break;
	}
	while (!loads_.empty() && loads_.front()->roots_ && loads_.front()->allowed_) {
		const auto load = loads_.front();
		loads_.pop_front();
		Activate(*load);
	}
	std::erase_if(loads_, [](const auto& load) { return load->IsDone(); });
}

void Scenes::Prepare(SceneLoad& load) {
	try {
		auto roots = TreeReader().ReadAll(Content::Load<SceneText>(load.name_).roots);
		load.roots_ = std::make_unique<std::vector<std::unique_ptr<Object>>>(std::move(roots));
		load.progress_ = 0.9f;
	} catch (const std::exception& error) {
		Log::Error("The scene \"{}\" can't be loaded: {}", load.name_, error.what());
		load.done_.FailWith(std::current_exception());
		load.done_.GetTask().Error();  // told already
	}
}

void Scenes::Activate(SceneLoad& load) {
	World& world = World::Current();
	std::vector<Scene*> old;
	if (load.alone_) {
		for (const auto& scene : world.AllScenes()) {
			if (scene.get() != &world.Lasting()) old.push_back(scene.get());
		}
	}
	Scene& scene = world.AddScene(load.name_);
	if (load.alone_) world.SetActiveScene(scene);
	for (Scene* gone : old) world.RemoveScene(*gone);
	world.AdoptAll(std::move(*load.roots_), scene);
	load.progress_ = 1;
	Loaded(load.name_, load.alone_ ? Mode::Alone : Mode::Added);
	load.done_.Succeed();
}

Scene* Scenes::Find(std::string_view name) {
	for (const auto& scene : World::Current().AllScenes()) {
		if (scene->Name() == name && !scene->IsLeaving()) return scene.get();
	}
	return nullptr;
}

bool Scenes::IsLoaded(std::string_view name) const {
	return Find(name);
}

bool Scenes::SetActive(std::string_view name) {
	Scene* scene = Find(name);
	if (scene) World::Current().SetActiveScene(*scene);
	return scene;
}

Task<> Scenes::Unload(std::string_view name) {
	if (Scene* scene = Find(name))
		World::Current().RemoveScene(*scene);
	else
		Log::Warning("There is no scene \"{}\" to unload", name);
	co_await NextFrame();
}

Task<> Scenes::Unload(int number) {
	return Unload(NameOf(number));
}

}  // namespace engine
