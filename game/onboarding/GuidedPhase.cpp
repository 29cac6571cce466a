/*
 * Gives the phases their shared tools: a way of controls to press, dialogs, the route over the
 * map, and the phone with its badges. The map route is a list of small functions that GuidedWay
 * asks repeatedly, so the hand follows from the current state and not from a script. Map events
 * only set the flags those functions read, and LeaveMap takes the subscriptions off.
 */
#include "game/onboarding/GuidedPhase.h"

#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/ui/Phone.h"
#include "game/ui/PhoneBuzz.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/map/Icon.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

GuidedWay& GuidedPhase::Way() {
	return Owner().GetOrAdd<GuidedWay>();
}

InteractablePointer& GuidedPhase::Pointer() {
	return Owner().GetOrAdd<InteractablePointer>();
}

DialogManager& GuidedPhase::CreateDialog(std::function<void()> finished,
										 const engine::Asset<Conversation>& conversation, bool hideBackground) {
	Way().End();
	DialogManager& box = IndicatorSystem::Instance().CreateDialog(this, std::move(finished), *conversation);
	box.EnableBackground(!hideBackground);
	return box;
}

// --- the map

std::vector<GuidedWay::Control> GuidedPhase::WayOnMap(std::function<Icon*()> icon) {
	// Drops the subscriptions of an earlier route first, so calling this twice doesn't make the
	// handlers run twice.
	LeaveMap();
	icon_ = std::move(icon);
	knowsExit_ = wasThere_ = false;
	if (NavigationManager* arrows = NavigationManager::Instance)
		arrows->OnTargetReached.Add(this, [this] { wasThere_ |= IsWhereMapLed(); });
	WorldMapMenu::Opened.Add(this, &GuidedPhase::FocusOnIcon);
	// Closing the map counts only once the icon is chosen; closing it without a choice leaves the
	// exit still to be shown.
	WorldMapMenu::Closed.Add(this, [this] { knowsExit_ |= IsChosen(); });
	// At most one group applies: before the choice the map button and the icon, after it the exit,
	// until the map has been closed once. When all give null, the hand goes away.
	return {[this]() -> engine::Object* { return IsChosen() ? nullptr : &PlayerHUD::Current()->b_Map->Owner(); },
			[this]() -> engine::Object* { return icon_() && !IsChosen() ? &icon_()->Owner() : nullptr; },
			[this]() -> engine::Object* {
				return IsChosen() && !knowsExit_ ? &WorldMapMenu::instance->exit->Owner() : nullptr;
			}};
}

void GuidedPhase::LeaveMap() {
	if (NavigationManager::Instance) NavigationManager::Instance->OnTargetReached.RemoveAll(this);
	WorldMapMenu::Opened.RemoveAll(this);
	WorldMapMenu::Closed.RemoveAll(this);
}

bool GuidedPhase::IsChosen() const {
	const Icon* wanted = icon_();
	// The highlight alone isn't enough, since it may be gone after arrival; wasThere_ keeps the
	// choice true from then on.
	return wasThere_ || (wanted && wanted->IsHighlighted());
}

// They may have chosen another place. By now the map has forgotten which.
bool GuidedPhase::IsWhereMapLed() const {
	const Icon* wanted = icon_();
	if (!wanted) return false;
	const glm::vec3 led = NavigationManager::Instance->PlaceOf(NavigationManager::Goal::Chosen);
	// A tolerance, not equality: 0.4 apart is the same place, 1.0 is another.
	return glm::distance(WorldMap::Instance->PlaceOf(*wanted), led) < 1;
}

void GuidedPhase::FocusOnIcon() {
	Icon* icon = icon_();
	if (!icon || IsChosen()) return;
	icon->Owner().MoveToFront();  // others may lie there, too
	WorldMapMenu::instance->FocusPosition(engine::RectTransform::Of(icon->Owner())->ScreenPosition());
}

// --- the phone

Phone& GuidedPhase::GetPhone() {
	return *PhoneBuzz::Instance->Get<Phone>();
}

GuidedWay::Control GuidedPhase::ToApp(AppType app) {
	return GuidedWay::To(GetPhone().GetApplicationIcon(app)->applicationButton);
}

void GuidedPhase::UnlockApp(AppType app) {
	GetPhone().UnlockIcon(app);
	GetPhone().HighlightApplicationIcon(app, true);
}

void GuidedPhase::RemoveBadge(AppType app) {
	GetPhone().HighlightApplicationIcon(app, false);
}

void GuidedPhase::Notify(const PhoneBuzzNotifcation& notification) {
	PhoneBuzz::Instance->ShowNotification(notification);
}

}  // namespace game
