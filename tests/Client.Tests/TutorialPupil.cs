using System.Numerics;
using QV;
using QV.Home.LoginBonus;
using QV.Match;
using QV.Proxy;
using Tollbeck;

namespace Client.Tests;

/// <summary>Plays the tutorial without knowing its order: taps whatever the shutter leaves open, and answers every question.</summary>
sealed class TutorialPupil(Journey journey)
{
    /// <summary>The buttons that it taps while the shutter is closed, the most urgent first.</summary>
    public static readonly string[] Ways =
    [
        "はい",
        "OK",
        "もう一度",
        "タイトルへ戻る",
        "閉じる",
        "Button0",
        "TouchPlane",
        "TapPlane",
        "PictureStory/Next",
        "Ok",
        "Decide",
        "MatchResult/Next",
        "Close",
        "Message",
        "HighTouch",
    ];

    /// <summary>The shortest time for which it reads each line.</summary>
    public const double ReadingSeconds = 1.1;

    const double LongFrame = 0.25;
    const double Pause = 0.4;
    const double Look = 0.6;

    string lastLine = "";

    /// <summary>Called before each tap.</summary>
    public Action BeforeTap { get; set; } = static () => { };

    /// <summary>The lines of the guide in the order in which they were read.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>Clicks twice, and presses Escape before and after.</summary>
    public bool IsImpatient { get; init; }

    /// <summary>Reads no line, and plays waiting times in long frames.</summary>
    public bool IsHurried { get; init; }

    public static bool IsGuided => QVSystemScene.GetInstance() is { IsTutorialRunning: true };
    public static string Scene => QVSystemScene.GetCurrentScene()?.Name ?? "";
    public static int Step => ProxyBase.User?.TutorialStep ?? 0;

    /// <summary>A player who has just read the prologue, at home.</summary>
    public static Journey AfterPrologue(params string[] faults) => Journey.New("Home", faults);

    /// <summary>The end is where home greets the player with a login bonus, or with its own help if he has seen that.</summary>
    public void PlayToEnd() =>
        PlayUntil(() =>
            Scene == "Home" && (journey.App.Scenes.Find<LoginBonusPresenterBase>() != null || journey.Shows("「課題」へどうぞ"))
        );

    public void PlayUntil(Func<bool> isThere)
    {
        for (int taps = 0; ; taps++)
        {
            Assert.True(taps < 600, $"The road goes round in circles.\n{TapTargets.Describe()}");
            // The match plays for minutes without a tap, so each of its states counts as progress.
            var state = MatchManager.Instance?.State;
            journey.Until(
                "the way on",
                () =>
                {
                    if (IsHurried && journey.App.Jobs.Count == 0 && !isThere())
                        journey.App.Frame(LongFrame);
                    return isThere() || Choose() != null || MatchManager.Instance?.State != state;
                }
            );
            if (isThere())
                return;
            journey.Frames(Pause);
            if (!IsHurried)
                Read();
            BeforeTap();
            // A screen may have come to rest since he looked. He taps no line away that he has not read.
            if (!IsHurried && HasUnread)
                continue;
            PressEscape();
            if (!isThere() && Choose() is { } at)
                Click(at);
            PressEscape();
        }
    }

    /// <summary>Checks that the server has the presents, one won match and the ten cards of the first scout, each only once.</summary>
    public void HasEverythingOnce() =>
        Assert.Equal(
            (9999, 5, 1, 10),
            journey.OnServer(static visit =>
                (
                    visit.User.tutorial_step,
                    visit.Rows<UPresentVO>().Count(static present => present.route_id == (int)RouteId.Tutorial),
                    visit.User.league_win_count,
                    visit.Rows<UGashaCardHistoryVO>().Count
                )
            )
        );

    /// <summary>Asks to skip the tutorial, and says no. In a dialog of the game it would say no again and again.</summary>
    void PressEscape()
    {
        if (!IsImpatient || DialogManager.Instance.IsShow)
            return;
        journey.Strike(Key.Escape);
        if (QVSystemScene.GetInstance() is { TutorialManager.IsAsking: true })
            journey.Do("wait 1; key Escape; wait 1");
    }

    Vector2? Choose()
    {
        if (TapTargets.FindFirst(Ways) is { } known && (IsGuided || !IsInMenus))
            return known;
        if (IsGuided)
            return TapTargets
                .Buttons.Where(static button => button.Name != "LeaveGuide")
                .Select(static button => (Vector2?)Sight.BoxOf(button).Center)
                .FirstOrDefault();
        return Scene switch
        {
            "ScoutEffect" => TapTargets.Find("Skip") ?? TapTargets.Find("TapScreen"),
            // The judgement waits for a tap anywhere.
            "Match" when MatchManager.Instance?.State == MatchConst.MatchState.MatchEnd => Sight.Window.Center,
            _ => null,
        };
    }

    /// <summary>In a menu screen without the guide, it would leave the tutorial.</summary>
    static bool IsInMenus => !DialogManager.Instance.IsShow && QVConstants.App.SystemSceneConstants.ScenesWithSlideMenu.Contains(Scene);

    string Line =>
        journey.App.Scenes.Find<QV.Tutorial.TutorialMessage>()?.Object.GetAllBelow<Label>().FirstOrDefault(Sight.Shows)?.Text ?? "";

    bool HasUnread => IsGuided && UserProxy.IsTutorial && (Line is { Length: > 0 } line ? line != lastLine : journey.Has("TapPlane"));

    void Read()
    {
        // A line fades in after its screen has come to rest, which the tap plane waits out without words.
        if (IsGuided)
        {
            journey.Frames(Pause);
            journey.Until("the line", () => !IsGuided || Line != "" || !journey.Has("TapPlane"));
            journey.Frames(Look);
        }
        string line = UserProxy.IsTutorial || Scene != "Home" ? Line : "";
        if (line != "" && line != lastLine)
        {
            Lines.Add(line);
            journey.Shoot($"step-{Step}");
        }
        else if (journey.Has("PictureStory/Next") || journey.Has("PictureStory/Ok"))
            journey.Shoot("page");
        lastLine = line;
    }

    void Click(Vector2 at)
    {
        for (int i = IsImpatient ? 2 : 1; i > 0; i--)
            foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp])
            {
                journey.App.Input.Send(new(kind) { Pointer = Input.Mouse, Position = at });
                journey.Frames(0.05);
            }
    }
}
