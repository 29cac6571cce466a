/*
 * Turns particles, bands and pictures into one list of triangle vertices, cut into runs that share
 * a texture. Each shape ends in AddQuad, which writes six vertices and either lengthens the last
 * run or opens a new one, so the order of adding is kept. Spots and bands take their look from one
 * shared texture, painted on first use by the formulas in Cover; PlaceOf finds a shape in it by
 * the same arithmetic that painted it.
 */
#include "engine/render/SpeckList.h"

#include "engine/base/Maths.h"
#include "engine/render/Texture.h"

namespace engine {
namespace {

// In pixels. Four columns and two rows of cells make 256 by 128; a ninth Spot would need a third
// row, in Spots and in the 0.5 of PlaceOf.
constexpr int Cell = 64;
constexpr int Columns = 4;

float Step(float edge, float soft, float value) {
	return glm::smoothstep(edge - soft, edge + soft, value);
}

// How much of the spot covers a place, -1..1 across and up.
float Cover(Spot spot, glm::vec2 at) {
	constexpr float soft = 0.04f;
	const float distance = glm::length(at);
	// With x before y the angle counts from straight up, so the star has a point at its top and
	// the heart's neighbours stay upright.
	const float angle = std::atan2(at.x, at.y);
	switch (spot) {
		case Spot::Disc: return 1 - Step(0.9f, soft, distance);
		case Spot::Soft: return std::pow(glm::clamp(1 - distance, 0.f, 1.f), 1.6f);
		case Spot::Ring: return Step(0.68f, soft, distance) * (1 - Step(0.9f, soft, distance));
		// The edge swings between 0.34 and 0.9 five times around the circle.
		case Spot::Star: return 1 - Step(0.62f + 0.28f * std::cos(angle * 5), soft, distance);
		case Spot::Heart: {
			const glm::vec2 p(at.x * 1.15f, at.y * 1.15f + 0.12f);
			return 1 - Step(0, 0.05f, p.x * p.x + p.y * p.y - 0.6f - std::cbrt(p.x * p.x) * p.y);
		}
		case Spot::Spark:
			// On an axis it is full up to 0.36 (1 - 0.6 = 0.4, times 2.5) and then thins out
			// towards 1; on the diagonal it has ended at 0.25, which leaves four thin points.
			return glm::clamp(1 - std::sqrt(std::abs(at.x)) - std::sqrt(std::abs(at.y)), 0.f, 0.4f) * 2.5f;
		case Spot::Puff: return 1 - Step(0.78f + 0.1f * std::cos(angle * 6), 0.08f, distance);
		case Spot::Square: return 1 - Step(0.9f, soft, std::max(std::abs(at.x), std::abs(at.y)));
	}
	return 0;
}

const std::shared_ptr<Texture>& Spots() {
	static const auto spots = [] {
		Image image(Cell * Columns, Cell * 2);
		for (const Spot spot : EnumValues<Spot>()) {
			const int left = static_cast<int>(spot) % Columns * Cell, top = static_cast<int>(spot) / Columns * Cell;
			for (int y = 0; y < Cell; ++y) {
				for (int x = 0; x < Cell; ++x) {
					// Image rows run downwards but Cover counts upwards, hence the flip. The half
					// takes the middle of a pixel: column 0 is at 0.5 / 32 - 1, about -0.98.
					const glm::vec2 at = (glm::vec2(x, Cell - 1 - y) + 0.5f) / (Cell / 2.f) - 1.f;
					// Shrinks the shapes a little, so that smooth filtering doesn't pull in the
					// neighbouring cell at the edge.
					const float cover = Cover(spot, at * 1.06f);
					image.Set(left + x, top + y, {cover, cover, cover, cover});
				}
			}
		}
		return std::make_shared<Texture>(std::move(image));
	}();
	return spots;
}

// Upper left and lower right corner of the cell: Heart, number 4, gives (0, 0.5) and (0.25, 1).
std::pair<glm::vec2, glm::vec2> PlaceOf(Spot spot) {
	const glm::vec2 cell(static_cast<int>(spot) % Columns, static_cast<int>(spot) / Columns);
	const glm::vec2 size(1.f / Columns, 0.5f);
	return {cell * size, (cell + 1.f) * size};
}

}  // namespace

// glm stores columns, so these pick the first two rows of the view's rotation: the viewer's right
// and up, in world space.
SpeckList::SpeckList(const glm::mat4& view, const glm::vec3& eye)
	: eye_(eye), right_(view[0][0], view[1][0], view[2][0]), up_(view[0][1], view[1][1], view[2][1]) {}

void SpeckList::AddSpot(const glm::vec3& centre, float size, float turnDegrees, const Colour& colour, Spot spot,
						float shine) {
	const float angle = glm::radians(turnDegrees);
	const glm::vec3 right = (right_ * std::cos(angle) + up_ * std::sin(angle)) * (size / 2);
	const glm::vec3 up = (up_ * std::cos(angle) - right_ * std::sin(angle)) * (size / 2);
	const auto [from, to] = PlaceOf(spot);
	AddQuad({centre - right - up, centre + right - up, centre + right + up, centre - right + up},
			{colour, colour, colour, colour}, shine, from, to, Spots());
}

void SpeckList::AddBand(std::span<const Point> points, float shine, bool lying, bool soft) {
	if (points.size() < 2) return;
	auto [from, to] = PlaceOf(soft ? Spot::Soft : Spot::Square);
	// Only a line through the middle of the cell is used, so the picture changes across the band
	// and not along it. Without soft even that shrinks to the one fully covered point in the
	// centre.
	from.y = to.y = (from.y + to.y) * 0.5f;
	if (!soft) from.x = to.x = (from.x + to.x) * 0.5f;
	// Half the band's width, at a right angle to the way from the previous point to the next; the
	// two ends make do with their single neighbour.
	const auto side = [&](std::size_t i) {
		const glm::vec3 way = points[std::min(i + 1, points.size() - 1)].place - points[i > 0 ? i - 1 : 0].place;
		const glm::vec3 away = lying ? glm::vec3(0, 1, 0) : points[i].place - eye_;
		return Normalised(glm::cross(away, way)) * (points[i].width / 2);
	};
	glm::vec3 last = side(0);
	for (std::size_t i = 0; i + 1 < points.size(); ++i) {
		const glm::vec3 next = side(i + 1);
		const Point &a = points[i], &b = points[i + 1];
		AddQuad({a.place - last, a.place + last, b.place + next, b.place - next},
				{a.colour, a.colour, b.colour, b.colour}, shine, from, to, Spots());
		// The next piece starts with the very side this one ended with, so bends show no gaps.
		last = next;
	}
}

void SpeckList::AddPicture(const std::array<glm::vec3, 4>& corners, const std::shared_ptr<Texture>& texture,
						   glm::vec2 from, glm::vec2 to, const Colour& colour) {
	AddQuad(corners, {colour, colour, colour, colour}, 0, from, to, texture);
}

void SpeckList::AddQuad(const std::array<glm::vec3, 4>& corners, const std::array<Colour, 4>& colours, float shine,
						glm::vec2 from, glm::vec2 to, const std::shared_ptr<Texture>& texture) {
	if (runs_.empty() || runs_.back().texture != texture) runs_.push_back({texture, vertices_.size(), 0});
	// The corners start at the lower left, while places in the texture count from the top, so the
	// lower ones get to.y.
	const std::array<glm::vec2, 4> places{{{from.x, to.y}, {to.x, to.y}, {to.x, from.y}, {from.x, from.y}}};
	for (const std::size_t i : {0, 1, 2, 0, 2, 3}) {
		const Colour& c = colours[i];
		// Shine lowers only the opacity, after the colour was multiplied with it: red 1 at opacity
		// 0.5 is stored as 127 with opacity 127, or with opacity 0 at shine 1. The clamp keeps the
		// casts to bytes in range.
		const glm::vec4 shown =
			glm::clamp(glm::vec4(c.r * c.a, c.g * c.a, c.b * c.a, c.a * (1 - shine)), 0.f, 1.f) * 255.f;
		vertices_.push_back({corners[i],
							 {static_cast<uint8_t>(shown.r), static_cast<uint8_t>(shown.g),
							  static_cast<uint8_t>(shown.b), static_cast<uint8_t>(shown.a)},
							 places[i]});
	}
	runs_.back().count += 6;
}

}  // namespace engine
