/*
 * Draws four lines each frame: where the player and the obstacle face, the way between them and
 * the way aside. Both calculations start from Towards, the direction from player to obstacle, and
 * need both objects to be set.
 */
#include "game/start/AvoidTest.h"

#include "engine/render/LineRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(AvoidTest);

void AvoidTest::Created() {
	for (auto& line : lines_) line = &Owner().Add<engine::LineRenderer>();
}

void AvoidTest::Frame() {
	if (!player || !obsticle) return;
	const glm::vec3 from = player->Position();
	const glm::vec3 to = obsticle->Position();
	Draw(0, from, from + player->Forward(), {0, 0, 1, 1});
	Draw(1, to, to + obsticle->Forward(), {1, 0, 0, 1});
	Draw(2, from, to, {1, 0, 1, 1});
	CalculateAvoid();
	Draw(3, from, from + escapeVector, {0, 1, 0, 1});
}

void AvoidTest::CalculateAvoid() {
	const glm::vec3 d = Towards();
	// A quarter turn on the ground, with its sign chosen by d. For d = (0.6, 0, 0.8) it is (-0.8,
	// 0, 0.6), then turned round to (0.8, 0, -0.6).
	glm::vec3 escape(-d.z, 0, d.x);
	if (d.x > 0) escape = -escape;
	escapeVector = d.z >= 0 ? escape : -escape;
}

void AvoidTest::CalcualteAngle() {
	const glm::vec3 d = Towards();
	float towards = glm::degrees(std::acos(d.x));
	// acos gives only 0 to 180, so the other half is mirrored: d = (0, 0, -1) gives 90 and becomes
	// 270.
	if (d.z < 0) towards = 360 - towards;
	if (angle < 0) angle += 360;
	const float side = angle;
	const auto direction = [&](float degrees) {
		const float turn = glm::radians(degrees);
		return player->Rotation() * glm::vec3(std::cos(turn), 0, std::sin(turn));
	};
	CheckRightV = direction(towards - side);
	if (towards + side > 0) angle = side - 360;
	CheckLeftV = direction(towards + side);
}

glm::vec3 AvoidTest::Towards() const {
	const glm::vec3 way = obsticle->Position() - player->Position();
	const float distance = glm::length(way);
	// Avoids a division by zero when both stand in one place.
	return distance > 0.00001f ? way / distance : glm::vec3(0);
}

void AvoidTest::Draw(std::size_t line, const glm::vec3& from, const glm::vec3& to, const engine::Colour& colour) {
	lines_[line]->points = {from, to};
	lines_[line]->colours = {colour};
}

}  // namespace game
