/*
 * Brings authored scenes into the world through a queue and takes them out again. Each BeginFrame
 * moves the first unmade load in loads_ a step further: PartsReader reads its templates ahead,
 * then Prepare builds its objects outside the world. Activate puts finished trees into a new
 * scene, strictly in the order of the requests, so a load that is held back also holds those
 * behind it. Unloading removes a scene from the world or, if it hasn't come in yet, its load from
 * the queue.
 */
#include "engine/scene/Scenes.h"

#include <map>
#include <set>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/content/Content.h"
#include "engine/content/Template.h"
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

namespace {

constexpr float Made = 0.9f;  // the progress of a scene that waits to come in

// Reads the templates that scenes name, one a frame, so that the screen before a large scene doesn't freeze.
class PartsReader : public System {
public:
	// How much of the scene is read then, 1 when all of it is.
	float ReadNext(const std::string& scene) {
		// The entry stays after the scene is read, so its file is searched for templates only
		// once.
		const auto [place, isNew] = waiting_.try_emplace(scene);
		std::vector<std::string>& parts = place->second.parts;
		try {
			if (isNew) {
				parts = TemplatesIn(scene);
				place->second.count = parts.size();
				place->second.whole = !parts.empty();
			}
			while (!parts.empty()) {
				const std::string part = std::move(parts.back());
				parts.pop_back();
				// The set is shared by all scenes: a template named twice, or read for an earlier
				// scene, costs no frame of its own.
				if (!read_.insert(part).second) continue;
				Content::Load<Template>(part);
				// With 20 parts the first call leaves 19 and gives 1 - 20/21, about 0.05; the last
				// gives 1 - 1/21, about 0.95. The added one stands for the scene's own text, so 1
				// isn't reached before that is read.
				return 1 - static_cast<float>(parts.size() + 1) / static_cast<float>(place->second.count + 1);
			}
			if (std::exchange(place->second.whole, false)) {
				Content::Load<SceneText>(scene);
				return 1 - 1 / static_cast<float>(place->second.count + 1);
			}
		} catch (const std::exception&) {
			parts.clear();  // the scene itself will tell what is wrong
		}
		return 1;
	}

private:
	// Nothing for a small scene, which is read at once, nor for one without a file.
	static std::vector<std::string> TemplatesIn(const std::string& scene) {
		constexpr std::size_t large = 20;
		std::vector<std::string> found;
		for (const std::string& address : Content::Addresses("scene")) {
			if (address != scene && !address.ends_with("/" + scene)) continue;
			if (const auto text = Files::Read(Content::Folder() / (address + ".scene.json")))
				Collect(ParseJsonText(*text), found);
		}
		// Repeated names count too: 19 mentions empty the list, 20 keep it.
		if (found.size() < large) found.clear();
		return found;
	}
	static void Collect(const Json& node, std::vector<std::string>& found) {
		if (node.is_structured()) {
			for (const Json& part : node) Collect(part, found);
		} else if (node.is_string() && Content::Has<Template>(node.get_ref<const std::string&>())) {
			found.push_back(node.get<std::string>());
		}
	}

	struct Waiting {
		std::vector<std::string> parts;
		std::size_t count = 0;
		bool whole = false;  // the scene's own text, once its parts are known
	};
	std::map<std::string, Waiting> waiting_;  // by scene
	std::set<std::string> read_;
};

}  // namespace

std::string Scenes::NameOf(int number) {
	if (!Content::Has<SceneList>("Scenes")) return "";
	const auto& names = Content::Load<SceneList>("Scenes").names;
	// The test for negative numbers must come before the cast, which would turn -1 into a huge
	// index.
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
		const float read = World::Current().Use<PartsReader>().ReadNext(load->name_);
		if (read >= 1)
			Prepare(*load);
		else
			load->progress_ = Made * read;
		break;
	}
	while (!loads_.empty() && loads_.front()->roots_ && loads_.front()->allowed_) {
		// Copied and taken off the queue before Activate, because hooks and Loaded handlers may
		// ask for or call off scenes and so change loads_.
		const auto load = loads_.front();
		loads_.pop_front();
		Activate(*load);
	}
	// A failed load never gets roots. If it stayed, it would be tried again each frame and block
	// those behind it.
	std::erase_if(loads_, [](const auto& load) { return load->IsDone(); });
}

void Scenes::Prepare(SceneLoad& load) {
	try {
		auto roots = TreeReader().ReadAll(Content::Load<SceneText>(load.name_).roots);
		load.roots_ = std::make_unique<std::vector<std::unique_ptr<Object>>>(std::move(roots));
		load.progress_ = Made;
	} catch (const std::exception& error) {
		Log::Error("The scene \"{}\" can't be loaded: {}", load.name_, error.what());
		load.done_.FailWith(std::current_exception());
		load.done_.GetTask().Error();  // told already
	}
}

void Scenes::Activate(SceneLoad& load) {
	World& world = World::Current();
	// Gathered before the new scene is added, so that it isn't among those to be removed.
	std::vector<Scene*> old;
	if (load.alone_) {
		for (const auto& scene : world.AllScenes()) {
			if (scene.get() != &world.Lasting()) old.push_back(scene.get());
		}
	}
	Scene& scene = world.AddScene(load.name_);
	// Comes before the removals, so that RemoveScene needn't pick a substitute and parentless
	// objects made by ending hooks land in the new scene.
	if (load.alone_) world.SetActiveScene(scene);
	for (Scene* gone : old) world.RemoveScene(*gone);
	world.AdoptAll(std::move(*load.roots_), scene);
	load.progress_ = 1;
	// Handlers run before the task succeeds: they see a progress of 1, but IsDone is still false.
	Loaded(load.name_, load.alone_ ? Mode::Alone : Mode::Added);
	load.done_.Succeed();
}

Scene* Scenes::Find(std::string_view name) {
	for (const auto& scene : World::Current().AllScenes()) {
		// A replaced scene stays in the list until the end of the frame; skipping it lets a new
		// one of the same name be found.
		if (scene->Name() == name && !scene->IsLeaving()) return scene.get();
	}
	return nullptr;
}

bool Scenes::Knows(std::string_view name) {
	return Content::Has<SceneText>(name);
}

bool Scenes::IsLoaded(std::string_view name) const {
	return Find(name);
}

bool Scenes::SetActive(std::string_view name) {
	Scene* scene = Find(name);
	if (scene) World::Current().SetActiveScene(*scene);
	return scene;
}

// The name is used only before the wait, as the view may refer to a string that is gone by the
// next frame, like the temporary in Unload(int).
Task<> Scenes::Unload(std::string_view name) {
	if (Scene* scene = Find(name))
		World::Current().RemoveScene(*scene);
	else if (!CallOff(name))
		Log::Warning("There is no scene \"{}\" to unload", name);
	co_await NextFrame();
}

bool Scenes::CallOff(std::string_view name) {
	const auto load = std::ranges::find(loads_, name, [](const auto& each) -> std::string_view { return each->name_; });
	if (load == loads_.end()) return false;
	// Keeps the load alive past the erase. It leaves the queue before it is cancelled, so that
	// whatever reacts to that no longer finds it there.
	const auto calledOff = *load;
	loads_.erase(load);
	calledOff->done_.Cancel();
	return true;
}

Task<> Scenes::Unload(int number) {
	return Unload(NameOf(number));
}

}  // namespace engine
