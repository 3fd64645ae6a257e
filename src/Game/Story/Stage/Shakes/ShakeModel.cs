namespace QV.ADV;

/// <summary>The jitters of the stage by id. An id other than the default one is the tag of the part to shake.</summary>
public sealed class ShakeModel(SceneObject defaultTarget)
{
    public const string DefaultTargetId = "Graphics";
    readonly Dictionary<string, ShakePerformer> performers = [];

    internal static string IdOf(CommandData command) => command.HasId() ? command.GetId() : DefaultTargetId;

    internal static SceneObject? TargetOf(CommandData command, SceneObject defaultTarget) =>
        command.IdOrEmpty is not "" and var tag ? defaultTarget.Tree().FirstOrDefault(node => node.Tag == tag) : defaultTarget;

    public void Play(CommandData command) => Play(command, TargetOf(command, defaultTarget));

    /// <summary>An id that has shaken before stays with its first object.</summary>
    public void Play(CommandData command, SceneObject? target)
    {
        if ((performers.GetValueOrDefault(IdOf(command)).Alive() ?? target?.Add<ShakePerformer>()) is { } performer)
            (performers[IdOf(command)] = performer).Play(command.Shake);
    }

    public void Stop(CommandData command) => performers.GetValueOrDefault(IdOf(command))?.Stop(command.DurationOrZero, command.DelayOrZero);
}
