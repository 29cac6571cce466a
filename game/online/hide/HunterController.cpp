/*
 * Gives the hunter a strike and a radar pulse, each with its own cooldown. Input is acted on only
 * with state authority, and RPCs start the effects on the peers. RPCRadarVisuals sets pulse_
 * going, Frame advances it, and Tick reads it to look for hiders inside the growing ring, so the
 * search depends on Frame running too.
 */
#include "game/online/hide/HunterController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "engine/sound/AudioSource.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"

namespace game::PropHunt {

REGISTER_COMPONENT(HunterController);

namespace {

std::vector<HideController*> HidersWithin(const glm::vec3& place, float metres) {
	auto hiders = engine::Session::All<HideController>();
	std::erase_if(hiders, [&](const auto* hider) { return glm::distance(hider->Owner().Position(), place) > metres; });
	return hiders;
}

}  // namespace

HunterController* HunterController::Own() {
	for (auto* each : engine::Session::All<HunterController>()) {
		if (each->HasInputAuthority()) return each;
	}
	return nullptr;
}

void HunterController::Spawned() {
	Get<PlayerController>()->Wants.Add(this, [this](const HideNSeekInput& input) {
		if (!HasStateAuthority()) return;
		// Comparing with exactly 0 works because std::max in Tick stops the countdown there.
		if (input.action && AttackSkill == 0) DetectPlayer();
		if (!input.secondAction || RadarSkill > 0) return;
		RadarSkill = radarCooldown;
		CallOn(Peers::All, "RPCRadarVisuals");
	});
}

void HunterController::Tick(float seconds) {
	AttackSkill = std::max(0.f, AttackSkill - seconds);
	RadarSkill = std::max(0.f, RadarSkill - seconds);
	// Once somebody is found, that holds until the duration of the pulse is over, even if they get
	// away; then it falls back to false.
	const bool finds =
		pulse_ >= 0 && pulse_ < duration && (PlayersFound || !HidersWithin(Owner().Position(), RadarSize()).empty());
	// Only the change from false to true makes the sound, so it is heard once a pulse.
	if (finds && !PlayersFound) CallOn(Peers::Owner, "RPCMakeSound");
	PlayersFound = finds;
}

void HunterController::DetectPlayer() {
	// The cooldown begins even when nobody is hit.
	AttackSkill = attackCooldownSeconds;
	CallOn(Peers::All, "RPC_PlayAttackAnimation");
	// The centre lies half a metre ahead, so a radius of 1.3 reaches 1.8 metres forward but only
	// 0.8 back.
	const glm::vec3 reach = Owner().Position() + Owner().Forward() * 0.5f;
	for (const HideController* hider : HidersWithin(reach, hurtSphereRaduis))
		PHGameManager::Instance->PlayerFound(*hider->Get<PlayerController>());
}

void HunterController::RPC_PlayAttackAnimation() {
	if (auto* animator = Owner().GetInChildren<engine::Animator>()) animator->SetTrigger("Attack");
	swing->Play();
}

void HunterController::RPCRadarVisuals() {
	pulse_ = 0;
	found_ = false;
	radarVisuals->SetActive(true);
	pulse->Play();
}

void HunterController::RPCMakeSound() {
	audiosource->Play();
}

float HunterController::RadarSize() const {
	// After 1.25 of 2.5 seconds, a ring of 6 metres has grown to 3. The min keeps it at full size
	// while it lingers.
	return radarMaxSize * std::min(1.f, pulse_ / duration);
}

void HunterController::Frame() {
	if (pulse_ < 0) return;
	pulse_ += engine::Clock::Delta();
	radarVisuals->SetLocalScale(glm::vec3(RadarSize(), 1, RadarSize()));
	// Tick clears PlayersFound when the duration ends; found_ keeps the colour for as long as the
	// ring remains.
	found_ |= PlayersFound;
	radarVisuals->Get<engine::MeshRenderer>()->values.Set("_BaseColor",
														  engine::Colour::From(found_ ? "danger" : "mint"));
	if (pulse_ < duration + visualRemianTime) return;
	pulse_ = -1;
	radarVisuals->SetActive(false);
}

}  // namespace game::PropHunt
