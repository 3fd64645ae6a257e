/*
 * Draws a tap zone and answers the player's input with sound and motion. Tap, Down, Up and Flick
 * each play a cue and start a tween, while ShowPressed only switches the light. The body's scale
 * and the megaphone's flight are separate tweens, so a flick does not cut off a pulse. Initialize
 * must come first for the cues to be heard; without it the motions run silently.
 */
using QV.DorAzuv;
using QV.Sound;

namespace Performances;

/// <summary>The megaphone that marks a tap zone, with the zone's keys below it.</summary>
/// <param name="isMirrored">The megaphone points to the left.</param>
public sealed class TapZoneIcon(bool isMirrored, params string[] keys) : SceneView
{
    public const string CUE_SHEET_NAME = "Se_Play_A";
    public const string CUE_NAME_TAP = "Se_Play_Tap";
    public const string CUE_NAME_FLICK = "Se_Play_Flick";
    public const string CUE_NAME_LONGTAP = "Se_Play_LongTap";
    public const string CUE_NAME_LONGTAP_END = "Se_Play_LongTap_End";
    const float Size = 216;
    const float RestAngle = 15;
    const float FlickDistance = 120;
    const float FlickTime = 0.5f;
    readonly Image megaphone = Image("Megaphone", RhythmParts.Megaphone);
    readonly Image light = Image("Light", Parts.Dot, Tone.Paper.Fade(0));
    readonly SceneObject body = DorAzuvView.Point("Body");
    ISoundPlayer? soundPlayer;
    /// <summary>
    /// Holds the body's scale tween; Move replaces it, since two at once would both write the
    /// scale.
    /// </summary>
    Tween? motion;
    Tween? flight;

    protected override SceneObject Build()
    {
        megaphone.At(Center).Transform.LocalScale = new(isMirrored ? -1 : 1, 1, 1);
        megaphone.Transform.Turn = isMirrored ? -RestAngle : RestAngle;
        body.AddChild(Image("Pad", RhythmParts.Pad).At(Center, w: Size, h: Size))
            .AddChild(light.At(Center, w: Size, h: Size))
            .AddChild(megaphone);
        // The view is 30 higher than the pad; raised by 15 from the centre, the pad meets the top
        // edge and leaves those 30 free below for the keys.
        body.Rect.AnchoredPosition = new(0, 15);
        return Sized("TapZoneIcon", new(Size, Size + 30), body, Across(9, [.. keys.Select(KeyCap)]).At(Bottom, w: Size, h: 54));
    }

    static SceneObject KeyCap(string key) =>
        Group(
                "Key",
                Image("Edge", Parts.Panel(15, 0), Tone.Ink).At(Fill),
                Image("Cap", Parts.Panel(12, 0)).At(Fill, 4, 4),
                Label("Letter", key, Face.Lead, align: TextAlign.Center).At(Fill)
            )
            .WithSize(54, 54);

    public void Initialize(ISoundPlayer player) => (soundPlayer = player).LoadSe(CUE_SHEET_NAME).Forget();

    public void ShowPressed(bool isPressed) => light.Alpha = isPressed ? 0.5f : 0;

    public void Begin() => Pulse(1.25f, 0.4f);

    public void End() => Move(body.ScaleTo(0.6f, 0.3f));

    public void Tap()
    {
        Play(CUE_NAME_TAP);
        Pulse(1.16f, 0.18f);
    }

    /// <summary>
    /// The body stays small, at 0.88, until Up or another scale motion replaces this one.
    /// </summary>
    public void Down()
    {
        Play(CUE_NAME_LONGTAP);
        Move(body.ScaleTo(0.88f, 0.08f));
    }

    public void Up()
    {
        Play(CUE_NAME_LONGTAP_END);
        Pulse(1.16f, 0.18f);
    }

    /// <summary>The megaphone flies out and back.</summary>
    /// <param name="eulerAngle">0 is up, and it grows counter-clockwise.</param>
    public void Flick(float eulerAngle)
    {
        Play(CUE_NAME_FLICK);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(eulerAngle));
        // At 0 the target is (0, 120), straight up; at 90 it is (-120, 0), to the left.
        var target = new Vector2(-sin, cos) * FlickDistance;
        flight?.Kill();
        // The value runs from -1 to 1, so 1 - |way| goes from 0 to 1 and back to 0. OutExpo passes
        // the middle after a tenth of the time, about 0.05 seconds: the megaphone shoots out and
        // drifts back.
        flight = Tweens
            .Value(-1, 1, FlickTime, way => megaphone.Rect.AnchoredPosition = target * (1 - Math.Abs(way)), Ease.OutExpo)
            .Start();
    }

    void Play(string cueName) => soundPlayer?.PlaySe(CUE_SHEET_NAME, cueName);

    void Pulse(float scale, float seconds)
    {
        body.Transform.LocalScale = new(scale);
        Move(body.ScaleTo(1, seconds));
    }

    void Move(Tween next)
    {
        motion?.Kill();
        motion = next.Start();
    }
}
