/*
 * Lets the scene be drawn with smoothed edges into a picture that serves as a texture. The order
 * is Begin, drawing, Finish, and then Show or Read, which see only what Finish has copied over.
 * The names on the card belong to one generation of the window, and Begin makes them anew for
 * another.
 */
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
	// Names from another generation aren't deleted: the same numbers may by now stand for other
	// things.
	if (!frame_ || !Window::Current() || generation_ != Window::Generation()) return;
	glDeleteFramebuffers(1, &frame_);
	glDeleteFramebuffers(1, &finished_);
	glDeleteRenderbuffers(1, &colour_);
	glDeleteRenderbuffers(1, &depth_);
}

void RenderTarget::Begin() {
	if (!frame_ || generation_ != Window::Generation()) Make();
	glBindFramebuffer(GL_FRAMEBUFFER, frame_);
}

void RenderTarget::Make() {
	// Colour and depth need the same number of samples, or the framebuffer isn't complete.
	constexpr GLsizei samples = 4;
	generation_ = Window::Generation();
	const uint32_t texture = texture_->Name();
	for (const auto& [buffer, format] : {std::pair{&colour_, GL_RGBA8}, {&depth_, GL_DEPTH24_STENCIL8}}) {
		glGenRenderbuffers(1, buffer);
		glBindRenderbuffer(GL_RENDERBUFFER, *buffer);
		glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, static_cast<GLenum>(format), size_.x, size_.y);
	}
	glGenFramebuffers(1, &frame_);
	glBindFramebuffer(GL_FRAMEBUFFER, frame_);
	glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colour_);
	glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depth_);
	glGenFramebuffers(1, &finished_);
	glBindFramebuffer(GL_FRAMEBUFFER, finished_);
	// Leaves finished_ bound, which is why Begin binds frame_ after Make.
	glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

void RenderTarget::Finish() {
	glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_);
	glBindFramebuffer(GL_DRAW_FRAMEBUFFER, finished_);
	// Copying between rectangles of the same size merges the samples into one colour for each
	// pixel; depth isn't needed any more.
	glBlitFramebuffer(0, 0, size_.x, size_.y, 0, 0, size_.x, size_.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void RenderTarget::Show() const {
	glBindFramebuffer(GL_READ_FRAMEBUFFER, finished_);
	// 0 is the window's own framebuffer. The picture goes to its lower left corner, unscaled.
	glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
	glBlitFramebuffer(0, 0, size_.x, size_.y, 0, 0, size_.x, size_.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

Image RenderTarget::Read() {
	Image image(size_.x, size_.y);
	// Before the first Begin, or with a new window, there is nothing to read, and the image stays
	// as it was made.
	if (!finished_ || generation_ != Window::Generation()) return image;
	glBindFramebuffer(GL_READ_FRAMEBUFFER, finished_);
	glPixelStorei(GL_PACK_ALIGNMENT, 1);
	// Waits until the card has finished drawing. The lowest row comes first.
	glReadPixels(0, 0, size_.x, size_.y, GL_RGBA, GL_UNSIGNED_BYTE, image.Bytes().data());
	return image;
}

}  // namespace engine
