#pragma once

#include <glm/glm.hpp>

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <vector>

#include "engine/model/Bounds.h"
#include "engine/render/MeshBuffer.h"
#include "engine/render/NamedValues.h"
#include "engine/render/Shader.h"
#include "engine/render/ShadowMap.h"

namespace engine {

class BodyPose;
class Daylight;
class Material;
class Mesh;
class Texture;
class SpeckList;
enum class Surface;

// One section of one thing, to be drawn.
struct DrawItem {
	const Mesh* mesh;
	MeshPart part;
	const Material* material;
	const glm::mat4* place;
	const Appearance* look;
	const BodyPose* pose;
	float distance;  // for sorting
};

// What a picture is taken with.
struct DrawView {
	glm::mat4 view{1};
	glm::mat4 projection{1};
	glm::vec3 eye{0};
	glm::ivec2 size{0};
	bool turnedOver = false;  // the first row is the top one, see RenderTarget
};

// Where shadows are wanted: seen from the sun, a square round the centre.
struct ShadowArea {
	static constexpr float Margin = 3;  // metres that the view may move before all is drawn anew

	glm::vec3 centre{0};
	float radius = 0;  // half of its side
};

// Draws lists of things with the graphics card: shadows, sky, solid things from near to far, see-through ones from far
// to near. Belongs to one window.
class ScenePainter {
public:
	ScenePainter();
	~ScenePainter();

	void BeginFrame(const Daylight& daylight, float time);
	const Daylight& Light() const { return *daylight_; }
	// Shadows in this area, for the pictures drawn after it. The key stands for the still things and how they lie.
	void DrawShadows(const ShadowArea& area, const std::vector<DrawItem>& still, uint64_t stillKey,
					 const std::vector<DrawItem>& moving, const std::vector<Bounds>& movingBoxes);
	static glm::mat3 FromSun(const Daylight& daylight);  // turns the world so that the sun shines along z
	glm::mat4 ShadowView(const ShadowArea& area) const;
	// In metres.
	float ShadowPixel(const ShadowArea& area) const {
		return 2 * (area.radius + ShadowArea::Margin) / static_cast<float>(shadows_.Size());
	}

	// What the next view shows. Touches no picture yet.
	void Arrange(const std::vector<DrawItem>& items);
	void BeginView(const DrawView& view);
	void Draw(bool withSky);
	void DrawSpecks(const SpeckList& specks);

	// Draws into a single pixel what was never drawn before, but only one kind of thing, as a driver may need long to
	// get ready for it. False when nothing was left.
	bool Rehearse(DrawView view, const std::vector<DrawItem>& items, const SpeckList& specks);

	// Soft edges cost a machine without a graphics card too much.
	void SetShadows(int pixels, bool soft);

private:
	struct Batch {
		const Mesh* mesh = nullptr;
		MeshPart part;
		const Material* material = nullptr;
		const Texture* texture = nullptr;
		glm::vec2 pictureOffset{0};
		float outline = 0;
		int variant = 0;  // of the shader
		std::size_t first = 0;
		std::size_t count = 0;
		float distance = 0;
		std::optional<float> ground;  // its height, if it is that
		bool isSmall = true;          // all of them
	};
	// Small things hide next to nothing, but have the most corners: without a graphics card the pixels of the others
	// are filled while these are got ready.
	enum class Turn { Large, Ground, Small };
	static Turn TurnOf(const Batch& batch);
	enum Variant : int { Plain = 1, Clear = 2, Picture = 4, Fading = 8, Bones = 16, Soft = 32 };

	// While it rehearses: whether this is the one to be drawn.
	using Kind = std::array<int, 3>;
	bool IsDue(int kind, int variant);

	void DrawSky();
	std::vector<Batch> Sorted(const std::vector<DrawItem>& items, bool forShadows);
	void DrawCasters(const std::vector<DrawItem>& items, const glm::mat4& toClip);
	float ShadowsEnd() const;
	float PoseRow(const BodyPose& pose);
	void SendPoses();
	void SendInstances();
	const std::string& Air();
	Shader& LitShader(int variant);
	int VariantOf(const DrawItem& item) const;
	void DrawLit(const Batch& batch);
	bool Has(Surface surface) const;
	void DrawShapes(Surface surface);  // in one colour, without light
	void DrawOutlines();
	void DrawSilhouettes();

	enum class Rehearsal { None, Looking, Done } rehearsal_ = Rehearsal::None;
	std::set<std::pair<Kind, std::array<float, 7>>> rehearsed_;  // kinds, and the air that they were seen in

	const Daylight* daylight_ = nullptr;
	float time_ = 0;
	DrawView view_;
	glm::mat4 toClip_{1};
	glm::mat4 toShadow_{1};
	float shadowsEnd_ = 0;

	std::map<std::pair<int, std::string>, std::unique_ptr<Shader>> lit_;  // by variant and air
	std::string air_;
	std::array<float, 7> airValues_{};
	int preparedFor_ = 0;  // grows with every view, so that a shader gets its light once a view
	std::map<const Shader*, int> prepared_;
	std::array<std::unique_ptr<Shader>, 2> shadowShaders_;  // without and with bones
	std::array<std::unique_ptr<Shader>, 2> outlineShaders_;
	std::unique_ptr<Shader> sky_;
	std::unique_ptr<Shader> speck_;

	std::vector<Batch> batches_;  // of the view
	std::vector<Instance> instances_;
	uint32_t instanceBuffer_ = 0;
	std::map<const BodyPose*, float> poseRows_;
	std::vector<glm::vec4> poses_;
	std::size_t sentPoses_ = 0;
	uint32_t poseTexture_ = 0;
	ShadowMap shadows_;
	bool softShadows_ = false;
	float shadowPixel_ = 0.05f;  // metres
	uint32_t emptyArray_ = 0;
	uint32_t speckArray_ = 0;
	uint32_t speckBuffer_ = 0;
	std::unique_ptr<Texture> speckImage_;
};

}  // namespace engine
