/*
 * Keeps a picture in main memory and brings it to an OpenGL texture on demand. Name() does the
 * sending: everything when there is no texture yet or it comes from another window generation, and
 * just the changed rows after Change(). Pixels are reached through Picture(), because they may
 * still be in the making.
 */
#include "engine/render/Texture.h"

#include <epoxy/gl.h>

#include <cstring>

#include "engine/base/Workers.h"
#include "engine/window/Window.h"

namespace engine {

Texture::Texture(Image image, Look look)
	: size_(image.Width(), image.Height()), image_(std::move(image)), look_(look) {}

// The size is known at once, so Width() and Height() needn't wait; draw must deliver exactly that
// size, as Upload relies on it. The task sits behind a shared pointer because it can't be copied,
// while the lambda then can.
Texture::Texture(glm::ivec2 size, std::function<Image()> draw) : size_(size), look_(Look::Smooth) {
	const auto work = std::make_shared<std::packaged_task<Image()>>(std::move(draw));
	drawing_ = work->get_future();
	Workers::Run([work] { (*work)(); });
}

const Image& Texture::Picture() const {
	// Blocks until the drawing is done, and passes on what it threw. get() leaves the future
	// invalid, so this happens once.
	if (drawing_.valid()) image_ = drawing_.get();
	return image_;
}

Texture::~Texture() {
	Forget();
}

void Texture::Forget() {
	// A name from an earlier generation is just dropped: in the present window the same number
	// could belong to another texture.
	if (name_ && Window::Current() && generation_ == Window::Generation()) glDeleteTextures(1, &name_);
	name_ = 0;
}

void Texture::Change(int x, int y, const Image& part) {
	// Clips the part to the picture. At x = -10 a part 64 wide fills columns 0 to 54, read from
	// its own column 10 on.
	const int left = std::max(x, 0), right = std::min(x + part.Width(), Width());
	const int top = std::max(y, 0), bottom = std::min(y + part.Height(), Height());
	if (left >= right || top >= bottom) return;
	const auto start = [](const Image& image, int column, int row) {
		return (static_cast<std::size_t>(row) * static_cast<std::size_t>(image.Width()) +
				static_cast<std::size_t>(column)) *
			   4;
	};
	for (int row = top; row < bottom; ++row) {
		std::memcpy(&Own().Bytes()[start(Picture(), left, row)], &part.Bytes()[start(part, left - x, row - y)],
					static_cast<std::size_t>(right - left) * 4);
	}
	// Equal marks mean that nothing is waiting, and their 0 must not stretch the range. Rows 10 to
	// 20 and then 40 to 50 are sent as 10 to 50.
	const bool clean = dirtyFrom_ == dirtyTo_;
	dirtyFrom_ = clean ? top : std::min(dirtyFrom_, top);
	dirtyTo_ = clean ? bottom : std::max(dirtyTo_, bottom);
}

void Texture::Replace(Image image) {
	Forget();
	// Lets go of a drawing still under way, or Picture() would later put it over the new image.
	drawing_ = {};
	size_ = {image.Width(), image.Height()};
	image_ = std::move(image);
}

uint32_t Texture::Name() {
	if (!name_ || generation_ != Window::Generation()) {
		Upload();
	} else if (dirtyFrom_ != dirtyTo_) {
		glBindTexture(GL_TEXTURE_2D, name_);
		const auto start = static_cast<std::size_t>(dirtyFrom_) * static_cast<std::size_t>(Width()) * 4;
		glTexSubImage2D(GL_TEXTURE_2D, 0, 0, dirtyFrom_, Width(), dirtyTo_ - dirtyFrom_, GL_RGBA, GL_UNSIGNED_BYTE,
						&Picture().Bytes()[start]);
		// The smaller copies are made from the whole picture, so a change to a few rows renews
		// them all.
		if (look_ == Look::Smooth || look_ == Look::Repeating) SendSmaller();
	}
	dirtyFrom_ = dirtyTo_ = 0;
	return name_;
}

void Texture::Upload() {
	generation_ = Window::Generation();
	glGenTextures(1, &name_);
	glBindTexture(GL_TEXTURE_2D, name_);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, Width(), Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE, Picture().Bytes().data());
	const bool smooth = look_ != Look::Sharp;
	const bool small = smooth && look_ != Look::Drawn;  // has smaller copies for distant views
	const GLint wrap = look_ == Look::Repeating ? GL_REPEAT : GL_CLAMP_TO_EDGE;
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
					small    ? GL_LINEAR_MIPMAP_NEAREST
					: smooth ? GL_LINEAR
							 : GL_NEAREST);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
	if (small) SendSmaller();
}

// For distant views. The driver could make them, but may need new shaders for it, in the middle of the game.
void Texture::SendSmaller() const {
	Image image = Picture();
	// Must go down to 1 by 1: with a mipmap filter OpenGL takes a texture as complete only when no
	// level is missing.
	for (int level = 1; image.Width() > 1 || image.Height() > 1; ++level) {
		image = image.Halved();
		glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, image.Width(), image.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
					 image.Bytes().data());
	}
}

}  // namespace engine
