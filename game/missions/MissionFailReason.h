/*
 * The ways in which a mission can fail, described so that each value's name can be logged.
 */
#pragma once

#include <boost/describe.hpp>

namespace game {

enum class MissionFailReason { ObjectiveFailed, TimerExpired, ChaseTargetEscaped, SelfieMiniGameMissed, RuleViolation };
BOOST_DESCRIBE_ENUM(MissionFailReason, ObjectiveFailed, TimerExpired, ChaseTargetEscaped, SelfieMiniGameMissed,
					RuleViolation)

}  // namespace game
