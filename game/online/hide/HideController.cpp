/*
 * Gives a hider the look of a random prop and a measure of fear. CurrentShape and ScaredMeter are
 * networked; Frame has CurrentShape compared with shown_, so a change that came over the network
 * is seen without a call of its own.
 */
#include "game/online/hide/HideController.h"

#include "engine/base/Random.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/sound/AudioSource.h"
#include "game/online/hide/Arena.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"

namespace game::PropHunt {

REGISTER_COMPONENT(HideController);

namespace {

// None until the place is there.
const std::vector<std::string>& AvailableShapes() {
	// Static, because a reference to it is returned.
	static const std::vector<std::string> none;
	const Arena* arena = PHGameManager::Instance ? PHGameManager::Instance->currentArena() : nullptr;
	return arena ? arena->Props().avaiableProps : none;
}

}  // namespace

void HideController::Spawned() {
	ChangeShape();
	PlayerController& player = *Get<PlayerController>();
	player.Wants.Add(this, [this, &player](const HideNSeekInput& input) {
		if (input.action && HasStateAuthority()) ChangeBodyState();
		if (input.secondAction) player.Rotate45();
	});
}

void HideController::ChangeShape() {
	// Returns before shown_ is touched, so the shape is still set once the arena is there.
	if (AvailableShapes().empty()) return;
	const int before = std::exchange(shown_, CurrentShape);
	if (before == CurrentShape) return;
	bodyShape->SetModel(AvailableShapes()[static_cast<std::size_t>(CurrentShape) % AvailableShapes().size()]);
	// shown_ begins at -1, so the first shape makes no sound.
	if (before >= 0) rustle->Play();
}

void HideController::ChangeBodyState() {
	const int shapes = static_cast<int>(AvailableShapes().size());
	// Never the same shape again: of 5 with number 3 worn, adding 1 to 4 gives 4, 0, 1 or 2.
	if (shapes > 1) CurrentShape = (CurrentShape + engine::Random::Inclusive(1, shapes - 1)) % shapes;
	ChangeShape();
}

void HideController::Tick(float seconds) {
	const auto& player = *Get<PlayerController>();
	fearThreshold.Tick(player.IsMoving() ? 0 : 1, seconds);
	ScaredMeter = std::clamp(ScaredMeter + (fearThreshold.CurrentState() ? seconds : -seconds), 0.f, maxScaredMeter);
}

float HideController::Fear() const {
	// With 10 and 15, a meter of 12.5 gives 0.5, and up to 10 no fear shows. The two limits must
	// differ.
	return std::clamp((ScaredMeter - ScaredThreshold) / (maxScaredMeter - ScaredThreshold), 0.f, 1.f);
}

void HideController::Frame() {
	ChangeShape();
	bodyShape->values.Set("_Effect_Intensity", Fear());
}

}  // namespace game::PropHunt
