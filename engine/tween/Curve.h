#pragma once

#include <vector>

#include "engine/base/Json.h"

namespace engine {

enum class Ease {
	// clang-format off
	Linear,
	InSine, OutSine, InOutSine,
	InQuad, OutQuad, InOutQuad,
	InCubic, OutCubic, InOutCubic,
	InQuart, OutQuart, InOutQuart,
	InQuint, OutQuint, InOutQuint,
	InExpo, OutExpo, InOutExpo,
	InCirc, OutCirc, InOutCirc,
	InBack, OutBack, InOutBack,
	InElastic, OutElastic, InOutElastic,
	InBounce, OutBounce, InOutBounce,
	// clang-format on
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
					InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc,
					OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce,
					OutBounce, InOutBounce)

// How a value goes over time: one of the known eases, or a line drawn through points by whoever authors it.
// Files write "OutBack" or [[0, 0], [0.3, 1.2], [1, 1]]; a third number gives the slope at that point.
class Curve {
public:
	struct Point {
		float time = 0;
		float value = 0;
		float slope = 0;
	};

	Curve(Ease ease = Ease::Linear) : ease_(ease) {}
	// Smooth through all points, given in the order of time.
	static Curve Through(std::vector<glm::vec2> points);

	// Before the first and after the last point the value stays.
	float At(float time) const;

private:
	friend struct JsonForm<Curve>;
	static Curve From(std::vector<Point> points, const std::vector<bool>& sloped);

	Ease ease_;
	std::vector<Point> points_;  // none: the ease holds
};

template <>
struct JsonForm<Curve> {
	static Json Write(const Curve& curve, const JsonStyle&);
	static void Read(const Json& json, Curve& curve, const JsonStyle&);
};

}  // namespace engine
