/*
 * Turns the command line into one Options object, which steers the start of the game, its server
 * and its first scene. A static table pairs each option with its help text and a function that
 * stores the value; Read looks up each argument there, and Help prints the same rows, so a new
 * option needs only a row and a property. Rules that join several options are checked after the
 * loop or on access, which lets options come in any order. Wrong input ends in an OptionException,
 * whose message Program prints before it returns 1.
 */
using System.Globalization;
using Art.Sheets;
using QV.LocalServer;
using Tollbeck;

namespace Client;

/// <summary>The options of the command line.</summary>
sealed class Options
{
    /// <summary>All options: the name, the value that follows it, the help text, and how it is read.</summary>
    static readonly (string Name, string Value, string Help, Action<Options, string> Read)[] All =
    [
        ("--scene", "NAME", "opens this scene first", static (o, v) => o.Scene = v),
        ("--args", "A,B", "arguments of that scene, in place of its sample ones", static (o, v) => o.Args = ReadArgs(v)),
        (
            "--player",
            "KIND",
            "plays as a made-up player, afresh at each start: new, rookie, who has skipped the tutorial, or veteran, who has everything",
            static (o, v) => o.Player = ReadPlayer(v)
        ),
        ("--do", "STEPS", $"plays these steps first: {DriverScript.Help}", static (o, v) => o.Script = DriverScript.Read(v)),
        (
            "--shot",
            "FILE",
            "writes a picture of the scene when it is ready, and ends, with 1 after a logged fault; needs no display",
            static (o, v) => o.shot = v
        ),
        ("--size", "WxH", "size of the window, as in 1920x1080", static (o, v) => o.Size = ReadSize(v)),
        ("--data", "DIR", "keeps the player's files and the server's database here", static (o, v) => o.Data = v),
        ("--server", "URL", "plays on this server in place of the own one", static (o, v) => o.Server = v),
        ("--page", "N", "page of the sandbox, from 1", static (o, v) => o.Page = ReadNumber(v)),
        ("--server-only", "", "runs the server without a game, and tells its address", static (o, _) => o.WantsServerOnly = true),
        ("--port", "N", "port of the server's calls; any free one without this", static (o, v) => o.Port = ReadNumber(v)),
        ("--developer", "", "the server answers developers' calls too", static (o, _) => o.IsDeveloper = true),
        (
            "--fault",
            "CALL=F",
            "makes a call fail: a code such as 9007, 9007/1 with a service status, late/3, silent, broken, dropped, lost, garbled",
            static (o, v) => o.Faults.Add(ReadFault(v))
        ),
        ("--first-frame", "", "ends after the first drawn frame; for measurements", static (o, _) => o.WantsFirstFrame = true),
        ("--report", "", "prints scenes and buttons as lines of JSON; for the test of the window", static (o, _) => o.WantsReport = true),
        (
            "--sheet",
            "KIND",
            $"draws people, cards or places side by side into the file of --shot, without a world: {ModelSheet.Kinds}; faces:1,16 picks by id",
            static (o, v) => o.Sheet = v
        ),
        ("--help", "", "tells the options", static (o, _) => o.WantsHelp = true),
    ];

    /// <summary>
    /// Kept apart from Script because --do may come later and replace the script; Read appends the
    /// shot once all arguments are known.
    /// </summary>
    string? shot;

    public string Scene { get; private set; } = "Splash";
    /// <summary>
    /// Null makes Scenes fall back on the scene's SampleArgs. Either way, only the first creation
    /// of the scene receives them.
    /// </summary>
    public SlotArgs? Args { get; private set; }
    /// <summary>
    /// Any kind makes Program seed the server with 1; null leaves the seed unset.
    /// </summary>
    public PlayerKind? Player { get; private set; }

    /// <summary>The steps that are carried out without a player.</summary>
    public DriverScript? Script { get; private set; }
    public (int Width, int Height) Size { get; private set; } = (1280, 720);
    public int Page { get; private set; } = 1;
    public string? Data { get; private set; }
    public string? Server { get; private set; }
    public bool WantsFirstFrame { get; private set; }
    public bool WantsReport { get; private set; }
    public bool WantsServerOnly { get; private set; }
    public int Port { get; private set; }
    public bool IsDeveloper { get; private set; }
    /// <summary>
    /// Repeated --fault options add up, whereas other repeated options keep the last value.
    /// LocalWorld sets them on its server after the start, so they do nothing with --server.
    /// </summary>
    public List<(string Call, Fault Fault)> Faults { get; } = [];

    /// <summary>True if the game runs without display and sound, because no one watches.</summary>
    public bool IsHidden => Script is { HasShots: true } || WantsFirstFrame;
    public string? Sheet { get; private set; }
    /// <summary>
    /// Throws only when read, which Program does just for --sheet, so --shot may stand before or
    /// after it.
    /// </summary>
    public string SheetFile => shot ?? throw new OptionException("--sheet wants --shot FILE");
    public bool WantsHelp { get; private set; }

    public static string Help =>
        "Starts the game. Options:\n" + string.Concat(All.Select(static o => $"  {o.Name + " " + o.Value, -16} {o.Help}\n"));

    public static Options Read(string[] arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i++)
        {
            // Without a match, Find returns the default tuple, whose Name is null.
            var known = Array.Find(All, o => o.Name == arguments[i]);
            if (known.Name == null)
                throw new OptionException($"There is no option '{arguments[i]}'");
            if (known.Value != "" && i + 1 >= arguments.Length)
                throw new OptionException($"{known.Name} wants {known.Value}");
            // The next argument is taken as it stands, even if it looks like an option: "--scene
            // --port" sets the scene to "--port".
            known.Read(options, known.Value == "" ? "" : arguments[++i]);
        }
        // A new player is allowed on another server; only the two others are refused.
        if (options is { Player: PlayerKind.Rookie or PlayerKind.Veteran, Server: not null })
            throw new OptionException("Rookie and veteran live on the game's own server: leave out --server");
        // The picture comes after all steps of --do, or becomes the only step of a new script.
        if (options.shot is { } file)
            (options.Script ??= new()).AddShot(file);
        return options;
    }

    public static SlotArgs ReadArgs(string text) => new([.. text.Split(',', StringSplitOptions.TrimEntries).Select(ReadArg)]);

    /// <summary>
    /// The first type that fits wins: "7" becomes an int, "3000000000" a long, "true" a bool, and
    /// "abc" stays text.
    /// </summary>
    static object ReadArg(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number
        : long.TryParse(text, CultureInfo.InvariantCulture, out long large) ? large
        : bool.TryParse(text, out bool flag) ? flag
        : text;

    static PlayerKind ReadPlayer(string text) =>
        text switch
        {
            "new" => PlayerKind.New,
            "rookie" => PlayerKind.Rookie,
            "veteran" => PlayerKind.Veteran,
            _ => throw new OptionException($"There is no player '{text}'; write new, rookie or veteran"),
        };

    static (int, int) ReadSize(string text)
    {
        var parts = text.Split('x');
        if (parts.Length != 2)
            throw new OptionException($"'{text}' is no size; write it as 1920x1080");
        // Sizes out of range are moved to the limit, not refused: 100x9000 gives 320 by 8192.
        return (Math.Clamp(ReadNumber(parts[0]), 320, 8192), Math.Clamp(ReadNumber(parts[1]), 180, 8192));
    }

    /// <summary>
    /// Exactly one "=" must be present, so "a=b=c" is refused, as is a fault that Fault.TryParse
    /// cannot read.
    /// </summary>
    static (string, Fault) ReadFault(string text) =>
        text.Split('=') is [var call, var fault] && Fault.TryParse(fault) is { } read
            ? (call, read)
            : throw new OptionException($"'{text}' is no fault; write it as home/top=9007");

    /// <summary>
    /// Accepts digits only: a sign, a space or a value above 2147483647 is refused.
    /// </summary>
    static int ReadNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new OptionException($"'{text}' is no number");
}

enum PlayerKind
{
    New,
    Rookie,
    Veteran,
}

sealed class OptionException(string message) : Exception(message);
