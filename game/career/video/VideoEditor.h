#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/career/video/AutomatedVideoEditor.h"
#include "game/career/video/VideoStorage.h"
#include "game/core/OneAtATime.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/IUpgradeMsg.h"
#include "rules/Awards.h"
#include "rules/Career.h"

namespace game {

// Cuts the player's clips into videos: some clips, edits that are drawn by chance, and a release that brings money and
// followers. What the login loaded is the truth about clips and edits; only the choice of clips, before anything is
// drawn for it, is the editor's own.
class VideoEditor : public engine::Component, public ISoundEntity, public IUpgradeMsg {
public:
	static inline engine::Ref<VideoEditor> Instance;

	const VideoStorage& Storage() const { return _storage; }
	void AddClipToStorage(const rules::VideoEditorMissionData& clip);  // with a photo of this moment
	// What the backend gave out, in place of all that was there.
	void ReplaceClips(std::vector<rules::VideoEditorMissionData> clips, const std::vector<VideoStorage::Photo>& photos);

	// --- the video under edit
	const Video& CurrentVideo() const { return _currentVideo; }
	int VideoCapacity() const;
	bool TryAddClipToVideo(int clip);
	bool TryRemoveClipFromVideo(int clip);
	void QuickEdit();  // fills it with the best
	void Clear();
	rules::VideoEditRewards FinalRewards() const { return _currentVideo.CalculateFinalRewards(_storage.Clips()); }

	// --- edits
	const std::vector<rules::EditData>& Edits() const;  // of the current video
	// New edits in place of those that it has. Meanwhile the video keeps its clips.
	engine::Task<bool> PerformEditRoll();
	// Nothing that the player sees, per level: the studio tells the chances of common, uncommon and rare edits.
	float GetSingleValue(int) const override { return 0; }
	std::vector<Increment> GetIncrementVaules(int newDrawChance) const override;

	bool ReleaseCurrentVideo();  // false without one

	// --- the whole storage at once
	// Not while a video has its edits, and only with clips for one at least.
	bool CanAutoEdit() const;
	// What it would be cut into; nothing happens yet.
	const std::vector<AutomatedVideo>& StartAutoEditing();
	// Draws edits for the first of these videos and releases them all. Ends with OnAutoEditCompleted; false when the
	// backend took only some of them.
	engine::Task<bool> RollAndApplyEffects(int numberOfRollsToApply);

protected:
	void Created() override;

private:
	void ApplyEditsToVideo(const Video& video, const std::vector<rules::EditData>& edits);
	engine::Task<bool> Release(rules::ClaimType claimType);
	// Brings what was paid; empty when it was refused.
	engine::Task<std::optional<rules::VideoEditRewards>> Release(Video video, rules::ClaimType claimType);

	VideoStorage _storage;
	Video _currentVideo;
	AutomatedVideoEditor _automatedEditor;
	OneAtATime rolling_;

	BOOST_DESCRIBE_CLASS(VideoEditor, (engine::Component), (), (), ())
};

}  // namespace game
