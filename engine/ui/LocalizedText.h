#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/text/Localization.h"

namespace engine {

// Keeps the label of its object at an entry of a string table, in the player's language, with its variables.
// Without a key it leaves the label alone.
class LocalizedText : public Component {
public:
	void SetEntry(std::string_view newTable, std::string_view newKey);
	void SetKey(std::string_view newKey) { SetEntry(table, newKey); }
	void Clear() { SetEntry(table, ""); }
	const std::string& Key() const { return key; }

	void SetVariable(std::string_view name, TextVariable value);
	void SetVariable(std::string_view name, int value) { SetVariable(name, TextVariable(int64_t{value})); }
	void SetVariable(std::string_view name, const char* value) { SetVariable(name, TextVariable(std::string(value))); }
	// It was given a value, or the entry speaks of it.
	bool HasVariable(std::string_view name) const;

	void Refresh();
	Event<const std::string&> Updated;  // the label has a new text; whoever listens may change it

protected:
	void Created() override;
	void Enabled() override { Refresh(); }

private:
	std::string table = "GameStrings";
	std::string key;
	std::map<std::string, std::string> variables;  // authored ones
	TextVariables values_;
	BOOST_DESCRIBE_CLASS(LocalizedText, (Component), (), (Refresh), (table, key, variables))
};

}  // namespace engine
