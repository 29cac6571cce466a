#pragma once

namespace game {

// One thing that waits in the EventQueue for its turn.
class EventCommand {
public:
	virtual ~EventCommand() = default;
	virtual void Execute() = 0;
};

}  // namespace game
