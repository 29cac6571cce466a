/*
 * Draws lists of items in few calls: equal parts are put together into batches of instances, whose
 * places, colours and pose rows are sent in one buffer. In a frame BeginFrame comes first, then
 * for a view DrawShadows, where wanted, Arrange, BeginView, Draw and DrawSpecks. Arrange has to
 * follow DrawShadows, as both fill the same instance list and buffer. Draw paints solid things
 * before the sky, outlines and see-through ones. Rehearse goes a similar way with a view of one
 * pixel, and lets through one new sort of drawing at a time.
 */
#include "engine/render/ScenePainter.h"

#include <epoxy/gl.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/animation/Skeleton.h"
#include "engine/model/Mesh.h"
#include "engine/render/Daylight.h"
#include "engine/render/Material.h"
#include "engine/render/ShaderSources.h"
#include "engine/render/SpeckList.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

namespace sources = shader_sources;
constexpr int PoseRows = 512;
// Three texels a bone: the fourth row of such a matrix is 0, 0, 0, 1 and isn't stored. A pose
// fills one row of the texture, so 512 of them fit.
constexpr int PoseWidth = 3 * static_cast<int>(BoneCount);

std::string Join(std::string_view a, std::string_view b) {
	return std::string(a) + std::string(b);
}

// Light adds up in the square of the colours that people pick.
glm::vec3 Energy(const Colour& colour, float strength = 1) {
	const glm::vec3 c(colour.Vector());
	return c * c * strength;
}

std::array<uint8_t, 4> Bytes(const Colour& colour) {
	const glm::vec4 bytes = glm::round(glm::clamp(colour.Vector(), 0.f, 1.f) * 255.f);
	return {static_cast<uint8_t>(bytes.r), static_cast<uint8_t>(bytes.g), static_cast<uint8_t>(bytes.b),
			static_cast<uint8_t>(bytes.a)};
}

Instance InstanceOf(const DrawItem& item, float pose) {
	const glm::mat4 rows = glm::transpose(*item.place);
	const Appearance& look = *item.look;
	return {{rows[0], rows[1], rows[2]}, Bytes(look.colour), Bytes(look.splash), pose, look.glow, look.shiver};
}

bool IsSeeThrough(Surface surface) {
	return surface == Surface::Clear || surface == Surface::Shine;
}
// Counts OutlineMask and whatever follows it in Surface, so the order of that enumeration matters.
bool IsOutline(Surface surface) {
	return surface >= Surface::OutlineMask;
}

enum : int { LitKind, SkyKind, SpeckKind, ShadowKind };

// Of the picture that is being drawn: a driver has another shader for each number.
int Samples() {
	GLint samples = 0;
	glGetIntegerv(GL_SAMPLES, &samples);
	return samples;
}

// How high the top of a floor, a lawn or a street lies. Nothing for what stands on them.
std::optional<float> GroundOf(const DrawItem& item) {
	const Bounds box = item.mesh->Box().Moved(*item.place);
	if (!IsGround(box)) return {};
	return box.high.y;
}

// In metres: people, lamps and benches, but no wall, however small the block that it was made of.
bool IsSmall(const DrawItem& item) {
	constexpr float Small = 3;
	const glm::mat4& to = *item.place;
	// The lengths of the columns are the scale along each axis, so a block of 1 m that is
	// stretched to 8 m counts as large.
	const glm::vec3 scale(glm::length(glm::vec3(to[0])), glm::length(glm::vec3(to[1])), glm::length(glm::vec3(to[2])));
	return glm::length(item.mesh->Box().Size() * scale) < Small;
}

// Where a box comes to lie in a picture without perspective.
ShadowMap::Area AreaOf(const Bounds& box, const glm::mat4& toClip, float margin) {
	const glm::vec2 centre(toClip * glm::vec4(box.Centre(), 1));
	const glm::vec3 half = box.Size() * 0.5f;
	const glm::vec2 reach = glm::abs(glm::vec2(toClip[0])) * half.x + glm::abs(glm::vec2(toClip[1])) * half.y +
							glm::abs(glm::vec2(toClip[2])) * half.z + margin;
	return {glm::clamp(centre - reach, -1.f, 1.f), glm::clamp(centre + reach, -1.f, 1.f)};
}

}  // namespace

ScenePainter::ScenePainter() {
	// Index 0 is without bones, 1 with them: first(bones) hands over either no name or BONES. When
	// drawing, HasBones picks the shader.
	for (std::size_t bones = 0; bones < 2; ++bones) {
		const auto make = [&](std::string_view corner, std::string_view pixel) {
			const std::string all = Join(sources::Corner, corner);
			static constexpr std::string_view WithBones[] = {"BONES"};
			return std::make_unique<Shader>(all, pixel, std::span(WithBones).first(bones));
		};
		shadowShaders_[bones] = make(sources::ShadowCorner, sources::ShadowPixel);
		outlineShaders_[bones] = make(sources::OutlineCorner, sources::OutlinePixel);
	}
	sky_ = std::make_unique<Shader>(sources::SkyCorner, sources::SkyPixel);
	speck_ = std::make_unique<Shader>(sources::SpeckCorner, sources::SpeckPixel);

	glGenBuffers(1, &instanceBuffer_);
	glGenVertexArrays(1, &emptyArray_);
	glGenTextures(1, &poseTexture_);
	glBindTexture(GL_TEXTURE_2D, poseTexture_);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32F, PoseWidth, PoseRows, 0, GL_RGBA, GL_FLOAT, nullptr);
	// The texture has no smaller levels, which the default filter would ask for, and its numbers
	// must come back unmixed.
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);

	glGenVertexArrays(1, &speckArray_);
	glGenBuffers(1, &speckBuffer_);
	glBindVertexArray(speckArray_);
	// The array remembers the buffer that is bound while the pointers are set, so it is bound
	// before them. DrawSpecks then just refills it.
	glBindBuffer(GL_ARRAY_BUFFER, speckBuffer_);
	constexpr GLsizei size = sizeof(SpeckVertex);
	glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, size, nullptr);
	glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, size,
						  reinterpret_cast<void*>(offsetof(SpeckVertex, colour)));
	glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, size, reinterpret_cast<void*>(offsetof(SpeckVertex, picture)));
	for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
	glBindVertexArray(0);
}

ScenePainter::~ScenePainter() {
	// The window takes everything else with it.
}

void ScenePainter::SetShadows(int pixels, bool soft) {
	softShadows_ = soft;
	shadows_.SetSize(pixels);
}

// Keeps the address of the daylight, which must stay alive while the frame is drawn. Poses are
// known by their address too, so their rows are forgotten here; otherwise a body would keep the
// stance of an earlier frame.
void ScenePainter::BeginFrame(const Daylight& daylight, float time) {
	daylight_ = &daylight;
	time_ = time;
	poseRows_.clear();
	poses_.clear();
	sentPoses_ = 0;
	shadowsEnd_ = 0;
}

// --- sorting and sending

std::vector<ScenePainter::Batch> ScenePainter::Sorted(const std::vector<DrawItem>& items, bool forShadows) {
	struct Entry {
		const DrawItem* item;
		const Texture* texture;
		int variant;
	};
	std::vector<Entry> entries;
	entries.reserve(items.size());
	for (const DrawItem& item : items) {
		entries.push_back(
			{&item, forShadows ? nullptr : item.material->texture.get(), forShadows ? 0 : VariantOf(item)});
	}
	// Holds what the instances of one draw call must share; place, colours, pose, glow and shiver
	// may differ. Forty equal lamps make one batch. For shadows surface, texture and variant don't
	// count, so more things fall together.
	const auto kind = [&](const Entry& e) {
		const DrawItem& item = *e.item;
		return std::tuple(forShadows ? Surface::Lit : item.material->surface, item.mesh, item.part, e.texture,
						  e.variant, item.look->pictureOffset.x, item.look->pictureOffset.y);
	};
	std::ranges::sort(entries, [&](const Entry& a, const Entry& b) {
		const auto ka = kind(a), kb = kind(b);
		return ka != kb ? ka < kb : a.item->distance < b.item->distance;
	});

	std::vector<Batch> batches;
	instances_.clear();
	for (std::size_t i = 0; i < entries.size(); ++i) {
		const DrawItem& item = *entries[i].item;
		// Entries and instances_ have the same order, so first and count of a batch are a range of
		// the instance buffer. The nearest of a kind comes first, and its distance stands for the
		// whole batch.
		if (i == 0 || kind(entries[i - 1]) != kind(entries[i])) {
			batches.push_back({item.mesh, item.part, item.material, entries[i].texture, item.look->pictureOffset,
							   item.look->outline, entries[i].variant, i, 0, item.distance, GroundOf(item)});
		}
		if (!forShadows && batches.back().isSmall) batches.back().isSmall = IsSmall(item);
		++batches.back().count;
		instances_.push_back(InstanceOf(item, item.pose ? PoseRow(*item.pose) : -1));
	}
	// Near things first, as they hide others; but changing the shader costs more than some hidden pixels. Of the ground
	// the upper layers first, and clothes before the bodies below them.
	std::ranges::stable_sort(batches, {}, [](const Batch& batch) {
		// See-through batches differ in nothing but their distance here, so among themselves they
		// lie from near to far. Draw goes through them backwards.
		if (IsSeeThrough(batch.material->surface)) return std::tuple(Turn::Large, -1, false, batch.distance);
		return std::tuple(TurnOf(batch), batch.variant, batch.mesh->HasRegions(),
						  batch.ground ? -*batch.ground : batch.distance);
	});
	return batches;
}

ScenePainter::Turn ScenePainter::TurnOf(const Batch& batch) {
	if (batch.ground) return Turn::Ground;
	return batch.isSmall ? Turn::Small : Turn::Large;
}

float ScenePainter::PoseRow(const BodyPose& pose) {
	// The row is the number of poses known so far, and things with the same pose share it. The
	// 513th pose and those after it get -1, the same as things without a pose.
	const auto [known, isNew] = poseRows_.try_emplace(&pose, static_cast<float>(poseRows_.size()));
	if (!isNew) return known->second;
	if (poseRows_.size() > PoseRows) return known->second = -1;  // a crowd beyond reason stands still
	// Every pose must add exactly PoseWidth values, as SendPoses finds the number of rows by
	// dividing.
	for (const glm::mat4& bone : pose.BoneMatrices()) {
		const glm::mat4 rows = glm::transpose(bone);
		poses_.insert(poses_.end(), {rows[0], rows[1], rows[2]});
	}
	return known->second;
}

void ScenePainter::SendPoses() {
	glActiveTexture(GL_TEXTURE2);
	glBindTexture(GL_TEXTURE_2D, poseTexture_);
	glActiveTexture(GL_TEXTURE0);
	const std::size_t rows = poses_.size() / PoseWidth;
	// Sends just the rows that came since the last time: with 10 sent and 14 known, rows 10 to 13.
	// Unit 0 is made active again, as pictures are bound later without choosing a unit.
	if (rows == sentPoses_) return;
	glActiveTexture(GL_TEXTURE2);
	glTexSubImage2D(GL_TEXTURE_2D, 0, 0, static_cast<GLint>(sentPoses_), PoseWidth,
					static_cast<GLint>(rows - sentPoses_), GL_RGBA, GL_FLOAT, &poses_[sentPoses_ * PoseWidth]);
	glActiveTexture(GL_TEXTURE0);
	sentPoses_ = rows;
}

void ScenePainter::SendInstances() {
	SendPoses();
	glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer_);
	// New storage each time, so draws that were already called keep the instances they were called
	// with.
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances_.size() * sizeof(Instance)), instances_.data(),
				 GL_STREAM_DRAW);
}

// --- shadows

glm::mat3 ScenePainter::FromSun(const Daylight& daylight) {
	return glm::transpose(glm::mat3_cast(LookRotation(daylight.SunDirection())));
}

glm::mat4 ScenePainter::ShadowView(const ShadowArea& area) const {
	const glm::mat3 turn = FromSun(*daylight_);
	// Moving by whole steps, so that edges of shadows stand still and the picture of still things holds for a while.
	const float pixel = ShadowPixel(area);
	// A step is the margin rounded up to whole pixels: were the margin 1 and a pixel 0.03, it
	// would be 34 pixels, or 1.02. Rounding moves the centre by half a step at most along each
	// axis, which the margin added to the radius makes up for.
	const float step = std::ceil(ShadowArea::Margin / pixel) * pixel;
	glm::vec3 seen = turn * area.centre;
	seen.x = std::round(seen.x / step) * step;
	seen.y = std::round(seen.y / step) * step;
	seen.z = std::round(seen.z / step) * step;
	const float radius = area.radius + ShadowArea::Margin;
	constexpr float Reach = 150;  // towards the sun, as tall houses throw long shadows, and away from it
	return glm::orthoLH_NO(seen.x - radius, seen.x + radius, seen.y - radius, seen.y + radius, seen.z - Reach,
						   seen.z + Reach) *
		   glm::mat4(turn);
}

void ScenePainter::DrawShadows(const ShadowArea& area, const std::vector<DrawItem>& still, uint64_t stillKey,
							   const std::vector<DrawItem>& moving, const std::vector<Bounds>& movingBoxes) {
	const glm::mat4 toClip = ShadowView(area);
	// Clip space runs from -1 to 1 but the map is read from 0 to 1, so all is halved and then
	// moved by a half.
	toShadow_ = glm::translate(glm::mat4(1), glm::vec3(0.5f)) * glm::scale(glm::mat4(1), glm::vec3(0.5f)) * toClip;
	shadowsEnd_ = ShadowsEnd();
	shadowPixel_ = ShadowPixel(area);
	// The sun's view belongs to the key too, so still things are drawn anew when the area moves by
	// a step or changes its size.
	for (int i = 0; i < 16; ++i) stillKey = stillKey * 31 + std::bit_cast<uint32_t>(toClip[i / 4][i % 4]);
	if (shadows_.BeginStill(stillKey)) DrawCasters(still, toClip);
	// Clip space is 2 wide, so 3 / size is a margin of one and a half pixels around each box.
	std::vector<ShadowMap::Area> areas;
	for (const Bounds& box : movingBoxes)
		areas.push_back(AreaOf(box, toClip, 3.f / static_cast<float>(shadows_.Size())));
	shadows_.BeginMoving(areas);
	DrawCasters(moving, toClip);
}

void ScenePainter::DrawCasters(const std::vector<DrawItem>& items, const glm::mat4& toClip) {
	if (items.empty()) return;
	glEnable(GL_POLYGON_OFFSET_FILL);
	// Pushes the depths a little away from the sun, so that lit surfaces don't shade themselves.
	glPolygonOffset(1.5f, 4);
	glFrontFace(GL_CCW);
	const auto batches = Sorted(items, true);
	SendInstances();
	for (const bool bones : {false, true}) {
		Shader& shader = *shadowShaders_[bones];
		shader.Use();
		shader.Set("toClip", toClip);
		shader.Set("time", time_);
		if (bones) shader.Set("poses", 2);
		// Bodies are closed: what looks away from the sun lies in the shadow of what looks at it.
		if (bones) glEnable(GL_CULL_FACE);
		for (const Batch& batch : batches) {
			if (batch.mesh->HasBones() == bones) {
				MeshBuffer::Draw(*batch.mesh, batch.part, instanceBuffer_, batch.first, batch.count);
			}
		}
	}
	glDisable(GL_CULL_FACE);
	glDisable(GL_POLYGON_OFFSET_FILL);
}

float ScenePainter::ShadowsEnd() const {
	return daylight_->shadowDistance - 10;
}

// --- a view

void ScenePainter::BeginView(const DrawView& view) {
	view_ = view;
	toClip_ = view.projection * view.view;
	// Mirroring turns the corners of each triangle the other way round, so the front face is
	// switched below as well.
	if (view.turnedOver) toClip_ = glm::scale(glm::mat4(1), {1, -1, 1}) * toClip_;
	// Makes LitShader set the values of each shader again when it is first used in this view.
	++preparedFor_;
	glViewport(0, 0, view.size.x, view.size.y);
	glEnable(GL_DEPTH_TEST);
	glDepthFunc(GL_LEQUAL);
	glEnable(GL_CULL_FACE);
	glCullFace(GL_BACK);
	glFrontFace(view.turnedOver ? GL_CW : GL_CCW);
	// Clearing obeys the scissor and the masks, and the Renderer clears right after this call.
	glDisable(GL_SCISSOR_TEST);
	glDisable(GL_STENCIL_TEST);
	glDisable(GL_BLEND);
	glDepthMask(GL_TRUE);
	glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

// Lets everything through in normal drawing. In a rehearsal the first sort that isn't in
// rehearsed_ yet passes and turns Looking into Done, after which the rest is refused. The samples
// and the air are part of a sort, though for shadows the samples don't count.
bool ScenePainter::IsDue(int kind, int variant) {
	if (rehearsal_ == Rehearsal::None) return true;
	if (rehearsal_ == Rehearsal::Done) return false;
	if (!rehearsed_.emplace(Kind{kind, variant, kind == ShadowKind ? 0 : Samples()}, airValues_).second) return false;
	rehearsal_ = Rehearsal::Done;
	return true;
}

// Returns true when it came upon a new sort, so it takes repeated calls until it returns false to
// go through them all. Outlines and silhouettes don't ask IsDue and aren't counted.
bool ScenePainter::Rehearse(DrawView view, const std::vector<DrawItem>& items, const SpeckList& specks) {
	// One of each sort is enough; any of them may fade once it hides the player.
	static const Appearance Fading{.colour = {1, 1, 1, 0.5f}};
	std::map<std::tuple<Surface, bool, bool>, DrawItem> sorts;
	for (const DrawItem& item : items)
		sorts.try_emplace({item.material->surface, item.material->texture != nullptr, item.mesh->HasBones()}, item);
	std::vector<DrawItem> few;
	for (const auto& [sort, item] : sorts) {
		few.push_back(item);
		few.push_back(item);
		few.back().look = &Fading;
	}

	rehearsal_ = Rehearsal::Looking;
	view.size = {1, 1};
	// BeginFrame has made this 0, and it is part of the air: without the line, the shaders
	// rehearsed would differ from those of a view with shadows. Air then brings airValues_ up to
	// date before IsDue compares them.
	shadowsEnd_ = ShadowsEnd();
	Air();
	for (const bool bones : {false, true}) {
		const auto caster = std::ranges::find_if(few, [&](const DrawItem& i) { return i.mesh->HasBones() == bones; });
		if (caster == few.end() || !IsDue(ShadowKind, bones)) continue;
		GLint target = 0;
		glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
		shadows_.BeginStill(~uint64_t{0});
		glViewport(0, 0, 1, 1);
		DrawCasters({*caster}, glm::mat4(1));
		glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(target));
	}
	BeginView(view);
	Arrange(few);
	Draw(true);
	if (!specks.Vertices().empty() && IsDue(SpeckKind, 0)) DrawSpecks(specks);
	return std::exchange(rehearsal_, Rehearsal::None) == Rehearsal::Done;
}

void ScenePainter::DrawSky() {
	if (!IsDue(SkyKind, 0)) return;
	// Without its shift the view only turns, so the sky stays equally far away wherever the camera
	// goes.
	glm::mat4 turn = view_.view;
	turn[3] = glm::vec4(0, 0, 0, 1);
	glm::mat4 toClip = view_.projection * turn;
	if (view_.turnedOver) toClip = glm::scale(glm::mat4(1), {1, -1, 1}) * toClip;
	sky_->Use();
	sky_->Set("fromClip", glm::inverse(toClip));
	sky_->Set("top", Energy(daylight_->skyTop));
	sky_->Set("horizon", Energy(daylight_->horizon));
	sky_->Set("toSun", -daylight_->SunDirection());
	sky_->Set("sun", Energy(daylight_->sun));
	glBindVertexArray(emptyArray_);
	glDisable(GL_CULL_FACE);
	glDepthMask(GL_FALSE);
	glDrawArrays(GL_TRIANGLES, 0, 3);
	glDepthMask(GL_TRUE);
	glEnable(GL_CULL_FACE);
}

// The batches point into the instance buffer, so nothing else may be sorted and sent between this
// and the end of Draw.
void ScenePainter::Arrange(const std::vector<DrawItem>& items) {
	batches_ = Sorted(items, false);
	SendInstances();
}

void ScenePainter::Draw(bool withSky) {
	glActiveTexture(GL_TEXTURE1);
	glBindTexture(GL_TEXTURE_2D, shadows_.Texture());
	glActiveTexture(GL_TEXTURE0);
	bool isSmall = false;
	// Takes effect once, before the first small batch or after the loop if there is none, so
	// silhouettes are drawn in either case.
	const auto beginSmallOnes = [&] {
		if (std::exchange(isSmall, true)) return;
		if (!Window::Current()->HasCard()) glFlush();
		DrawSilhouettes();
	};
	for (const Batch& batch : batches_) {
		if (IsSeeThrough(batch.material->surface) || IsOutline(batch.material->surface)) continue;
		if (TurnOf(batch) == Turn::Small) beginSmallOnes();
		DrawLit(batch);
	}
	beginSmallOnes();
	if (withSky) DrawSky();
	DrawOutlines();
	glEnable(GL_BLEND);
	glDepthMask(GL_FALSE);
	// From far to near, as each batch is blended over what lies behind it. Shine adds its light to
	// that, the others mix with it.
	for (const Batch& batch : std::views::reverse(batches_)) {
		if (!IsSeeThrough(batch.material->surface)) continue;
		glBlendFuncSeparate(GL_SRC_ALPHA, batch.material->surface == Surface::Shine ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA,
							GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
		DrawLit(batch);
	}
	glDepthMask(GL_TRUE);
	glDisable(GL_BLEND);
}

// The same for a whole scene, and mostly for all.
const std::string& ScenePainter::Air() {
	const Daylight& day = *daylight_;
	const glm::vec3 haze = Energy(day.horizon);
	// Haze that begins at 50 and ends at 250 gives 1 / 200 = 0.005 for its depth. The lower limit
	// of 1 keeps an equal begin and end from dividing by zero.
	const std::array<float, 7> values{haze.r,
									  haze.g,
									  haze.b,
									  day.hazeBegins,
									  1 / std::max(day.hazeEnds - day.hazeBegins, 1.f),
									  shadowsEnd_,
									  1.1f / static_cast<float>(shadows_.Size())};
	if (values == airValues_ && !air_.empty()) return air_;
	airValues_ = values;
	return air_ = fmt::format(
			   "const vec3 haze = vec3({:.9f}, {:.9f}, {:.9f});\n"
			   "const float hazeBegins = {:.9f}, hazeDepth = {:.9f}, shadowsEnd = {:.9f};\n"
			   "const float softness = {:.9f};  // of shadows, in parts of their map\n",
			   values[0], values[1], values[2], values[3], values[4], values[5], values[6]);
}

Shader& ScenePainter::LitShader(int variant) {
	// The air is written into the source as constants, so the key is the variant together with
	// that text: a change of haze or shadow size means another shader.
	auto& shader = lit_[{variant, Air()}];
	if (!shader) {
		std::string names;
		for (const auto& [bit, name] : {std::pair{Plain, "PLAIN"},
										{Clear, "CLEAR"},
										{Picture, "IMAGE"},
										{Fading, "FADING"},
										{Bones, "BONES"},
										{Soft, "SOFT"}}) {
			if (variant & bit) names += fmt::format("#define {}\n", name);
		}
		shader = std::make_unique<Shader>(names + Join(sources::Corner, sources::LitCorner),
										  names + Air() + std::string(sources::LitPixel));
	}
	shader->Use();
	// A shader keeps its values, so they are set once in each view, however many batches use it.
	int& prepared = prepared_[shader.get()];
	if (prepared == preparedFor_) return *shader;
	prepared = preparedFor_;
	const Daylight& day = *daylight_;
	shader->Set("toClip", toClip_);
	shader->Set("time", time_);
	shader->Set("toSun", -day.SunDirection());
	shader->Set("sun", Energy(day.sun, day.sunStrength));
	shader->Set("fromSky", Energy(day.fromSky));
	shader->Set("fromGround", Energy(day.fromGround));
	shader->Set("toShadow", toShadow_);
	shader->Set("offWall", shadowPixel_ * (softShadows_ ? 2.2f : 1.4f));
	shader->Set("image", 0);
	shader->Set("shadows", 1);
	shader->Set("poses", 2);
	return *shader;
}

int ScenePainter::VariantOf(const DrawItem& item) const {
	const Surface surface = item.material->surface;
	// A solid thing that fades stays among the solid ones and writes depth, with a shader variant
	// of its own. See-through things are blended anyway.
	const bool fading = item.look->colour.a < 0.999f && !IsSeeThrough(surface) && !IsOutline(surface);
	return (surface == Surface::Plain || surface == Surface::Shine ? Plain : 0) | (IsSeeThrough(surface) ? Clear : 0) |
		   (item.material->texture ? Picture : 0) | (fading ? Fading : 0) | (item.mesh->HasBones() ? Bones : 0) |
		   (softShadows_ ? Soft : 0);
}

void ScenePainter::DrawLit(const Batch& batch) {
	// The surface is part of the sort, shifted by eight bits to stay clear of the variant's flags.
	if (!IsDue(LitKind, batch.variant | static_cast<int>(batch.material->surface) << 8)) return;
	Shader& shader = LitShader(batch.variant);
	if (batch.texture) {
		glBindTexture(GL_TEXTURE_2D, batch.material->texture->Name());
		shader.Set("pictureOffset", batch.pictureOffset);
	}
	MeshBuffer::Draw(*batch.mesh, batch.part, instanceBuffer_, batch.first, batch.count);
}

bool ScenePainter::Has(Surface surface) const {
	return std::ranges::any_of(batches_, [surface](const Batch& batch) { return batch.material->surface == surface; });
}

void ScenePainter::DrawShapes(Surface surface) {
	for (const Batch& batch : batches_) {
		if (batch.material->surface != surface) continue;
		Shader& shader = *outlineShaders_[batch.mesh->HasBones()];
		shader.Use();
		shader.Set("toClip", toClip_);
		shader.Set("time", time_);
		shader.Set("poses", 2);
		shader.Set("aspect", static_cast<float>(view_.size.x) / static_cast<float>(view_.size.y));
		shader.Set("width", surface == Surface::OutlineFill ? batch.outline : 0);
		MeshBuffer::Draw(*batch.mesh, batch.part, instanceBuffer_, batch.first, batch.count);
	}
}

// First all things with an outline are marked on the screen, then their grown shapes are drawn beside the marks.
void ScenePainter::DrawOutlines() {
	if (!Has(Surface::OutlineFill)) return;
	glClearStencil(0);
	glClear(GL_STENCIL_BUFFER_BIT);
	glEnable(GL_STENCIL_TEST);
	glDepthMask(GL_FALSE);
	glDisable(GL_CULL_FACE);
	glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
	glStencilFunc(GL_ALWAYS, 1, 1);
	// Marks are set where the depth test fails too, so they cover the whole shape, and of the
	// grown one just the rim beyond it is left.
	glStencilOp(GL_KEEP, GL_REPLACE, GL_REPLACE);
	DrawShapes(Surface::OutlineMask);
	glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
	glStencilFunc(GL_NOTEQUAL, 1, 1);
	glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
	DrawShapes(Surface::OutlineFill);
	glDisable(GL_STENCIL_TEST);
	glEnable(GL_CULL_FACE);
	glDepthMask(GL_TRUE);
}

// Once houses and trees are there, but nobody yet: whoever is in sight is painted over it, and so are others in front.
void ScenePainter::DrawSilhouettes() {
	// Nobody has to be found in a photo: it shows what is in front.
	if (view_.turnedOver || !Has(Surface::Silhouette)) return;
	glClearStencil(0);
	glClear(GL_STENCIL_BUFFER_BIT);
	glEnable(GL_STENCIL_TEST);
	glStencilFunc(GL_NOTEQUAL, 1, 1);
	glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);  // a body's layers don't add up
	glDepthMask(GL_FALSE);
	glDisable(GL_CULL_FACE);
	// The test is turned round: a pixel passes where something already drawn is nearer.
	glDepthFunc(GL_GREATER);
	glEnable(GL_POLYGON_OFFSET_FILL);
	glPolygonOffset(-2, -1000);  // soles in the grass don't count as hidden
	glEnable(GL_BLEND);
	glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	DrawShapes(Surface::Silhouette);
	glDisable(GL_BLEND);
	glDisable(GL_POLYGON_OFFSET_FILL);
	// All that was changed goes back to what BeginView set, as the small batches that follow count
	// on it.
	glDepthFunc(GL_LEQUAL);
	glEnable(GL_CULL_FACE);
	glDepthMask(GL_TRUE);
	glDisable(GL_STENCIL_TEST);
}

void ScenePainter::DrawSpecks(const SpeckList& specks) {
	if (specks.Vertices().empty()) return;
	speck_->Use();
	speck_->Set("toClip", toClip_);
	speck_->Set("image", 0);
	glBindVertexArray(speckArray_);
	glBindBuffer(GL_ARRAY_BUFFER, speckBuffer_);
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(specks.Vertices().size() * sizeof(SpeckVertex)),
				 specks.Vertices().data(), GL_STREAM_DRAW);
	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);  // colours come multiplied, so one pass both covers and shines
	glDepthMask(GL_FALSE);
	glDisable(GL_CULL_FACE);
	// Each run has one picture. They are drawn in the order of the list, into which the Renderer
	// puts far sources first.
	for (const SpeckList::Run& run : specks.Runs()) {
		glBindTexture(GL_TEXTURE_2D, run.texture->Name());
		glDrawArrays(GL_TRIANGLES, static_cast<GLint>(run.first), static_cast<GLsizei>(run.count));
	}
	glDepthMask(GL_TRUE);
	glEnable(GL_CULL_FACE);
	glDisable(GL_BLEND);
}

}  // namespace engine
