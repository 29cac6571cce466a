#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/content/Template.h"

namespace engine {
class Mesh;
}

namespace game::CartMiniGame {

// Things that stand along the road in turn, and look at it.
struct Roadside {
	std::vector<engine::Asset<engine::Template>> things;
	float from = 0, to = 1;  // parts of the way round
	float every = 10;        // metres
	float away = 3;          // metres from the right rail to their middle; below 0 from the left one
	BOOST_DESCRIBE_CLASS(Roadside, (), (things, from, to, every, away), (), ())
};

// Builds a race track along a closed line: the road with kerbs and rails, its gates in order, the finish and the grid,
// and what stands beside it.
class RaceTrack : public engine::Component {
public:
	static inline engine::Ref<RaceTrack> instance;
	// From the finish to a place on the road, as a part of the whole way round.
	float PartAt(const glm::vec3& place) const;
	// Metres along x or z, whichever leads further: a kart's speed is limited along each of them.
	float LengthAlongAxes() const { return lengthAlongAxes_; }
	// The nearest place between the rails.
	glm::vec3 OntoRoad(const glm::vec3& place) const;

protected:
	void Created() override;

private:
	struct Step {
		glm::vec3 place;
		glm::vec3 forward;
		glm::vec3 right;
	};
	void Measure();
	const Step& At(float part) const;
	std::size_t NearestStep(const glm::vec3& place) const;
	static void Put(engine::Object& object, const Step& step, float aside = 0);
	void BuildRoad();
	void AddStrip(engine::Mesh& mesh, float from, float to, float height, std::vector<std::string> colours,
				  std::size_t every) const;
	void BuildRails();
	void BuildGates();
	void Line(const Roadside& row);

	std::vector<glm::vec2> points;  // x and z, in metres; it begins at the first
	float width = 10;
	int gates = 6;
	int places = 7;
	std::vector<Roadside> roadside;
	engine::Ref<engine::Object> finish;
	engine::Ref<engine::Object> checkPoints;
	engine::Ref<engine::Object> grid;
	std::vector<Step> steps_;  // a metre long each
	float lengthAlongAxes_ = 0;

	BOOST_DESCRIBE_CLASS(RaceTrack, (engine::Component), (), (),
						 (points, width, gates, places, roadside, finish, checkPoints, grid))
};

}  // namespace game::CartMiniGame
