#pragma once

#include <memory>
#include <vector>

namespace engine {
struct Sprite;
}

namespace game {

// Keeps the clips' photos on the device, by the clips' places in the storage.
struct VideoEditorThumbnailSave {
	using Photo = std::shared_ptr<const engine::Sprite>;

	static void SaveThumbnail(const Photo& photo, int clipIndex);
	static Photo LoadThumbnail(int clipIndex);  // another picture when there is none
	static void ResetThumbnails(const std::vector<Photo>& photos);
};

}  // namespace game
