using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using Engine.Desktop;
using QV.Contracts;
using QV.LocalServer;
using QV.Tutorial;
using Tollbeck;

namespace Client.Tests;

/// <summary>
/// Plays the whole game with its server, without a window. Every warning or error in the game's log fails the journey unless it was
/// expected, also missing texts, pictures and sounds. With JOURNEY_PICTURES set to a folder, each <see cref="Shoot"/> leaves a picture
/// there, in the size of JOURNEY_SIZE. With JOURNEY_DIALOGS each new dialog leaves one too. The clock starts at noon of an ordinary day, or
/// at JOURNEY_TIME, so that neither the end of a month nor a timed message interferes.
/// </summary>
public sealed class Journey : Driver, IDisposable
{
    static readonly string? pictures = Environment.GetEnvironmentVariable("JOURNEY_PICTURES");
    static readonly DateTime usualStart = DateTime.Parse(
        Environment.GetEnvironmentVariable("JOURNEY_TIME") ?? "2026-12-27 12:00",
        CultureInfo.InvariantCulture
    );
    static readonly DialogAlbum? album = Environment.GetEnvironmentVariable("JOURNEY_DIALOGS") is { } dialogs ? new(dialogs) : null;
    readonly string folder;
    readonly string[] commandLine;
    readonly TimeSpan shift;
    readonly DataFolder data;
    readonly bool sharesDownloads;
    readonly List<string> faults = [];
    readonly List<string> expected = [];
    Window? window;
    int checkedFaults;
    int picture;

    /// <summary>A new player opens a scene. At home he has skipped the tutorial, as with <c>--player rookie</c>.</summary>
    /// <param name="faults">What the server does wrong on purpose, as after <c>--fault</c>.</param>
    internal Journey(string scene, params IEnumerable<string> faults)
        : this(CommandLine(scene, scene == "Home" ? "rookie" : "new", faults)) { }

    /// <summary>A new player who has skipped the tutorial opens a scene.</summary>
    internal static Journey Rookie(string scene) => new(CommandLine(scene, "rookie", []));

    /// <summary>A player with the whole tutorial before him opens a scene.</summary>
    internal static Journey New(string scene, params string[] faults) => new(CommandLine(scene, "new", faults));

    static string[] CommandLine(string scene, string player, IEnumerable<string> faults) =>
        ["--scene", scene, "--player", player, .. faults.SelectMany(static fault => new[] { "--fault", fault })];

    /// <summary>A player who has everything and needs no help opens a scene.</summary>
    /// <param name="options">More of the command line, such as <c>--args</c> and <c>--fault</c>.</param>
    internal static Journey Veteran(string scene, params string[] options) => new(["--scene", scene, "--player", "veteran", .. options]);

    /// <summary>Continues the game that an earlier process has left in this folder. The first process creates the player.</summary>
    internal static Journey On(string folder, string player) =>
        Path.Combine(folder, "players", player) is var home && Directory.Exists(home)
            ? new(["--scene", "Splash"], home)
            : new(["--scene", player == "new" ? "Splash" : "Home", "--player", player], folder);

    Journey(string[] options, string? folder = null)
    {
        bool isAlone = folder == null;
        // Several processes that share a folder go by the real time.
        shift = isAlone ? usualStart - TimeProvider.System.GetLocalNow().DateTime : TimeSpan.Zero;
        this.folder = folder ??= Directory.CreateTempSubdirectory("journey").FullName;
        commandLine = ["--data", folder, "--size", Environment.GetEnvironmentVariable("JOURNEY_SIZE") ?? "1280x720", .. options];
        var read = Options.Read(commandLine);
        data = Launch.FolderOf(read);
        // What the title downloads, or what fails on its way, is for that journey to see.
        sharesDownloads =
            isAlone
            && read.Faults.Count == 0
            && read.Scene is not (QV.SceneConstants.TITLE or QV.SceneConstants.SPLASH or QV.SceneConstants.ENTRY_POINT);
        if (sharesDownloads)
            SpareDownloads.MoveTo(data.Downloads);
        if (read.Faults.Count > 0)
            Expect(nameof(QV.Proxy.CallException));
        IsStarting = () => Local!.IsStarting;
        Open(read);
    }

    [MemberNotNull(nameof(Local))]
    void Open(Options options)
    {
        Local = new(data, options, seed: 1) { Clock = { Shift = shift } };
        Local.Start();
        var (width, height) = options.Size;
        // Drawing takes most of the time, so it is left out unless pictures are wanted. A renderer ends with its app, so each start needs a
        // new window.
        window = pictures == null && album == null ? null : new("Journey", width, height, isHidden: true);
        var app = new App(window == null ? new(new RecordingRenderer(width, height), new NoInput()) : new(window.Renderer, window))
        {
            Random = new(1),
            LocalTime = new DeviceClock(Local.Clock),
        };
        app.Drawing.IsHidden = window != null;
        app.Log.Written += (kind, text) =>
        {
            if (kind != LogKind.Info)
                faults.Add($"{kind}: {text}");
        };
        Launch.Start(app, options, data, Local);
        QV.Proxy.ProxyHooks.Instance.OpenBrowser = address => Browsed = address;
    }

    /// <summary>
    /// A match takes its seed from the milliseconds, so each reading has different ones, but they are the same in every run.
    /// </summary>
    sealed class DeviceClock(TimeProvider server) : TimeProvider
    {
        int readings;

        public override DateTimeOffset GetUtcNow()
        {
            var now = server.GetUtcNow();
            return now.AddMilliseconds(++readings * 37 % 1000 - now.Millisecond);
        }
    }

    internal LocalWorld Local { get; private set; }

    /// <summary>
    /// For a journey that was started before its test. The test runner would wait for work that is started outside a frame, even if it
    /// never ends.
    /// </summary>
    public Journey Entered
    {
        get
        {
            App.Enter();
            return this;
        }
    }

    /// <summary>The last address that went to the system's browser, which stays closed.</summary>
    public string Browsed { get; private set; } = "";

    /// <summary>The warnings and errors that the game has logged.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>From now on, warnings and errors that contain these words do not fail the journey.</summary>
    public void Expect(string words) => expected.Add(words);

    /// <summary>Makes a call fail from now on, as <c>--fault</c> does: "present/list=9007*1".</summary>
    public void Break(string fault)
    {
        Until("the server", () => Local.Server.IsCompleted);
        foreach (var (call, read) in Options.Read(["--fault", fault]).Faults)
            Local.Server.Result.Faults.Set(call, read);
        Expect(nameof(QV.Proxy.CallException));
    }

    /// <summary>Reads or changes the player's rows on the server, behind the client's back.</summary>
    internal T OnServer<T>(Func<Visit, T> act) =>
        Await(
            Task.Run(() =>
                Local.Server.Result.Calls.Do(visit =>
                {
                    visit.Enter(visit.Shared<Account>()[^1]);
                    return act(visit);
                })
            )
        );

    /// <summary>
    /// Moves the server's clock forwards. The game gets the new time with the next answer, and a restart resets the clock.
    /// </summary>
    public void PassTime(TimeSpan span) => Local.Clock.Shift += span;

    /// <summary>Runs frames until the work has ended, and passes on its exception.</summary>
    public void Await(Task work)
    {
        Until("the end of the work", () => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    public T Await<T>(Task<T> work)
    {
        Await((Task)work);
        return work.GetAwaiter().GetResult();
    }

    protected override void Frame()
    {
        base.Frame();
        CheckLog();
        album?.Look(this);
    }

    void CheckLog()
    {
        if (checkedFaults == faults.Count)
            return;
        string[] news = [.. faults.Skip(checkedFaults).Where(fault => !expected.Exists(fault.Contains))];
        checkedFaults = faults.Count;
        if (news.Length > 0)
            throw new DriverException($"The journey met faults:\n{string.Join('\n', news)}");
    }

    /// <summary>Passes time without counting requests, whose duration depends on the machine.</summary>
    public override void Pause(double seconds)
    {
        for (double rest = seconds; rest > 0; )
        {
            bool isQuiet = !Tollbeck.AccessManager.Instance.IsRequesting;
            double before = App.Clock.RealNow;
            Frame();
            rest -= isQuiet ? App.Clock.RealNow - before : 0;
        }
    }

    protected override void Fail(string reason)
    {
        Save("lost");
        base.Fail($"{reason}\nLog: {string.Join('\n', faults.TakeLast(12))}");
    }

    /// <summary>Marks a station of the journey: checks its layout, and saves a picture if wanted.</summary>
    public override void Shoot(string name)
    {
        Save(name);
        if (LayoutCheck.Run(App) is not { Count: > 0 } found)
            return;
        // Notices that were only just appearing or leaving do not count as faults.
        Frames(0.6);
        faults.AddRange(LayoutCheck.Run(App).Intersect(found).Select(fault => $"Layout at '{name}': {fault}"));
        CheckLog();
    }

    void Save(string name)
    {
        if (pictures != null)
            Host.Save(App, Path.Combine(Directory.CreateDirectory(pictures).FullName, $"{++picture:D2}-{name}.png"));
    }

    /// <summary>Ends the game wherever it is, and starts it again on the same device.</summary>
    /// <param name="meanwhile">What happens to its files in between.</param>
    public void Restart(Action<DataFolder>? meanwhile = null)
    {
        Close();
        meanwhile?.Invoke(data);
        Open(Options.Read([.. commandLine, "--scene", "Splash"]));
    }

    /// <summary>Puts two fingers down beside a point, and changes their distance.</summary>
    public void Pinch(Vector2 at, float from, float to)
    {
        Fingers(InputKind.PointerDown, from);
        Fingers(InputKind.PointerMove, to);
        Fingers(InputKind.PointerUp, to);

        void Fingers(InputKind kind, float distance)
        {
            for (int finger = 0; finger < 2; finger++)
                App.Input.Send(new(kind) { Pointer = finger, Position = at + new Vector2((finger - 0.5f) * distance, 0) });
            Frames(0.1);
        }
    }

    /// <summary>Taps the help's line or picture page away, if there is one.</summary>
    public bool TryReadOn() => TryTap("TapPlane") || TryTap("PictureStory/Next") || TryTap("PictureStory/Ok");

    /// <summary>Waits for a help and reads it to its end. Each line and page is a station.</summary>
    /// <returns>The names of the objects at which the help has pointed.</returns>
    public IReadOnlySet<string> ReadHelp(string name)
    {
        static bool IsRunning() => QV.QVSystemScene.GetInstance()!.IsTutorialRunning;
        var targets = new HashSet<string>();
        Until($"the help of {name}", IsRunning);
        while (IsRunning())
        {
            Frames(1);
            targets.Add(QV.QVSystemScene.GetInstance()!.TutorialManager.CurrentTarget?.Name ?? "");
            Shoot($"help-{name}");
            Assert.False(DialogManager.Instance.IsShow, "A dialog lies below the help");
            Until("the way through the help", () => !IsRunning() || TryReadOn());
        }
        Frames(0.5);
        return targets;
    }

    /// <summary>
    /// Opens a screen's whole help, of which a first visit shows one line at most. Every object that the help names has to be there.
    /// </summary>
    public void ReadWholeHelp(string scene)
    {
        See(scene);
        Until("the help button", () => !TryReadOn() && Has("Help"));
        Tap("Help");
        var targets = ReadHelp(scene);
        var script = TutorialScript.Load(QV.QVConstants.App.SystemSceneConstants.ScenesWithHelpButton[scene])!;
        foreach (var line in script.source.Where(static line => line is { command: "Target", target: not "" }))
            Assert.Contains(line.target.Split('/')[^1], targets);
    }

    /// <summary>Taps through the title and all greetings until home is at rest.</summary>
    public void PassTitle() =>
        Until(
            "home",
            () =>
            {
                _ = TryTap("閉じる") || TryTap("同意する") || TryTap("はい") || TryReadOn() || TryTap("TouchPlane");
                return QV.QVSystemScene.GetCurrentScene()?.Name == "Home" && IsSettled && Has("Card");
            }
        );

    void Close()
    {
        App.Dispose();
        window?.Dispose();
        Task.Run(async () => await Local.DisposeAsync()).GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        Close();
        if (sharesDownloads)
            SpareDownloads.Keep(data.Downloads);
        data.Lock?.Dispose();
        Directory.Delete(folder, recursive: true);
        CheckLog();
    }
}
