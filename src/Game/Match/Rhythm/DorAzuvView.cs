using Performances;

namespace QV.DorAzuv;

/// <summary>All that the rhythm game shows: the lane with its notes at the bottom, a tap zone at each side, the gauge on top.</summary>
public sealed class DorAzuvView : SceneView
{
    public readonly TapZoneButton LeftZoneButton = new(TapZoneType.Left);
    public readonly TapZoneButton RightZoneButton = new(TapZoneType.Right);
    public readonly TapZoneIcon LeftIcon = new(isMirrored: false, "D", "F");
    public readonly TapZoneIcon RightIcon = new(isMirrored: true, "J", "K");
    public readonly Image JudgeLine = Image("JudgeLine", RhythmParts.JudgeRing);
    public readonly ShowJudgeResultController Results = new();
    public readonly RepeatTapEffectController RepeatBanner = new();
    public readonly DorAzuvSeManager Sounds = new();

    /// <summary>Its origin is the lane's: the middle of the window's lower edge.</summary>
    public readonly SceneObject NotesParent = Point("Notes");

    public OtoUIEffectController Hud { get; private set; } = null!;

    /// <summary>An object without a size, whose children are placed about it.</summary>
    public static SceneObject Point(string name, params ReadOnlySpan<INode> children) => Sized(name, Vector2.Zero, children);

    protected override SceneObject Build()
    {
        const float keysInset = 60;
        Hud = new(this);
        var lane = Group("Lane", Image("Track", RhythmParts.Track).At(Bottom)).With(new RectMask());
        var judge = Point("Judge", JudgeLine.At(Center), Results, RepeatBanner.At(Center, 0, 270));
        judge.Rect.AnchoredPosition = new(0, Lane.JudgeY);
        var origin = Point("Origin", judge, NotesParent, Hud.Combo.At(Center, 640, 660));
        origin.Rect.AnchorMin = new(0.5f, 0);
        origin.Rect.AnchorMax = new(0.5f, 0);
        RepeatBanner.Object.IsActive = false;
        Hud.Arrange(
            lane.At(Bottom, w: Lane.HalfWidth * 2, h: Lane.Height),
            Group(
                "Zones",
                Zone(LeftZoneButton, LeftIcon.At(BottomLeft, keysInset, 24), 0),
                Zone(RightZoneButton, RightIcon.At(BottomRight, keysInset, 24), 0.5f)
            ),
            Group("Footer", lane, origin)
        );
        return Group("DorAzuv", Hud).With(Sounds);
    }

    /// <summary>A zone is one half of the window below the header; the icon only marks it.</summary>
    static SceneObject Zone(TapZoneButton button, TapZoneIcon icon, float from)
    {
        var zone = Group($"{button.Type}Zone", icon).With(new HitArea()).With(button);
        zone.Rect.AnchorMin = new(from, 0);
        zone.Rect.AnchorMax = new(from + 0.5f, 0.75f);
        button.PressChanged += icon.ShowPressed;
        return zone;
    }
}
