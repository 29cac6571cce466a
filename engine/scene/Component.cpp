/*
 * Runs a component's life: when it works, when it ends and what it does later. Update compares
 * whether it should work with whether it does, and on a change tells the World and calls Enabled
 * or Disabled. Routines and delayed calls sit in Work, made at first need, and the component then
 * enters the World's lists of those to be served. Hooks, routines and calls may change or end the
 * component, so lists are copied or emptied before they are walked.
 */
#include "engine/scene/Component.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace engine {

struct Component::Work {
	std::vector<std::shared_ptr<RunningRoutine>> routines;
	std::vector<DelayedCall> calls;
	// Set on entering the World's list, so that a second routine doesn't enter the component
	// again.
	bool listedForRoutines = false;
	bool listedForCalls = false;
};

Component::Component() = default;
Component::~Component() = default;

std::string_view Component::ClassName() const {
	return class_ ? class_->name : "Component";
}

void Component::SetEnabled(bool enabled) {
	enabled_ = enabled;
	Update();
}

void Component::Update() {
	// The order matters: owner_ is followed only for a component that is created and not gone.
	const bool works = enabled_ && created_ && !IsGone() && owner_->active_;
	if (works == working_) return;
	// Set before the hook runs. If Enabled calls SetEnabled(false), the nested Update sees a
	// working component and calls Disabled properly.
	working_ = works;
	World& world = World::Current();
	if (works) {
		world.Register(*this);
		if (!started_) world.unstarted_.push_back(this);
		World::Guarded(*this, &Component::Enabled, "Enabled");
	} else {
		world.Unregister(*this);
		World::Guarded(*this, &Component::Disabled, "Disabled");
	}
}

void Component::Destroy() {
	if (IsGone()) return;
	SetEnabled(false);
	if (IsGone()) return;  // a hook was quicker
	StopRoutines();
	EndLife();
	// Not deleted here, as the call may come from one of its own methods.
	World::Current().deadComponents_.push_back(this);
}

// Whoever doesn't override a hook ends here once, and the whole class is never asked again.
void Component::Frame() {
	// An override must not call this, or it switches the hook off for its whole class.
	class_->hasFrame = false;
}
void Component::LateFrame() {
	class_->hasLateFrame = false;
}
void Component::PhysicsStep() {
	class_->hasPhysicsStep = false;
}

RoutineHandle Component::Run(Routine routine) {
	if (!owner_ || !owner_->active_ || IsGone()) {
		Log::Warning("{} can't start a routine while its object is inactive", ClassName());
		return {};
	}
	if (!work_) work_ = std::make_unique<Work>();
	auto running = std::make_shared<RunningRoutine>(std::move(routine));
	// Listed before it starts, so that StopRoutines finds it even when called from inside Start().
	work_->routines.push_back(running);
	if (!std::exchange(work_->listedForRoutines, true)) World::Current().routines_.push_back(this);
	running->Start();
	return RoutineHandle(running);
}

void Component::StopRoutines() {
	if (!work_) return;
	for (const auto& routine : std::exchange(work_->routines, {})) routine->Stop();
}

void Component::ContinueRoutines(RunningWait::Moment moment) {
	// A routine may start another one, which would change the vector under the loop; the new one
	// isn't continued in this round. Needs work_, which Run has made.
	const auto routines = work_->routines;
	for (const auto& routine : routines) routine->Continue(moment);
	std::erase_if(work_->routines, [](const auto& routine) { return routine->HasEnded(); });
}

void Component::Later(double seconds, std::function<void()> call) {
	AddCall(seconds, 0, {}, std::move(call));
}

void Component::AddCall(double seconds, double period, MethodId id, std::function<void()> call) {
	if (IsGone()) return;
	if (!work_) work_ = std::make_unique<Work>();
	work_->calls.push_back({id, Clock::Now() + seconds, period, std::move(call)});
	if (!std::exchange(work_->listedForCalls, true)) World::Current().calls_.push_back(this);
}

void Component::RemoveCalls(const MethodId& id) {
	if (work_) std::erase_if(work_->calls, [&](const DelayedCall& call) { return call.id == id; });
}

void Component::CancelCalls() {
	if (work_) work_->calls.clear();
}

void Component::RunDueCalls() {
	// Sums of seconds may land a hair beyond the moment they mean; this still counts them as due.
	constexpr double rounding = 1e-9;
	const double now = Clock::Now() + rounding;
	// Collected first, because a call may add or remove calls while the list is being sifted.
	std::vector<std::function<void()>> due;
	std::erase_if(work_->calls, [&](DelayedCall& call) {
		if (call.due > now) return false;
		due.push_back(call.call);
		// Missed repeats aren't caught up on in one go. Due at 1.0 with period 0.5, but only
		// reached at 3.0, a call runs once and is due at 3.0 again, not at 1.5.
		call.due = std::max(call.due + call.period, now);
		return call.period <= 0;
	});
	for (const auto& call : due) {
		if (IsGone()) return;
		// One failing call must not keep the others from running.
		try {
			call();
		} catch (const std::exception& error) {
			Log::Error("{}: a delayed call failed: {}", ClassName(), error.what());
		}
	}
}

bool Component::CallByName(std::string_view method, const Json& value) {
	return !IsGone() && class_ && class_->Call(*this, method, value);
}

Json Component::Field(std::string_view name) const {
	if (!class_ || !class_->json) return nullptr;
	// Writes out the whole component to pick one member, so it is costly for frequent use.
	const Json all = class_->json->write(class_->self(const_cast<Component&>(*this)), {.enumNames = true});
	const Json* found = json_detail::Member(all, PlainName(name));
	return found ? *found : Json(nullptr);
}

// Wraps the value as an object with one member, for the reader that files use, too. Unlike Field
// it throws where nothing is described.
void Component::SetField(std::string_view name, const Json& value) {
	if (!class_ || !class_->json) throw JsonError(fmt::format("{} has no described fields", ClassName()));
	class_->json->read(Json{{std::string(PlainName(name)), value}}, class_->self(*this), {.strict = true});
}

}  // namespace engine
