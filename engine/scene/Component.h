#pragma once

#include <chrono>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Ref.h"
#include "engine/scene/Routine.h"

namespace engine {

class Collider;
class Object;
class World;
struct ClassInfo;
struct Contact;
namespace class_detail {
Referable* CopyOf(Referable* original);
}

// One behaviour of an object. Override the hooks that you need; they run in the order in which they stand here.
// References to other components are Ref<T>; handlers added with `this` as owner go with the component.
// A component that files can name is registered in its .cpp: REGISTER_COMPONENT(CallCar)
class Component : public Referable {
public:
	Component();
	~Component() override;
	Component(const Component&) = delete;
	Component& operator=(const Component&) = delete;

	Object& Owner() const { return *owner_; }
	std::string_view ClassName() const;

	bool IsEnabled() const { return enabled_; }
	void SetEnabled(bool enabled);
	// Enabled, and its object is active in the hierarchy.
	bool IsActive() const { return working_; }

	// Of its own object; the rest is asked of Owner().
	template <class T>
	T* Get() const;

	// Disabled at once; gone at the end of the frame.
	void Destroy();

	RoutineHandle Run(Routine routine);
	void StopRoutines();

	// Calls after seconds of game time, whether the object is active or not, until the component is destroyed.
	void Later(double seconds, std::function<void()> call);
	template <class C>
	void Later(double seconds, void (C::*method)()) {
		AddCall(seconds, 0, Id(method), [self = static_cast<C*>(this), method] { (self->*method)(); });
	}
	template <class C>
	void Every(double first, double period, void (C::*method)()) {
		AddCall(first, period, Id(method), [self = static_cast<C*>(this), method] { (self->*method)(); });
	}
	// Ends the delayed and repeating calls of one method, or of all.
	template <class C>
	void CancelCalls(void (C::*method)()) {
		RemoveCalls(Id(method));
	}
	void CancelCalls();

	// Calls a described method by its name, with a value if it takes one; false when there is none of that name.
	// Animation events and buttons authored in files arrive here.
	bool CallByName(std::string_view method, const Json& value = nullptr);
	// A described member by its name, as JSON; null when there is none.
	Json Field(std::string_view name) const;
	void SetField(std::string_view name, const Json& value);

protected:
	// Once, when the object is first active in the hierarchy; before anybody who made a copy gets it back.
	virtual void Created() {}
	virtual void Enabled() {}
	// Once, before its first frame.
	virtual void Started() {}
	virtual void PhysicsStep();
	virtual void Frame();
	virtual void LateFrame();
	virtual void Disabled() {}
	// At the end of the frame in which it was destroyed, if it was ever created. Refs to it are empty by now.
	virtual void Destroyed() {}

	// From the physics, for colliders of this object or of a body that it carries.
	virtual void TriggerEntered(Collider& other) { (void)other; }
	virtual void TriggerStayed(Collider& other) { (void)other; }
	virtual void TriggerLeft(Collider& other) { (void)other; }
	virtual void Touched(const Contact& contact) { (void)contact; }
	virtual void TouchStayed(const Contact& contact) { (void)contact; }
	virtual void TouchEnded(Collider& other) { (void)other; }
	// From the cameras, for a renderer of this object: seen by any, seen by none.
	virtual void BecameVisible() {}
	virtual void BecameInvisible() {}

private:
	friend class Object;
	friend class World;
	friend class Messages;
	friend class TreeReader;
	friend struct ClassInfo;
	friend Referable* class_detail::CopyOf(Referable*);
	using MethodId = std::array<std::byte, 16>;

	template <class M>
	static MethodId Id(M method) {
		static_assert(sizeof(M) <= sizeof(MethodId));
		MethodId id{};
		std::memcpy(id.data(), &method, sizeof(M));
		return id;
	}
	struct DelayedCall {
		MethodId id;
		double due;
		double period;
		std::function<void()> call;
	};
	void AddCall(double seconds, double period, MethodId id, std::function<void()> call);
	void RemoveCalls(const MethodId& id);

	void Update();  // brings `working_` in line with the object's and its own state
	void ContinueRoutines(RunningWait::Moment moment);
	void RunDueCalls();

	struct Work;  // routines and delayed calls, for the few that have any

	Object* owner_ = nullptr;
	ClassInfo* class_ = nullptr;
	std::unique_ptr<Work> work_;
	Component* copy_ = nullptr;  // while a tree is copied: what refs to this one become
	int frameSlot_ = -1;
	int lateSlot_ = -1;
	int physicsSlot_ = -1;
	bool enabled_ = true;
	bool created_ = false;
	bool started_ = false;
	bool working_ = false;

	BOOST_DESCRIBE_CLASS(Component, (), (), (), ())
};

}  // namespace engine
