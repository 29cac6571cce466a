/*
 * Turns a tree of parts into one mesh, and into two coarser ones as well if it has bones. For each
 * part Add works out the look from its parent's, AddRepeated places the copies, and AddOne makes
 * the shape and puts it into model_, or goes back to Add for a group. fineness_, model_ and
 * anyTinted_ belong to one pass of BuildAs, so passes must follow one another. Numbers out of
 * range throw.
 */
#include "engine/model/ModelBuilder.h"

#include <glm/gtc/constants.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/model/Shapes.h"

namespace engine {
namespace {

// Of somebody who stands: what cloth at this place lies over.
Bone BoneBelow(const glm::vec3& place) {
	constexpr float Waist = 0.9f;
	constexpr float Knees = 0.65f;  // a little above them, so that a short hem closes over the lap of who sits
	// Heights are in the model's space: a corner at y 0.7 and x -0.1 goes to LeftUpperLeg. An x of
	// exactly 0 counts as right.
	if (place.y > Waist) return Bone::Hips;
	const bool left = place.x < 0;
	if (place.y > Knees) return left ? Bone::LeftUpperLeg : Bone::RightUpperLeg;
	return left ? Bone::LeftLowerLeg : Bone::RightLowerLeg;
}

// Goes by the names: LeftUpperLeg becomes RightUpperLeg, and Hips stays. The result is used
// unchecked, so each bone with a side needs its twin in the enum.
Bone OtherSide(Bone bone) {
	const std::string_view name = EnumName(bone);
	for (const auto& [from, to] : {std::pair{"Left", "Right"}, {"Right", "Left"}}) {
		if (name.starts_with(from)) return *EnumFromName<Bone>(to + std::string(name.substr(std::strlen(from))));
	}
	return bone;
}

// Changes only the bones, at all depths; the shapes are mirrored by the matrix in AddRepeated.
void Mirror(std::vector<ModelPart>& parts) {
	for (ModelPart& part : parts) {
		if (part.bone) part.bone = OtherSide(*part.bone);
		Mirror(part.parts);
	}
}

void Require(bool sound, const char* fault) {
	if (!sound) throw JsonError(fault);
}

// Numbers that make no shape are refused here, so that a slip in a file is seen when it is read.
std::optional<Mesh> ShapeOf(const ModelPart& part) {
	// Box and pane don't use detail, so they return before it is checked. AddOne relies on getting
	// a mesh, having made sure that there is one shape.
	if (part.box) return shapes::Box(*part.box, part.bevel);
	if (part.pane) return shapes::Pane(*part.pane);
	Require(part.detail >= 2 && part.detail <= 64, "detail: must be 2 to 64");
	if (part.sphere) return shapes::Sphere(*part.sphere, part.detail);
	for (const auto& round : {part.cylinder, part.capsule}) {
		if (round)
			Require(round->sides >= 3 && round->sides <= 128 && round->height > 0, "needs a height and 3 to 128 sides");
	}
	if (part.cylinder) return shapes::Cylinder(*part.cylinder);
	if (part.capsule) return shapes::Capsule(*part.capsule, part.detail);
	if (part.lathe) {
		Require(part.lathe->points.size() >= 2 && part.lathe->sides >= 3, "lathe: needs two points and three sides");
		return shapes::Lathe(*part.lathe);
	}
	if (part.cut) {
		Require(part.cut->points.size() >= 3, "cut: needs three points");
		return shapes::Cut(*part.cut);
	}
	return {};
}

void Widen(RoundShape& shape, float times) {
	shape.radius *= times;
	if (shape.top) *shape.top *= times;
}

// With fewer sides, and so much wider that it covers the same.
ModelPart Coarser(ModelPart part, Mesh::Fineness fineness) {
	const bool forShadow = fineness == Mesh::Fineness::Shadow;
	if (fineness == Mesh::Fineness::Full || (part.facets && !forShadow)) return part;
	// Lowers the sides it is given and returns how much wider the shape must be. cover grows with
	// the area of a polygon with that many corners on a circle, hence the root: from afar 12 sides
	// become 9, cover falls from 6 to about 5.79, and the factor is about 1.018.
	const auto thin = [&](int& sides) {
		const auto cover = [&] { return std::sin(glm::two_pi<float>() / float(sides)) * float(sides); };
		const float before = cover();
		const int wanted = forShadow ? std::max(4, (sides + 1) / 2) : std::max(5, sides * 3 / 4);
		// A shape with few sides never gains any: 4 stay 4 though 5 are wanted.
		sides = std::min(sides, wanted);
		return std::sqrt(before / cover());
	};
	if (part.cylinder) Widen(*part.cylinder, thin(part.cylinder->sides));
	if (part.capsule) Widen(*part.capsule, thin(part.capsule->sides));
	if (part.lathe) {
		const float wider = thin(part.lathe->sides);
		for (glm::vec2& point : part.lathe->points) point.x *= wider;
	}
	if (part.sphere) {
		// A sphere has no sides of its own; this number serves only to find the factor.
		int sides = part.detail * 3 / 2;
		*part.sphere *= thin(sides);
	}
	part.bevel = 0;
	part.facets = false;
	// 2 is the least that ShapeOf accepts.
	part.detail = std::max(forShadow || part.capsule ? part.detail / 2 : part.detail * 3 / 4, 2);
	return part;
}

// Long and thin things vanish as early as small ones, so the middle one of the three sizes counts.
std::size_t DetailOf(const Bounds& box) {
	const glm::vec3 size = box.Size();
	// A size of 2 by 0.1 by 0.3 has 0.3 in the middle, which is below 0.6 but not below 0.2, and
	// so gives detail 1.
	const float middle = std::max(std::min(size.x, size.y), std::min(std::max(size.x, size.y), size.z));
	std::size_t detail = 0;
	while (detail < Mesh::DetailSizes.size() && middle < Mesh::DetailSizes[detail]) ++detail;
	return detail;
}

}  // namespace

Mesh ModelBuilder::Build(const std::vector<ModelPart>& parts) {
	Mesh fine = BuildAs(Mesh::Fineness::Full, parts);
	// People are many, move, and are mostly seen from afar.
	if (!fine.HasBones()) return fine;
	for (const auto fineness : {Mesh::Fineness::Distant, Mesh::Fineness::Shadow})
		fine.SetCoarser(fineness, std::make_shared<Mesh>(BuildAs(fineness, parts)));
	return fine;
}

Mesh ModelBuilder::BuildAs(Mesh::Fineness fineness, const std::vector<ModelPart>& parts) {
	fineness_ = fineness;
	model_ = {};
	anyTinted_ = false;
	Add(parts, glm::mat4(1), {});
	// Where no part is tinted the whole model is; as soon as one is, the others keep their 0.
	if (!anyTinted_) {
		for (Vertex& vertex : model_.Paintable()) vertex.tinted = 255;
	}
	// Normals, colours and picture places go back to their defaults before JoinCorners, so that
	// corners differing only in these can merge.
	if (fineness == Mesh::Fineness::Shadow) {
		for (Vertex& vertex : model_.Paintable())
			vertex = {.position = vertex.position, .bone = vertex.bone, .region = vertex.region};
	}
	model_.JoinCorners();
	return std::move(model_);
}

void ModelBuilder::Add(const std::vector<ModelPart>& parts, const glm::mat4& place, const Look& look) {
	for (std::size_t i = 0; i < parts.size(); ++i) {
		try {
			AddRepeated(parts[i], place, LookOf(parts[i], look));
		} catch (const std::exception& error) {
			// An error in a nested part passes here once for each level, with that part's name or,
			// without one, its place, such as parts.2.
			json_detail::Rethrow(parts[i].name.empty() ? fmt::format("parts.{}", i) : parts[i].name, error);
		}
	}
}

ModelBuilder::Look ModelBuilder::LookOf(const ModelPart& part, Look look) const {
	if (part.colour) {
		look.colour = *part.colour;
		// An inherited foot would otherwise blend into the new colour. The part's own foot is set
		// after this.
		look.foot.reset();
	}
	if (part.foot) look.foot = part.foot;
	if (part.glow) look.glow = *part.glow;
	if (part.tinted) look.tinted = *part.tinted;
	if (part.bone) look.bone = part.bone;
	if (part.material) {
		Require(*part.material >= 0 && *part.material < 16, "material: must be 0 to 15");
		look.material = *part.material;
	}
	if (!part.region.empty()) {
		const auto found = std::ranges::find(Mesh::Regions, part.region);
		Require(found != Mesh::Regions.end(), "region: there is none of that name");
		look.region = static_cast<int>(found - Mesh::Regions.begin()) + 1;
	}
	return look;
}

// Places a part around times the cells of repeat, and twice that with mirror: around 4 with a
// count of 3, 1, 2, mirrored, makes 48.
void ModelBuilder::AddRepeated(const ModelPart& part, const glm::mat4& place, const Look& look) {
	const glm::mat4 own = glm::translate(glm::mat4(1), part.at) * glm::mat4_cast(FromEuler(part.turn)) *
						  glm::scale(glm::mat4(1), part.scale);
	const Repeat repeat = part.repeat.value_or(Repeat{});
	Require(glm::all(glm::greaterThan(repeat.count, glm::ivec3(0))) &&
				repeat.count.x * repeat.count.y * repeat.count.z <= 4096,
			"repeat: needs 1 to 4096 pieces");
	Require(part.around >= 1 && part.around <= 256, "around: must be 1 to 256");

	ModelPart other;
	Look otherLook = look;
	if (part.mirror) {
		other = part;
		Mirror(other.parts);
		if (look.bone) otherLook.bone = OtherSide(*look.bone);
	}
	// Centred in x and z only; y still starts at 0. Three pieces with a step of 2 in x stand at
	// -2, 0 and 2.
	const glm::vec3 first =
		repeat.centred ? repeat.step * glm::vec3(repeat.count - 1) * glm::vec3(-0.5f, 0, -0.5f) : glm::vec3(0);
	for (int turn = 0; turn < part.around; ++turn) {
		const float angle = 360.f * static_cast<float>(turn) / static_cast<float>(part.around);
		const glm::mat4 turned = glm::mat4_cast(FromEuler({0, angle, 0}));
		for (int i = 0; i < repeat.count.x * repeat.count.y * repeat.count.z; ++i) {
			// Counts along x first, then y, then z: with a count of 2, 3, 4, piece 9 is cell 1, 1,
			// 1.
			const glm::ivec3 cell(i % repeat.count.x, i / repeat.count.x % repeat.count.y,
								  i / (repeat.count.x * repeat.count.y));
			// Works from right to left: the part's own scale, turn and place, then the shift to
			// its cell, then the turn round the upright axis.
			const glm::mat4 all = turned * glm::translate(glm::mat4(1), first + repeat.step * glm::vec3(cell)) * own;
			AddOne(part, place * all, look);
			// The mirror comes after all of that, so the whole pattern is reflected at x = 0 of
			// the parent and not each piece about its own middle.
			if (part.mirror) AddOne(other, place * glm::scale(glm::mat4(1), {-1, 1, 1}) * all, otherLook);
		}
	}
}

void ModelBuilder::AddOne(const ModelPart& part, const glm::mat4& place, const Look& look) {
	const int kinds = part.box.has_value() + part.pane.has_value() + part.sphere.has_value() +
					  part.cylinder.has_value() + part.capsule.has_value() + part.lathe.has_value() +
					  part.cut.has_value() + !part.parts.empty() + !part.model.empty();
	Require(kinds == 1, "must be one thing: a shape, parts or a model");
	if (!part.parts.empty()) return Add(part.parts, place, look);
	if (!part.model.empty()) return AddModel(part, place, look);

	const ModelPart made = Coarser(part, fineness_);
	Mesh shape = *ShapeOf(made);
	if (made.facets) shape = shapes::Faceted(shape);
	anyTinted_ |= look.tinted;
	// Keeps a flat shape from dividing by zero; up is then 0 everywhere.
	const float height = std::max(shape.Box().Size().y, 1e-6f);
	for (Vertex& vertex : shape.Paintable()) {
		const float up = (vertex.position.y - shape.Box().low.y) / height;
		vertex.SetColour(look.foot ? Mix(*look.foot, look.colour, up) : look.colour);
		vertex.glow = static_cast<uint8_t>(std::lround(glm::clamp(look.glow, 0.f, 1.f) * 255));
		vertex.tinted = look.tinted ? 255 : 0;
		// Cloth that drapes gets a bone for each corner by where it ends up in the model, and the
		// look's bone is passed over.
		const Bone bone =
			part.drapes ? BoneBelow(place * glm::vec4(vertex.position, 1)) : look.bone.value_or(Bone::Hips);
		vertex.bone = static_cast<uint8_t>(bone);
		vertex.region = static_cast<uint8_t>(look.region);
	}
	shape.SetHasBones(part.drapes || look.bone.has_value());
	// Measured under place, so that scaling by the parents counts too.
	shape.MoveTo(static_cast<std::size_t>(look.material), DetailOf(shape.Box().Moved(place)));
	model_.Add(shape, place);
}

// The model keeps its own materials, regions and glow. Only the part's own colour tints it, not
// one inherited through look, and tinted can switch tinting off but not on.
void ModelBuilder::AddModel(const ModelPart& part, const glm::mat4& place, const Look& look) {
	Mesh copy;
	const Mesh& model = findModel_(part.model);
	// Into a copy, as the found model is const. At gives the full mesh where no coarser one was
	// set.
	copy.Add(model.At(fineness_), glm::mat4(1), part.colour.value_or(Colour::White()));
	anyTinted_ |= look.tinted;
	for (Vertex& vertex : copy.Paintable()) {
		if (!look.tinted) vertex.tinted = 0;
		if (look.bone) vertex.bone = static_cast<uint8_t>(*look.bone);
	}
	if (look.bone) copy.SetHasBones(true);
	model_.Add(copy, place);
}

}  // namespace engine
