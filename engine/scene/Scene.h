#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Object.h"

namespace engine {

// The root objects that came together and go together.
class Scene {
public:
	explicit Scene(std::string name) : name_(std::move(name)) {}
	const std::string& Name() const { return name_; }
	const std::vector<std::unique_ptr<Object>>& Roots() const { return roots_; }
	Object* Find(std::string_view nameOrPath) const;
	// Unloaded; its objects go at the end of the frame.
	bool IsLeaving() const { return leaving_; }

private:
	friend class Object;
	friend class World;
	std::string name_;
	std::vector<std::unique_ptr<Object>> roots_;
	bool leaving_ = false;
};

}  // namespace engine
