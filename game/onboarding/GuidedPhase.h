#pragma once

#include "game/onboarding/OnBoardingPhaseBase.h"
#include "game/onboarding/guide/GuidedWay.h"
#include "game/ui/ApplicationIcon.h"
#include "game/ui/PhoneBuzzNotifcation.h"
#include "game/ui/guide/Conversation.h"

namespace game {

class DialogManager;
class Icon;
class InteractablePointer;
class Phone;

// A phase that shows the player from button to button what there is to do.
class GuidedPhase : public OnBoardingPhaseBase {
protected:
	// Both come with the first use.
	GuidedWay& Way();
	InteractablePointer& Pointer();

	// Nothing is pointed at meanwhile. Then `finished`, if this still is there.
	DialogManager& CreateDialog(std::function<void()> finished, const engine::Asset<Conversation>& conversation,
								bool hideBackground);
	template <class C>
	DialogManager& CreateDialog(void (C::*finished)(), const engine::Asset<Conversation>& conversation,
								bool hideBackground = false) {
		return CreateDialog([this, finished] { (static_cast<C*>(this)->*finished)(); }, conversation, hideBackground);
	}

	// To the map, and there to an icon, until it is chosen. None while it isn't drawn.
	std::vector<GuidedWay::Control> WayOnMap(std::function<Icon*()> icon);
	void LeaveMap();  // it leads there no more

	static Phone& GetPhone();
	static GuidedWay::Control ToApp(AppType app);
	// Its icon is there from now on, and a badge says so.
	static void UnlockApp(AppType app);
	static void RemoveBadge(AppType app);
	static void Notify(const PhoneBuzzNotifcation& notification);

private:
	void FocusOnIcon();
	bool IsChosen() const;
	bool IsWhereMapLed() const;

	std::function<Icon*()> icon_;
	bool knowsExit_ = false;  // of the map
	bool wasThere_ = false;   // where the map had led them
	BOOST_DESCRIBE_CLASS(GuidedPhase, (OnBoardingPhaseBase), (), (), ())
};

}  // namespace game
