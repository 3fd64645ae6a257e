namespace Scenario.Scripts;

/// <summary>One line of the backlog.</summary>
/// <param name="Text">The line as shown, with its ruby expanded.</param>
/// <param name="Path">The picture of the name plate.</param>
public sealed record ScenarioLogItem(
    string SubName = "",
    string Name = "",
    string Text = "",
    string AudioSheet = "",
    string AudioCueName = "",
    string Path = ""
)
{
    public override string ToString() => $"{SubName},{Name},{Text},0,{AudioSheet},{AudioCueName},{Path}";
}

/// <summary>The backlog of the story being read. Name, plate and voice are set first; <see cref="Write"/> completes the entry.</summary>
public sealed class ScenarioLogger
{
    readonly List<ScenarioLogItem> items = new(50);
    ScenarioLogItem item = new();
    bool enabled = true;

    static ScenarioLogger Instance => App.Current.Single<ScenarioLogger>();

    /// <summary>The entry being built. While recording is off it does not change.</summary>
    static ScenarioLogItem Draft
    {
        get => Instance.item;
        set => Instance.item = Enabled ? value : Instance.item;
    }

    public static bool Enabled
    {
        get => Instance.enabled;
        set => Instance.enabled = value;
    }
    public static string Name
    {
        get => Draft.Name;
        set => Draft = Draft with { Name = value };
    }
    public static string SubName
    {
        get => Draft.SubName;
        set => Draft = Draft with { SubName = value };
    }
    public static string AudioSheet
    {
        get => Draft.AudioSheet;
        set => Draft = Draft with { AudioSheet = value };
    }
    public static string AudioCueName
    {
        get => Draft.AudioCueName;
        set => Draft = Draft with { AudioCueName = value };
    }
    public static string Path
    {
        get => Draft.Path;
        set => Draft = Draft with { Path = value };
    }

    public static void StartLog() => Enabled = true;

    public static void StopLog() => Enabled = false;

    /// <summary>Sets the plate also while recording is off.</summary>
    public static void SetPath(string path) => Instance.item = Draft with { Path = path };

    /// <summary>Records a line. Its name and plate carry over to the next one.</summary>
    public static void Write(string text)
    {
        if (!Enabled)
            return;
        Instance.items.Add(Draft with { Text = text });
        Draft = new(Name: Name, Path: Path);
    }

    public static void ReplaceLastText(string text)
    {
        if (Instance.items is [.., var last] items)
            items[^1] = last with { Text = text };
    }

    /// <summary>Whether recording is on stays as it is.</summary>
    public static void Clear()
    {
        Instance.items.Clear();
        ClearLogItem();
    }

    public static void ClearLogItem() => Instance.item = new();

    public static IReadOnlyList<ScenarioLogItem> GetLogs() => Instance.items;
}
