/*
 * Builds the school choice screen of the tutorial and switches its looks; it takes no decisions
 * itself. The cards, the flags and the calls to Show go by one index, the position of a school in
 * Look.Schools. Build lays everything out, Show then brings the ground and flags in line with the
 * middle school, and ShowAllRead swaps the closing button and text in. The buttons, the carousel
 * and the swipe detector are public so that a caller can react to them.
 */
using Art.Interface;

namespace QV.Tutorial;

/// <summary>Five schools side by side, one in the middle, over a ground in its colours.</summary>
public sealed class SchoolSelectView : SceneView
{
    const float PanelGap = 72;
    const float FlagWidth = 93;
    const float FlagHeight = 84;
    readonly Image[] grounds = [Kit.Image("GroundA"), Kit.Image("GroundB")];
    readonly TextPlate heading = Kit.Band("Heading", "どの船に乗りますか？");
    readonly SceneObject track = Group("Schools");

    public readonly TutorialSchoolPanel[] Panels = [.. Look.Schools.Select(static school => new TutorialSchoolPanel(school))];
    public readonly QVButton[] Flags = [.. Look.Schools.Select(static school => Kit.Area($"Flag{school.Id}", Parts.Pennant(school.Id)))];
    /// <summary>
    /// One step is a card's width plus the gap of 72, so neighbouring cards never touch at rest.
    /// </summary>
    public readonly CardChange Carousel = new()
    {
        StartPosition = new(TutorialSchoolPanel.Width + PanelGap, 0),
        Duration = 0.5f,
        IsSchoolSelect = true,
    };
    public readonly QVButton Prev = Kit.Stepper("Prev", "left");
    public readonly QVButton Next = Kit.Stepper("Next", "right");
    public readonly QVButton Ok = Kit.Button("Ok", "会いにいく！", "flag", Kind.Go);
    public readonly QVButton CloseAll = Kit.Button("Close", "五つの旗の下へ", "ferry", Kind.Go);
    public readonly QVButton TutorialSkip = Kit.Button("TutorialSkip", "チュートリアルをスキップ", "", Kind.Glass);
    public readonly QVButton StorySkip = Kit.Button("StorySkip", "先へ進む", "ferry");
    public readonly SwipeDetector Swipes = new() { TakesWheel = true };
    readonly Label message = Kit.Label("Message", "気になる学校だけで大丈夫！\n残りは、あとからストーリーで", Face.Body);
    readonly Label messageAllRead = Kit.Label("MessageAllRead", "五校ぜんぶに\nごあいさつできましたね！", Face.Body);

    protected override SceneObject Build()
    {
        message.Align = messageAllRead.Align = TextAlign.Left;
        foreach (var panel in Panels)
            track.AddChild(panel.Open());
        track.Add(Carousel);
        var flags = Group("Flags");
        // Flags stand 93 + 21 = 114 apart, so the fifth starts at 456 within the group.
        for (int i = 0; i < Flags.Length; i++)
            flags.AddChild(Flags[i].At(Edge.Left, i * (FlagWidth + 21), 0, FlagWidth, FlagHeight));
        var touch = Group("Touch", track).With(Swipes);
        track.Rect.AnchoredPosition = new(0, 24);
        // The flag group is 5 × 114 = 570 wide and ends at 660, just short of the messages at 720.
        // A sixth school would need both the factor and that gap changed.
        return Group(
            "SchoolSelect",
            grounds[0].At(Fill),
            grounds[1].At(Fill),
            touch,
            heading.At(TopLeft, 72, 39, h: 84),
            // Below the faces and names of the neighbouring cards.
            Prev.At(Left, 48, -228, 108, 108),
            Next.At(Right, 48, -228, 108, 108).With(new FirstChoice()),
            flags.At(BottomLeft, 90, 54, 5 * (FlagWidth + 21), FlagHeight),
            message.At(BottomLeft, 720, 54, 480, 96),
            messageAllRead.At(BottomLeft, 720, 54, 480, 96),
            Ok.At(BottomRight, 90, 42, 540, 120),
            CloseAll.At(BottomRight, 90, 42, 540, 120),
            StorySkip.At(TopRight, 486, 42, 330, 72),
            TutorialSkip.At(TopRight, 60, 42, 402, 72).With(new LastChoice())
        );
    }

    /// <summary>Shows the ground and the large flag of the school in the middle.</summary>
    public void Show(int index, bool isAnimated)
    {
        // The index must lie within Look.Schools; anything else throws here, before the picture
        // changes.
        var school = Look.Schools[index];
        // The back ground takes over the old picture, so the new one fades in over it and not over
        // emptiness.
        grounds[0].Sprite = grounds[1].Sprite;
        grounds[1].Sprite = Parts.Whole(
            $"ground of {school.Id}",
            (pen, r) => new Pen(pen.Canvas, school with { Second = TutorialSchoolPanel.Bright(school) }).Ground(r)
        );
        // The previous call left this image opaque; without the reset there would be no visible
        // fade.
        grounds[1].Color = Color.White.Fade(0);
        float seconds = isAnimated ? 0.4f : 0;
        grounds[1].FadeTo(1, seconds).Start();
        for (int i = 0; i < Flags.Length; i++)
            Flags[i].ScaleTo(i == index ? 1.25f : 0.9f, seconds / 2, Ease.OutCubic).Start();
    }

    /// <summary>Leaves only the button that ends the choice, once all schools have been visited.</summary>
    public void ShowAllRead(bool isAllRead)
    {
        // Each pair shares one place on the screen, so exactly one of the two may be active.
        Ok.Object.IsActive = message.Object.IsActive = !isAllRead;
        CloseAll.Object.IsActive = messageAllRead.Object.IsActive = isAllRead;
    }
}
