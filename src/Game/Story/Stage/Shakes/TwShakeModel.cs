/*
 * Keeps one TwShakePerformer for each id, which Play fetches or adds to the target and then
 * starts, and which Stop looks up again.
 */
namespace QV.ADV;

/// <summary>The trembles of single pictures by id.</summary>
public sealed class TwShakeModel(SceneObject defaultTarget)
{
    readonly Dictionary<string, TwShakePerformer> performers = [];

    public void Play(CommandData command) => Play(command, ShakeModel.TargetOf(command, defaultTarget));

    public void Play(CommandData command, SceneObject? target)
    {
        string id = ShakeModel.IdOf(command);
        // Without a living performer or a target, nothing shakes and nothing is stored.
        if ((performers.GetValueOrDefault(id).Alive() ?? target?.Add<TwShakePerformer>()) is { } performer)
            (performers[id] = performer).Play(command.Shake);
    }

    public void Stop(CommandData command) =>
        performers.GetValueOrDefault(command.RequiredId)?.Stop(command.DurationOrZero, command.DelayOrZero);
}
