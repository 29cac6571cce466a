#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// A value that an upgrade changes; the old one may be missing.
class StudioUpgradeFieldValue : public engine::Component {
public:
	void Show(const std::string& oldValue, const std::string& newValue);

private:
	engine::Ref<engine::Label> oldValueText;
	engine::Ref<engine::Object> arrow;
	engine::Ref<engine::Label> newValueText;
	BOOST_DESCRIBE_CLASS(StudioUpgradeFieldValue, (engine::Component), (), (), (oldValueText, arrow, newValueText))
};

// One thing that an upgrade brings.
class StudioUpgradeField : public engine::Component {
public:
	void SetTitle(std::string_view key);
	void SetPlainTitle(const std::string& text);
	void SetTitleExtra(const std::string& text);  // the level that brings it
	void SetIcon(std::string_view sprite);
	void AddValue(const std::string& oldValue, const std::string& newValue);

private:
	engine::Ref<engine::Picture> icon;
	engine::Ref<engine::LocalizedText> titleText;
	engine::Ref<engine::Label> titleExtra;
	engine::Ref<engine::Object> values_;
	engine::Asset<engine::Template> valuePrefab;
	BOOST_DESCRIBE_CLASS(StudioUpgradeField, (engine::Component), (), (),
						 (icon, titleText, titleExtra, values_, valuePrefab))
};

}  // namespace game
