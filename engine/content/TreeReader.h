#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/RefForm.h"

namespace engine {

// Makes a tree of objects from its text: first all objects and components, then their fields, so that a reference
// may lead anywhere in the tree.
class TreeReader : private TreeScope {
public:
	std::unique_ptr<Object> Read(const Json& node);
	// Several trees of one file, which may refer to each other.
	std::vector<std::unique_ptr<Object>> ReadAll(const Json& nodes);

private:
	struct Fields {
		Component* component;
		Json json;
		std::string place;
	};

	std::unique_ptr<Object> Build(const Json& node, const std::string& place);
	void Apply(const Json& node, Object& object, const std::string& place);
	void ApplyComponent(const std::string& key, const Json& fields, Object& object, const std::string& place);
	void ReadFields(const Fields& fields);
	Object& Find(const std::string& path) override;

	std::vector<Fields> fields_;
	std::vector<Object*> roots_;
	Object* holder_ = nullptr;  // of the field that is being read
};

}  // namespace engine
