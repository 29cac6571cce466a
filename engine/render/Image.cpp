/*
 * Holds pictures as tightly packed RGBA bytes and converts them to and from PNG and JPEG. Decode
 * looks at the first bytes to choose a decoder, which reads the header, checks the size and only
 * then allocates and fills an Image. Read and Write put files around Decode and the two encoders.
 * Failures of the libraries and of files come out as ImageError.
 */
#include "engine/render/Image.h"

#include <png.h>
#include <turbojpeg.h>

#include <cstring>
#include <fstream>

namespace engine {
namespace {

// Takes 64-bit numbers so that the product of two ints can't overflow. 8192 x 8192 is exactly
// MostPixels and passes; one more column is refused.
void RequireSize(int64_t width, int64_t height) {
	if (width < 1 || height < 1 || width * height > Image::MostPixels) {
		throw ImageError(fmt::format("a picture of {} x {} pixels", width, height));
	}
}

using JpegTool = std::unique_ptr<void, int (*)(tjhandle)>;

Image DecodePng(std::span<const uint8_t> bytes) {
	png_image png{};
	png.version = PNG_IMAGE_VERSION;
	// Owns no memory of its own: it only makes png_image_free run on every way out, including the
	// throws.
	const std::unique_ptr<png_image, void (*)(png_image*)> freed(&png, png_image_free);
	if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) throw ImageError(png.message);
	RequireSize(png.width, png.height);
	png.format = PNG_FORMAT_RGBA;
	Image image(static_cast<int>(png.width), static_cast<int>(png.height));
	// A row stride of 0 means rows without padding from the top down, as Image keeps them.
	if (!png_image_finish_read(&png, nullptr, image.Bytes().data(), 0, nullptr)) throw ImageError(png.message);
	return image;
}

Image DecodeJpeg(std::span<const uint8_t> bytes) {
	const JpegTool tool(tjInitDecompress(), tjDestroy);
	const auto size = static_cast<unsigned long>(bytes.size());
	int width = 0, height = 0, sampling = 0, space = 0;
	if (tjDecompressHeader3(tool.get(), bytes.data(), size, &width, &height, &sampling, &space) != 0) {
		throw ImageError(tjGetErrorStr2(tool.get()));
	}
	// The header alone gives the size, so an oversized picture is refused before memory is taken
	// for it.
	RequireSize(width, height);
	Image image(width, height);
	// A few bytes can ask for thousands of passes over the whole picture.
	const int result = tjDecompress2(tool.get(), bytes.data(), size, image.Bytes().data(), width, 0, height, TJPF_RGBA,
									 TJFLAG_LIMITSCANS);
	// A warning means a slightly damaged picture, which is still worth showing.
	if (result != 0 && tjGetErrorCode(tool.get()) == TJERR_FATAL) throw ImageError(tjGetErrorStr2(tool.get()));
	return image;
}

}  // namespace

Image::Image(int width, int height, const Colour& fill) : width_(width), height_(height) {
	RequireSize(width, height);
	// The place just past the last row is the size in bytes. New bytes are zero, which serves as
	// Clear below.
	bytes_.resize(Place(0, height));
	if (fill == Colour::Clear()) return;
	for (int y = 0; y < height; ++y) {
		for (int x = 0; x < width; ++x) Set(x, y, fill);
	}
}

Colour Image::At(int x, int y) const {
	const uint8_t* pixel = &bytes_[Place(x, y)];
	const auto part = [&](int i) { return static_cast<float>(pixel[i]) / 255; };
	return {part(0), part(1), part(2), part(3)};
}

void Image::Set(int x, int y, const Colour& colour) {
	// Clamping comes first because a value beyond 0..1 would wrap around in a byte: 1.5 is kept as
	// 255, and 0.2 becomes 51.
	const glm::ivec4 byte(glm::round(glm::clamp(colour.Vector(), 0.f, 1.f) * 255.f));
	for (int i = 0; i < 4; ++i) bytes_[Place(x, y) + static_cast<std::size_t>(i)] = static_cast<uint8_t>(byte[i]);
}

Image Image::Resized(int width, int height) const {
	Image resized(width, height);
	for (int y = 0; y < height; ++y) {
		// Multiplies before dividing, in 64 bits, to stay exact: going from 2 rows to 4 takes rows
		// 0, 0, 1, 1.
		const int fromY = static_cast<int>(int64_t{y} * height_ / height);
		for (int x = 0; x < width; ++x) {
			const int fromX = static_cast<int>(int64_t{x} * width_ / width);
			std::memcpy(&resized.bytes_[resized.Place(x, y)], &bytes_[Place(fromX, fromY)], 4);
		}
	}
	return resized;
}

Image Image::Halved() const {
	Image half(std::max(width_ / 2, 1), std::max(height_ / 2, 1));
	// Byte steps to the neighbouring pixels. In a picture one pixel wide or high the step is 0, so
	// a pixel is averaged with itself instead of reading past the end. An odd last column or row
	// is left out: of 5 columns the first 4 are used.
	const std::size_t right = width_ > 1 ? 4 : 0;
	const std::size_t below = height_ > 1 ? Place(0, 1) : 0;
	for (int y = 0; y < half.height_; ++y) {
		const uint8_t* from = &bytes_[Place(0, y * 2)];
		uint8_t* to = &half.bytes_[half.Place(0, y)];
		for (int x = 0; x < half.width_; ++x, from += 2 * right, to += 4) {
			// Adding 2 rounds to the nearest: 10, 10, 11, 11 give 44 / 4 = 11.
			for (std::size_t i = 0; i < 4; ++i)
				to[i] = static_cast<uint8_t>(
					(from[i] + from[i + right] + from[i + below] + from[i + below + right] + 2) / 4);
		}
	}
	return half;
}

Image Image::Cut(int x, int y, int width, int height) const {
	Image cut(width, height);
	// The part of the row that both pictures have. With x -2 and width 5 it is columns 0 to 2,
	// which land at 2 to 4 of the cut.
	const int left = std::max(x, 0), right = std::min(x + width, width_);
	if (left >= right) return cut;
	for (int row = std::max(y, 0); row < std::min(y + height, height_); ++row) {
		std::memcpy(&cut.bytes_[cut.Place(left - x, row - y)], &bytes_[Place(left, row)],
					static_cast<std::size_t>(right - left) * 4);
	}
	return cut;
}

std::vector<uint8_t> Image::ToPng() const {
	png_image png{};
	png.version = PNG_IMAGE_VERSION;
	png.width = static_cast<png_uint_32>(width_);
	png.height = static_cast<png_uint_32>(height_);
	png.format = PNG_FORMAT_RGBA;
	png.flags = PNG_IMAGE_FLAG_FAST;
	// Room for the largest PNG this size can give; the write then sets size to what it used.
	std::vector<uint8_t> bytes(PNG_IMAGE_PNG_SIZE_MAX(png));
	png_alloc_size_t size = bytes.size();
	if (IsEmpty() || !png_image_write_to_memory(&png, bytes.data(), &size, 0, bytes_.data(), 0, nullptr)) {
		throw ImageError(IsEmpty() ? "an empty picture" : png.message);
	}
	bytes.resize(size);
	return bytes;
}

std::vector<uint8_t> Image::ToJpeg(int quality) const {
	if (IsEmpty()) throw ImageError("an empty picture");
	const JpegTool tool(tjInitCompress(), tjDestroy);
	std::vector<uint8_t> bytes(tjBufSize(width_, height_, TJSAMP_444));
	unsigned char* data = bytes.data();
	unsigned long size = bytes.size();
	// NOREALLOC makes the library write into the vector's own memory, which tjBufSize made large
	// enough for the worst case.
	if (tjCompress2(tool.get(), bytes_.data(), width_, 0, height_, TJPF_RGBA, &data, &size, TJSAMP_444,
					glm::clamp(quality, 1, 100), TJFLAG_NOREALLOC) != 0) {
		throw ImageError(tjGetErrorStr2(tool.get()));
	}
	bytes.resize(size);
	return bytes;
}

Image Image::Decode(std::span<const uint8_t> bytes) {
	// The length is checked first, as the signature test reads eight bytes.
	if (bytes.size() >= 8 && png_sig_cmp(bytes.data(), 0, 8) == 0) return DecodePng(bytes);
	if (bytes.size() >= 2 && bytes[0] == 0xff && bytes[1] == 0xd8) return DecodeJpeg(bytes);
	throw ImageError("neither PNG nor JPEG");
}

Image Image::Read(const std::filesystem::path& file) {
	std::ifstream in(file, std::ios::binary);
	if (!in) throw ImageError("can't read " + file.string());
	const std::vector<char> bytes{std::istreambuf_iterator<char>(in), {}};
	return Decode({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
}

void Image::Write(const std::filesystem::path& file) const {
	// Encoded before the file is opened, so a picture that can't be encoded leaves an existing
	// file as it was.
	const auto bytes = file.extension() == ".jpg" ? ToJpeg(90) : ToPng();
	if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
	std::ofstream out(file, std::ios::binary);
	out.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
	// A failed open or write leaves the stream in a failed state, so this one test catches those
	// too.
	if (!out.flush()) throw ImageError("can't write " + file.string());
}

}  // namespace engine
