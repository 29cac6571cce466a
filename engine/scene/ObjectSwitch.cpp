#include "engine/scene/ObjectSwitch.h"

#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(ObjectSwitch);

void ObjectSwitch::On() {
	Owner().SetActive(true);
}

void ObjectSwitch::Off() {
	Owner().SetActive(false);
}

}  // namespace engine
