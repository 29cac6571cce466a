#pragma once

#include <glm/glm.hpp>

#include <functional>
#include <memory>

#include "engine/base/Colour.h"
#include "engine/base/Ref.h"
#include "engine/base/Task.h"
#include "engine/tween/Curve.h"

namespace engine {

class Motion;

enum class Loop {
	Restart,
	Yoyo,         // there and back again
	Incremental,  // each pass goes on from where the last one ended; a sequence restarts
};
BOOST_DESCRIBE_ENUM(Loop, Restart, Yoyo, Incremental)

// Moves a value smoothly to a new one.
//   MoveTo(icon, place, 0.5f).With(Ease::OutBack).After(0.1f).Then([this] { Arrived(); });
//   Tween::Between(this, 0.f, 1.f, 2, [this](float part) { bar_->SetFillAmount(part); });
//   Tween::To(this, [this] { return volume_; }, [this](float v) { SetVolume(v); }, 0.f, 1);
// It runs by itself from the frame in which it was made, whether its owner is active or not, and ends without a word
// when the owner is destroyed. The handle may be dropped, or kept to stop or replay it later.
class Tween {
public:
	static constexpr int Endless = -1;

	Tween() = default;

	// From where the value stands when the tween begins. T: float, glm vectors, Colour.
	template <class Get, class Set>
	static Tween To(const Referable* owner, Get get, Set set, const std::invoke_result_t<Get>& to, float seconds) {
		using T = std::remove_cvref_t<std::invoke_result_t<Get>>;
		return Make(
			owner, [get = std::move(get)] { return Pack(get()); },
			[set = std::move(set)](const glm::vec4& value) { set(Unpack<T>(value)); }, Pack(to), seconds);
	}
	template <class T, class Set>
	static Tween Between(const Referable* owner, const T& from, const T& to, float seconds, Set set) {
		return To(
			owner, [from] { return from; }, std::move(set), to, seconds);
	}
	// Strikes a value out of its place, by `push`, and lets it swing back. The vibrations are swings a second; with
	// elasticity 0 it never swings beyond its place.
	template <class Get, class Set>
	static Tween Punch(const Referable* owner, Get get, Set set, const std::invoke_result_t<Get>& push, float seconds,
					   int vibrations = 10, float elasticity = 1) {
		return To(owner, std::move(get), std::move(set), push, seconds).By().Swinging(vibrations, elasticity);
	}

	// --- settings, given right after making it. Without them a tween slows down towards its end (OutQuad).
	Tween& With(Curve ease);
	Tween& After(float seconds);
	Tween& Repeat(int passes, Loop loop = Loop::Restart);
	// The target is counted from where the value stands.
	Tween& By();
	// Real time goes on while the game is paused. SetRealTimeByDefault holds for tweens made later.
	Tween& InRealTime(bool real = true);
	static void SetRealTimeByDefault(bool real);
	// Ends with this one too, for a tween whose callbacks belong to somebody else than what it moves.
	Tween& OwnedBy(const Referable* owner);
	// When it has reached its end.
	Tween& Then(std::function<void()> call);
	// When it is over, complete or killed.
	Tween& Finally(std::function<void()> call);

	// --- control. A killed tween stays where it is and can't be used again; a complete one can be replayed.
	void Pause();
	void Resume();
	void Kill();
	void Complete();  // jumps to the end; an endless one is killed
	void Rewind();    // back to the start, and waits there
	void Restart();

	bool IsRunning() const;  // neither paused, complete nor killed
	bool IsComplete() const;
	explicit operator bool() const { return IsAlive(); }
	float Seconds() const;  // all of it
	// Ends when the tween is complete or killed; cancelled if its owner is destroyed.
	Task<> Done() const;

	// All that move a thing or belong to it.
	static std::vector<Tween> Of(const Referable* thing);
	static void KillAll(const Referable* thing);

protected:
	friend class Sequence;
	friend class Tweens;
	explicit Tween(std::shared_ptr<Motion> motion) : motion_(std::move(motion)) {}

	std::shared_ptr<Motion> motion_;

private:
	bool IsAlive() const;
	Tween& Swinging(int vibrations, float elasticity);

	static Tween Make(const Referable* owner, std::function<glm::vec4()> get, std::function<void(const glm::vec4&)> set,
					  const glm::vec4& to, float seconds);
	static glm::vec4 Pack(float v) { return {v, 0, 0, 0}; }
	static glm::vec4 Pack(const glm::vec2& v) { return {v, 0, 0}; }
	static glm::vec4 Pack(const glm::vec3& v) { return {v, 0}; }
	static glm::vec4 Pack(const glm::vec4& v) { return v; }
	static glm::vec4 Pack(const Colour& c) { return c.Vector(); }
	template <class T>
	static T Unpack(const glm::vec4& v) {
		if constexpr (std::is_same_v<T, float>)
			return v.x;
		else if constexpr (std::is_same_v<T, Colour>)
			return {v.r, v.g, v.b, v.a};
		else
			return T(v);
	}
};

}  // namespace engine
