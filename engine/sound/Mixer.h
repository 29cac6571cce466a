#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Content.h"

namespace engine {

// The groups through which all sounds go, and the parameters with which the game turns them: loudness in decibels
// (0 is as recorded, -80 silent) and the frequency above which nothing is let through. "City.mixer.json":
//   { "groups": [ { "name": "Music", "volume": "Music", "lowPass": "LowPassMusic" },
//                 { "name": "Base", "parent": "Music", "volume": "BaseV", "start": -80 } ] }
class Mixer {
public:
	static constexpr float Open = 20000;  // Hz: lets everything through
	static constexpr float Silent = -80;  // dB

	struct Group {
		std::string name;
		std::string parent;
		std::string volume;   // the parameter's name, if it has one
		std::string lowPass;  // likewise
		float start = 0;      // dB
	};

	// Throws std::out_of_range for a parameter that no group has.
	float Get(std::string_view parameter) const;
	void Set(std::string_view parameter, float value);
	bool Has(std::string_view parameter) const { return values_.contains(parameter); }

	// What reaches the ear of a sound in the group, with all that its parents do. Unknown groups change nothing.
	float Loudness(std::string_view group) const;  // 0..1
	float LowPass(std::string_view group) const;   // Hz

private:
	friend struct AssetKind<Mixer>;
	const Group* Find(std::string_view group) const;

	std::vector<Group> groups_;
	std::map<std::string, float, std::less<>> values_;
};
BOOST_DESCRIBE_STRUCT(Mixer::Group, (), (name, parent, volume, lowPass, start))

template <>
struct AssetKind<Mixer> {
	static constexpr const char* Name = "mixer";
	static void Read(const Json& json, Mixer& mixer);
};

}  // namespace engine
