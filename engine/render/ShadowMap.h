#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

class Shader;

// How far the sun's light reaches, as a picture taken from the sun. What stands still is drawn once and kept apart, so
// that in most frames only moving things have to be drawn over it.
class ShadowMap {
public:
	ShadowMap();
	~ShadowMap();

	int Size() const { return size_; }
	void SetSize(int pixels);

	// Ready for the still things to be drawn; false when those known by this key are there already.
	bool BeginStill(uint64_t key);
	// Ready for the moving things, with the still ones in place. The boxes say where those will be drawn, from -1 to 1
	// on both axes: there the still things will have to be put back.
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
	void PutBack(const std::vector<Area>& areas) const;

	int size_ = 0;
	uint64_t key_ = 0;
	Layer still_;
	Layer all_;
	std::unique_ptr<Shader> copy_;
	uint32_t copyArray_ = 0;
	uint32_t copyBuffer_ = 0;
	std::vector<Area> drawnOver_;
	bool isNew_ = true;
};

}  // namespace engine
