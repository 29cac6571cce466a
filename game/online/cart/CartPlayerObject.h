#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace engine {
class AudioSource;
class MeshRenderer;
class RigidBody;
}  // namespace engine

namespace game::CartMiniGame {

class CartUIManager;

enum class PlayerState { Loading, Ready, Tick };
BOOST_DESCRIBE_ENUM(PlayerState, Loading, Ready, Tick)

// A player's kart. Each press of the accelerator is a push; then it rolls where it looks.
class CartPlayerObject : public engine::NetworkBehaviour {
public:
	game::CartMiniGame::PlayerState PlayerState = PlayerState::Loading;
	int Gates = 0;  // passed in this lap
	NETWORKED(PlayerState, Gates)
	int Player() const;  // whose it is

	void SetCanvas(CartUIManager& screen);  // and is ready to race
	void StartTimer();
	void SetState(game::CartMiniGame::PlayerState state) { PlayerState = state; }

	// --- its controls
	void Accelerate();
	void SetBraking(bool braking) { isBraking = braking; }
	void Brake(float seconds);                  // for so long, at once
	float Speed() const;                        // m/s
	void Steer(float way) { steering_ = way; }  // -1 left, 1 right
	void Rpc_ThrowCartThrowable();
	// Of a kart that somebody else drives: something flies there. Once for each throw.
	bool CanHaveThrown(const glm::vec3& place);

	// On its player's machine: a throwable has hit it.
	void ApplySlowEffect(float effectDuration);
	bool IsSlowed() const { return slowed_ > 0; }
	void RPC_Slip();
	// Whether the others have seen it pass all gates since they were last asked.
	bool WasSeenGoRound();
	// On its player's machine: one lap more.
	void HandleLapEnd();
	engine::Event<> OnPlayerFinishedLap;

protected:
	void Spawned() override;
	void StateChanged() override;
	void Tick(float seconds) override;
	void Frame() override;

private:
	void Paint();
	void StayOnTrack();
	void Move(float seconds);
	void Turn(float seconds);
	static glm::vec3 Limited(const glm::vec3& velocity, float limit);

	float deAccelerateAmount = 0.8f;
	float maxSpeedAfterSlow = 5;  // m/s along each axis
	float brakingSpeed = 3;
	float maxSpeed = 15;        // m/s along each axis
	float forceAmount = 2;      // m/s of a push
	float steeringAmount = 80;  // degrees a second
	float throwPause = 1.5f;    // seconds from one throw to the next
	std::string throwable_;     // its template
	engine::Ref<engine::Object> throwTransform;
	engine::Ref<engine::Object> arrowGO;
	engine::Ref<engine::Object> body;         // what turns when it slips
	engine::Ref<engine::MeshRenderer> paint;  // in its driver's colour
	engine::Ref<engine::AudioSource> motor;
	engine::Ref<engine::AudioSource> slipping;

	engine::Ref<engine::RigidBody> _rb;
	engine::Ref<CartUIManager> cartUiManager;
	bool isBraking = false;
	float steering_ = 0;
	float slowed_ = 0;      // seconds left
	float untilThrow_ = 0;  // seconds, until it can throw again
	glm::vec3 stood_{0};    // a frame ago
	int gatesSeen_ = 0;     // that it has passed, one after the other, where others drive it

	BOOST_DESCRIBE_CLASS(CartPlayerObject, (engine::NetworkBehaviour), (RPC_Slip, Rpc_ThrowCartThrowable), (),
						 (deAccelerateAmount, maxSpeedAfterSlow, brakingSpeed, throwPause, throwable_, throwTransform,
						  arrowGO, body, paint, motor, slipping))
};

}  // namespace game::CartMiniGame
