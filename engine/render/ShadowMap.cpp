#include "engine/render/ShadowMap.h"

#include <epoxy/gl.h>

namespace engine {

void ShadowMap::SetSize(int pixels) {
	if (pixels == size_) return;
	size_ = pixels;
	key_ = 0;
	Make(still_, false);
	Make(all_, true);
}

void ShadowMap::Make(Layer& layer, bool compared) const {
	if (!layer.texture) {
		glGenTextures(1, &layer.texture);
		glGenFramebuffers(1, &layer.frame);
	}
	glBindTexture(GL_TEXTURE_2D, layer.texture);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, size_, size_, 0, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT, nullptr);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, compared ? GL_LINEAR : GL_NEAREST);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, compared ? GL_LINEAR : GL_NEAREST);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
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

void ShadowMap::Begin(const Layer& layer) const {
	glBindFramebuffer(GL_FRAMEBUFFER, layer.frame);
	glViewport(0, 0, size_, size_);
	glDisable(GL_SCISSOR_TEST);
	glDisable(GL_BLEND);
	glDisable(GL_CULL_FACE);
	glEnable(GL_DEPTH_TEST);
	glDepthMask(GL_TRUE);
}

bool ShadowMap::BeginStill(uint64_t key) {
	if (key == key_) return false;
	key_ = key;
	isNew_ = true;
	Begin(still_);
	glDepthFunc(GL_LESS);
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
			if (extent(both) > (extent(area) + extent(joined[i])) * 1.05f) {
				++i;
				continue;
			}
			area = both;
			joined[i] = joined.back();
			joined.pop_back();
			i = 0;
		}
		joined.push_back(area);
	}
	return joined;
}

void ShadowMap::BeginMoving(const std::vector<Area>& areas) {
	std::vector<Area> restored{{glm::vec2(-1), glm::vec2(1)}};
	if (!std::exchange(isNew_, false)) {
		drawnOver_.insert(drawnOver_.end(), areas.begin(), areas.end());
		restored = Joined(drawnOver_);
	}
	drawnOver_ = areas;
	Begin(all_);
	glDepthFunc(GL_LESS);
	glBindFramebuffer(GL_READ_FRAMEBUFFER, still_.frame);
	for (const auto& [from, to] : restored) {
		const auto size = static_cast<float>(size_);
		const glm::ivec2 low(glm::floor((glm::clamp(from, -1.f, 1.f) * 0.5f + 0.5f) * size));
		const glm::ivec2 high(glm::ceil((glm::clamp(to, -1.f, 1.f) * 0.5f + 0.5f) * size));
		if (low.x >= high.x || low.y >= high.y) continue;
		glBlitFramebuffer(low.x, low.y, high.x, high.y, low.x, low.y, high.x, high.y, GL_DEPTH_BUFFER_BIT, GL_NEAREST);
	}
}

}  // namespace engine
