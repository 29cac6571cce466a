#include "engine/app/Recording.h"

#include <cmath>

#include "engine/base/Workers.h"
#include "engine/sound/Sound.h"
#include "engine/sound/WaveFile.h"

namespace engine {

Recording::Recording(std::filesystem::path file) : file_(std::move(file)) {
	Sound::Current().Open(Loudspeakers::OpenSilently());
}

Recording::~Recording() {
	Sound::Current().Open(nullptr);
	if (file_.has_parent_path()) std::filesystem::create_directories(file_.parent_path());
	WriteWave(heard_, file_);
}

void Recording::Listen(double seconds) {
	Workers::Finish();  // sounds are made there, and the game may be ahead of its time
	for (const float value : Sound::Current().Speakers()->Listen(seconds))
		heard_.values.push_back(static_cast<int16_t>(std::lround(std::clamp(value, -1.f, 1.f) * 32767)));
}

}  // namespace engine
