/*
 * Draws the arc of a throw and the mark at its end. Enabled picks the arc, from the banana in hand
 * or else the authored one; LateFrame then tests the way, puts the mark on the ground and redraws.
 * points_ stays in this object's space and is turned into world positions at each drawing.
 */
#include "game/player/things/AimIndicator.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/render/LineRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IDamagable.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Banana.h"

namespace game {

REGISTER_COMPONENT(AimIndicator);

void AimIndicator::Enabled() {
	// The authored arc must be saved before DrawArc writes world positions over it; read
	// afterwards, it would be transformed twice.
	if (usualPoints_.empty()) {
		usualPoints_ = _lineRenderer->points;
		usualMark_ = plusSign->LocalPosition();
	}
	const auto* banana = dynamic_cast<const Banana*>(_playerPick->GetCurrentThrowable());
	points_ = banana ? banana->linePositions : usualPoints_;
	plusSign->SetLocalPosition(banana ? banana->aimIndicatorPosition : usualMark_);
	// Reaches a little past the mark: 4 away gives a ray of 4.1.
	distanceToX = glm::distance(Owner().Position(), plusSign->Position()) + 0.1f;
	DrawArc();
}

void AimIndicator::LateFrame() {
	WatchTheWay();
	PutMarkOnGround();
	DrawArc();
}

void AimIndicator::WatchTheWay() {
	engine::Hit hit;
	const bool inTheWay =
		engine::PhysicsWorld::Current().Raycast(Owner().Position() + engine::Up, Owner().Forward(), distanceToX, &hit,
												_layerMask.bits, engine::Triggers::Ignored) &&
		hit.collider->Owner().Get<IDamagable>();
	// The colours are written only when the answer changes.
	if (inTheWay == _isDetect) return;
	_isDetect = inTheWay;
	_lineRenderer->colours = {inTheWay ? engine::Colour{1, 0, 0} : engine::Colour::White()};
}

void AimIndicator::PutMarkOnGround() {
	glm::vec3 above = plusSign->Position();
	// From height 1 the ray goes down 2, to -1. A hit above 0.75 is passed over and the mark stays
	// put; ground at 0.2 puts it at 0.3.
	above.y = 1;
	engine::Hit hit;
	if (engine::PhysicsWorld::Current().Raycast(above, -engine::Up, 2, &hit, _layerMask.bits,
												engine::Triggers::Ignored) &&
		hit.point.y <= 0.75f)
		plusSign->SetPosition(hit.point + engine::Up * 0.1f);
}

void AimIndicator::DrawArc() {
	_lineRenderer->points.resize(points_.size());
	std::transform(points_.begin(), points_.end(), _lineRenderer->points.begin(),
				   [this](const glm::vec3& point) { return Owner().ToWorld(point); });
	_lineRenderer->offset += engine::Clock::Delta();
}

}  // namespace game
