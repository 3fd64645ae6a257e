namespace QV.ADV;

/// <summary>
/// Plays a 3D cut. Cuts are prepared in the background, one after another in script order. Each occurrence plays the cut that was
/// prepared for it, so choices, loops and a reader who is faster than the loading never shift them. One that names no cut plays the
/// next that has not played.
/// </summary>
public sealed class PlayCutCommand(PlayCutPresenter presenter) : ScriptCommand(Keyword)
{
    public const string Keyword = "playCut";

    readonly Dictionary<CommandData, Task<PlayCutPresenter.PreparedCut?>> preparations = new(ReferenceEqualityComparer.Instance);
    readonly HashSet<CommandData> played = new(ReferenceEqualityComparer.Instance);
    Task last = Task.CompletedTask;

    public override void Prepare(CommandData command)
    {
        if (command.HasCutMotionId() || command.HasMainCharaId())
            last = preparations[command] = PrepareCut(command, last);
    }

    /// <summary>Null, and logged, when the cut cannot be shown.</summary>
    async Task<PlayCutPresenter.PreparedCut?> PrepareCut(CommandData command, Task previous)
    {
        await previous;
        try
        {
            return await presenter.OnCutPrepare(new(command));
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.Warn($"The cut of line {command.Line}, [{command.OriginalParameters}], is left out: {fault.Message}");
            return null;
        }
    }

    public override async Task Execute(CommandData data, CancellationToken lifetime)
    {
        var model = new PlayCutModel(data);
        // The body of a subroutine is not prepared.
        if (!preparations.ContainsKey(data))
            Prepare(data);
        var source = preparations.ContainsKey(data) ? data : preparations.Keys.FirstOrDefault(command => !played.Contains(command));
        if (source == null)
            return;
        played.Add(source);
        var preparation = preparations[source];
        await Wait.Until(() => preparation.IsCompleted, lifetime);
        if (await preparation is { } cut)
            await presenter.OnCutCreate(model, cut, lifetime);
    }
}
