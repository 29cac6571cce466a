#pragma once

#include "engine/render/SpeckList.h"
#include "engine/render/SpeckSource.h"

namespace engine {

// A line through points of the world, or of its object's space: whole, or in dashes that can run along it.
class LineRenderer : public SpeckSource {
public:
	std::vector<glm::vec3> points;
	bool local = false;  // they are told from its object
	float width = 0.1f;
	std::vector<Colour> colours{Colour::White()};  // from the first point to the last
	float dash = 0;                                // metres; 0 is a whole line
	float gap = 0;
	float offset = 0;   // of the dashes, in pairs of dash and gap
	bool lying = true;  // on the ground instead of facing the viewer
	float shine = 0;
	bool soft = false;  // fades towards its edges

	void Show(SpeckList& specks) const override;

private:
	Colour ColourAt(float part) const;

	BOOST_DESCRIBE_CLASS(LineRenderer, (SpeckSource),
						 (points, local, width, colours, dash, gap, offset, lying, shine, soft), (), ())
};

}  // namespace engine
