#pragma once

#include <span>

#include "engine/base/Event.h"
#include "engine/scene/World.h"

namespace engine {

class FocusArea;
class Painter;
class Selectable;

// Lets keyboard and gamepad reach the controls: arrows, cross and left stick move from one to the next, again and again
// while they are held, a button presses it, and the shoulder buttons turn the pages. Only within the topmost FocusArea,
// so that the keys that steer the player never press what merely lies on the screen.
class Focus : public System {
public:
	static Focus& Current() { return World::Current().Use<Focus>(); }
	Focus();

	Selectable* Selected() const { return selected_; }
	void Select(Selectable* control);
	// What the player is led to: keys begin there as soon as it can be reached. Until none is.
	void Suggest(Selectable* control);
	// Shown once a key has moved it; a touch hides it.
	bool IsShown() const { return shown_ && selected_; }

	void Move(const glm::vec2& direction);
	// The next control as one reads, and after the last the first: leads where no arrow does.
	void Next();
	void TurnPage(int right);  // 1 or -1
	// Another page is open: whoever is among its row of tabs goes along.
	void FollowTab(Selectable& opened);
	void Press(bool mayAnswer = false);  // also a question where nothing shows yet what is selected
	void Back();
	// The key that leaves a menu was pressed where none is open.
	Event<> MenuAsked;

	void BeginFrame() override;
	void TouchedAt(Object* object);
	// Whose controls are reached now: what lies on top, and among equals the latest. None while the player is out in
	// the world.
	FocusArea* Area() const;

private:
	friend class FocusArea;
	std::vector<Selectable*> Reachable() const;
	void Show(Selectable* control);
	Selectable* Beginning(const std::vector<Selectable*>& controls) const;
	Selectable* OpenTabBeside(const Selectable& tab) const;
	bool IsOpenTab() const;
	bool IsPlainAnswer(const Selectable& control) const;
	void NoteKeys();
	bool IsNew(std::span<const std::string_view> keys) const;
	void ArriveAt(FocusArea* area);
	bool HasMoreNow(const FocusArea& area);
	void EnterPage();
	void FollowWay(FocusArea* area);
	glm::vec2 HeldWay() const;
	void NotePlace(FocusArea& area) const;
	Selectable* WhereOneWas(const std::vector<Selectable*>& controls) const;
	void Scroll(float up) const;
	Selectable* Nearest(const std::vector<Selectable*>& controls, const glm::vec2& direction) const;
	Selectable* Authored(const glm::vec2& direction) const;

	Ref<Selectable> selected_;
	Ref<Selectable> suggested_;
	Ref<Object> page_;  // that was just opened
	bool shown_ = false;
	bool waits_ = false;                 // at the only control that there is
	Ref<FocusArea> area_;                // in the last frame
	bool wasOpen_ = false;               // any, in the last frame
	bool typed_ = false;                 // the player, in the last frame
	bool openedInGame_ = false;          // the area: no other was open
	double tappedAt_ = 0;                // real time, a key that games use all the time
	double tapsSince_ = 0;               // without a pause
	double seenAt_ = 0;                  // real time; before, a key was meant for what was there until now
	double pressesAt_ = 0;               // and before this one, whoever presses did it twice by accident
	std::vector<Ref<FocusArea>> areas_;  // the latest last
	std::vector<std::string_view> held_;
	std::vector<std::string_view> new_;  // of them, in this frame
	glm::vec2 way_{0};                   // held by arrows, cross or stick
	double moveAgainAt_ = 0;             // real time
	Ref<FocusArea> movesIn_;             // that it began in
};

// A menu, a screen or a popup whose controls the keyboard and the gamepad reach while it is open.
class FocusArea : public Component {
public:
	Ref<Selectable> first;  // where a key begins
	Ref<Selectable> back;   // pressed by Escape

	double OpenedAt() const { return openedAt_; }  // real time

protected:
	void Enabled() override;
	void Disabled() override;

private:
	friend class Focus;
	Ref<Object> start;  // or the first one within this
	bool asks = false;  // a question, and where a key begins is its plain answer: one press gives it
	double openedAt_ = 0;
	struct Place {
		std::string control;  // its name
		int number = 0;       // among those called so
	};
	Place left_;  // where the keys were last
	BOOST_DESCRIBE_CLASS(FocusArea, (Component), (), (), (first, start, back, asks))
};

}  // namespace engine
