using System.Diagnostics;
using System.Numerics;
using QV;
using QV.Match;
using QV.Proxy;
using QV.Shell;
using QV.UI;
using QV.Utility;
using Tollbeck;

namespace Client.Tests;

/// <summary>
/// Taps, drags, types and presses Escape through the whole game, while calls fail, the clock jumps and the game is killed. It prefers what
/// it has tapped least. Warnings in the log fail the journey; this class also finds screens on which nothing can be done, and differences
/// between the client's data and the server's.
/// </summary>
sealed class RandomPlayer(Journey journey, int seed)
{
    /// <summary>Seconds of game time, with no work under way, after which a screen without anything to tap is a dead end.</summary>
    const double LongestDeadEnd = 30;
    const double RealPatience = 10;
    const int Remembered = 40;
    const int LongestGreeting = 60;

    /// <summary>Words that are long, empty or look like markup and formats.</summary>
    static readonly string[] Words =
    [
        "はまかぜ",
        "<b>太字</b>",
        "{0} %s",
        "🙂🐦",
        " ",
        "とても長い名前をつけてみようとした人",
        "0",
        "99999999",
    ];

    static readonly (int, int)[] Sizes = [(1280, 720), (1280, 960), (1600, 720)];
    static readonly string[] Troubles = ["late/1*1", "broken*1", "dropped*1", "lost*1", "garbled*1", "9007*1", "9009*1"];
    static readonly string[] Greetings = ["TouchPlane", "閉じる", "同意する", "はじめから", "Button0"];
    readonly Random dice = new(seed);
    readonly Dictionary<string, int> taps = [];
    readonly Queue<string> past = [];
    readonly Stopwatch idleWatch = Stopwatch.StartNew();
    double idleSince;

    /// <summary>True after a lost answer: until the next login, the client may know less than the server.</summary>
    bool isBehind;

    /// <summary>Whether calls fail, the clock jumps and the game is killed.</summary>
    public bool MeetsTrouble { get; init; } = true;

    /// <summary>Screens explain themselves at the first visit, also to a veteran.</summary>
    public bool WantsHelp { get; init; }

    /// <summary>
    /// Now and then it opens any other screen at once, as after a failed call, to find flows that go on after their screen.
    /// </summary>
    public bool Jumps { get; init; }

    /// <summary>Called after each action.</summary>
    public Action Acted { get; init; } = static () => { };

    /// <summary>The screens that it has seen, with the number of actions in each.</summary>
    public Dictionary<string, int> Scenes { get; } = [];

    public void Play(int actions)
    {
        int action = 0;
        idleSince = journey.App.Clock.RealNow;
        try
        {
            for (; action < actions; action++)
                Act();
        }
        catch (Exception fault)
        {
            throw new DriverException(
                $"Seed {seed}, action {action}: {fault.Message}\nThe last actions:\n{string.Join('\n', past)}\n{fault.StackTrace}"
            );
        }
    }

    void Act()
    {
        // The player may have confirmed that he wants to quit.
        if (journey.App.Quitting.IsCancellationRequested)
            Restart();
        if (WantsHelp)
            ShellHooks.Instance.ShowsFirstHelp = true;
        if (QVSystemScene.GetCurrentScene()?.Name is { } place)
            Scenes[place] = Scenes.GetValueOrDefault(place) + 1;
        if (Jumps && dice.Next(20) == 0)
            Jump();
        switch (dice.Next(1000))
        {
            case < 700:
                TapSomething();
                break;
            case < 780:
                Note("Escape", () => journey.Strike(Key.Escape));
                break;
            case < 860:
                Drag();
                break;
            case < 900:
                var at = AnyPlace();
                Note($"Touch {at.X:0},{Screen.Height - at.Y:0}", () => Touch(at));
                break;
            case < 930:
                Type();
                break;
            case < 950:
                journey.Frames(2);
                break;
            case < 960:
                Note("Minimise", Minimise);
                break;
            case < 970:
                var size = Sizes[dice.Next(Sizes.Length)];
                if (journey.App.Drawing.Renderer is RecordingRenderer renderer)
                    Note($"Resize {size}", () => LayoutCheck.Resize(journey.App, renderer, size));
                break;
            case < 990 when MeetsTrouble:
                Break(Troubles[dice.Next(Troubles.Length)]);
                break;
            case < 997 when MeetsTrouble:
                // Over midnight now and then, seldom over the month's end or into another year.
                var span = TimeSpan.FromHours(
                    dice.Next(20) switch
                    {
                        0 => 24 * 365,
                        1 or 2 => 24 * dice.Next(5, 20),
                        _ => dice.Next(1, 12),
                    }
                );
                // A flight west, or a clock that stood wrong.
                if (dice.Next(3) == 0)
                    span = -span;
                Note($"Pass {span.TotalHours} hours", () => journey.PassTime(span));
                break;
            case >= 998 when MeetsTrouble:
                Restart();
                break;
            default:
                Compare();
                break;
        }
        Acted();
        CheckWayOn();
    }

    /// <summary>The prologue knows only the assets that come with the game, and the system scene is always there.</summary>
    static readonly string[] NoGoals =
    [
        SceneConstants.PROLOGUE_LOADING,
        SceneConstants.SCHOOL_SELECT,
        SceneConstants.OPENING_MOVIE,
        QVSystemSceneLoader.SYSTEM_SCENE,
    ];

    void Jump()
    {
        // No way leads back into a match or its loading, so none may lead out of it but its own.
        if (MatchManager.Instance != null || journey.App.Scenes.Find(SceneConstants.TIPS_LOADING) != null)
            return;
        // A game that was closed for maintenance at its start has neither a player nor a catalogue, and before home the data are missing.
        if (
            IsBeforeHome
            || QVSystemScene.GetCurrentScene()?.Name == SceneConstants.SCHOOL_SELECT
            || ProxyBase.User == null
            || UserProxy.IsTutorial
            || SceneTransitioner.Instance.IsLoading
            || !QVSystemScene.GetInstance()!.IsCreateManager
        )
            return;
        var rows = Client
            .Scenes.Rows.Where(static row => row is { Purpose: null, WayOut: not null } && !NoGoals.Contains(row.Name))
            .ToArray();
        var to = rows[dice.Next(rows.Length)];
        // A sample match takes the first deck, and only the way through the selection makes sure that no slot is empty.
        if (to.Name is SceneConstants.TIPS_LOADING or SceneConstants.MATCH_BATTLE_CONFIRM && !DeckUtility.IsFillStartingMember(1))
            return;
        Note(
            $"Jump to {to.Name}",
            () =>
            {
                // A screen that is left hears no late answer.
                isBehind |= AccessManager.Instance.IsRequesting;
                DialogManager.Instance.HideAll();
                Navigation.Go(to.Name, to.SampleArgs?.Invoke()).Forget();
                journey.Frames(dice.Next(3) * 0.5);
            }
        );
    }

    /// <summary>What a player can touch here, but for covers that only swallow taps.</summary>
    static IEnumerable<SceneObject> Ways => TapTargets.Touchables.Where(static node => node.Name is not ("Blocker" or "Cover" or "Veil"));

    void TapSomething()
    {
        var buttons = Ways.ToList();
        if (buttons.Count == 0)
        {
            // Some screens wait for a tap anywhere.
            Touch(AnyPlace());
            journey.Frames(0.5);
            return;
        }
        // The least tapped of a few: everything gets its turn, and no order is fixed.
        var (button, key) = Enumerable
            .Range(0, 3)
            .Select(_ => buttons[dice.Next(buttons.Count)])
            .Select(static button => (button, Key: KeyOf(button)))
            .MinBy(choice => taps.GetValueOrDefault(choice.Key));
        taps[key] = taps.GetValueOrDefault(key) + 1;
        Note($"Tap {key}", () => Touch(Sight.BoxOf(button).Center));
    }

    static string KeyOf(SceneObject button) =>
        $"{button.Scene?.Name}/{button.Parent?.Name}/{button.Name} {TapTargets.WordsOn(button).FirstOrDefault()}".ReplaceLineEndings(" ");

    void Touch(Vector2 at)
    {
        journey.Send(InputKind.PointerDown, at);
        // Many things tell about themselves while a finger rests on them.
        journey.Frames(dice.Next(15) == 0 ? 1 : 0.05);
        journey.Send(InputKind.PointerUp, at);
        journey.Frames(dice.Next(4) * 0.2);
    }

    void Minimise()
    {
        journey.App.SetPaused(true);
        journey.Frames(0.2);
        journey.App.SetPaused(false);
    }

    void Drag()
    {
        const int steps = 5;
        var ways = Ways.ToList();
        Vector2 from = ways.Count > 0 && dice.Next(2) == 0 ? Sight.BoxOf(ways[dice.Next(ways.Count)]).Center : AnyPlace();
        Vector2 to = AnyPlace();
        Note(
            $"Drag {from.X:0},{Screen.Height - from.Y:0} {to.X:0},{Screen.Height - to.Y:0}",
            () =>
            {
                journey.Send(InputKind.PointerDown, from);
                for (int i = 1; i <= steps; i++)
                    journey.Send(InputKind.PointerMove, Vector2.Lerp(from, to, i / (float)steps));
                journey.Send(InputKind.PointerUp, to);
            }
        );
    }

    void Type()
    {
        // The field of a dialog that is closing would be gone before the first letter.
        if (
            Ways.Select(static node => node.Get<InputField>()).FirstOrDefault(static field => field is { IsRunning: true }) is not { } field
        )
            return;
        string words = Words[dice.Next(Words.Length)];
        Note($"Write '{words}' into {field.Object.Name}", () => journey.Write(field.Object.Name, words));
    }

    Vector2 AnyPlace() => new(dice.Next(Screen.Width), dice.Next(Screen.Height));

    void Break(string trouble) =>
        Note(
            $"Break the next call: {trouble}",
            () =>
            {
                // When the answer under way does not read, this trouble meets the call that fetches the data again.
                isBehind |= trouble is "dropped*1" or "lost*1" || AccessManager.Instance.IsRequesting;
                journey.Break($"*={trouble}");
            }
        );

    void Restart() =>
        Note(
            "Restart",
            () =>
            {
                journey.Restart();
                isBehind = false;
                journey.Until("the server", () => !journey.IsStarting());
                Greet();
                idleSince = journey.App.Clock.RealNow;
            }
        );

    /// <summary>Taps through the title, if it lets him.</summary>
    public void Greet()
    {
        for (int i = 0; i < LongestGreeting && IsBeforeHome; i++)
        {
            _ = Array.Exists(Greetings, journey.TryTap);
            journey.Frames(0.5);
        }
    }

    public static bool IsBeforeHome => QVSystemScene.GetCurrentScene()?.Name is null or "Splash" or "EntryPoint" or "Title";

    void Note(string what, Action act)
    {
        past.Enqueue($"{QVSystemScene.GetCurrentScene()?.Name}: {what}");
        if (past.Count > Remembered)
            past.Dequeue();
        act();
    }

    /// <summary>
    /// A screen that stays covered or empty is a dead end, unless work is under way. The tutorial's match is only watched.
    /// </summary>
    void CheckWayOn()
    {
        if (
            MatchManager.Instance is { IsTutorial: true }
            || journey.IsStarting()
            || journey.App.Jobs.Count > 0
            || AccessManager.Instance.IsRequesting
            || Ways.Any()
        )
        {
            idleSince = journey.App.Clock.RealNow;
            idleWatch.Restart();
        }
        // Downloads are no jobs: on a busy machine the game's clock runs ahead of them.
        else if (journey.App.Clock.RealNow - idleSince is > LongestDeadEnd and var idle && idleWatch.Elapsed.TotalSeconds > RealPatience)
            throw new DriverException($"Nothing could be done for {idle:0} seconds.\n{TapTargets.Describe()}\n{Locks()}");
    }

    /// <summary>Why the buttons that show cannot be tapped.</summary>
    static string Locks() =>
        string.Join(
            '\n',
            from button in App.Current.Scenes.FindAll<Selectable>()
            where Sight.IsDrawn(button.Object) && Sight.AreaOf(Sight.ShownPart(button.Object)) > 0
            let top = Screen.ObjectAt(Sight.BoxOf(button.Object).Center)
            select $"{button.Object.Name} reacts: {button.CanReact}, above it: {string.Join(" < ", Sight.Ancestors(top).Select(static node => node.Name))}"
        );

    /// <summary>Each row that both sides know says the same. The client hears of new rows when it asks for their table.</summary>
    void Compare()
    {
        if (isBehind || AccessManager.Instance.IsRequesting || !journey.IsSettled || ProxyBase.Data is not { UserData: { } user } data)
            return;
        var differences = journey.OnServer(visit => visit.Player == user.Id ? PlayerData.Differences(visit, data).Take(8).ToArray() : []);
        if (differences.Length > 0)
            throw new DriverException($"Client and server differ:\n{string.Join('\n', differences)}");
    }
}
