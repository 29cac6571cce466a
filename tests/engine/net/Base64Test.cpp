/*
 * Checks Base64 in both directions with known pairs and with every byte value, and that malformed
 * text is refused.
 */
#include "engine/net/Base64.h"

#include <gtest/gtest.h>

namespace {

TEST(Base64, GivesTheSameBytesBack) {
	const std::pair<const char*, const char*> known[] = {
		{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}};
	for (const auto& [bytes, text] : known) {
		EXPECT_EQ(engine::ToBase64(bytes), text);
		EXPECT_EQ(engine::FromBase64(text), bytes);
	}
	std::string all;
	for (int i = 0; i < 256; ++i) all += static_cast<char>(i);
	EXPECT_EQ(engine::FromBase64(engine::ToBase64(all)), all);
	// Padding too short, a single character before it, a space inside, and more text after the
	// padding.
	for (const char* bad : {"Zg=", "Z===", "Zm 9", "Zg==Zg=="}) EXPECT_FALSE(engine::FromBase64(bad)) << bad;
}

}  // namespace
