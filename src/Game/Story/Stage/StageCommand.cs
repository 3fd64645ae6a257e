namespace QV.ADV;

/// <summary>A command that lasts as long as a presenter's routine, which ends with the stage.</summary>
public abstract class StageCommand(string keyword, Func<CommandData, Task> run) : ScriptCommand(keyword, (data, _) => run(data));
