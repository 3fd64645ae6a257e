using System.Reflection;
using System.Text.Json;

namespace QV.Tutorial;

/// <summary>One line of a tutorial script; what a command does not use stays empty.</summary>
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

    /// <summary>A command that nobody knows only takes a frame.</summary>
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
    /// <summary>Where a help begins that comes by itself: it tells only what the screen does not show.</summary>
    public const string FirstVisit = "first_visit";

    public TutorialCommand[] source = [];

    static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    static string File(string name) => $"Tutorial/{name}.json";

    public static bool Exists(string name) => Assembly.GetExecutingAssembly().GetManifestResourceInfo(File(name)) != null;

    /// <summary>Scripts ship with the program; there is none when the name is not known.</summary>
    public static TutorialScript? Load(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(File(name));
        return stream == null ? null : JsonSerializer.Deserialize<TutorialScript>(stream, Options);
    }
}

/// <summary>What a help script is told by the screen that it explains.</summary>
public sealed class TutorialArgs
{
    /// <summary>Where the pictures of a picture story are.</summary>
    public string PictureStoryLoadTipsPath { get; init; } = "Image/Tutorial";
}
