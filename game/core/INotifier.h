#pragma once

namespace game {

// A screen or feature in which something may wait for the player: a gift, a new item, a mission.
class INotifier {
public:
	virtual ~INotifier() = default;
	virtual bool HasNotifcation() = 0;
};

}  // namespace game
