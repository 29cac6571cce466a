// Writes sounds of the game into WAV files, for whoever makes them: listen FOLDER [address...]; all sounds when none is
// named. "music/Base:3" is the fourth time that this piece of music is played.

#include <filesystem>
#include <iostream>

#include "engine/content/Content.h"
#include "engine/sound/Piece.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/WaveFile.h"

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
			engine::WriteWave(
				*samples, std::filesystem::path(argv[1]) / (std::filesystem::path(sound).filename().string() + ".wav"));
		}
	} catch (const std::exception& error) {
		std::cerr << error.what() << '\n';
		return 1;
	}
}
