#include <gtest/gtest.h>

#include "engine/content/Content.h"

// A typing mistake in a scene, a template, a table or a sound never waits for a player to find it.
TEST(GameContent, SaysWhatItShould) {
	engine::Content::Open("content");
	for (const std::string& fault : engine::Content::Check()) ADD_FAILURE() << fault;
	engine::Content::Close();
}
