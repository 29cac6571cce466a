/*
 * Plain geometry for the interface: boxes with y up, margins with their JSON form, and nine
 * anchors whose order in the enum carries the arithmetic below.
 */
#pragma once

#include <glm/glm.hpp>

#include "engine/base/Json.h"

namespace engine {

// An upright rectangle, y up.
struct Box {
	glm::vec2 from{0, 0};
	glm::vec2 to{0, 0};

	glm::vec2 Size() const { return to - from; }
	glm::vec2 Middle() const { return (from + to) * 0.5f; }
	// The lower edges belong to the box, the upper ones don't, so a point where two boxes touch
	// lies in only one of them.
	bool Has(const glm::vec2& point) const {
		return point.x >= from.x && point.y >= from.y && point.x < to.x && point.y < to.y;
	}
	bool IsEmpty() const { return to.x <= from.x || to.y <= from.y; }
	// Boxes that don't meet give a reversed one: 0..2 and 5..8 become 5..2, which IsEmpty reports.
	Box Common(const Box& other) const { return {glm::max(from, other.from), glm::min(to, other.to)}; }
	Box Grown(float by) const { return {from - by, to + by}; }
	friend bool operator==(const Box&, const Box&) = default;
};

// Room inside an edge. Files write one number, [sides, top and bottom] or [left, top, right, bottom].
struct Margins {
	float left = 0;
	float top = 0;
	float right = 0;
	float bottom = 0;

	Margins() = default;
	Margins(float all) : Margins(all, all, all, all) {}
	Margins(float l, float t, float r, float b) : left(l), top(t), right(r), bottom(b) {}
	float Across() const { return left + right; }
	float Down() const { return top + bottom; }
	friend bool operator==(const Margins&, const Margins&) = default;
};

template <>
struct JsonForm<Margins> {
	static Json Write(const Margins& value, const JsonStyle&) {
		return Json::array({value.left, value.top, value.right, value.bottom});
	}
	static void Read(const Json& json, Margins& value, const JsonStyle& style);
};

// Where something sits in its place.
enum class Anchor { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight };
BOOST_DESCRIBE_ENUM(Anchor, TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight)

// 0..1 from the lower left.
constexpr glm::vec2 PlaceOf(Anchor anchor) {
	// Anchors count in rows of three from the top: Right is 5, so column 2 and row 1, which gives
	// (1, 0.5).
	const int i = static_cast<int>(anchor);
	return {static_cast<float>(i % 3) * 0.5f, 1 - static_cast<float>(i / 3) * 0.5f};
}
constexpr Anchor Mirrored(Anchor anchor) {
	const int i = static_cast<int>(anchor);
	// Only the column is flipped: Left, 3, becomes 5, Right, while Centre, 4, stays 4.
	return static_cast<Anchor>(i + 2 - 2 * (i % 3));
}

}  // namespace engine
