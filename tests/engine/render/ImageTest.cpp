/*
 * Checks that pictures survive being packed as PNG or JPEG and unpacked again, that unusable input
 * ends in an ImageError, and that shrinking and enlarging pick the right pixels. The expected
 * colours follow from small pictures whose pixels can be counted by hand.
 */
#include "engine/render/Image.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Odd rows start one pixel later, which makes the pattern alternate both ways. Half the pixels are
// partly transparent, so lost alpha is noticed too.
Image Chequered() {
	Image image(17, 9, Colour{1, 0, 0, 1});
	for (int y = 0; y < 9; ++y) {
		for (int x = y % 2; x < 17; x += 2) image.Set(x, y, {0, 0.2f, 1, 0.4f});
	}
	return image;
}

TEST(Image, PngKeepsEveryPixel) {
	const Image image = Chequered();
	const Image back = Image::Decode(image.ToPng());
	ASSERT_EQ(back.Width(), 17);
	EXPECT_TRUE(std::ranges::equal(back.Bytes(), image.Bytes()));
}

TEST(Image, JpegKeepsThePictureNearly) {
	const Image image(40, 30, Colour{0.8f, 0.4f, 0.2f, 1});
	const Image back = Image::Decode(image.ToJpeg(100));
	ASSERT_EQ(back.Height(), 30);
	EXPECT_NEAR(back.At(20, 15).r, 0.8f, 0.02f);
	EXPECT_NEAR(back.At(20, 15).b, 0.2f, 0.02f);
	// An even area has hardly any detail to give up, so the effect of quality is measured on the
	// pattern.
	EXPECT_LT(Chequered().ToJpeg(20).size(), Chequered().ToJpeg(100).size());
}

TEST(Image, RefusesBytesThatAreNoPicture) {
	auto png = Chequered().ToPng();
	// The beginning stays intact, so the error has to be found while reading on.
	png.resize(png.size() / 2);
	EXPECT_THROW(Image::Decode(png), ImageError);
	EXPECT_THROW(Image::Decode(std::vector<uint8_t>{0xff, 0xd8, 1, 2, 3}), ImageError);
	EXPECT_THROW(Image::Decode({}), ImageError);
	EXPECT_THROW(Image().ToPng(), ImageError);
}

TEST(Image, HalvesByMixingFourPixelsDownToTheLastOne) {
	Image image(5, 2, Colour::White());
	image.Set(0, 0, {0, 0, 0, 1});
	// Five columns become two and the last is left out. One black and three white pixels mix to
	// 0.75; halved again, 0.75 and 1 give 0.875. A side of one pixel stays at one.
	const Image half = image.Halved();
	ASSERT_EQ(half.Width(), 2);
	ASSERT_EQ(half.Height(), 1);
	EXPECT_NEAR(half.At(0, 0).r, 0.75f, 0.01f);
	EXPECT_EQ(half.At(1, 0), Colour::White());
	EXPECT_NEAR(half.Halved().At(0, 0).r, 0.875f, 0.01f);
	EXPECT_EQ(half.Halved().Halved().Width(), 1);
}

TEST(Image, ResizesToTheNearestPixel) {
	Image image(2, 2, Colour::White());
	image.Set(1, 0, {1, 0, 0, 1});
	// Each pixel becomes a block three wide and two high, so the red one fills columns 3 to 5 of
	// rows 0 and 1. The checks lie on both sides of its edges.
	const Image large = image.Resized(6, 4);
	EXPECT_EQ(large.At(3, 1), (Colour{1, 0, 0, 1}));
	EXPECT_EQ(large.At(2, 1), Colour::White());
	EXPECT_EQ(large.At(3, 2), Colour::White());
	EXPECT_EQ(large.Resized(2, 2).At(1, 0), (Colour{1, 0, 0, 1}));
}

}  // namespace
}  // namespace engine
