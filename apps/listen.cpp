// Writes sounds of the game into WAV files, for whoever makes them: listen FOLDER [address...]; all sounds when none is
// named. "music/Base:3" is the fourth time that this piece of music is played.

#include <bit>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "engine/content/Content.h"
#include "engine/sound/Piece.h"
#include "engine/sound/SoundClip.h"

namespace {

void Write(const engine::Samples& samples, const std::filesystem::path& file) {
	static_assert(std::endian::native == std::endian::little);
	std::ofstream out(file, std::ios::binary);
	const auto put = [&](const auto& value) { out.write(reinterpret_cast<const char*>(&value), sizeof(value)); };
	const auto bytes = static_cast<uint32_t>(samples.values.size() * sizeof(int16_t));
	const auto frame = static_cast<uint16_t>(samples.channels * 2);
	out << "RIFF";
	put(uint32_t{36 + bytes});
	out << "WAVEfmt ";
	put(uint32_t{16});
	put(uint16_t{1});
	put(static_cast<uint16_t>(samples.channels));
	put(uint32_t{engine::Samples::Rate});
	put(uint32_t{engine::Samples::Rate} * frame);
	put(frame);
	put(uint16_t{16});
	out << "data";
	put(bytes);
	out.write(reinterpret_cast<const char*>(samples.values.data()), static_cast<std::streamsize>(bytes));
}

}  // namespace

int main(int argc, char** argv) {
	if (argc < 2) {
		std::cerr << "listen FOLDER [sound...]\n";
		return 2;
	}
	try {
		engine::Content::Open("content");
		std::vector<std::string> sounds(argv + 2, argv + argc);
		if (sounds.empty()) sounds = engine::Content::Addresses<engine::SoundClip>();
		std::filesystem::create_directories(argv[1]);
		for (const std::string& sound : sounds) {
			if (sound.find(':') == std::string::npos) engine::Content::Load<engine::SoundClip>(sound).Prepare();
		}
		for (const std::string& sound : sounds) {
			const std::size_t colon = sound.find(':');
			const auto samples = colon == std::string::npos
									 ? engine::Content::Load<engine::SoundClip>(sound).Get()
									 : engine::Content::Load<engine::Piece>(sound.substr(0, colon))
										   .Play(std::stoi(sound.substr(colon + 1)))
										   .Get();
			Write(*samples,
				  std::filesystem::path(argv[1]) / (std::filesystem::path(sound).filename().string() + ".wav"));
		}
	} catch (const std::exception& error) {
		std::cerr << error.what() << '\n';
		return 1;
	}
}
