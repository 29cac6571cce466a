#include "engine/render/ShadowMap.h"

#include <epoxy/gl.h>

#include "engine/render/Shader.h"
#include "engine/render/ShaderSources.h"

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

void ShadowMap::BeginMoving(std::vector<Area> areas) {
	std::vector<Area> restored{{glm::vec2(-1), glm::vec2(1)}};
	if (!std::exchange(isNew_, false)) {
		restored = std::move(drawnOver_);
		restored.insert(restored.end(), areas.begin(), areas.end());
	}
	drawnOver_ = std::move(areas);
	Begin(all_);
	glDepthFunc(GL_LESS);
	if (restored.empty()) return;

	std::vector<glm::vec2> corners;
	for (const auto& [low, high] : restored) {
		const glm::vec2 a(high.x, low.y), b(low.x, high.y);
		corners.insert(corners.end(), {low, a, high, low, high, b});
	}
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
