#include <gtest/gtest.h>

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <iterator>

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, std::size_t size);

namespace {

// Texts that a fuzzer came upon: each reaches something in the backend that the others don't.
TEST(FoundMessages, GetAnAnswerEach) {
	int count = 0;
	for (const auto& file : std::filesystem::directory_iterator("tests/fuzz/found")) {
		SCOPED_TRACE(file.path().string());
		std::ifstream stream(file.path(), std::ios::binary);
		const std::string text{std::istreambuf_iterator<char>(stream), {}};
		LLVMFuzzerTestOneInput(reinterpret_cast<const uint8_t*>(text.data()), text.size());
		++count;
	}
	EXPECT_GT(count, 0);
}

}  // namespace
