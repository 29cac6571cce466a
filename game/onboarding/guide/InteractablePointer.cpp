/*
 * Hangs an arrow over a thing and swaps it for the interact button once the player's interaction
 * reports the awaited icon. For a thing in the house it also guides the way, to the entrance while
 * the player is outside and to the thing while they are inside, and changes over when they enter
 * or leave. Begin attaches the listeners and End detaches them; Frame renews a guide that has run
 * out too early.
 */
#include "game/onboarding/guide/InteractablePointer.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/House.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Interaction.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(InteractablePointer);

namespace {

bool IsAtHome(const engine::Object& thing) {
	const engine::Object* place = &thing;
	while (place && House::Instance && place != &House::Instance->Owner()) place = place->Parent();
	return place;
}

}  // namespace

void InteractablePointer::Begin(engine::Object& thing, InteractableSprite icon, const glm::vec3& arrowOffset) {
	// Takes off the listeners of an earlier thing first, or they would be called twice.
	End();
	icon_ = icon;
	thing_ = &thing;
	arrowOffset_ = arrowOffset;
	IndicatorSystem::Instance().SetArrowIndicator(thing, arrowOffset);
	auto& interaction = *CityPlayer::Character()->Get<Player_Interaction>();
	interaction.InteractableFound.Add(this, &InteractablePointer::HandleFound);
	interaction.NoInteractable.Add(this, &InteractablePointer::HandleNoInteractable);
	isAtHome_ = IsAtHome(thing);
	if (!isAtHome_) return;
	GlobalEventSystem::Instance->Listen(GEvent::PlayerEnteredHouse, this, &InteractablePointer::LeadThroughHouse);
	GlobalEventSystem::Instance->Listen(GEvent::PlayerExitHouse, this, &InteractablePointer::LeadHome);
	// The events tell only of changes, so the first lead is chosen by where the player is now.
	CityPlayer::Character()->inHouse ? LeadThroughHouse() : LeadHome();
}

void InteractablePointer::End() {
	// An icon of None means that nothing was begun, so End can be called at any time. Begin
	// therefore needs a real icon.
	if (icon_ == InteractableSprite::None) return;
	icon_ = InteractableSprite::None;
	inReach_ = false;
	IndicatorSystem::Instance().EndArrow();
	if (auto* character = CityPlayer::Character()) {
		character->Get<Player_Interaction>()->InteractableFound.RemoveAll(this);
		character->Get<Player_Interaction>()->NoInteractable.RemoveAll(this);
	}
	// The house listeners were added only for a thing at home, so only then are they removed.
	if (!std::exchange(isAtHome_, false)) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::PlayerEnteredHouse, this,
												&InteractablePointer::LeadThroughHouse);
	GlobalEventSystem::Instance->RemoveListener(GEvent::PlayerExitHouse, this, &InteractablePointer::LeadHome);
	if (std::exchange(leads_, false)) NavigationManager::Instance->EndGuide(NavigationManager::Goal::Chosen);
}

// The arrow leaves at the door, and for a place that the player chooses on the map. Whoever walks on needs it again.
void InteractablePointer::Frame() {
	// While a chosen goal is still being guided to, it is left alone, whether it was set here or
	// not.
	if (!leads_ || !thing_ || !NavigationManager::Instance ||
		NavigationManager::Instance->Guides(NavigationManager::Goal::Chosen))
		return;
	const PlayerControllor* character = CityPlayer::Character();
	if (!character) return;
	const engine::Object* place = character->inHouse ? thing_.Get() : NavigationManager::Instance->WayIn();
	constexpr float Away = 8;  // metres; more than where the arrow leaves
	// At 10 metres the lead is given anew, at 5 it isn't: so close, the arrow would just leave
	// again.
	if (!place || glm::distance(place->Position(), CityPlayer::Place()->Position()) < Away) return;
	character->inHouse ? LeadThroughHouse() : LeadHome();
}

GuidedWay::Control InteractablePointer::Button() {
	// The function may outlive this component, so it holds a Ref and checks it. It asks for
	// inReach_ at each call, which lets a GuidedWay follow the player in and out of reach.
	return [self = engine::Ref(this)]() -> engine::Object* {
		const auto* controls = PlayerOnScreenControls::Instance.Get();
		return self && self->inReach_ && controls ? controls->InteractButton() : nullptr;
	};
}

void InteractablePointer::HandleFound(const glm::vec3&, InteractableSprite icon, const std::string&) {
	// The icon alone decides: another one means that something else is in reach now, which counts
	// as having left the thing.
	if (icon != icon_) return HandleNoInteractable();
	// The exchange hides the arrow only on the change, however often the same find is reported.
	if (!std::exchange(inReach_, true)) IndicatorSystem::Instance().HideArrow();
}

void InteractablePointer::HandleNoInteractable() {
	if (std::exchange(inReach_, false)) IndicatorSystem::Instance().ShowArrow();
}

void InteractablePointer::LeadHome() {
	leads_ = true;
	NavigationManager& way = *NavigationManager::Instance;
	way.NavigateToHouse();
	constexpr glm::vec3 BeforeDoor{-0.7f, 1.4f, 0};
	// Without a way in, the arrow stays where it was.
	if (way.WayIn()) IndicatorSystem::Instance().SetArrowIndicator(*way.WayIn(), BeforeDoor);
}

// It may stand some rooms away.
void InteractablePointer::LeadThroughHouse() {
	// The house events can still come after the thing is gone.
	if (!thing_) return;
	leads_ = true;
	IndicatorSystem::Instance().SetArrowIndicator(*thing_, arrowOffset_);
	NavigationManager::Instance->Guide(NavigationManager::Goal::Chosen, thing_->Position());
}

}  // namespace game
