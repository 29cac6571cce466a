#pragma once

#include "engine/scene/Component.h"

namespace engine {

// What is laid out differently while the screen is held upright: fields of the object's other components.
//   "Upright": {"RectTransform": {"at": "StretchTop", "size": [0, 600]}, "GridLayout": {"columns": 2}}
class Upright final : public Component {
protected:
	void Enabled() override { Follow(); }
	void LateFrame() override { Follow(); }

private:
	friend struct JsonForm<Upright>;
	void Follow();

	Json other_ = Json::object();  // the fields for the other way of holding it, by component
	bool isUpright_ = false;
	BOOST_DESCRIBE_CLASS(Upright, (Component), (), (), (other_, isUpright_))
};

template <>
struct JsonForm<Upright> {
	static Json Write(const Upright& value, const JsonStyle&) { return value.other_; }
	static void Read(const Json& json, Upright& value, const JsonStyle&) { value.other_.merge_patch(json); }
};

}  // namespace engine
