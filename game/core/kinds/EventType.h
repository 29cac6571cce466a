#pragma once

#include <boost/describe.hpp>

namespace game {

// What a group of people does together. The number less one is the place of its template in the list of group events.
enum class EventType {
	None,
	SelfieEvent,
	TalkingEvent,
	ShoutingEvent,
	QueueEvent,
	FightingEvent,
	WorkoutEvent,
	BoothEvent,
	BoothWithSignEvent,
	BoothShawermaEvent,
	TiktokDanceEvent,
	PicnicEvent,
	CrowdEvent,
	PicnicWithTrashEvent,
	PicnicV1Event,
	PicnicV2Event,
	MeetAndGreetEvent
};
BOOST_DESCRIBE_ENUM(EventType, None, SelfieEvent, TalkingEvent, ShoutingEvent, QueueEvent, FightingEvent, WorkoutEvent,
					BoothEvent, BoothWithSignEvent, BoothShawermaEvent, TiktokDanceEvent, PicnicEvent, CrowdEvent,
					PicnicWithTrashEvent, PicnicV1Event, PicnicV2Event, MeetAndGreetEvent)

}  // namespace game
