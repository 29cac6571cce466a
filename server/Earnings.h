#pragma once

#include "rules/Awards.h"
#include "rules/Career.h"

namespace server {

class Call;
class Player;

// Experience may raise the level; the level reached then pays its award.
void GainExperience(Call& call, Player& player, int amount);

// Everything an award can be, but a title: that is claimed on its own.
void GiveAward(Call& call, Player& player, const rules::Award& award);

// The player's clips and rolls, or what a new editor begins with.
rules::VideoEditorData VideoEditorOf(const Player& player);
// The player's studio, or a new one.
rules::StudioData StudioOf(const Player& player, engine::Utc now);

// Refuses positions that aren't clips of this editor, and more than fit into one video.
void CheckClips(const rules::VideoEditorData& editor, const std::vector<int>& clips);

// Claims come free, after an advertisement, or for one skip-it, which this takes. Words for the player when they can't
// have it. Whether an advertisement was watched nobody can know, so there are only so many an hour.
std::optional<std::string> RefuseClaim(Call& call, int claimType);

}  // namespace server
