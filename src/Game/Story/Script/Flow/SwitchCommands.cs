using static QV.QVConstants.App.Common;

namespace Scenario.Scripts.Commands;

public sealed class LogOnCommand() : ScriptCommand("logOn", static _ => ScenarioLogger.StartLog());

public sealed class LogOffCommand() : ScriptCommand("logOff", static _ => ScenarioLogger.StopLog());

public sealed class SleepOnCommand() : ScriptCommand("sleepOn", static _ => SetSleepTimeoutSystemSetting());

public sealed class SleepOffCommand() : ScriptCommand("sleepOff", static _ => SetSleepTimeoutNeverSleep());

/// <summary>Names the sender in chat scripts; the story stage accepts it and does nothing.</summary>
public sealed class PassChatNameCommand() : ScriptCommand("passChatName");
