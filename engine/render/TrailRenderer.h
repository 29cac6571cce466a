#pragma once

#include <deque>

#include "engine/render/SpeckList.h"
#include "engine/render/SpeckSource.h"

namespace engine {

// A band that follows its object and fades behind it.
class TrailRenderer : public SpeckSource {
public:
	bool emitting = true;
	float seconds = 0.4f;
	float width = 0.15f;
	Colour colour;
	float shine = 0;

	void Clear() { points_.clear(); }
	void Show(SpeckList& specks) const override;

protected:
	void Enabled() override;
	void LateFrame() override;

private:
	struct Point {
		glm::vec3 place;
		float age;
	};
	std::deque<Point> points_;  // the newest first

	BOOST_DESCRIBE_CLASS(TrailRenderer, (SpeckSource), (emitting, seconds, width, colour, shine), (Clear), ())
};

}  // namespace engine
