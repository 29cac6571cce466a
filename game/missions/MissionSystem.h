#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/MissionColor.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class Mission;
class PointOfIntreset;
class Throwable;
struct Equipment;
struct MissionData;

// Makes running missions out of written ones, gives each its colour, and takes away what they leave in the city.
class MissionSystem : public engine::Component {
public:
	static inline engine::Ref<MissionSystem> instance;

	Mission& CreateMission(std::shared_ptr<const MissionData> missionData, engine::Object& parent);
	// Its colour is free for the next one, and its icon leaves the map.
	void OnMissionFinished(const Mission& mission);
	int NextMapId() { return id++; }

	// The best of each kind counts.
	void AddScore(const std::string& type, float score);
	std::map<std::string, float> MissionScores;

	std::vector<Throwable*> GetThrowables(ThrowableType throwableType) const;

	// --- what missions leave behind; empty ones and things in the player's hand stay as they are
	void CleanUp(engine::Object* object);       // as soon as nobody sees it
	void ForceCleanUp(engine::Object& object);  // at once
	void ForceCleanUp();                        // all that still waits
	// A thing that was bought for a mission, on the map.
	void AddPointOfInterest(engine::Object& tool, const Equipment& equipment);
	void RemovePointOfIntrests();

protected:
	void Created() override;

private:
	std::vector<MissionColor> missionColors{MissionColor::Red, MissionColor::Green, MissionColor::Blue};  // a stack
	int id = 1;
	engine::Ref<PointOfIntreset> toolPointOfIntreset;

	BOOST_DESCRIBE_CLASS(MissionSystem, (engine::Component), (), (), ())
};

}  // namespace game
