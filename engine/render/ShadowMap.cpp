/*
 * Keeps two depth textures of one size: one that shadows are looked up in, with still and moving
 * things, and a copy with the still ones alone. SetSize must come first. For each picture
 * BeginStill says whether the still things have to be drawn, and BeginMoving then makes the copy
 * or repairs the places where things moved last time, so that the moving ones can be drawn on top.
 * Still things are thus drawn anew only when their key or the size changes.
 */
#include "engine/render/ShadowMap.h"

#include <epoxy/gl.h>

#include "engine/render/Shader.h"
#include "engine/render/ShaderSources.h"
#include "engine/window/Window.h"

namespace engine {

ShadowMap::ShadowMap()
	: copy_(std::make_unique<Shader>(shader_sources::DepthCopyCorner, shader_sources::DepthCopyPixel)) {
	glGenVertexArrays(1, &copyArray_);
	glGenBuffers(1, &copyBuffer_);
	glBindVertexArray(copyArray_);
	glBindBuffer(GL_ARRAY_BUFFER, copyBuffer_);
	glEnableVertexAttribArray(0);
	glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, 0, nullptr);
	glBindVertexArray(0);
}

ShadowMap::~ShadowMap() = default;

void ShadowMap::SetSize(int pixels) {
	if (pixels == size_) return;
	size_ = pixels;
	// New storage holds no shadows, so the next key has to count as changed. Real keys must
	// therefore differ from 0.
	key_ = 0;
	Make(still_, false);
	Make(all_, true);
}

void ShadowMap::Make(Layer& layer, bool compared) const {
	// The names are made once; a later call only gives the same texture new storage.
	if (!layer.texture) {
		glGenTextures(1, &layer.texture);
		glGenFramebuffers(1, &layer.frame);
	}
	glBindTexture(GL_TEXTURE_2D, layer.texture);
	// Steps of half a centimetre are fine enough, and a processor reads them faster.
	const bool isFine = Window::Current()->HasCard();
	// Both layers get the same format, which copying depth from one to the other demands.
	glTexImage2D(GL_TEXTURE_2D, 0, isFine ? GL_DEPTH_COMPONENT24 : GL_DEPTH_COMPONENT16, size_, size_, 0,
				 GL_DEPTH_COMPONENT, isFine ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT, nullptr);
	// A processor would look at four places for each pixel of the picture.
	const GLint filter = compared && isFine ? GL_LINEAR : GL_NEAREST;
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
	// A lookup now gives 1 where the point is no farther than the stored depth, otherwise 0. The
	// still layer goes without, as DepthCopyPixel needs its bare depths.
	if (compared) {
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
	}
	glBindFramebuffer(GL_FRAMEBUFFER, layer.frame);
	glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, layer.texture, 0);
	const GLenum none = GL_NONE;
	glDrawBuffers(1, &none);
	glReadBuffer(GL_NONE);
}

// Sets all that drawing depth relies on, whatever was drawn before. A scissor or a closed depth
// mask would also hold back the clearing in BeginStill.
void ShadowMap::Begin(const Layer& layer) const {
	glBindFramebuffer(GL_FRAMEBUFFER, layer.frame);
	glViewport(0, 0, size_, size_);
	glDisable(GL_SCISSOR_TEST);
	glDisable(GL_BLEND);
	glDisable(GL_CULL_FACE);
	glEnable(GL_DEPTH_TEST);
	glDepthMask(GL_TRUE);
	glDepthFunc(GL_LESS);
}

// On true the caller must draw the still things before BeginMoving, which copies whatever is there
// by then.
bool ShadowMap::BeginStill(uint64_t key) {
	if (key == key_) return false;
	key_ = key;
	isNew_ = true;
	Begin(all_);
	glClear(GL_DEPTH_BUFFER_BIT);
	return true;
}

// Neighbours that together cover hardly more than each by itself become one.
std::vector<ShadowMap::Area> ShadowMap::Joined(const std::vector<Area>& areas) {
	const auto extent = [](const Area& area) {
		const glm::vec2 size = glm::max(area.second - area.first, 0.f);
		return size.x * size.y;
	};
	std::vector<Area> joined;
	for (Area area : areas) {
		for (std::size_t i = 0; i < joined.size();) {
			const Area both{glm::min(area.first, joined[i].first), glm::max(area.second, joined[i].second)};
			// Two unit squares side by side cover 2 together, below 2.1, and join; with a gap of
			// 0.2 it is 2.2, and they stay apart.
			if (extent(both) > (extent(area) + extent(joined[i])) * 1.05f) {
				++i;
				continue;
			}
			area = both;
			joined[i] = joined.back();
			joined.pop_back();
			// The grown area may now reach one that was passed over before, so the search starts
			// again.
			i = 0;
		}
		joined.push_back(area);
	}
	return joined;
}

void ShadowMap::BeginMoving(const std::vector<Area>& areas) {
	// Just after the still things were drawn nothing has moved over them yet, so the whole texture
	// is copied and no old area needs repair.
	if (std::exchange(isNew_, false)) {
		glBindFramebuffer(GL_READ_FRAMEBUFFER, all_.frame);
		glBindFramebuffer(GL_DRAW_FRAMEBUFFER, still_.frame);
		glBlitFramebuffer(0, 0, size_, size_, 0, 0, size_, size_, GL_DEPTH_BUFFER_BIT, GL_NEAREST);
		Begin(all_);
	} else {
		Begin(all_);
		PutBack(Joined(drawnOver_));
	}
	// These must cover all that is drawn next, in clip coordinates; what sticks out would leave
	// its shadow behind.
	drawnOver_ = areas;
}

// Where there is no graphics card, a copy would wait until the whole last picture is painted; so would this, had the
// still things ever been drawn into their texture instead of copied.
void ShadowMap::PutBack(const std::vector<Area>& areas) const {
	if (areas.empty()) return;
	std::vector<glm::vec2> corners;
	for (const auto& [low, high] : areas) {
		const glm::vec2 a(high.x, low.y), b(low.x, high.y);
		corners.insert(corners.end(), {low, a, high, low, high, b});
	}
	// The still things mostly lie farther off than the moving ones they replace, so GL_LESS would
	// turn them away.
	glDepthFunc(GL_ALWAYS);
	copy_->Use();
	copy_->Set("depths", 0);
	glActiveTexture(GL_TEXTURE0);
	glBindTexture(GL_TEXTURE_2D, still_.texture);
	glBindVertexArray(copyArray_);
	glBindBuffer(GL_ARRAY_BUFFER, copyBuffer_);
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof(glm::vec2)), corners.data(),
				 GL_STREAM_DRAW);
	glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(corners.size()));
	glDepthFunc(GL_LESS);
}

}  // namespace engine
