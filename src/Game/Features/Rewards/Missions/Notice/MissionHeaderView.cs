/*
 * Draws the mission banner and moves it between a hidden height and its place on the screen. For
 * each name the caller sets the text, then calls SetPlace, then plays the show and the hide
 * animation; SetPlace must come before the show animation, which moves to the height chosen there.
 * Presses are only passed on through Pressed.
 */
namespace QV.Home.Mission;

/// <summary>The banner that slides in from the upper edge. It takes the presses on it; the screen around it stays usable.</summary>
public sealed class MissionHeaderView : SceneView, IPointerDown
{
    /// <summary>
    /// Larger than the banner's height of 102, so that it rests clear of the edge.
    /// </summary>
    const float Hidden = 132;
    const float Height = 102;
    static readonly Rect AtTop = new(-360, -9, 720, Height);

    /// <summary>Clear of the messenger's sheet, whose head names those who write, and below the back button.</summary>
    static readonly Rect BesideChat = new(-948, -132, 552, Height);
    Rect place = AtTop;
    readonly Label missionName = Line("MissionName", "", Face.Lead, Tone.Paper);
    SceneObject header = null!;

    public event Action? Pressed;

    public void PointerDown(PointerEvent e) => Pressed?.Invoke();

    protected override SceneObject Build()
    {
        header = Group(
                "Banner",
                Image("Echo", Parts.Echo(3), Tone.Lemon).At(Left, -54, 0, 66, 102),
                Image("Plate", Parts.Toast).At(Fill),
                Image("Ball", Parts.Dot, Tone.Lemon).At(Left, 39, 0, 72, 72),
                Icon("Icon", "mission", Tone.Ink, Tone.Coral).At(Left, 51, 0, 48, 48),
                Line("Heading", Text("MISSION_NOTICE"), Face.Tag, Tone.Lemon).At(TopLeft, 129, 9, 540, 36),
                missionName.At(BottomLeft, 129, 9, 546, 48)
            )
            .At(Top, 0, -Hidden, AtTop.Width, Height)
            .With(new HitArea());
        return Group("MissionHeaderCanvas", header).With(new Canvas { Order = CanvasOrder.Toasts - 1 });
    }

    public void SetMissionName(string name) => missionName.Text = name;

    public void SetPlace(bool isBesideChat)
    {
        // What the text leaves free of the width: 720 - 174 = 546 at the top, as in Build, and 552
        // - 174 = 378 beside the chat.
        const float margins = 174;
        place = isBesideChat ? BesideChat : AtTop;
        header.Rect.Size = new(place.Width, Height);
        // Starts above the edge each time, even if an earlier animation was cut off halfway. The
        // centre is 0 at the top and -948 + 276 = -672 beside the chat.
        header.Rect.AnchoredPosition = new(place.Center.X, Hidden);
        missionName.Rect.Size = missionName.Rect.Size with { X = place.Width - margins };
    }

    public void Vanish()
    {
        header.Rect.AnchoredPosition = header.Rect.AnchoredPosition with { Y = Hidden };
        Object.IsActive = false;
    }

    public Tween PlayShowAnimation(float duration) => header.MoveYTo(place.Y, duration, Ease.OutQuad).RealTime();

    public Tween PlayHideAnimation(float duration) => header.MoveYTo(Hidden, duration, Ease.OutQuad).RealTime();
}
