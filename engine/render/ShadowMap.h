#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <utility>
#include <vector>

namespace engine {

// How far the sun's light reaches, as a picture taken from the sun. What stands still is drawn once and kept apart, so
// that in most frames only moving things have to be drawn over it.
class ShadowMap {
public:
	int Size() const { return size_; }
	void SetSize(int pixels);

	// Ready for the still things to be drawn; false when those known by this key are there already.
	bool BeginStill(uint64_t key);
	// Ready for the moving things, with the still ones in place. The boxes say where those will be drawn, from -1 to 1
	// on both axes: only there, and where they were in the last frame, the still things have to be put back.
	using Area = std::pair<glm::vec2, glm::vec2>;
	void BeginMoving(const std::vector<Area>& areas);

	uint32_t Texture() const { return all_.texture; }

private:
	struct Layer {
		uint32_t texture = 0;
		uint32_t frame = 0;
	};
	void Make(Layer& layer, bool compared) const;
	void Begin(const Layer& layer) const;
	static std::vector<Area> Joined(const std::vector<Area>& areas);

	int size_ = 0;
	uint64_t key_ = 0;
	Layer still_;
	Layer all_;
	std::vector<Area> drawnOver_;
	bool isNew_ = true;
};

}  // namespace engine
