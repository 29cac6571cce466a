#include "engine/ui/InterfaceRenderer.h"

#include <epoxy/gl.h>

#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include "engine/ui/Painter.h"
#include "engine/window/Window.h"

namespace engine {

namespace {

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
layout(location = 11) in vec4 kind;
uniform vec2 screen;
uniform vec2 atlasSize;
out vec2 place;
flat out vec2 halfSize;
out vec4 colour;
out vec2 texel;
out vec2 onScreen;
flat out vec4 corners;
flat out vec4 window;
flat out vec4 line;
flat out float source;

void main() {
	vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
	halfSize = vec2(length(right), length(up));
	line = edge / 8.0;
	line.w = edge.w / 65535.0;
	source = kind.x;
	// Room for soft edges. Glyphs bring theirs with them.
	vec2 more = source == 1.0 ? vec2(0.0) : vec2(1.0 + line.y) / max(halfSize, vec2(0.01));
	vec2 at = corner * (1.0 + more);
	place = at * halfSize;
	vec2 point = middle + right * at.x + up * at.y;
	onScreen = point;
	vec2 share = at * 0.5 + 0.5;
	vec2 inside = clamp(share, 0.0, 1.0);
	colour = mix(mix(colour0, colour1, inside.x), mix(colour2, colour3, inside.x), inside.y);
	texel = mix(part.xw, part.zy, share) / (source == 1.0 ? atlasSize : vec2(65535.0));
	corners = radii / 8.0;
	window = clip;
	gl_Position = vec4(point / screen * 2.0 - 1.0, 0.0, 1.0);
}
)";

constexpr const char* PixelSource = R"(
in vec2 place;
flat in vec2 halfSize;
in vec4 colour;
in vec2 texel;
in vec2 onScreen;
flat in vec4 corners;
flat in vec4 window;
flat in vec4 line;
flat in float source;
uniform sampler2D atlas;
uniform sampler2D picture;
out vec4 result;

float Outside(vec2 at, vec2 half_, float radius) {
	vec2 d = abs(at) - half_ + radius;
	return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - radius;
}

void main() {
	float cover = 1.0;
	vec4 tint = vec4(colour.rgb * colour.a, colour.a);
	if (source == 1.0) {
		result = texture(atlas, texel) * tint;
	} else {
		float radius = place.y > 0.0 ? (place.x < 0.0 ? corners.x : corners.y) : (place.x < 0.0 ? corners.w : corners.z);
		float away = Outside(place, halfSize, radius);
		if (line.y > 0.0) {
			float t = clamp(0.5 - away / (2.0 * line.y), 0.0, 1.0);
			cover = t * t * (3.0 - 2.0 * t);
		} else {
			cover = clamp(0.5 - away, 0.0, 1.0);
		}
		if (line.x > 0.0) cover *= clamp(0.5 + away + line.x, 0.0, 1.0);
		if (line.w < 1.0) {
			float turn = fract(atan(place.x, place.y) / 6.2831853);
			float wide = max(length(place), 1.0) * 6.2831853;
			cover *= clamp((line.w - turn) * wide + 0.5, 0.0, 1.0);
		}
		result = tint;
		if (source == 2.0) {
			vec4 seen = texture(picture, texel);
			result = vec4(seen.rgb * seen.a, seen.a) * tint;
		}
	}
	vec2 windowHalf = (window.zw - window.xy) * 0.5;
	cover *= clamp(0.5 - Outside(onScreen - (window.xy + window.zw) * 0.5, windowHalf, line.z), 0.0, 1.0);
	result *= cover;
}
)";

struct Field {
	int count;
	GLenum type;
	bool whole;  // 0..255 becomes 0..1
	std::size_t place;
};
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
	{4, GL_UNSIGNED_BYTE, false, offsetof(Quad, kind)},
};

}  // namespace

InterfaceRenderer::InterfaceRenderer()
	: shader_(std::make_unique<Shader>(CornerSource, PixelSource)), generation_(Window::Generation()) {
	glGenVertexArrays(1, &layout_);
	glGenBuffers(1, &quads_);
	glBindVertexArray(layout_);
	glBindBuffer(GL_ARRAY_BUFFER, quads_);
	for (GLuint i = 0; i < std::size(Fields); ++i) {
		glEnableVertexAttribArray(i);
		glVertexAttribDivisor(i, 1);
	}
}

InterfaceRenderer::~InterfaceRenderer() {
	if (!IsCurrent()) return;
	glDeleteBuffers(1, &quads_);
	glDeleteVertexArrays(1, &layout_);
}

bool InterfaceRenderer::IsCurrent() const {
	return Window::Current() && generation_ == Window::Generation();
}

// Where a stretch begins in the buffer.
void InterfaceRenderer::PointAt(std::size_t first) {
	for (GLuint i = 0; i < std::size(Fields); ++i) {
		const Field& field = Fields[i];
		const auto* place = reinterpret_cast<const void*>(first * sizeof(Quad) + field.place);
		glVertexAttribPointer(i, field.count, field.type, field.whole, sizeof(Quad), place);
	}
}

void InterfaceRenderer::Draw(const QuadList& list, const glm::vec2& screen) {
	if (list.quads.empty()) return;
	Texture& atlas = Atlas::Get().Picture();
	glActiveTexture(GL_TEXTURE1);
	glBindTexture(GL_TEXTURE_2D, atlas.Name());
	shader_->Use();
	shader_->Set("screen", screen);
	shader_->Set("atlasSize", glm::vec2(Atlas::Get().Size()));
	shader_->Set("atlas", 1);
	shader_->Set("picture", 0);
	glActiveTexture(GL_TEXTURE0);

	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glBindVertexArray(layout_);
	glBindBuffer(GL_ARRAY_BUFFER, quads_);
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.quads.size() * sizeof(Quad)), list.quads.data(),
				 GL_STREAM_DRAW);

	uint32_t first = 0;
	for (const QuadList::Stretch& stretch : list.stretches) {
		if (stretch.picture) glBindTexture(GL_TEXTURE_2D, stretch.picture->Name());
		PointAt(first);
		glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(stretch.end - first));
		first = stretch.end;
	}
	glBindVertexArray(0);
}

}  // namespace engine
