/*
 * Draws a list of quads with OpenGL, many at once, with a shader for each mix of features. Arrange
 * comes first: it drops what large opaque shapes hide, gives such shapes a plain middle, puts
 * quads of one kind next to each other and returns the solid boxes with their depths. Draw then
 * uploads the rewritten list and draws it in runs of equal needs. Depths follow from a quad's
 * place and the length of the list, so both steps must see the same list and screen size. Shaders
 * are made when first needed, or ahead of time by Prepare and MakeNextShader.
 */
#include "engine/ui/InterfaceRenderer.h"

#include <epoxy/gl.h>

#include "engine/render/MeshBuffer.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include "engine/ui/Painter.h"
#include "engine/window/Backstage.h"
#include "engine/window/Window.h"

namespace engine {

namespace {

// What a quad needs of a pixel. Each mix has a shader of its own, because a machine without a graphics card works out
// all that stands in a shader, for every pixel.
enum Need : int { AGlyph = 1, APicture = 2, AnOutline = 4, ASoftEdge = 8, ATurn = 16, AClip = 32 };
// Stands alone, in place of a sum of 0, and isn't combined with the bits of Need. ShaderFor strips
// it, so both share a shader and differ in blending alone.
constexpr int NoBlending = 64;  // nothing of what lies below
// In the order of the bits in Need, as ShaderFor takes name i for bit i: 36 is 4 + 32 and gives
// OUTLINE and CLIP.
constexpr std::string_view Needs[] = {"GLYPH", "PICTURE", "OUTLINE", "SOFT", "TURN", "CLIP"};

// What the game's screens are made of.
constexpr int Usual[] = {0,
						 NoBlending,
						 AGlyph,
						 AnOutline,
						 AnOutline | ASoftEdge,
						 APicture | AnOutline,
						 APicture,
						 AGlyph | AClip,
						 AnOutline | AClip,
						 AnOutline | ASoftEdge | AClip,
						 APicture | AnOutline | AClip,
						 AnOutline | ATurn,
						 AClip};

// Corners come from gl_VertexID, since the attributes hold one value for a whole quad. A shape is
// a strip of 10: even numbers go round the outside, odd ones round the hole, and 8 and 9 repeat 0
// and 1 to close it. What part means depends on the kind: pixels in the atlas for a glyph,
// 65535ths of the texture for a picture, the hole in screen pixels for a shape. A hole counts if
// part.z is greater than part.x. Radii and the first three values of edge are eighths of a pixel.
constexpr const char* CornerSource = R"(
layout(location = 0) in vec2 middle;
layout(location = 1) in vec2 right;
layout(location = 2) in vec2 up;
layout(location = 3) in vec4 colour0;
layout(location = 4) in vec4 colour1;
layout(location = 5) in vec4 colour2;
layout(location = 6) in vec4 colour3;
layout(location = 7) in vec4 part;
layout(location = 8) in vec4 radii;
layout(location = 9) in vec4 clip;
layout(location = 10) in vec4 edge;
uniform vec2 screen;
uniform vec2 atlasSize;
uniform vec2 depths;  // of the first, and from one to the next
out vec4 colour;
#if defined(GLYPH) || defined(PICTURE)
out vec2 texel;
#endif
#ifdef OUTLINE
out vec2 place;
flat out vec2 halfSize;
flat out vec4 corners;
#endif
#ifdef CLIP
out vec2 onScreen;
flat out vec4 window;
#endif
flat out vec4 line;

void main() {
#if defined(GLYPH) || defined(PICTURE)
	bool atHole = false;
	vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
#else
	// Once round the shape, each corner followed by the one of the hole; without a hole that is the middle.
	bool atHole = (gl_VertexID & 1) == 1;
	int turn = gl_VertexID >> 1 & 3;
	vec2 corner = vec2(turn == 1 || turn == 2, turn >= 2) * 2.0 - 1.0;
#endif
	line = edge / 8.0;
	line.w = edge.w / 65535.0;
	vec2 at = corner;
#ifdef OUTLINE
	halfSize = vec2(length(right), length(up));
	at *= 1.0 + vec2(1.0 + line.y) / max(halfSize, vec2(0.01));  // room for soft edges
#endif
	if (atHole) {
		vec2 reach = vec2(right.x, up.y);
		vec2 a = (part.xy - middle) / reach, b = (part.zw - middle) / reach;
		at = part.z > part.x ? mix(min(a, b), max(a, b), corner * 0.5 + 0.5) : vec2(0.0);
	}
#ifdef OUTLINE
	place = at * halfSize;
	corners = radii / 8.0;
#endif
	vec2 point = middle + right * at.x + up * at.y;
	vec2 share = at * 0.5 + 0.5;
	vec2 inside = clamp(share, 0.0, 1.0);
	colour = mix(mix(colour0, colour1, inside.x), mix(colour2, colour3, inside.x), inside.y);
#ifdef GLYPH
	texel = mix(part.xw, part.zy, share) / atlasSize;
#endif
#ifdef PICTURE
	texel = mix(part.xw, part.zy, share) / 65535.0;
#endif
#ifdef CLIP
	onScreen = point;
	window = clip;
#endif
	gl_Position = vec4(point / screen * 2.0 - 1.0, (depths.x + depths.y * float(gl_InstanceID)) * 2.0 - 1.0, 1.0);
}
)";

// Works with colours already multiplied by their alpha, so one factor fades all four channels.
// Outside gives the distance to a rounded box, negative within: cover is 1 from half a pixel
// inside and 0 from half a pixel outside. A border of 4 keeps a pixel 2 inside the edge, as 0.5 -
// 2 + 4 is over 1, and drops one 10 inside, as 0.5 - 10 + 4 is below 0. A turn starts at the top
// and runs clockwise up to the share in line.w.
constexpr const char* PixelSource = R"(
in vec4 colour;
#if defined(GLYPH) || defined(PICTURE)
in vec2 texel;
uniform sampler2D seen;
#endif
#ifdef OUTLINE
in vec2 place;
flat in vec2 halfSize;
flat in vec4 corners;
#endif
#ifdef CLIP
in vec2 onScreen;
flat in vec4 window;
#endif
flat in vec4 line;
out vec4 result;

float Outside(vec2 at, vec2 half_, float radius) {
	vec2 d = abs(at) - half_ + radius;
	return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - radius;
}

void main() {
	result = vec4(colour.rgb * colour.a, colour.a);
#ifdef GLYPH
	result *= texture(seen, texel);
#endif
#ifdef PICTURE
	vec4 texture_ = texture(seen, texel);
	result *= vec4(texture_.rgb * texture_.a, texture_.a);
#endif
#ifdef OUTLINE
	float radius = place.y > 0.0 ? (place.x < 0.0 ? corners.x : corners.y) : (place.x < 0.0 ? corners.w : corners.z);
	float away = Outside(place, halfSize, radius);
#ifdef SOFT
	float t = clamp(0.5 - away / (2.0 * line.y), 0.0, 1.0);
	float cover = t * t * (3.0 - 2.0 * t);
#else
	float cover = clamp(0.5 - away, 0.0, 1.0);
#endif
	if (line.x > 0.0) cover *= clamp(0.5 + away + line.x, 0.0, 1.0);
#ifdef TURN
	float turn = fract(atan(place.x, place.y) / 6.2831853);
	float wide = max(length(place), 1.0) * 6.2831853;
	cover *= clamp((line.w - turn) * wide + 0.5, 0.0, 1.0);
#endif
	result *= cover;
#endif
#ifdef CLIP
	vec2 windowHalf = (window.zw - window.xy) * 0.5;
	result *= clamp(0.5 - Outside(onScreen - (window.xy + window.zw) * 0.5, windowHalf, line.z), 0.0, 1.0);
#endif
}
)";

bool IsWhole(float pixels) {
	return std::abs(pixels - std::round(pixels)) < 0.02f;
}

// Of what stands upright.
Box Around(const Quad& quad) {
	// Bounds a turned quad too, which IsCut and FindSeen rely on: right (3, 4) and up (-4, 3) give
	// a half size of (7, 7).
	const glm::vec2 half = glm::abs(quad.right) + glm::abs(quad.up);
	return {quad.middle - half, quad.middle + half};
}

bool IsUpright(const Quad& quad) {
	return std::abs(quad.right.y) < 0.001f && std::abs(quad.up.x) < 0.001f;
}

// Straight edges between pixels need no softening.
bool HasOutline(const Quad& quad) {
	if (quad.kind[0] == Quad::Glyph) return false;
	const auto& [border, softness, clipRadius, sweep] = quad.edge;
	const bool plain = quad.radii == std::array<uint16_t, 4>{} && !border && !softness && sweep == 65535;
	if (!plain || !IsUpright(quad)) return true;
	const Box box = Around(quad);
	// A side at 50.5 covers half a pixel, which takes the outline's soft cover to show.
	return !IsWhole(box.from.x) || !IsWhole(box.from.y) || !IsWhole(box.to.x) || !IsWhole(box.to.y);
}

bool IsCut(const Quad& quad) {
	const float softness = static_cast<float>(quad.edge[1]) / 8 + 1;
	// A quarter circle of radius r leaves out about 0.29 r of each side on its diagonal, so a box
	// 0.3 r further in fits inside it. A radius of 160 eighths is 20 pixels and takes off 6.
	// Doubtful cases count as cut: that costs a larger shader, while the opposite would paint
	// outside the clip.
	const float corner = static_cast<float>(quad.edge[2]) / 8 * 0.3f;  // how far a round one reaches inwards
	const Box box = Around(quad).Grown(softness);
	return box.from.x < static_cast<float>(quad.clip[0]) + corner ||
		   box.from.y < static_cast<float>(quad.clip[1]) + corner ||
		   box.to.x > static_cast<float>(quad.clip[2]) - corner || box.to.y > static_cast<float>(quad.clip[3]) - corner;
}

// What the edge of the screen cuts needs no shader for it.
bool IsCutByScreenOnly(const Quad& quad, const glm::vec2& screen) {
	return quad.edge[2] == 0 && quad.clip[0] <= 0 && quad.clip[1] <= 0 &&
		   static_cast<float>(quad.clip[2]) >= screen.x && static_cast<float>(quad.clip[3]) >= screen.y;
}

bool IsOpaque(const Quad& quad) {
	return std::ranges::all_of(quad.colours, [](uint32_t colour) { return colour >> 24 == 255; });
}

int NeedsOf(const Quad& quad, const glm::vec2& screen) {
	int needs = quad.kind[0] == Quad::Glyph ? AGlyph : quad.kind[0] == Quad::Picture ? APicture : 0;
	if (HasOutline(quad)) {
		needs |= AnOutline;
		if (quad.edge[1] > 0) needs |= ASoftEdge;
		if (quad.edge[3] < 65535) needs |= ATurn;
	}
	if (!IsCutByScreenOnly(quad, screen) && IsCut(quad)) needs |= AClip;
	// A picture or glyph has a bit set and so keeps its blending, since its texture may be
	// transparent even where its colours aren't.
	return needs == 0 && IsOpaque(quad) ? NoBlending : needs;
}

void DrawQuads(int needs, std::size_t count) {
	const GLsizei corners = needs & (AGlyph | APicture) ? 4 : 10;  // a shape has a way round its hole
	if (needs == NoBlending) glDisable(GL_BLEND);
	glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, corners, static_cast<GLsizei>(count));
	if (needs == NoBlending) glEnable(GL_BLEND);
}

// A hole made by LeaveOut doesn't matter here, because a solid further up fills it.
bool HidesAll(const Quad& quad, const glm::vec2& screen) {
	if (NeedsOf(quad, screen) != NoBlending) return false;
	const Box box = Around(quad);
	return box.from.x <= 0 && box.from.y <= 0 && box.to.x >= screen.x && box.to.y >= screen.y;
}

// All lie before the world, each a little before the last one.
constexpr float Deepest = 0.01f;
float DepthOf(float index, std::size_t count) {
	// Later quads are nearer, and none reaches 0 or Deepest: three quads get 0.0075, 0.005 and
	// 0.0025. The index is a float so that Arrange can ask for a depth between two quads.
	return Deepest * (1 - (index + 1) / static_cast<float>(count + 1));
}

// Mixes each byte by itself, with the corners in the same order as in CornerSource, so that a
// middle continues the gradient of its shape.
uint32_t ColourAt(const Quad& quad, const glm::vec2& share) {
	uint32_t colour = 0;
	for (int shift = 0; shift < 32; shift += 8) {
		const auto part = [&](std::size_t corner) { return static_cast<float>(quad.colours[corner] >> shift & 255); };
		const float all = glm::mix(glm::mix(part(0), part(1), share.x), glm::mix(part(2), part(3), share.x), share.y);
		colour |= static_cast<uint32_t>(all + 0.5f) << shift;
	}
	return colour;
}

constexpr float Large = 10000;  // pixels

// The plain middle of a large opaque shape, on whole pixels.
std::optional<Quad> MiddleOf(const Quad& quad, const glm::vec2& screen) {
	if (quad.kind[0] != Quad::Shape || !IsOpaque(quad) || quad.edge[0] || quad.edge[1] || quad.edge[3] < 65535 ||
		!IsUpright(quad)) {
		return {};
	}
	// A round corner reaches less than a third of its radius into the box that fits between all four.
	const auto inset = [](uint16_t eighths) { return static_cast<float>(eighths) / 8 * 0.3f + 1; };
	// The largest radius counts for all sides, and one more pixel keeps clear of the softened
	// edge. A radius of 128 eighths is 16 pixels, so 5.8 come off each side.
	const Box whole = Around(quad), shape = whole.Grown(-inset(std::ranges::max(quad.radii)));
	const float cut = quad.edge[2] ? inset(quad.edge[2]) : 0;
	const Box clip = Box{{quad.clip[0], quad.clip[1]}, {quad.clip[2], quad.clip[3]}}.Grown(-cut);
	// Rounded inwards: the middle must not claim a pixel that the shape covers in part, since
	// things behind it are left out.
	const glm::vec2 from = glm::ceil(glm::max(glm::max(shape.from, clip.from), 0.f));
	const glm::vec2 to = glm::floor(glm::min(glm::min(shape.to, clip.to), screen));
	if (to.x <= from.x || to.y <= from.y || (to.x - from.x) * (to.y - from.y) < Large) return {};

	Quad middle = quad;
	middle.middle = (from + to) * 0.5f;
	middle.right = {(to.x - from.x) * 0.5f, 0};
	middle.up = {0, (to.y - from.y) * 0.5f};
	middle.radii = {};
	middle.edge[2] = 0;
	for (std::size_t corner = 0; corner < 4; ++corner) {
		const glm::vec2 place(corner & 1 ? to.x : from.x, corner & 2 ? to.y : from.y);
		middle.colours[corner] = ColourAt(quad, (place - whole.from) / whole.Size());
	}
	return middle;
}

// A large shape needn't be painted where something hides it. One hole is enough: mostly it is nearly everything.
void LeaveOut(const std::vector<Box>& solids, Quad& quad) {
	if (quad.kind[0] != Quad::Shape || !IsUpright(quad)) return;
	const auto extent = [](const Box& box) { return box.IsEmpty() ? 0 : box.Size().x * box.Size().y; };
	const Box whole = Around(quad);
	Box hole;
	for (const Box& solid : solids) {
		const Box common = whole.Common(solid);
		if (extent(common) > extent(hole)) hole = common;
	}
	if (extent(hole) < Large) return;
	// Rounded inwards, so the hole doesn't reach beyond the solid that fills it. Solids were cut
	// to the screen by MiddleOf, so nothing negative goes into the unsigned numbers. A shape has
	// no texture, which leaves part free for this.
	const glm::vec2 from = glm::ceil(hole.from), to = glm::floor(hole.to);
	quad.part = {static_cast<uint16_t>(from.x), static_cast<uint16_t>(from.y), static_cast<uint16_t>(to.x),
				 static_cast<uint16_t>(to.y)};
}

struct Seen {
	Quad quad;
	Box box;  // with its soft edge
	int kind;
	bool isSolid;
	// Arrange finds its stretches by this address, so the list's stretches must stay in place
	// until then.
	const QuadList::Stretch* stretch;
};

// What later ones hide is left out, and each large opaque shape gets its plain middle behind it.
std::vector<Seen> FindSeen(const QuadList& list, const glm::vec2& screen) {
	std::vector<Seen> seen;
	std::vector<Box> solids;
	const auto add = [&](Quad quad, const Box& box, bool isSolid, const QuadList::Stretch& stretch) {
		LeaveOut(solids, quad);
		seen.push_back({quad, box, NeedsOf(quad, screen), isSolid, &stretch});
	};
	// Runs from the topmost quad down, so solids holds what lies in front of the quad at hand.
	for (std::size_t stretch = list.stretches.size(); stretch-- > 0;) {
		const std::size_t begin = stretch ? list.stretches[stretch - 1].end : 0;
		for (std::size_t i = list.stretches[stretch].end; i-- > begin;) {
			const Quad& quad = list.quads[i];
			const Box box = Around(quad).Grown(static_cast<float>(quad.edge[1]) / 8 + 1);
			// One solid must hide the whole box. Two that do so together aren't noticed, and the
			// quad is merely drawn for nothing.
			if (std::ranges::any_of(solids, [&](const Box& solid) { return box.Common(solid) == box; })) continue;
			// The middle is added before it becomes a solid, or it would be hollowed out by
			// itself. The shape follows and can get its hole there. After the reversal the shape
			// comes first and its middle right after it.
			if (const auto middle = MiddleOf(quad, screen)) {
				add(*middle, Around(*middle), true, list.stretches[stretch]);
				solids.push_back(Around(*middle));
			}
			add(quad, box, false, list.stretches[stretch]);
		}
	}
	std::ranges::reverse(seen);
	return seen;
}

// Quads of one kind are drawn at once. Each goes to the last ones of its kind, if it doesn't cover what lies between.
void GatherKinds(std::span<Seen> quads) {
	constexpr std::ptrdiff_t Farthest = 12;
	std::vector<std::vector<Seen>> groups;
	// Walks back over at most 12 groups and stops at one of its own kind or one that it touches.
	// For a glyph, a shape and a second glyph apart from the shape, the second glyph joins the
	// first. If it touched the shape it would begin a new group, as moving it before the shape
	// would change what is on top.
	for (const Seen& quad : quads) {
		const auto meets = [&](const Seen& other) { return !quad.box.Common(other.box).IsEmpty(); };
		auto group = groups.rbegin();
		const auto end = std::min(groups.rend(), groups.rbegin() + std::min(Farthest, std::ssize(groups)));
		while (group != end && group->front().kind != quad.kind && std::ranges::none_of(*group, meets)) ++group;
		if (group != end && group->front().kind == quad.kind)
			group->push_back(quad);
		else
			groups.push_back({quad});
	}
	auto next = quads.begin();
	for (const auto& group : groups) next = std::ranges::copy(group, next).out;
}

struct Field {
	int count;
	GLenum type;
	bool whole;  // 0..255 becomes 0..1
	std::size_t place;
};
// The order is that of the locations in CornerSource: entry i feeds location i.
constexpr Field Fields[] = {
	{2, GL_FLOAT, false, offsetof(Quad, middle)},
	{2, GL_FLOAT, false, offsetof(Quad, right)},
	{2, GL_FLOAT, false, offsetof(Quad, up)},
	{4, GL_UNSIGNED_BYTE, true, offsetof(Quad, colours)},
	{4, GL_UNSIGNED_BYTE, true, offsetof(Quad, colours) + 4},
	{4, GL_UNSIGNED_BYTE, true, offsetof(Quad, colours) + 8},
	{4, GL_UNSIGNED_BYTE, true, offsetof(Quad, colours) + 12},
	{4, GL_UNSIGNED_SHORT, false, offsetof(Quad, part)},
	{4, GL_UNSIGNED_SHORT, false, offsetof(Quad, radii)},
	{4, GL_SHORT, false, offsetof(Quad, clip)},
	{4, GL_UNSIGNED_SHORT, false, offsetof(Quad, edge)},
};

}  // namespace

InterfaceRenderer::InterfaceRenderer() : generation_(Window::Generation()) {
	glGenVertexArrays(1, &layout_);
	glGenBuffers(1, &quads_);
	glBindVertexArray(layout_);
	glBindBuffer(GL_ARRAY_BUFFER, quads_);
	for (GLuint i = 0; i < std::size(Fields); ++i) {
		glEnableVertexAttribArray(i);
		// Moves on once for each quad instead of each corner.
		glVertexAttribDivisor(i, 1);
	}
	MeshBuffer::SettleLayout();
}

InterfaceRenderer::~InterfaceRenderer() {
	// Without its window the names mean nothing, and in a newer one they could belong to other
	// objects.
	if (!IsCurrent()) return;
	glDeleteBuffers(1, &quads_);
	glDeleteVertexArrays(1, &layout_);
}

bool InterfaceRenderer::IsCurrent() const {
	return Window::Current() && generation_ == Window::Generation();
}

// Where a stretch begins in the buffer.
void InterfaceRenderer::PointAt(std::size_t first) {
	// gl_InstanceID starts at 0 in every draw, so a run further on is reached by moving the
	// pointers. They refer to the buffer bound at this moment, which has to be quads_.
	for (GLuint i = 0; i < std::size(Fields); ++i) {
		const Field& field = Fields[i];
		const auto* place = reinterpret_cast<const void*>(first * sizeof(Quad) + field.place);
		glVertexAttribPointer(i, field.count, field.type, field.whole, sizeof(Quad), place);
	}
}

std::size_t InterfaceRenderer::FirstSeen(const QuadList& list, const glm::vec2& screen) {
	for (std::size_t i = list.quads.size(); i-- > 0;) {
		if (HidesAll(list.quads[i], screen)) return i;
	}
	return NothingHidden;
}

std::vector<InterfaceRenderer::Solid> InterfaceRenderer::Arrange(QuadList& list, const glm::vec2& screen) {
	std::vector<Seen> seen = FindSeen(list, screen);
	uint32_t end = 0;
	for (QuadList::Stretch& stretch : list.stretches) {
		// A stretch of which nothing is left finds no entry: first and last are both the end, it
		// adds 0, and Draw passes over it.
		const auto first = std::ranges::find(seen, &stretch, &Seen::stretch);
		const auto last = std::find_if(first, seen.end(), [&](const Seen& one) { return one.stretch != &stretch; });
		GatherKinds({first, last});
		stretch.end = end += static_cast<uint32_t>(last - first);
	}
	list.quads.clear();
	std::vector<Solid> solids;
	for (const Seen& one : seen) {
		if (one.isSolid) {
			// Quad 4 asks for the depth of 3.5. With that in the depth buffer, quad 4 and later
			// ones pass the test of SetState, while quads 0 to 3 and the world fail it.
			const float between = static_cast<float>(list.quads.size()) - 0.5f;  // itself and the one before it
			const Box box = Around(one.quad);
			solids.push_back({glm::round(box.from), glm::round(box.to), DepthOf(between, seen.size())});
		}
		list.quads.push_back(one.quad);
	}
	return solids;
}

Shader& InterfaceRenderer::ShaderFor(int needs) {
	auto& shader = shaders_[needs & ~NoBlending];
	if (shader) return *shader;
	std::vector<std::string_view> variants;
	for (std::size_t i = 0; i < std::size(Needs); ++i) {
		if (needs >> i & 1) variants.push_back(Needs[i]);
	}
	shader = std::make_unique<Shader>(CornerSource, PixelSource, variants);
	return *shader;
}

void InterfaceRenderer::SetState() {
	glActiveTexture(GL_TEXTURE0);
	glEnable(GL_DEPTH_TEST);
	glDepthFunc(GL_LEQUAL);
	// Quads are tested against depth but don't write it, so among themselves the order of drawing
	// decides.
	glDepthMask(GL_FALSE);
	glDisable(GL_CULL_FACE);
	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void InterfaceRenderer::Draw(const QuadList& list, const glm::vec2& screen) {
	if (list.quads.empty()) return;
	const uint32_t atlas = Atlas::Get().Picture().Name();
	const glm::vec2 atlasSize(Atlas::Get().Size());
	SetState();
	glBindVertexArray(layout_);
	glBindBuffer(GL_ARRAY_BUFFER, quads_);
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.quads.size() * sizeof(Quad)), list.quads.data(),
				 GL_STREAM_DRAW);

	const std::size_t hidden = FirstSeen(list, screen);
	// What lies before a quad that fills the screen is skipped; stretches that end before it fall
	// through the loop below.
	std::size_t first = hidden == NothingHidden ? 0 : hidden;
	for (const QuadList::Stretch& stretch : list.stretches) {
		while (first < stretch.end) {
			// Neighbours of one kind go together.
			const int needs = NeedsOf(list.quads[first], screen);
			std::size_t end = first + 1;
			while (end < stretch.end && NeedsOf(list.quads[end], screen) == needs) ++end;
			Shader& shader = ShaderFor(needs);
			shader.Use();
			shader.Set("screen", screen);
			shader.Set("atlasSize", atlasSize);
			shader.Set("seen", 0);
			const float depth = DepthOf(static_cast<float>(first), list.quads.size());
			// DepthOf is linear in the index, so one step serves the whole run.
			shader.Set("depths", glm::vec2(depth, DepthOf(static_cast<float>(first + 1), list.quads.size()) - depth));
			if (needs & AGlyph) glBindTexture(GL_TEXTURE_2D, atlas);
			if (needs & APicture) glBindTexture(GL_TEXTURE_2D, stretch.picture->Name());
			PointAt(first);
			DrawQuads(needs, end - first);
			first = end;
		}
	}
	// Has to come after the last run, since Try puts a single empty quad into the same buffer.
	if (++frames_ % 4 == 0 && !Window::Current()->Behind().IsBusy()) MakeNextShader();
	glBindVertexArray(0);
	// Clearing the depth buffer would do nothing while writing to it is off.
	glDepthMask(GL_TRUE);
}

// --- before a screen needs them

// Drivers have another shader for pictures drawn by a camera than for those with smaller copies, and another one for
// sides that are no power of two.
std::vector<InterfaceRenderer::Sort> InterfaceRenderer::UsualSorts() {
	// The 13 usual mixes come first, then two more sorts for each of the three with a picture: 19
	// in all.
	std::vector<Sort> sorts;
	for (const int needs : Usual)
		sorts.push_back({needs, needs & AGlyph ? Texture::Look::Drawn : Texture::Look::Smooth, 4});
	for (const int needs : Usual) {
		if (!(needs & APicture)) continue;
		sorts.push_back({needs, Texture::Look::Smooth, 3});
		sorts.push_back({needs, Texture::Look::Drawn, 4});
	}
	return sorts;
}

void InterfaceRenderer::Prepare(Backstage& backstage) {
	for (const Sort& sort : UsualSorts()) {
		backstage.Run([sort] {
			// Each task has a renderer of its own that ends with it, so its shaders go too and
			// what lasts is what the driver keeps.
			InterfaceRenderer renderer;
			SetState();
			renderer.Try(sort);
		});
	}
}

// One at a time: even from the driver's store several in one frame would be felt.
void InterfaceRenderer::MakeNextShader() {
	// At one in every four frames, 19 sorts take at least 76 frames.
	static const std::vector<Sort> sorts = UsualSorts();
	if (made_ < sorts.size()) Try(sorts[made_++]);
}

// A shader is only ready once something was drawn with it.
void InterfaceRenderer::Try(const Sort& sort) {
	Texture blank(Image(sort.side, sort.side), sort.look);
	Shader& shader = ShaderFor(sort.needs);
	shader.Use();
	shader.Set("screen", glm::vec2(1));
	glBindTexture(GL_TEXTURE_2D, blank.Name());
	glBindVertexArray(layout_);
	glBindBuffer(GL_ARRAY_BUFFER, quads_);
	constexpr Quad nothing{};
	glBufferData(GL_ARRAY_BUFFER, sizeof(Quad), &nothing, GL_STREAM_DRAW);
	PointAt(0);
	glEnable(GL_SCISSOR_TEST);
	// An empty scissor box lets the draw go through the driver without touching a pixel.
	glScissor(0, 0, 0, 0);
	DrawQuads(sort.needs, 1);
	glDisable(GL_SCISSOR_TEST);
}

}  // namespace engine
