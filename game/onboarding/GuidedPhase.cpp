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
	icon_ = std::move(icon);
	knowsExit_ = wasThere_ = false;
	if (NavigationManager* arrows = NavigationManager::Instance) {
		arrows->OnTargetReached.RemoveAll(this);
		arrows->OnTargetReached.Add(this, [this] { wasThere_ |= knowsExit_; });
	}
	engine::Button& open = *PlayerHUD::Current()->b_Map;
	open.OnClick.RemoveAll(this);
	open.OnClick.Add(this, [this] { Later(0.1, &GuidedPhase::FocusOnIcon); });
	const auto isChosen = [this] {
		const Icon* wanted = icon_();
		return wasThere_ || (wanted && wanted->IsHighlighted());
	};
	return {[&open, isChosen]() -> engine::Object* { return isChosen() ? nullptr : &open.Owner(); },
			[this, isChosen]() -> engine::Object* { return icon_() && !isChosen() ? &icon_()->Owner() : nullptr; },
			[this, isChosen]() -> engine::Object* {
				return isChosen() && !knowsExit_ ? &WorldMapMenu::instance->exit->Owner() : nullptr;
			}};
}

void GuidedPhase::FocusOnIcon() {
	WorldMapMenu* map = WorldMapMenu::instance;
	Icon* icon = icon_();
	if (!map || !icon || icon->IsHighlighted()) return;
	icon->Owner().MoveToFront();  // others may lie there, too
	map->FocusPosition(engine::RectTransform::Of(icon->Owner())->ScreenPosition());
	map->exit->OnClick.RemoveAll(this);
	map->exit->OnClick.Add(this, [this] { knowsExit_ = icon_() && icon_()->IsHighlighted(); });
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
