/*
 * Holds the controls of a rhythm test: a grid for songs, toggles for the way of playing, a button
 * for the tap sound and a line for the result. Auto, Paused and TapSound stand outside Menu, so
 * hiding that panel leaves them in reach. The view attaches no handlers and adds no songs; its
 * user does both.
 */
namespace QV.Tools;

/// <summary>Chooses a song and how to play it.</summary>
public sealed class RhythmTestView : SceneView
{
    /// <summary>
    /// Three columns of 420 with two gaps of 15 take 1290 of the 1320 that Build allows.
    /// </summary>
    public readonly SceneObject Songs = Grid(3, new(420, 78), 15);
    public readonly Toggle Auto = Choice("Auto", "オート"),
        Paused = Choice("Paused", "一時停止"),
        AllKinds = Choice("AllKinds", "全種類のノーツ"),
        BandAlone = Choice("BandAlone", "伴奏のみ"),
        Polled = Choice("Polled", "タッチを直接読む"),
        PolledMouse = Choice("PolledMouse", "マウスを直接読む");
    public readonly QVButton TapSound = Button("TapSound", "タップ音 1", "music");
    public readonly Label Result = Label("Result", "フリックは E と I でもできます", Face.Lead, align: TextAlign.Center);

    /// <summary>
    /// Null until Build has run.
    /// </summary>
    public SceneObject Menu { get; private set; } = null!;

    protected override SceneObject Build() =>
        Group(
            "RhythmTest",
            Auto.At(TopRight, 30, 30, 240, 72),
            Paused.At(TopLeft, 30, 30, 240, 72),
            TapSound.At(TopRight, 30, 120, 300, 72),
            Menu = Panel(
                    "Menu",
                    Result.At(Top, 0, 30, 1320, 54),
                    Songs.At(Top, 0, 108, 1320, 180),
                    Across(12, [.. new[] { AllKinds, BandAlone, Polled, PolledMouse }.Select(static choice => choice.WithSize(321, 72))])
                        .At(Bottom, 0, 36, 1320, 72)
                )
                .At(Center, w: 1410, h: 444)
        );
}
