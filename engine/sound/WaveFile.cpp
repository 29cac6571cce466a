/*
 * Writes samples as a 16-bit PCM WAV file: a header of 44 bytes, then the values just as they lie
 * in memory, which is why the machine must be little-endian.
 */
#include "engine/sound/WaveFile.h"

#include <bit>
#include <fstream>

namespace engine {

void WriteWave(const Samples& samples, const std::filesystem::path& file) {
	static_assert(std::endian::native == std::endian::little);
	std::ofstream out(file, std::ios::binary);
	const auto put = [&](const auto& value) { out.write(reinterpret_cast<const char*>(&value), sizeof(value)); };
	const auto bytes = static_cast<uint32_t>(samples.values.size() * sizeof(int16_t));
	// Bytes in a frame: two channels give 4, and so 176400 bytes a second.
	const auto frame = static_cast<uint16_t>(samples.channels * 2);
	out << "RIFF";
	// Counts what follows this field, the 44 bytes of header less the first 8.
	put(uint32_t{36 + bytes});
	out << "WAVEfmt ";
	put(uint32_t{16});
	put(uint16_t{1});
	put(static_cast<uint16_t>(samples.channels));
	put(uint32_t{Samples::Rate});
	put(uint32_t{Samples::Rate} * frame);
	put(frame);
	put(uint16_t{16});
	out << "data";
	put(bytes);
	out.write(reinterpret_cast<const char*>(samples.values.data()), static_cast<std::streamsize>(bytes));
}

}  // namespace engine
