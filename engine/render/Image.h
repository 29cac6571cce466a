#pragma once

#include <cstdint>
#include <filesystem>
#include <span>
#include <stdexcept>
#include <vector>

#include "engine/base/Colour.h"

namespace engine {

// Bytes that are no picture, or a file that can't be read or written.
class ImageError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

// A picture in memory: rows from the top down, four bytes a pixel (red, green, blue, opacity).
class Image {
public:
	Image() = default;
	Image(int width, int height, const Colour& fill = Colour::Clear());

	int Width() const { return width_; }
	int Height() const { return height_; }
	bool IsEmpty() const { return bytes_.empty(); }
	std::span<uint8_t> Bytes() { return bytes_; }
	std::span<const uint8_t> Bytes() const { return bytes_; }

	Colour At(int x, int y) const;
	void Set(int x, int y, const Colour& colour);

	// Each new pixel takes the nearest old one.
	Image Resized(int width, int height) const;
	// Of half the size, or one pixel: four pixels become one.
	Image Halved() const;
	// What lies outside of this picture is clear.
	Image Cut(int x, int y, int width, int height) const;

	std::vector<uint8_t> ToPng() const;
	std::vector<uint8_t> ToJpeg(int quality) const;  // 1..100; opacity is lost
	// Either kind of bytes, from anywhere: pictures larger than MostPixels are refused.
	static Image Decode(std::span<const uint8_t> bytes);

	static Image Read(const std::filesystem::path& file);
	// As PNG, or as JPEG when the name ends in .jpg.
	void Write(const std::filesystem::path& file) const;

	static constexpr int MostPixels = 64 << 20;

private:
	std::size_t Place(int x, int y) const {
		return (static_cast<std::size_t>(y) * static_cast<std::size_t>(width_) + static_cast<std::size_t>(x)) * 4;
	}

	int width_ = 0;
	int height_ = 0;
	std::vector<uint8_t> bytes_;
};

}  // namespace engine
