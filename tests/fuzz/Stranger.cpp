/*
 * Makes up messages for a room: Listen gathers what others say as JSON, Learned picks one of these
 * or builds one from nothing, Spoil changes it in random places, and SayText sends the outcome.
 * What was learned is shared by all strangers of the program, so later ones start with what
 * earlier ones heard. Random choices go through Below, whose count has to be above zero. Until
 * something has been heard, the messages rest on the word list and on Odd alone.
 */
#include "tests/fuzz/Stranger.h"

#include "engine/scene/ClassInfo.h"

namespace {

constexpr std::size_t MostLearned = 3000;
constexpr std::size_t Remembered = 300;

// Templates, scenes, things and calls that may be named.
std::vector<std::string> AllWords() {
	std::vector<std::string> words{"online/Hider",
								   "online/Hunter",
								   "online/PlayerObject",
								   "online/Visitor",
								   "online/Kart",
								   "online/TrackBanana",
								   "online/Connections",
								   "ui/Popup",
								   "Lobby",
								   "MainMenu",
								   "City",
								   "MiniGameCart",
								   "HideNSeek",
								   "HideNSeekEnvironment",
								   "/Game",
								   "/Lobby/Spawner",
								   "/Race track/Race",
								   "/Race track/Finish",
								   "shit",
								   "1.1",
								   "2.1"};
	// The methods are read right away, so each name has to be one that ClassInfo finds.
	for (const char* name : {"CartPlayerObject", "CartSceneManager", "CartFinishLine", "CartThrowable", "PHGameManager",
							 "PlayerObject", "OnlineCustomization", "HunterController", "HideController",
							 "PlayerController", "PlayerMovement", "LobbySpawner", "NetworkTransform"}) {
		for (const auto& method : engine::ClassInfo::Find(name)->methods()) words.emplace_back(method.name);
	}
	return words;
}

}  // namespace

const std::string& Stranger::Word() {
	static const std::vector<std::string> words = AllWords();
	return words[static_cast<std::size_t>(Below(static_cast<int>(words.size())))];
}

// Keeps the text before it is sent, so that a message which brings the game down is among those
// written out afterwards. Beyond 300 the oldest goes.
void Stranger::SayText(const std::string& text) {
	said.push_back(text);
	if (said.size() > Remembered) said.erase(said.begin());
	guest_.link_->Send(">" + room_.room + " 0 " + text);
	guest_.Poll();
}

void Stranger::Listen() {
	guest_.Poll();
	for (const std::string& text : std::exchange(guest_.heard, {})) {
		const auto begin = text.find('{');
		if (begin == text.npos) continue;
		engine::Json message = engine::Json::parse(text.substr(begin), nullptr, false);
		if (message.is_discarded()) continue;
		// The first 3000 are all kept. After that one in ten takes the place of a random older
		// one, so the store stays bounded but still changes.
		if (learned_.size() < MostLearned)
			learned_.push_back(std::move(message));
		else if (Below(10) == 0)
			learned_[static_cast<std::size_t>(Below(MostLearned))] = std::move(message);
	}
	guest_.pushes.clear();
}

void Stranger::SayAnything() {
	// One time in fifty it is one character repeated up to 19,999 times, such as a long row of
	// opening brackets that nests deeper and deeper.
	if (Below(50) == 0) return SayText(std::string(static_cast<std::size_t>(Below(20'000)), "[{\"a1,"[Below(6)]));
	engine::Json message = Learned();
	for (int changes = Below(4); changes > 0; --changes) Spoil(message, 0);
	std::string text = engine::JsonText(message);
	// Done to the finished text rather than the JSON, so the result may no longer parse at all.
	if (Below(30) == 0 && !text.empty()) text[static_cast<std::size_t>(Below(static_cast<int>(text.size())))] = '7';
	SayText(text);
}

// As if what others have said were about the own things.
engine::Json Stranger::Learned() {
	const std::string own = std::to_string(Number()) + ".";
	if (learned_.empty() || Below(4) == 0) {
		const engine::Json call{{"id", Word()}, {"behaviour", Below(8)}, {"method", Word()}, {"value", Odd()}};
		const engine::Json spawn{{"id", own + std::to_string(Below(100))},
								 {"prefab", Word()},
								 {"position", {Below(20) - 10, 1, Below(20) - 10}},
								 {"rotation", {0, 0, 0}},
								 {"owner", Below(3) + 1},
								 {"states", {Odd(), Odd(), Odd()}}};
		const engine::Json scene{{"name", Word()}, {"mode", Below(3)}};
		switch (Below(4)) {
			case 0: return {{"spawn", spawn}};
			case 1: return {{"scenes", engine::Json::array({scene})}};
			case 2: return {{"despawn", Word()}};
			default: return {{"call", call}};
		}
	}
	std::string text = engine::JsonText(learned_[static_cast<std::size_t>(Below(static_cast<int>(learned_.size())))]);
	if (Below(4) > 0) {
		// Ids begin with a player's number and a point: for player 2, "1.15" becomes "2.15". Only
		// the two characters after the quote are replaced, and the search goes on behind them, so
		// that it ends even where the number stays the same.
		for (const char* begin : {"\"1.", "\"2.", "\"3."}) {
			for (std::size_t at = 0; (at = text.find(begin, at)) != text.npos; at += own.size())
				text.replace(at + 1, 2, own);
		}
		// The digit is the ninth character of what is searched for, hence the 8.
		for (std::size_t at = 0; (at = text.find("\"owner\":1", at)) != text.npos; ++at)
			text.replace(at + 8, 1, std::to_string(Number()));
	}
	return engine::Json::parse(text, nullptr, false);
}

// Walks down one random path and changes its end: a plain or empty value becomes an odd one, and
// on each level there is one chance in twelve that the chosen member is removed instead. From
// depth 2 on, a whole object or array may also be replaced, one time in four. For
// {"call":{"id":"x"}} the path may go through "call" to "id", where "x" turns into, say, -1.
void Stranger::Spoil(engine::Json& json, int depth) {
	if (!json.is_structured() || json.empty() || (depth > 1 && Below(4) == 0)) return void(json = Odd());
	auto member = json.begin();
	std::advance(member, Below(static_cast<int>(json.size())));
	if (Below(12) == 0) return void(json.erase(member));
	Spoil(*member, depth + 1);
}

// Values at the edge of what a reader may expect: nothing, the lowest 32-bit integer, a fraction,
// empty containers, a text of up to 2999 letters. Case 11 gives an array of three numbers, case 12
// an object, since both its pairs begin with a text.
engine::Json Stranger::Odd() {
	switch (Below(14)) {
		case 0: return nullptr;
		case 1: return 0;
		case 2: return -1;
		case 3: return 1e9;
		case 4: return -2147483648LL;
		case 5: return 0.3;
		case 6: return Below(200);
		case 7: return true;
		case 8: return engine::Json::array();
		case 9: return engine::Json::object();
		case 10: return std::string(static_cast<std::size_t>(Below(3000)), 'W');
		case 11: return {Below(100), Below(100), Below(100)};
		case 12: return {{Word(), Below(9)}, {"2", -3}};
		default: return Word();
	}
}
