#pragma once

#include <memory>

#include "game/missions/tasks/MissionTaskScore.h"
#include "game/missions/tasks/SlipTask.h"

namespace game {

struct EffectData;

// Knock people down. All who are hit there take it in the same way.
class HitTaskScore : public MissionTaskScore {
public:
	bool makesAngry = false;  // or scared
	void RandomizeTask(TaskRandomizer& random) override;
	bool IsDoneByHitting() const override { return true; }

protected:
	GEvent Counted() const override { return GEvent::NpcKnocked; }
	void Begin() override;
	void End() override;

private:
	std::shared_ptr<EffectData> effectData;
	BOOST_DESCRIBE_CLASS(HitTaskScore, (MissionTaskScore), (makesAngry), (), ())
};

// Hit people with things of one kind. Whoever has none in their hands is led to one.
class ThrowableTaskScore : public TaskWithThing<MissionTaskScore> {
public:
	void RandomizeTask(TaskRandomizer& random) override;

protected:
	GEvent Counted() const override { return GEvent::NpcHitByThrowable; }
	bool IsMeant(const EventData& event) override;
	std::vector<std::string> TextArguments() const override;

private:
	BOOST_DESCRIBE_CLASS(ThrowableTaskScore, (MissionTaskScore), (throwableType), (), ())
};

// Make people slip.
class NpcSlipScore : public SlipTask<MissionTaskScore> {
	BOOST_DESCRIBE_CLASS(NpcSlipScore, (MissionTaskScore), (), (), ())
};

// Throw trash into the bins. Some lies beside each, as long as the task runs.
class ThrowTrashTaskScore : public TaskWithThing<MissionTaskScore> {
public:
	ThrowTrashTaskScore() { throwableType = ThrowableType::Trash; }
	bool CanBeOffered() const override { return true; }
	void Watch() override;

protected:
	void Begin() override;
	GEvent Counted() const override { return GEvent::ThrowTrashToTrashCan; }
	bool IsMeant(const EventData&) override { return true; }
	engine::Object* NextThing() const override;  // the nearest bin

private:
	void Litter();
	void DropLitter(const engine::Object& bin);

	BOOST_DESCRIBE_CLASS(ThrowTrashTaskScore, (MissionTaskScore), (), (), ())
};

}  // namespace game
