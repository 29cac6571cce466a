#include "server/StudioGrowth.h"

#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

using rules::StudioFlags;

void GrowStudio(Call& call, Player& player, rules::StudioData& studio, const rules::StudioTable& table, int row) {
	if (row < 0 || row >= static_cast<int>(table.size())) return;
	auto editor = VideoEditorOf(player);
	for (const rules::StudioFloat& reward : table[static_cast<std::size_t>(row)]) {
		const int value = static_cast<int>(reward.value);
		switch (reward.flag) {
			case StudioFlags::TeamLevel: studio.managerLevelCap = value; break;
			case StudioFlags::EditorNumber: studio.editorLevelCap = value; break;
			case StudioFlags::MeetAndGreatLevel: studio.meetAndGreetLevel = value; break;
			case StudioFlags::CheckIn: studio.checkInLevel = value; break;
			case StudioFlags::ClipCount: editor.clipCapacity = value; break;
			case StudioFlags::VideoStorage: editor.storageLimit = value; break;
			case StudioFlags::DrawChanceLevel: editor.editsDrawChance = reward.value; break;
			case StudioFlags::GenRate:
				studio.lastTimeWithdraw =
					rules::StudioForumlas::CalculateGeneratedTimeOnRate(studio, studio.studioLevel, call.now);
				break;
			case StudioFlags::GenAmount:
				studio.lastTimeWithdraw =
					rules::StudioForumlas::CalculateGeneratedTimeOnCap(studio, studio.studioLevel, call.now)
						.value_or(studio.lastTimeWithdraw);
				break;
			case StudioFlags::Cash: player.Grant(rules::Currency::Money, value); break;
			default: break;
		}
	}
	player.SetRecord(rules::PlayerReadonlyDataKeys::VideoEditor, editor);
}

}  // namespace server
