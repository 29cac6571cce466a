#pragma once

#include "rules/Daily.h"

#include <string>
#include <vector>

namespace server {

class Call;

// The caller's objectives of the day. The game draws them and tells their progress; what they ask for and what was
// claimed is the backend's to say.
class Objectives {
public:
	explicit Objectives(Call& call);
	void Store();

	// In place of those there were. What goes on keeps its state; the others begin anew, but what was claimed since the
	// last refresh stays claimed.
	void Replace(const std::string& states);
	const std::vector<rules::DailyObjectiveData>& All() const { return all_; }

	// The objective that a state is about, with the progress told taken over: it only grows. Refused when it is none
	// of them.
	rules::DailyObjectiveData& Update(const std::string& state);
	// False when a refresh's objectives have all been paid already.
	bool Claim(rules::DailyObjectiveData& objective);

private:
	Call& call_;
	std::vector<rules::DailyObjectiveData> all_;
};

}  // namespace server
