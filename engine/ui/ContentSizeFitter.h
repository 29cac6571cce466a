#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Keeps its element as large as what is in it. Switched off, it leaves the size as it is.
class ContentSizeFitter : public Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	bool horizontal = false;
	bool vertical = true;
	BOOST_DESCRIBE_CLASS(ContentSizeFitter, (Component), (), (), (horizontal, vertical))
};

}  // namespace engine
