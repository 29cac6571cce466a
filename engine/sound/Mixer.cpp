/*
 * Keeps groups that name their parents, and one table of parameter values that several groups may
 * share. Read fills both and Set changes values later. Loudness and LowPass walk from a group up
 * to its root at every call, so a change counts from the next call on.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {

namespace {
struct MixerFile {
	std::vector<Mixer::Group> groups;
};
BOOST_DESCRIBE_STRUCT(MixerFile, (), (groups))
}  // namespace

float Mixer::Get(std::string_view parameter) const {
	const auto found = values_.find(parameter);
	if (found == values_.end()) throw std::out_of_range(fmt::format("The mixer has no parameter \"{}\"", parameter));
	return found->second;
}

void Mixer::Set(std::string_view parameter, float value) {
	// Throws for an unknown parameter, so the lookup below finds one.
	Get(parameter);
	values_.find(parameter)->second = value;
}

const Mixer::Group* Mixer::Find(std::string_view group) const {
	const auto found = std::ranges::find(groups_, group, &Group::name);
	return found == groups_.end() ? nullptr : &*found;
}

// Decibels add up along the chain: -10 in a group and -10 in its parent make -20, a factor of 0.1.
// One silent group silences everything below it.
float Mixer::Loudness(std::string_view group) const {
	float decibels = 0;
	for (const Group* g = Find(group); g; g = Find(g->parent)) {
		const float own = g->volume.empty() ? g->start : Get(g->volume);
		if (own <= Silent) return 0;
		decibels += own;
	}
	return std::pow(10.f, decibels / 20);
}

float Mixer::LowPass(std::string_view group) const {
	float lowest = Open;
	for (const Group* g = Find(group); g; g = Find(g->parent)) {
		if (!g->lowPass.empty()) lowest = std::min(lowest, Get(g->lowPass));
	}
	return std::max(lowest, 10.f);
}

void AssetKind<Mixer>::Read(const Json& json, Mixer& mixer) {
	MixerFile file;
	ReadJson(json, file, {.strict = true});
	for (Mixer::Group& group : file.groups) {
		// Parents stand before their children, so there is no going round in circles.
		if (!group.parent.empty() && !mixer.Find(group.parent)) {
			throw JsonError(fmt::format("\"{}\" needs its parent \"{}\" before it", group.name, group.parent));
		}
		if (group.name.empty() || mixer.Find(group.name)) throw JsonError("every group needs a name of its own");
		// Where groups share a volume parameter, the start of the last one counts.
		if (!group.volume.empty()) mixer.values_[group.volume] = group.start;
		if (!group.lowPass.empty()) mixer.values_[group.lowPass] = Mixer::Open;
		mixer.groups_.push_back(std::move(group));
	}
}
REGISTER_ASSET(Mixer);

}  // namespace engine
