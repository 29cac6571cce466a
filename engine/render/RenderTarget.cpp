#include "engine/render/RenderTarget.h"

#include <epoxy/gl.h>

#include "engine/render/Texture.h"
#include "engine/window/Window.h"

namespace engine {

RenderTarget::RenderTarget(glm::ivec2 size)
	: size_(size), texture_(std::make_shared<Texture>(Image(size.x, size.y), Texture::Look::Drawn)) {}

RenderTarget::~RenderTarget() {
	Forget();
}

void RenderTarget::Forget() {
	if (!frame_ || !Window::Current() || generation_ != Window::Generation()) return;
	glDeleteFramebuffers(1, &frame_);
	glDeleteRenderbuffers(1, &depth_);
}

void RenderTarget::Begin() {
	const uint32_t texture = texture_->Name();
	if (!frame_ || generation_ != Window::Generation()) {
		generation_ = Window::Generation();
		glGenRenderbuffers(1, &depth_);
		glBindRenderbuffer(GL_RENDERBUFFER, depth_);
		glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, size_.x, size_.y);
		glGenFramebuffers(1, &frame_);
		glBindFramebuffer(GL_FRAMEBUFFER, frame_);
		glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
		glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depth_);
	}
	glBindFramebuffer(GL_FRAMEBUFFER, frame_);
}

Image RenderTarget::Read() {
	Begin();
	Image image(size_.x, size_.y);
	glPixelStorei(GL_PACK_ALIGNMENT, 1);
	glReadPixels(0, 0, size_.x, size_.y, GL_RGBA, GL_UNSIGNED_BYTE, image.Bytes().data());
	return image;
}

}  // namespace engine
