#pragma once

namespace engine {

class Object;
class Selectable;

// A row of tabs that the gamepad's shoulder buttons and the page keys go through: in an open screen, the first one.
class TabRow {
public:
	virtual ~TabRow() = default;
	virtual Selectable* Open() const = 0;
	// Its neighbour, as one reads: 1 for the next, -1 for the last. None at an end of the row.
	virtual Selectable* Neighbour(int step) const = 0;
	// What it opens, if that is a part of the screen.
	virtual Object* PageOf(const Selectable& tab) const = 0;
};

}  // namespace engine
