#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace engine {

// Small values that stay on this machine from one run to the next. Each change is safe on the disk when the call
// returns, unless that is full: then as soon as there is room. A damaged file is put aside, and costs what has changed
// since the last start.
class StoredSettings {
public:
	static bool Has(std::string_view key);
	static int GetInt(std::string_view key, int otherwise = 0);
	static std::string GetText(std::string_view key, std::string_view otherwise = "");
	static void SetInt(std::string_view key, int value);
	static void SetText(std::string_view key, std::string_view value);
	static void Delete(std::string_view key);
	static void DeleteAll(std::initializer_list<std::string_view> except = {});
	// From now on all but the common values are this person's. Those of whoever had them before wait for their return.
	static void BelongTo(const std::string& person, std::initializer_list<std::string_view> common);
	// Reads the file again; for when the data folder has changed.
	static void Reload();
};

}  // namespace engine
