/*
 * Evaluates a curve, either a named ease or a smooth line through points, and reads and writes
 * both as JSON. At uses the ease when there are no points; otherwise it blends the values and
 * slopes of the two points around the time. Points from code and from JSON both pass through From,
 * which fills in the slopes that were not given.
 */
#include "engine/tween/Curve.h"

#include <algorithm>
#include <numbers>

namespace engine {

namespace {

// Four parabolas that meet at 1. Strength is Width squared, so at x = 1 / Width the first gives 1,
// and the second gives 0.25 + 0.75, the same.
float BounceOut(float x) {
	constexpr float Strength = 7.5625f;
	constexpr float Width = 2.75f;
	if (x < 1 / Width) return Strength * x * x;
	if (x < 2 / Width) return Strength * (x - 1.5f / Width) * (x - 1.5f / Width) + 0.75f;
	if (x < 2.5f / Width) return Strength * (x - 2.25f / Width) * (x - 2.25f / Width) + 0.9375f;
	return Strength * (x - 2.625f / Width) * (x - 2.625f / Width) + 0.984375f;
}

// The first half of each family, in the order of the enumeration; the other forms are made from it by turning it round.
constexpr std::array<float (*)(float), 10> SlowStarts{
	[](float x) { return 1 - std::cos(x * std::numbers::pi_v<float> / 2); },
	[](float x) { return x * x; },
	[](float x) { return x * x * x; },
	[](float x) { return x * x * x * x; },
	[](float x) { return x * x * x * x * x; },
	[](float x) { return x <= 0 ? 0 : std::exp2(10 * x - 10); },
	[](float x) { return 1 - std::sqrt(std::max(0.f, 1 - x * x)); },
	[](float x) { return x * x * (2.70158f * x - 1.70158f); },
	[](float x) {
		// Without this the curve would start at about -0.0005 instead of 0.
		if (x <= 0 || x >= 1) return x;
		return -std::exp2(10 * x - 10) * std::sin((10 * x - 10.75f) * 2 * std::numbers::pi_v<float> / 3);
	},
	[](float x) { return 1 - BounceOut(1 - x); },
};

float Eased(Ease ease, float x) {
	x = std::clamp(x, 0.f, 1.f);
	if (ease == Ease::Linear) return x;
	// After Linear the eases come in threes, so the enumeration and SlowStarts must keep the same
	// order. OutCubic is 8: place 7, family 2, form 1.
	const int place = static_cast<int>(ease) - 1;
	const auto in = SlowStarts[static_cast<std::size_t>(place / 3)];
	switch (place % 3) {
		case 0: return in(x);
		case 1: return 1 - in(1 - x);
		// InOutQuad at 0.75 takes in(0.5) = 0.25 and gives 1 - 0.125 = 0.875.
		default: return x < 0.5f ? in(2 * x) / 2 : 1 - in(2 - 2 * x) / 2;
	}
}

}  // namespace

Curve Curve::Through(std::vector<glm::vec2> points) {
	std::vector<Point> made;
	for (const glm::vec2& point : points) made.push_back({point.x, point.y, 0});
	return From(std::move(made), std::vector<bool>(points.size(), false));
}

Curve Curve::From(std::vector<Point> points, const std::vector<bool>& sloped) {
	const auto slope = [&](std::size_t a, std::size_t b) {
		const float time = points[b].time - points[a].time;
		// Points at the same time, or a single point, get slope 0 instead of a division by 0.
		return time > 0 ? (points[b].value - points[a].value) / time : 0;
	};
	const std::size_t count = points.size();
	for (std::size_t i = 0; i < count; ++i) {
		// The slope of the line between both neighbours; an end point stands in for its missing
		// one. In (0, 0), (0.3, 1.2), (1, 1) the middle gets 1 and the first 4.
		if (!sloped[i]) points[i].slope = slope(i ? i - 1 : 0, std::min(i + 1, count - 1));
	}
	Curve curve;
	curve.points_ = std::move(points);
	return curve;
}

float Curve::At(float time) const {
	if (points_.empty()) return Eased(ease_, time);
	// The first point strictly later than the time, which needs points in order. So b lies after a
	// and length is not 0; of two points at one time, the latter holds from there on.
	const auto next = std::upper_bound(points_.begin(), points_.end(), time,
									   [](float t, const Point& point) { return t < point.time; });
	if (next == points_.begin()) return next->value;
	const Point& a = *std::prev(next);
	if (next == points_.end()) return a.value;
	const Point& b = *next;
	const float length = b.time - a.time;
	const float x = (time - a.time) / length;
	const float y = 1 - x;
	// A cubic Hermite blend; slopes are multiplied by length because x runs from 0 to 1. Halfway,
	// each value counts half and each slope an eighth of length, b's negatively.
	return a.value * (1 + 2 * x) * y * y + a.slope * length * x * y * y + b.value * x * x * (3 - 2 * x) -
		   b.slope * length * x * x * y;
}

Json JsonForm<Curve>::Write(const Curve& curve, const JsonStyle&) {
	if (curve.points_.empty()) return std::string(EnumName(curve.ease_));
	Json points = Json::array();
	for (const Curve::Point& point : curve.points_) points.push_back({point.time, point.value, point.slope});
	return points;
}

void JsonForm<Curve>::Read(const Json& json, Curve& curve, const JsonStyle&) {
	if (json.is_string()) {
		const auto ease = EnumFromName<Ease>(json.get_ref<const std::string&>());
		if (!ease) json_detail::Mismatch("the name of an ease", json);
		curve = *ease;
		return;
	}
	// An empty list is refused because a curve without points stands for an ease.
	if (!json.is_array() || json.empty()) json_detail::Mismatch("an ease or a list of points", json);
	std::vector<Curve::Point> points;
	std::vector<bool> sloped;
	for (const Json& item : json) {
		if (!item.is_array() || item.size() < 2 || item.size() > 3) json_detail::Mismatch("[time, value]", item);
		float numbers[3] = {};
		json_detail::ReadFloats(item, numbers, static_cast<int>(item.size()));
		if (!points.empty() && numbers[0] < points.back().time) json_detail::Mismatch("a later time", item);
		points.push_back({numbers[0], numbers[1], numbers[2]});
		// Noted apart from the number, so a written slope of 0 is not replaced by a computed one.
		sloped.push_back(item.size() == 3);
	}
	curve = Curve::From(std::move(points), sloped);
}

}  // namespace engine
