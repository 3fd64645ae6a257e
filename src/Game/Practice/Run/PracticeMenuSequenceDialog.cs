namespace QV.Practice;

/// <summary>The overview before each menu: the results so far, the menu that is due, and those to come.</summary>
public sealed class PracticeMenuSequenceDialog : SceneView
{
    const float WAIT_TOUCH_TIME = 3;
    const float LIST_FADE_TME = 0.1f;

    /// <summary>By the number of menus.</summary>
    static readonly float[] Widths = [790, 790, 990, 990, 1190, 1190];

    readonly QVButton touchBtn = Area("Overview");
    readonly SceneObject listContent = Across(0);
    readonly CanvasGroup diapController = new();
    SceneObject dialogBgObj = null!;
    bool skipTouch;

    protected override SceneObject Build()
    {
        OnTap(touchBtn, () => skipTouch = true);
        touchBtn.IsAutoAnimationScale = false;
        dialogBgObj = Panel(
            "Course",
            Band("Title", Text("PRACTICE_RUN_COURSE")).At(TopLeft, -12, -24, h: 63),
            listContent.At(Fill).Below(45)
        );
        var root = Group(
            "PracticeMenuListSequence",
            Image("Veil", null, Tone.Ink.Fade(0.35f)).At(Fill),
            dialogBgObj.At(Center, 0, 0, Widths[^1], 372),
            touchBtn.At(Fill)
        );
        root.IsActive = false;
        return root.With(diapController);
    }

    internal void SetViewContents(IReadOnlyList<PracticeMenuSequenceCellData> course)
    {
        listContent.ReplaceChildren(course.Select(static menu => new PracticeMenuSequenceCell(menu)));
        dialogBgObj.Rect.Width = Widths[Math.Min(course.Count, Widths.Length - 1)];
        Object.IsActive = true;
        diapController.Alpha = 1;
        skipTouch = false;
    }

    /// <summary>While the screen opens, its cover takes all taps. A press counts all the same, and closes the overview right after.</summary>
    public async Task ReadPresses(Task uncovering)
    {
        while (!uncovering.IsCompleted)
        {
            skipTouch |= App.Current.Input.PointerWentDown;
            await Wait.Frames(1, Lifetime);
        }
        await uncovering;
    }

    /// <summary>Ends when it has closed: at a tap, or after three seconds at any speed.</summary>
    public async Task StartMenuSequence()
    {
        double end = Time.RealNow + WAIT_TOUCH_TIME;
        await Wait.Until(() => skipTouch || Time.RealNow >= end, Lifetime);
        await diapController.FadeTo(0, LIST_FADE_TME).Play(Lifetime);
        // The second click of a double click would land on a character.
        App.Current.Input.Pointers.IgnoreRepeat();
        listContent.ReplaceChildren([]);
        Object.IsActive = false;
    }
}

/// <summary>A menu's result as a word over its icon.</summary>
static class PracticeResultStamp
{
    static readonly (string Text, string Color)[] Looks =
    [
        ("PRACTICE_STAMP_FAIL", "#B4C4F0"),
        ("PRACTICE_STAMP_SUCCESS", "#FFFFFF"),
        ("PRACTICE_STAMP_BIG_SUCCESS", "#FFE14D"),
        ("PRACTICE_STAMP_SUPER_SUCCESS", "#FF9CC8"),
    ];

    public static Label Of(PracticeMenuResult result)
    {
        var (text, color) = Looks[result - PracticeMenuResult.Fail];
        var stamp = Shout("Stamp", Text(text), Face.Number, Color.Parse(color));
        stamp.Align = TextAlign.Center;
        stamp.Wraps = false;
        stamp.Fit = TextFit.Shrink;
        stamp.Outline = 5;
        return stamp;
    }
}
