#pragma once

#include <string>

namespace engine {
class LocalizedText;
}

namespace game {

class MissionTask;
struct TaskLocalizedData;

// Lets a text say what a task wants, in the player's language.
void SetTaskText(engine::LocalizedText& text, const TaskLocalizedData& data);
// How far it has come: "3/5", or the points.
std::string ProgressText(const MissionTask& task);

}  // namespace game
