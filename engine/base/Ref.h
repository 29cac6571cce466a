#pragma once

#include <cstdint>
#include <type_traits>
#include <utility>

namespace engine {

// What can be looked at through a Ref: objects, components, and anything else that handlers or tasks belong to.
// From the moment it is destroyed (for objects and components: from the call of Destroy on) every Ref reads as empty.
class Referable {
public:
	Referable();
	virtual ~Referable();
	Referable(const Referable&) : Referable() {}
	Referable& operator=(const Referable&) { return *this; }

	// Shared by the refs to one thing; outlives it.
	struct Life {
		Referable* thing;
		uint32_t refs;
	};
	Life* SharedLife() const { return life_; }
	bool IsGone() const { return !life_->thing; }

protected:
	// Empties all refs ahead of the destructor.
	void EndLife() { life_->thing = nullptr; }

private:
	Life* life_;
};

// Knows whether something still lives, without its type.
class LifeWatch {
public:
	LifeWatch() = default;
	explicit LifeWatch(const Referable* thing) : life_(thing ? thing->SharedLife() : nullptr) { Hold(); }
	LifeWatch(const LifeWatch& other) : life_(other.life_) { Hold(); }
	LifeWatch(LifeWatch&& other) noexcept : life_(std::exchange(other.life_, nullptr)) {}
	LifeWatch& operator=(LifeWatch other) noexcept {
		std::swap(life_, other.life_);
		return *this;
	}
	~LifeWatch() { Release(); }

	Referable* Get() const { return life_ ? life_->thing : nullptr; }
	bool IsGone() const { return life_ && !life_->thing; }

private:
	void Hold() {
		if (life_) ++life_->refs;
	}
	void Release() {
		if (life_ && --life_->refs == 0) delete life_;
	}
	Referable::Life* life_ = nullptr;
};

// Looks on without owning. Reads as empty once its target is destroyed. T may also be an interface of a component.
template <class T>
class Ref {
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* target) : watch_(AsReferable(target)), target_(target) {}
	template <class U>
	requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}

	T* Get() const { return watch_.Get() ? target_ : nullptr; }
	T* operator->() const { return Get(); }
	T& operator*() const { return *Get(); }
	explicit operator bool() const { return Get(); }
	operator T*() const { return Get(); }
	Referable* Watched() const { return watch_.Get(); }

	friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
	friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
	friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Get(); }

private:
	static const Referable* AsReferable(T* target) {
		if constexpr (std::is_convertible_v<T*, const Referable*>)
			return target;
		else
			return dynamic_cast<const Referable*>(target);
	}
	LifeWatch watch_;
	T* target_ = nullptr;
};

}  // namespace engine
