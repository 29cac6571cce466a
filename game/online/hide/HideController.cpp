#include "game/online/hide/HideController.h"

#include "engine/base/Random.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/online/hide/PlayerController.h"

namespace game::PropHunt {

REGISTER_COMPONENT(HideController);

constexpr float Calm = 2;
constexpr float Uneasy = 4;

void HideController::Spawned() {
	ChangeShape();
	PlayerController& player = *Get<PlayerController>();
	player.Wants.Add(this, [this, &player](const HideNSeekInput& input) {
		if (input.action && HasStateAuthority()) ChangeBodyState();
		if (input.secondAction) player.Rotate45();
	});
}

void HideController::ChangeShape() {
	if (std::exchange(shown_, CurrentShape) != CurrentShape)
		bodyShape->SetModel(AvailableShapes[static_cast<std::size_t>(CurrentShape) % AvailableShapes.size()]);
}

void HideController::ChangeBodyState() {
	const int shapes = static_cast<int>(AvailableShapes.size());
	if (shapes > 1) CurrentShape = (CurrentShape + engine::Random::Inclusive(1, shapes - 1)) % shapes;
	ChangeShape();
}

void HideController::Tick(float seconds) {
	const auto& player = *Get<PlayerController>();
	stillness_ = std::clamp(stillness_ + (player.IsMoving() ? -seconds : seconds), Calm, Uneasy);
	if (stillness_ >= Uneasy) afraid_ = true;
	if (stillness_ <= Calm) afraid_ = false;
	ScaredMeter = std::clamp(ScaredMeter + (afraid_ ? seconds : -seconds), 0.f, maxScaredMeter);
}

void HideController::Frame() {
	const float fear = (ScaredMeter - ScaredThreshold) / (maxScaredMeter - ScaredThreshold);
	bodyShape->values.Set("_Glow", std::max(0.f, fear) * 0.6f);
}

}  // namespace game::PropHunt
