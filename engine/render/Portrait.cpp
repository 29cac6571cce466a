/*
 * Draws models into a small picture on the processor alone. Draw poses and turns all corners,
 * lights them and measures them together, and only then can it scale them, since the scale depends
 * on the size of all parts. The triangles are filled into a Canvas of twice the size, which keeps
 * the nearest colour for each pixel and is halved at the end.
 */
#include "engine/render/Portrait.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/Maths.h"

namespace engine {
namespace {

// The place is first in the models' measure; Draw changes it to pixels before Fill gets it.
struct Corner {
	glm::vec3 place;  // x right, y up, z towards the eye
	glm::vec3 colour;
};

// Every pixel takes what is nearest to the eye.
class Canvas {
public:
	explicit Canvas(int size) : size_(size), depths_(Count(), -1e9f), colours_(Count(), glm::vec4(0)) {}

	// Weighs the three corners by the areas of the triangles that a pixel forms with them.
	// Dividing by the signed area makes the weights inside positive for either winding, so both
	// sides of a triangle are drawn. One without area is left out, as it would divide by zero.
	void Fill(const Corner& a, const Corner& b, const Corner& c) {
		const float area = Cross(a.place, b.place, c.place);
		if (std::abs(area) < 1e-6f) return;
		const glm::vec2 low = glm::min(glm::min(a.place, b.place), c.place);
		const glm::vec2 high = glm::max(glm::max(a.place, b.place), c.place);
		// Held within the canvas, as a close-up leaves corners outside.
		for (int y = std::max(static_cast<int>(low.y), 0); y <= std::min(static_cast<int>(high.y), size_ - 1); ++y) {
			for (int x = std::max(static_cast<int>(low.x), 0); x <= std::min(static_cast<int>(high.x), size_ - 1);
				 ++x) {
				const glm::vec3 here(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f, 0);
				const float wa = Cross(here, b.place, c.place) / area;
				const float wb = Cross(a.place, here, c.place) / area;
				const float wc = 1 - wa - wb;
				if (wa < 0 || wb < 0 || wc < 0) continue;
				const float depth = wa * a.place.z + wb * b.place.z + wc * c.place.z;
				// y goes up but rows go down: on a canvas of 384, y 0 is row 383.
				const std::size_t pixel = static_cast<std::size_t>((size_ - 1 - y) * size_ + x);
				if (depth <= depths_[pixel]) continue;
				depths_[pixel] = depth;
				colours_[pixel] = glm::vec4(wa * a.colour + wb * b.colour + wc * c.colour, 1);
			}
		}
	}

	// Four of its pixels make one, which softens the edges.
	Image Halved() const {
		const int half = size_ / 2;
		Image image(half, half);
		for (int y = 0; y < half; ++y) {
			for (int x = 0; x < half; ++x) {
				const glm::vec4 sum =
					At(2 * x, 2 * y) + At(2 * x + 1, 2 * y) + At(2 * x, 2 * y + 1) + At(2 * x + 1, 2 * y + 1);
				// Dividing by the number of covered pixels keeps empty ones from darkening the
				// edge; they only lower the opacity, to 0.75 with three of four covered.
				if (sum.a > 0) image.Set(x, y, {sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / 4});
			}
		}
		return image;
	}

private:
	std::size_t Count() const { return static_cast<std::size_t>(size_ * size_); }
	const glm::vec4& At(int x, int y) const { return colours_[static_cast<std::size_t>(y * size_ + x)]; }
	// Twice the signed area as seen by the eye; z plays no part.
	static float Cross(const glm::vec3& a, const glm::vec3& b, const glm::vec3& c) {
		return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
	}

	// Must stay before the two lists, whose lengths are counted from it when they are made.
	int size_;
	std::vector<float> depths_;
	std::vector<glm::vec4> colours_;
};

// The normal has already been turned to the eye, so the lamp stays in its place whatever the turn.
// Light runs from 0.66 in the shade to 1.06, and glow sets a lower limit: 255 gives at least full
// light.
glm::vec3 Lit(const Vertex& vertex, const glm::vec3& normal, const Colour& tint) {
	static const glm::vec3 Lamp = glm::normalize(glm::vec3(-0.45f, 0.75f, 0.6f));
	glm::vec3 colour = glm::vec3(vertex.colour[0], vertex.colour[1], vertex.colour[2]) / 255.0f;
	if (vertex.tinted) colour *= glm::vec3(tint.r, tint.g, tint.b);
	const float light = 0.66f + 0.4f * std::max(glm::dot(normal, Lamp), 0.f);
	return glm::min(colour * std::max(light, static_cast<float>(vertex.glow) / 255), glm::vec3(1));
}

}  // namespace

Image Portrait::Draw() const {
	std::array<glm::mat4, BoneCount> bones;
	// Without a clip, or with an empty one, bones leave the corners where the mesh has them.
	bones.fill(glm::mat4(1));
	if (clip && !clip->frames.empty()) {
		Pose pose;
		clip->Sample(at, pose);
		ToMatrices(pose, bones);
	}
	// Things look forward, towards the eye; seen from there their right is left.
	const glm::mat4 view = glm::rotate(glm::mat4(1), glm::radians(tilt), glm::vec3(1, 0, 0)) *
						   glm::rotate(glm::mat4(1), glm::radians(turn), glm::vec3(0, 1, 0)) *
						   glm::scale(glm::mat4(1), glm::vec3(-1, 1, 1));
	std::vector<std::vector<Corner>> corners;
	Bounds all;
	for (const Part& part : models) {
		auto& list = corners.emplace_back();
		for (const Vertex& vertex : part.model->mesh.Vertices()) {
			const glm::mat4 way = part.model->mesh.HasBones() ? view * bones[vertex.bone] : view;
			list.push_back({glm::vec3(way * glm::vec4(vertex.position, 1)),
							Lit(vertex, glm::normalize(glm::mat3(way) * vertex.Normal()), part.colour)});
			all.Add(list.back().place);
		}
	}
	const int pixels = size * 2;
	const float extent = std::max({all.Size().x, all.Size().y, 0.001f}) * closeUp;
	// Leaves a margin of 3 percent on each side: at size 192 and the whole in view, the longer
	// side takes about 361 of 384 pixels. The lower limit of extent is for a list without models.
	const float scale = static_cast<float>(pixels) * 0.94f / extent;
	glm::vec3 middle = all.Centre();
	// Keeps the top in view: of a height of 2 with closeUp 0.5, the middle rises by 0.5 and the
	// upper half is shown.
	if (closeUp < 1) middle.y += (all.Size().y - extent) / 2;
	Canvas canvas(pixels);
	for (std::size_t i = 0; i < models.size(); ++i) {
		// Half the canvas is size, so the middle lands there. Depth is scaled alike, which keeps
		// the order.
		for (Corner& corner : corners[i])
			corner.place = (corner.place - middle) * scale + glm::vec3(glm::vec2(static_cast<float>(size)), 0);
		const std::vector<uint32_t> triangles = models[i].model->mesh.Triangles();
		for (std::size_t t = 0; t + 2 < triangles.size(); t += 3)
			canvas.Fill(corners[i][triangles[t]], corners[i][triangles[t + 1]], corners[i][triangles[t + 2]]);
	}
	return canvas.Halved();
}

}  // namespace engine
