/*
 * The thing itself holds the first count on its Life; whoever drops the last one, thing or
 * LifeWatch, deletes it.
 */
#include "engine/base/Ref.h"

namespace engine {

Referable::Referable() : life_(new Life{this, 1}) {}

Referable::~Referable() {
	EndLife();
	if (--life_->refs == 0) delete life_;
}

}  // namespace engine
