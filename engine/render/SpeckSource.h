#pragma once

#include "engine/scene/Component.h"

namespace engine {

class SpeckList;

// Something that puts particles, lines or flat pictures into every picture taken of its layer.
class SpeckSource : public Component {
public:
	virtual void Show(SpeckList& specks) const = 0;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	BOOST_DESCRIBE_CLASS(SpeckSource, (Component), (), (), ())
};

}  // namespace engine
