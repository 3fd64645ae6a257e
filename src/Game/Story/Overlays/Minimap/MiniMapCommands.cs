/*
 * Binds each minimap keyword of the script to a method of MiniMapModel. The openings, closings and
 * arrow commands pass on methods that return a task for their animation, and the two openings also
 * load ahead through Prepare.
 */
namespace QV.ADV;

/// <summary>An opening loads its data set while the script is prepared, so that it does not keep the story waiting.</summary>
public abstract class MiniMapOpenCommand(string keyword, MiniMapModel model, Func<CommandData, Task> open) : StageCommand(keyword, open)
{
    /// <summary>
    /// Only starts the load and does not wait for it; the presenter awaits it when the command
    /// runs.
    /// </summary>
    public override void Prepare(CommandData command) => model.Prepare(command);
}

public sealed class MiniMapOnCommand(MiniMapModel model) : MiniMapOpenCommand("minimapOn", model, model.UpdateMiniMaphOn);

public sealed class MiniMapOffCommand(MiniMapModel model) : StageCommand("minimapOff", model.UpdateMiniMapOff);

public sealed class MiniMapBenchOnCommand(MiniMapModel model) : MiniMapOpenCommand("minimapBenchOn", model, model.UpdateMiniMaphBenchOn);

public sealed class MiniMapBenchOffCommand(MiniMapModel model) : StageCommand("minimapBenchOff", model.UpdateMiniMaphBenchOff);

public sealed class MiniMapArrowOnCommand(MiniMapModel model) : StageCommand("arrowOn", model.UpdateMiniMapArrowOn);

public sealed class MiniMapArrowOffCommand(MiniMapModel model) : StageCommand("arrowOff", model.UpdateMiniMapArrowOff);

/// <summary>
/// A plain ScriptCommand, since its method returns no task: the highlight has no duration to wait
/// for.
/// </summary>
public sealed class MiniMapCharanCommand(MiniMapModel model) : ScriptCommand("minimapChara", model.UpdateMiniMapChara);
