/*
 * Puts a clip's photo into its place before switching the picture on; a reset hides the picture
 * and leaves the sprite set.
 */
#include "game/career/video/ClipThumbNail.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"

namespace game {

REGISTER_COMPONENT(ClipThumbNail);

void ClipThumbNail::Initialize(const VideoStorage::Photo& photo) {
	thumbNail->SetSprite(photo);
	thumbNail->Owner().SetActive(true);
}

void ClipThumbNail::ResetThumbnail() {
	thumbNail->Owner().SetActive(false);
}

}  // namespace game
