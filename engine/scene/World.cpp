/*
 * Runs the frame and owns the scenes and systems. Step fixes the order: systems take input, new
 * components are started, physics catches up in fixed steps, then the frame, late-frame and
 * drawing stages follow. Components stand in one hook list per stage and remember their slot in
 * it, which lets them leave without a search. Hooks may create, destroy or move nearly anything
 * while these lists are walked, so the loops go by index, entries are blanked rather than erased,
 * and dead objects keep their place until FlushDestroyed at the end of the frame.
 */
#include "engine/scene/World.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/scene/ClassInfo.h"

namespace engine {
namespace {

World* current = nullptr;

}  // namespace

// The order matters: Lasting() and the destructor rely on the lasting scene being the first in the
// list. Parentless objects go to Main until another scene is made active.
World::World() {
	assert(!current);
	current = this;
	AddScene("Lasting");
	activeScene_ = &AddScene("Main");
}

namespace {

// What they do at their end may give other objects another parent.
void DestroyAll(const Scene& scene) {
	std::vector<Ref<Object>> roots;
	for (const auto& root : scene.Roots()) roots.emplace_back(root.get());
	for (const auto& root : roots) {
		if (root) root->Destroy();
	}
}

}  // namespace

World::~World() {
	// What lasts goes last: the others may ask it for something to their end.
	for (std::ptrdiff_t lasting = 1; !scenes_.empty();) {
		const auto first = scenes_.begin() + lasting;
		std::for_each(first, scenes_.end(), [](const auto& scene) { DestroyAll(*scene); });
		FlushDestroyed();
		const bool empty = std::all_of(scenes_.begin() + lasting, scenes_.end(),
									   [](const auto& scene) { return scene->roots_.empty(); });
		// The variable is 1 until a pass leaves the other scenes empty; that pass sets it to 0,
		// and a later one, which includes the first scene, clears the list. A pass whose ending
		// hooks left new objects behind is repeated at the same stage.
		if (empty && std::exchange(lasting, 0) == 0) scenes_.clear();
	}
	task_detail::DropWaits();
	while (!systems_.empty()) systems_.pop_back();
	MainThread::Reset();
	// Comes last, as the hooks and destructors run above may still call Current().
	current = nullptr;
}

World& World::Current() {
	assert(current);
	return *current;
}
bool World::Exists() {
	return current;
}

void World::Step(double realSeconds) {
	Clock::Advance(realSeconds);
	MainThread::RunPosted();
	// By index, here and below, because a system may call Use and so add another while the loop
	// runs. That would invalidate iterators; the new one gets its turn in the same pass.
	for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->BeginFrame();
	StartNew();
	StepPhysics();
	StartNew();
	RunHooks(frame_, &Component::Frame, &Component::frameSlot_, &ClassInfo::hasFrame, "Frame");
	ContinueRoutines(RunningWait::Moment::Frame);
	RunDelayedCalls();
	task_detail::RunWaits(RunningWait::Moment::Frame);
	for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->Frame();
	StartNew();
	RunHooks(late_, &Component::LateFrame, &Component::lateSlot_, &ClassInfo::hasLateFrame, "LateFrame");
	for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->LateFrame();
	for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->Draw();
	ContinueRoutines(RunningWait::Moment::EndOfFrame);
	task_detail::RunWaits(RunningWait::Moment::EndOfFrame);
	FlushDestroyed();
}

void World::StepPhysics() {
	// After a long frame the world rather loses time than that it works off a backlog.
	constexpr double mostDebt = 0.1 + static_cast<double>(PhysicsSeconds);
	// A delta of 0.05 on no debt gives two steps and leaves 0.01, so PhysicsDone gets 0.5. A delta
	// of 0.5 is cut to 0.12, which is six steps.
	physicsDebt_ = std::min(physicsDebt_ + static_cast<double>(Clock::Delta()), mostDebt);
	constexpr double rounding = 1e-6;
	while (physicsDebt_ + rounding >= static_cast<double>(PhysicsSeconds)) {
		physicsDebt_ -= static_cast<double>(PhysicsSeconds);
		RunHooks(physics_, &Component::PhysicsStep, &Component::physicsSlot_, &ClassInfo::hasPhysicsStep,
				 "PhysicsStep");
		for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->PhysicsStep(PhysicsSeconds);
		ContinueRoutines(RunningWait::Moment::PhysicsStep);
		task_detail::RunWaits(RunningWait::Moment::PhysicsStep);
	}
	// The rounding allowance can leave the debt slightly below zero, hence the clamp.
	const float part = std::clamp(static_cast<float>(physicsDebt_) / PhysicsSeconds, 0.f, 1.f);
	for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->PhysicsDone(part);
}

// --- hooks

void World::Guarded(Component& component, Hook hook, const char* name) {
	// A failing hook is logged and the walk goes on with the next component. Only exceptions
	// derived from std::exception are held here.
	try {
		(component.*hook)();
	} catch (const std::exception& error) {
		Log::Error("{} of \"{}\" failed in {}: {}", component.ClassName(), component.Owner().Name(), name,
				   error.what());
	}
}

void World::Register(Component& component) {
	const auto add = [&](HookList& list, int& slot, bool wanted) {
		// A slot of 0 or more means that the component is listed already, so registering twice
		// adds nothing.
		if (!wanted || slot >= 0) return;
		slot = static_cast<int>(list.components.size());
		list.components.push_back(&component);
	};
	add(frame_, component.frameSlot_, component.class_->hasFrame);
	add(late_, component.lateSlot_, component.class_->hasLateFrame);
	add(physics_, component.physicsSlot_, component.class_->hasPhysicsStep);
}

void World::Unregister(Component& component) {
	const auto remove = [](HookList& list, int& slot) {
		if (slot < 0) return;
		// Erasing would shift the later components away from their slots and upset a walk in
		// progress, so the place is only blanked.
		list.components[static_cast<std::size_t>(slot)] = nullptr;
		++list.gaps;
		slot = -1;
	};
	remove(frame_, component.frameSlot_);
	remove(late_, component.lateSlot_);
	remove(physics_, component.physicsSlot_);
}

void World::RunHooks(HookList& list, Hook hook, int Component::*slot, bool ClassInfo::*has, const char* name) {
	const std::size_t count = list.components.size();  // who joins now begins with the next frame
	for (std::size_t i = 0; i < count; ++i) {
		Component* component = list.components[i];
		if (!component) continue;
		// A reference, so that the flag is read again after the hook, which may have changed it.
		// If it is false then, the component leaves the list. A place already blanked means that
		// the hook unregistered its own component, whose gap is counted.
		const bool& exists = component->class_->*has;
		if (exists) Guarded(*component, hook, name);
		if (exists || !list.components[i]) continue;
		list.components[i] = nullptr;
		++list.gaps;
		component->*slot = -1;
	}
	// Done only after the walk, as it moves entries. Of 40 places, 20 gaps are left alone and 21
	// are closed.
	if (list.gaps > 16 && list.gaps * 2 > static_cast<int>(list.components.size())) Compact(list, slot);
}

void World::Compact(HookList& list, int Component::*slot) {
	std::erase(list.components, nullptr);
	for (std::size_t i = 0; i < list.components.size(); ++i) list.components[i]->*slot = static_cast<int>(i);
	list.gaps = 0;
}

void World::StartNew() {
	while (!unstarted_.empty()) {
		// The list is taken away first, since Started may bring in more components; the outer loop
		// starts those in the same call.
		for (const auto& component : std::exchange(unstarted_, {})) {
			if (!component || component->started_ || !component->working_) continue;
			// Set before the call, so that a Started that throws isn't run again.
			component->started_ = true;
			Guarded(*component, &Component::Started, "Started");
		}
	}
}

void World::ContinueRoutines(RunningWait::Moment moment) {
	for (std::size_t i = 0; i < routines_.size(); ++i) {
		// The Ref is copied because the list may grow, and so move, while routines run. Components
		// added meanwhile get their turn in this pass.
		if (const auto component = routines_[i]) component->ContinueRoutines(moment);
	}
	std::erase_if(routines_, [](const auto& component) { return !component; });
}

void World::RunDelayedCalls() {
	for (std::size_t i = 0; i < calls_.size(); ++i) {
		if (const auto component = calls_[i]) component->RunDueCalls();
	}
	std::erase_if(calls_, [](const auto& component) { return !component; });
}

// --- objects and scenes

Object& World::Create(std::string name, Object* parent) {
	return Adopt(std::unique_ptr<Object>(new Object(std::move(name))), parent);
}

Object& World::Adopt(std::unique_ptr<Object> tree, Object* parent, Scene* scene) {
	Object& added = *tree;
	added.parent_ = parent;
	// The parent's scene wins over the one passed in; the active scene is used only when neither
	// is given.
	added.SetScene(parent ? parent->scene_ : scene ? scene : activeScene_);
	added.poseStale_ = false;
	added.PoseChanged();
	added.Siblings().push_back(std::move(tree));
	added.Refresh();
	return added;
}

void World::AdoptAll(std::vector<std::unique_ptr<Object>> trees, Scene& scene) {
	std::vector<Ref<Object>> added;
	for (auto& tree : trees) {
		added.emplace_back(tree.get());
		tree->SetScene(&scene);
		tree->poseStale_ = false;
		tree->PoseChanged();
		scene.roots_.push_back(std::move(tree));
	}
	// Changes are collected from all trees before any is run, so a hook in the first tree already
	// finds the last one in place.
	std::vector<Ref<Component>> changed;
	for (const auto& tree : added) tree->CollectChanges(changed);
	Object::RunChanges(changed);
}

void World::FlushDestroyed() {
	while (!deadObjects_.empty() || !deadComponents_.empty()) {
		const auto objects = std::exchange(deadObjects_, {});
		const auto components = std::exchange(deadComponents_, {});
		const auto end = [](Component& component) {
			// Clearing the flag first makes the hook run once, even for a component that is listed
			// itself and also lies in a dead tree.
			if (std::exchange(component.created_, false)) Guarded(component, &Component::Destroyed, "Destroyed");
		};
		const auto endTree = [&](auto& self, Object& object) -> void {
			for (const auto& component : object.components_) end(*component);
			for (const auto& child : object.children_) self(self, *child);
		};
		for (Component* component : components) end(*component);
		for (Object* object : objects) endTree(endTree, *object);
		// Components go before objects, because their owners must still exist here. What the hooks
		// above destroyed waits for the next round.
		for (Component* component : components) {
			std::erase_if(component->owner_->components_, [&](const auto& c) { return c.get() == component; });
		}
		// One may lie within another: those go with it.
		std::vector<Object*> outermost;
		// If Street and its child Lamp are both dead, only Street is kept. Parents are looked at
		// before anything is freed, since Lamp goes with Street.
		for (Object* object : objects) {
			if (!object->parent_ || !object->parent_->IsGone()) outermost.push_back(object);
		}
		for (Object* object : outermost) {
			auto& siblings = object->Siblings();
			const auto place = siblings.begin() + object->SiblingIndex();
			// Held until the end of the block, so that the object's destructor runs when the list
			// of siblings is in order again.
			const std::unique_ptr<Object> last = std::move(*place);
			siblings.erase(place);
		}
	}
	// However many scenes left in this frame, the systems are told once.
	if (!std::exchange(leaving_, false)) return;
	std::erase_if(scenes_, [](const auto& scene) { return scene->leaving_; });
	for (std::size_t i = 0; i < systems_.size(); ++i) systems_[i]->SceneUnloaded();
}

Object* Scene::Find(std::string_view nameOrPath) const {
	const std::size_t slash = nameOrPath.find('/');
	for (const auto& root : roots_) {
		if (root->IsGone() || root->Name() != nameOrPath.substr(0, slash)) continue;
		if (slash == std::string_view::npos) return root.get();
		if (Object* found = root->Find(nameOrPath.substr(slash + 1))) return found;
	}
	// A path must begin at a root; only a plain name is searched for at every depth.
	if (slash != std::string_view::npos) return nullptr;
	for (const auto& root : roots_) {
		if (Object* found = root->FindDeep(nameOrPath)) return found;
	}
	return nullptr;
}

Object* World::FindObject(std::string_view nameOrPath) const {
	for (const auto& scene : scenes_) {
		Object* found = scene->Find(nameOrPath);
		if (found && found->IsActive()) return found;
	}
	return nullptr;
}

std::vector<Object*> World::FindAllTagged(std::string_view tag) const {
	std::vector<Object*> found;
	const auto search = [&](auto& self, Object& object) -> void {
		// An inactive object ends the search of its whole branch.
		if (!object.IsActive()) return;
		if (object.HasTag(tag)) found.push_back(&object);
		for (const auto& child : object.Children()) self(self, *child);
	};
	for (const auto& scene : scenes_) {
		for (const auto& root : scene->roots_) search(search, *root);
	}
	return found;
}

Object* World::FindTagged(std::string_view tag) const {
	const auto all = FindAllTagged(tag);
	return all.empty() ? nullptr : all.front();
}

Scene& World::AddScene(std::string name) {
	scenes_.push_back(std::make_unique<Scene>(std::move(name)));
	return *scenes_.back();
}

void World::RemoveScene(Scene& scene) {
	if (&scene == scenes_.front().get()) return Log::Error("The lasting objects can't be unloaded as a scene");
	DestroyAll(scene);
	scene.leaving_ = true;
	if (activeScene_ == &scene) {
		// The newest scene that stays takes over. The search always succeeds, because the lasting
		// scene was refused above and so never leaves.
		const auto next = std::find_if(scenes_.rbegin(), scenes_.rend(), [](const auto& s) { return !s->leaving_; });
		activeScene_ = next->get();
	}
	leaving_ = true;
}

System& World::AddSystem(std::unique_ptr<System> system) {
	systems_.push_back(std::move(system));
	return *systems_.back();
}

}  // namespace engine
