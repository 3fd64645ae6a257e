namespace QV.ADV;

/// <summary>Every line read so far, the newest in view, with a button for each voice.</summary>
public sealed class ADVLogDialog() : FrameDialog(nameof(ADVLogDialog), DialogSize.Large, buttons: 1)
{
    readonly ListView<ScenarioLogItem> lines = List("Lines", static () => new AdvLogScrollCell(), new(1410, 132));

    protected override IReadOnlyList<INode> Content() => [lines.At(Fill)];

    /// <summary>Ends when the player has closed it.</summary>
    public async Task Tell(Action<ScenarioLogItem> playVoice, CancellationToken token)
    {
        OnTap(lines.Tapped, playVoice);
        var closed = Ask("ログ", "", [Text("ADV_LOG_BACK_BUTTON")], token);
        lines.Show(ScenarioLogger.GetLogs());
        // A list goes to its top in its first frame.
        await Wait.Frame(token);
        lines.NormalizedPosition = Vector2.Zero;
        await closed;
    }
}
