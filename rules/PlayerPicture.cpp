#include "rules/PlayerPicture.h"

#include <cstdint>
#include <utility>

namespace rules {

namespace {

// Width and height as the file's own head tells them; zero when it is no whole JPEG picture.
std::pair<int, int> SizeOfJpeg(std::string_view file) {
	const auto number = [file](std::size_t at) {
		return at + 2 > file.size() ? 0 : static_cast<uint8_t>(file[at]) << 8 | static_cast<uint8_t>(file[at + 1]);
	};
	if (number(0) != 0xffd8 || !file.ends_with("\xff\xd9")) return {};
	// A row of marked parts, each with its length; one of them describes the frame.
	for (std::size_t at = 2; (number(at) & 0xff00) == 0xff00; at += 2 + static_cast<std::size_t>(number(at + 2))) {
		while (number(at) == 0xffff) ++at;  // any number of such bytes may stand before a mark
		const int mark = number(at) & 0xff;
		const bool isFrame = mark >= 0xc0 && mark <= 0xcf && mark != 0xc4 && mark != 0xc8 && mark != 0xcc;
		if (isFrame) return {number(at + 7), number(at + 5)};
	}
	return {};
}

// In the picture's own data no such mark can stand.
int ScansOf(std::string_view file) {
	constexpr std::string_view Mark = "\xff\xda";
	int scans = 0;
	for (std::size_t at = file.find(Mark); at != file.npos; at = file.find(Mark, at + Mark.size())) ++scans;
	return scans;
}

}  // namespace

std::string_view PlayerPicture::FaultOf(std::string_view file) {
	const auto [width, height] = SizeOfJpeg(file);
	if (width <= 0 || height <= 0) return "Not a JPEG picture";
	if (width > LargestSide || height > LargestSide || file.size() > LargestFile) return "The picture is too large";
	if (ScansOf(file) > MostScans) return "The picture takes too long to show";
	return {};
}

}  // namespace rules
