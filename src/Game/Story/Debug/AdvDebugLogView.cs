using System.Collections.Concurrent;
using System.Globalization;

namespace QV.ADV;

public sealed record AdvDebugLogCellData(string LogText);

public sealed class AdvDebugLogCell : Cell<AdvDebugLogCellData>
{
    readonly Label text = Label("Text", "", Face.Note, Tone.Paper, TextAlign.Left, TextFit.Shrink);

    protected override SceneObject Build() => Group("Line", text.At(Fill, 12, 3));

    protected override void Show(AdvDebugLogCellData row) => text.Text = row.LogText;
}

/// <summary>Collects what the game logs while it is enabled, the newest line at the bottom.</summary>
public sealed class AdvDebugLogView : SceneView, IFrame
{
    public const string TemplatePath = "Templates/Adv/Debug/ADVDebugErrorLogViewer";
    const int Most = 500;
    readonly ListView<AdvDebugLogCellData> scrollView = List(
        "Lines",
        static () => new AdvDebugLogCell(),
        new(1590, 60),
        spacing: 3,
        whenEmpty: "ログはありません"
    );

    /// <summary>What was logged since the last frame. Other threads log too.</summary>
    readonly ConcurrentQueue<AdvDebugLogCellData> news = new();
    readonly List<AdvDebugLogCellData> logTexts = [];

    public bool UseTimeStamp { get; init; } = true;
    public bool ColoredByLogType { get; init; } = true;

    /// <summary>Leaves out what is neither a warning nor an error.</summary>
    public bool NormalLogSkip { get; init; }

    public IReadOnlyList<AdvDebugLogCellData> LogTexts => logTexts;

    /// <summary>Shows the area of a log panel, or hides it. The panel goes on collecting.</summary>
    public static void Toggle(CanvasGroup area)
    {
        area.TakesHits = area.Alpha < 1;
        area.Alpha = area.TakesHits ? 1 : 0;
    }

    protected override SceneObject Build() =>
        Group("DebugLog", Ground("Panel", Parts.Panel(24, 0), Tone.Ink.Fade(0.9f), scrollView.At(Fill, 18, 18)).At(Fill, 120, 132));

    protected override void OnStarted()
    {
        scrollView.EmptyText!.Color = Tone.Paper;
        scrollView.Show(logTexts);
    }

    protected override void OnEnabled() => App.Current.Log.Written += HandleLog;

    protected override void OnDisabled() => App.Current.Log.Written -= HandleLog;

    public void HandleLog(LogKind logType, string logText)
    {
        if (logType == LogKind.Info && NormalLogSkip)
            return;
        string line = logText.WithoutMarkup();
        if (UseTimeStamp)
            line = $"[{TimeProvider.System.GetLocalNow().ToString("HH:mm:ss:fff", CultureInfo.InvariantCulture)}] {line}";
        if (ColoredByLogType && logType != LogKind.Info)
            line = GetColoredString(line, logType == LogKind.Warning ? Yellow : Red);
        news.Enqueue(new(line));
    }

    const string Yellow = "#FFD92E";
    const string Red = "#FF8A80";

    public static string GetColoredString(string src, string color) => $"<color={color}>{src}</color>";

    /// <summary>Once a frame, since a fault may log many lines at once.</summary>
    public void Frame()
    {
        if (news.IsEmpty)
            return;
        while (news.TryDequeue(out var line))
        {
            if (logTexts.Count == Most)
                logTexts.RemoveAt(0);
            logTexts.Add(line);
        }
        scrollView.Show(logTexts, keepsPlace: true);
        scrollView.NormalizedPosition = Vector2.Zero;
    }
}
