#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Task.h"
#include "engine/tween/Curve.h"
#include "engine/tween/Tween.h"

// What works behind the Tween handles.
namespace engine {

// Something that happens over time, once or in several passes, and can be looked at in any moment of it.
class Motion : public std::enable_shared_from_this<Motion> {
public:
	virtual ~Motion() = default;

	// --- as it was asked for
	double delay = 0;
	double seconds = 0;  // of one pass
	int passes = 1;      // or Tween::Endless
	Loop loop = Loop::Restart;
	Curve ease = Ease::OutQuad;
	bool realTime = false;
	bool relative = false;
	LifeWatch target;
	LifeWatch owner;
	std::vector<std::function<void()>> completed;
	std::vector<std::function<void()>> ended;
	std::optional<TaskSource<>> done;

	// --- where it stands
	bool paused = false;
	bool killed = false;
	bool isPart = false;    // a sequence moves it
	bool isListed = false;  // the system moves it
	int64_t startFrame = 0;

	double Time() const { return time_; }
	double Length() const;  // with the delay and all passes
	bool IsComplete() const { return complete_; }
	bool LostItsOwner() const { return target.IsGone() || owner.IsGone(); }

	// Shows the moment, counted from the start of the delay. Forward over the end it completes.
	void Seek(double time);
	// Back to before its start.
	void Reset();
	void Kill();

protected:
	// Reads where things stand, once, when the delay is over.
	virtual void Begin() {}
	virtual void Show(int pass, double within) = 0;
	virtual void ShowStart() = 0;
	bool IsBackwards(int pass) const { return loop == Loop::Yoyo && pass % 2 == 1; }

private:
	void Finish();

	double time_ = 0;
	bool begun_ = false;
	bool atStart_ = true;
	bool complete_ = false;
};

// One value on its way.
class ValueMotion final : public Motion {
public:
	std::function<glm::vec4()> get;
	std::function<void(const glm::vec4&)> set;
	glm::vec4 to{0};
	// Shapes the way instead of the ease: 0 is the start, 1 the target.
	std::function<float(float)> shape;

private:
	void Begin() override;
	void Show(int pass, double within) override;
	void ShowStart() override;

	glm::vec4 from_{0};
	glm::vec4 way_{0};
};

// Others, each at its own moment.
class SequenceMotion final : public Motion {
public:
	void Insert(double start, std::shared_ptr<Motion> part);
	void Insert(double start, std::function<void()> call);

private:
	struct Item {
		double start;
		std::shared_ptr<Motion> part;
		std::function<void()> call;
	};
	void Insert(Item item);
	void Show(int pass, double within) override;
	void ShowStart() override;
	void MoveTo(double place);

	std::vector<Item> items_;  // by their start
	int pass_ = 0;
	double place_ = Before;
	static constexpr double Before = -1;
};

}  // namespace engine
