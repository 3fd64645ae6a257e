/*
 * Shows two kinds of notice on one stage: a pair of words across the screen for the start and the
 * end of a match, and a plate at the left with the minutes that remain. The public methods fill in
 * the texts and meet in Run, which plays the sound, switches to the group for the type and starts
 * its clip. Both clips hide the display when they are over.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>
/// The values serve as indexes into textGroup, and Run finds the other group as 1 minus the value.
/// Their order must match that array, and a third value would break the sum.
/// </summary>
public enum MatchTimerType
{
    START_END,
    HALF,
}

/// <summary>Calls the start and the end of a match, and tells before each highlight how much time is left.</summary>
public sealed class MatchTimerPerformer() : ClipPerformer("MatchTimerPerformer", MatchLayers.Timer)
{
    /// <summary>
    /// The two stripes cross in opposite directions, and the words come in from either side.
    /// Between .4 and 1.35 the words still drift by 20, so that they do not stand quite still while
    /// they are read.
    /// </summary>
    static readonly KeyClip Call = new(
        """
        Sheet scaleY 0 0 | .2 1 OutCubic | 1.5 1 | 1.7 0 InCubic
        Upper x 0 -3300 | .35 0 OutCubic | 1.4 0 | 1.7 3300 InCubic
        Lower x 0 3300 | .35 0 OutCubic | 1.4 0 | 1.7 -3300 InCubic
        First x .1 -2300 | .4 -20 OutCubic | 1.35 0 | 1.65 -2300 InCubic
        Second x .1 2300 | .4 20 OutCubic | 1.35 0 | 1.65 2300 InCubic
        Ball scale .3 0 | .55 1 OutBack | 1.35 1 | 1.55 0 InBack
        Ball turn .3 200 | 1.55 -200
        """
    );
    /// <summary>
    /// The plate stays outside at -990 until .45. The minutes start to appear at .65, just before
    /// the plate comes to rest at .75, and the plate is gone again at 2.25.
    /// </summary>
    static readonly KeyClip Notice = new(
        """
        Left x 0 -990 | .45 -990 | .75 0 OutCubic | 2 16 | 2.25 -990 InCubic
        Minutes scale .65 1.6 | .9 1 OutBack
        Minutes alpha .65 0 | .75 1
        """
    );

    readonly Label first = Headline("First", "", 168, Color.White);
    readonly Label second = Headline("Second", "", 168, Color.White, Tone.Lemon);
    readonly Label half = Line("Half", "", Face.Title, Tone.Paper, TextAlign.Right);
    readonly Label minutes = Line("Minutes", "", Face.Count, Tone.Lemon, TextAlign.Center);
    readonly TextPlate highlight = Tag("Highlight", "HIGHLIGHT", Tone.Coral);
    /// <summary>
    /// Empty until Stage has run, so the display must be built before Run can index it.
    /// </summary>
    SceneObject[] textGroup = [];

    protected override Phase[] Phases => [new("BeginStartEnd", Call, Hidden), new("BeginLimitTime", Notice, Hidden)];

    protected override SceneObject Stage()
    {
        // Aligned towards each other, the two words meet at the ball whatever their length.
        first.Align = TextAlign.Right;
        second.Align = TextAlign.Left;
        // The order is that of MatchTimerType: the call first, the plate with the minutes second.
        textGroup =
        [
            Group(
                "Call",
                Ribbon("Sheet", Tone.Ink.Fade(0.78f), 252),
                Ribbon("Upper", Tone.Lemon, 12, 132),
                Ribbon("Lower", Tone.Main, 12, -132),
                first.At(Center, -480, 0, 780, 252),
                Image("Ball", Parts.Ball).At(Center, 0, 0, 132, 132),
                second.At(Center, 480, 0, 780, 252)
            ),
            Ground(
                    "Left",
                    Parts.Toast,
                    Color.White,
                    Image("Echo", Parts.Echo(2), Tone.Lemon).At(Right, -36, 0, 54, 114),
                    half.At(Left, 96, -6, 366, 60),
                    minutes.At(Right, 36, 0, 210, 114),
                    highlight.At(TopLeft, 96, -21)
                )
                .At(TopLeft, -48, 348, 726, 114),
        ];
        return Group("Timer", [.. textGroup]);
    }

    public Task Run_Start() => RunWords("KICK", "OFF!", "start");

    public Task Run_End() => RunWords("TIME", "UP!", "end");

    /// <param name="timeLimit">The minutes that are left of the half.</param>
    public Task Run_FirstHalf(int timeLimit, bool isHighlight) => RunHalf(isFirstHalf: true, timeLimit, isHighlight);

    public Task Run_SecondHalf(int timeLimit, bool isHighlight) => RunHalf(isFirstHalf: false, timeLimit, isHighlight);

    Task RunWords(string left, string right, string sound)
    {
        first.Text = left;
        second.Text = right;
        return Run(MatchTimerType.START_END, sound);
    }

    Task RunHalf(bool isFirstHalf, int timeLimit, bool isHighlight)
    {
        half.Text = RemainName(isFirstHalf);
        // A negative rest counts as 0, so -1 is shown as no minutes left.
        minutes.Text = Minutes(Math.Max(timeLimit, 0));
        highlight.Object.IsActive = isHighlight;
        return Run(MatchTimerType.HALF, "time");
    }

    Task Run(MatchTimerType type, string sound)
    {
        SoundPlayer.PlayMatchSe("Se_UI_Match_TimeNotation", "se_UI_match_time", sound);
        // Each clip moves only the parts of its own group, so the other would stand still on the
        // screen if it were left on. For HALF, group 1 is switched on and group 0 off.
        textGroup[(int)type].IsActive = true;
        textGroup[1 - (int)type].IsActive = false;
        // The task ends at nine tenths, so the caller goes on while the notice is still leaving:
        // at 1.53 of 1.7 for the words and at 2.025 of 2.25 for the minutes.
        return Play(type == MatchTimerType.HALF ? "BeginLimitTime" : "BeginStartEnd", NearlyDone);
    }
}
