/*
 * Shows one task as text, progress and tick, and keeps that current by listening to the task. Both
 * ways of setting a task end in Follow, which swaps the listener and draws at once; later changes
 * of progress or language come back through UpdateProgressText. Whether wholeText_ is set tells
 * the two uses apart: with it the text is fixed and the tick follows the task, without it the text
 * is asked for anew each time and the tick is left to StartFinishingAnimation.
 */
#include "game/missions/screens/TaskCheckItem.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/tasks/MissionTaskScore.h"

namespace game {

REGISTER_COMPONENT(TaskCheckItem);

namespace {

void SetTaskText(engine::LocalizedText& text, const TaskLocalizedData& data) {
	// The arguments become variables named "0", "1" and so on, and are in place before the entry
	// that uses them is chosen.
	for (std::size_t i = 0; i < data.arguments.size(); ++i)
		text.SetVariable(std::to_string(i), engine::TextVariable(data.arguments[i]));
	text.SetEntry(LocalizationKeys::Instance().MissionsTable, data.key);
}

// "3/5"; of points, how many there are. Before it can go on there is nothing to tell but points already made.
std::string ProgressText(const MissionTask& task, bool isPreparation) {
	const auto* points = dynamic_cast<const MissionTaskScore*>(&task);
	if (isPreparation && !(points && points->score > 0)) return "";
	if (points) return std::to_string(points->score);
	// Capped at the threshold: 7 of 5 reads "5/5".
	return fmt::format("{}/{}", std::min(task.progress, task.threshold), task.threshold);
}

}  // namespace

// A place within the text is a text itself.
void TaskCheckItem::Created() {
	engine::Localization::Get().OnChanged.Add(this, &TaskCheckItem::UpdateProgressText);
}

// --- what it shows

void TaskCheckItem::AddMissionTasksDescription(MissionTask& newTask) {
	// The item is used again after StartFinishingAnimation, which leaves it ticked, struck through
	// and transparent.
	Tick(false);
	canvasGroup->SetAlpha(1);
	wholeText_.reset();
	Follow(&newTask);
}

void TaskCheckItem::AddMissionTasksDescription(MissionTask& newTask, const MissionData& offer) {
	// Must be set before Follow, which draws at once and chooses text and tick by it.
	wholeText_ = newTask.TextOfOffer(offer);
	Follow(&newTask);
}

void TaskCheckItem::SetCustomDescription(const std::string& entry) {
	// The old task is let go first, or its next progress would overwrite this text.
	ResetCheckItem();
	taskDescriptionText->SetEntry(LocalizationKeys::Instance().MissionsTable, entry);
	taskProgressText->SetText("");
}

void TaskCheckItem::ResetCheckItem() {
	// Appear may be stopped halfway, which is why the scale is put back below.
	engine::Tween::KillAll(this);
	Follow(nullptr);
	Tick(false);
	Owner().SetLocalScale(glm::vec3(1));
}

void TaskCheckItem::Follow(MissionTask* newTask) {
	// Without this the old task would go on redrawing an item that now shows another.
	if (task) task->OnTaskProgressChanged.RemoveAll(this);
	task = newTask;
	if (task) task->OnTaskProgressChanged.Add(this, &TaskCheckItem::UpdateProgressText);
	UpdateProgressText();
}

void TaskCheckItem::UpdateProgressText() {
	if (!task) return;
	const TaskLocalizedData text = wholeText_ ? *wholeText_ : task->GetTaskDescription();
	SetTaskText(*taskDescriptionText, text);
	taskProgressText->SetText(ProgressText(*task, text.isPreparation));
	if (wholeText_) Tick(task->IsFinished());
}

void TaskCheckItem::Tick(bool done) {
	checkMark->SetActive(done);
	taskDescriptionText->Get<engine::Label>()->SetStruck(done);
}

// --- how it moves

engine::Tween TaskCheckItem::StartFinishingAnimation() {
	checkMark->SetActive(true);
	checkMark->SetLocalScale(glm::vec3(0));
	checkMark->SetLocalRotation(engine::FromEuler({0, 0, 120}));
	engine::Sequence ticked(this);
	ticked.Append(engine::PunchScale(taskProgressText->Owner(), glm::vec3(0.3f), 0.25f));
	ticked.Append(engine::ScaleTo(*checkMark, 1, 0.3f).With(engine::Ease::OutBack));
	ticked.Join(engine::RotateLocalTo(*checkMark, {1, 0, 0, 0}, 0.3f));
	ticked.Call([this] { taskDescriptionText->Get<engine::Label>()->SetStruck(true); });
	ticked.Wait(0.6f);
	ticked.Append(engine::Tween::Between(this, 1.f, 0.f, 0.25f, [this](float alpha) { canvasGroup->SetAlpha(alpha); }));
	return ticked;
}

void TaskCheckItem::Appear() {
	// The item unfolds from flat to full height as it fades in; OutBack carries the height
	// slightly past 1 before it settles.
	engine::Tween::Between(this, 0.f, 1.f, 0.35f, [this](float part) {
		canvasGroup->SetAlpha(part);
		Owner().SetLocalScale({1, part, 1});
	}).With(engine::Ease::OutBack);
}

}  // namespace game
