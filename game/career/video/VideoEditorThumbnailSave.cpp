/*
 * Writes each clip's photo as a PNG into a file named after the clip's place, and reads it back.
 * Where there is no file, or it can't be decoded, loading gives one of three stock pictures, so
 * the caller gets a photo either way.
 */
#include "game/career/video/VideoEditorThumbnailSave.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/content/Content.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "engine/ui/SpriteAsset.h"
#include "game/account/line/PlayFabLogin.h"

namespace game {
namespace {

std::filesystem::path FileOf(int clipIndex) {
	return PlayFabLogin::OwnFile(fmt::format("Thumbnails{}", clipIndex));
}

// One of three pictures that stand for any clip.
VideoEditorThumbnailSave::Photo Fallback() {
	const auto name = fmt::format("Thumbnails{}", 1 + engine::Random::Below(3));
	const engine::Sprite& picture = engine::Content::Load<engine::Sprite>(name);
	// The empty owner makes this a pointer that counts no references and deletes nothing.
	return {std::shared_ptr<void>(), &picture};  // the content keeps it
}

}  // namespace

void VideoEditorThumbnailSave::SaveThumbnail(const Photo& photo, int clipIndex) {
	std::error_code ignored;
	// The old file goes first: a clip without a photo would otherwise inherit that of the clip
	// that had this place before. A file that isn't there is no error.
	std::filesystem::remove(FileOf(clipIndex), ignored);
	if (!photo || !photo->texture) return;
	const auto bytes = photo->texture->Picture().ToPng();
	engine::Files::Write(FileOf(clipIndex), {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

VideoEditorThumbnailSave::Photo VideoEditorThumbnailSave::LoadThumbnail(int clipIndex) {
	const auto text = engine::Files::Read(FileOf(clipIndex));
	if (!text) return Fallback();
	try {
		return engine::Sprite::Of(
			engine::Image::Decode({reinterpret_cast<const uint8_t*>(text->data()), text->size()}));
	} catch (const engine::ImageError& error) {
		engine::Log::Warning("The photo of clip {} can't be read: {}", clipIndex, error.what());
		return Fallback();
	}
}

void VideoEditorThumbnailSave::ResetThumbnails(const std::vector<Photo>& photos) {
	// Files past the end of the list are left alone.
	for (std::size_t i = 0; i < photos.size(); ++i) SaveThumbnail(photos[i], static_cast<int>(i));
}

}  // namespace game
