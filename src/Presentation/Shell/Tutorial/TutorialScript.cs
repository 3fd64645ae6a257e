using System.Reflection;
using System.Text.Json;

namespace QV.Tutorial;

/// <summary>One command of a tutorial script. Fields that the command does not use stay empty.</summary>
public sealed class TutorialCommand
{
    public enum Type
    {
        None,
        SetStep,
        Open,
        Close,
        Wait,
        Menu,
        OpenTapPlane,
        TapWait,
        TouchBlock,
        Sleep,
        Target,
        CopyTarget,
        ArrowTarget,
        Unmask,
        Message,
        MessageTopLayer,
        PictureStory,
        Dialog,
        SceneTransition,
        CanvasScaler,
        ExecuteAction,
        Run,
        Label,
        End,
    }

    /// <summary>The name of a type, or its number.</summary>
    public string command = "";
    public string target = "";
    public string file = "";
    public string label = "";
    public string[] unmasks = [];
    public string[] message_key = [];
    public Point position = new();
    public Point size = new();
    public Point[] offsets = [];
    public float angle;
    public float time;
    public int step;
    public bool flag;
    public bool unfocus;

    /// <summary>Unknown commands do nothing for one frame.</summary>
    public Type Kind => Enum.TryParse(command, out Type kind) && Enum.IsDefined(kind) ? kind : Type.None;

    public sealed class Point
    {
        public float x;
        public float y;

        public Vector2 Vector => new(x, y);
    }
}

/// <summary>A tutorial or help script: commands in the order in which they run.</summary>
public sealed class TutorialScript
{
    /// <summary>The label where a help starts if it opens by itself. That part explains only what the screen does not show.</summary>
    public const string FirstVisit = "first_visit";

    public TutorialCommand[] source = [];

    static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    static string File(string name) => $"Tutorial/{name}.json";

    public static bool Exists(string name) => Assembly.GetExecutingAssembly().GetManifestResourceInfo(File(name)) != null;

    /// <summary>Loads a script from the program's resources; null for an unknown name.</summary>
    public static TutorialScript? Load(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(File(name));
        return stream == null ? null : JsonSerializer.Deserialize<TutorialScript>(stream, Options);
    }
}

/// <summary>What a screen passes to its help script.</summary>
public sealed class TutorialArgs
{
    /// <summary>The folder of the pictures.</summary>
    public string PictureStoryLoadTipsPath { get; init; } = "Image/Tutorial";
}
