/*
 * Lays out the controls that RhythmTest listens to, and owns the three helper components behind
 * them. The constructor creates the helpers from controls made by the field initializers, and
 * Build attaches them to the tree so that they can start. Controls for choosing a song are inside
 * Menu, which is hidden during play, while Paused, Auto, TapSound and Again lie outside it and
 * stay reachable.
 */
namespace QV.Tools;

/// <summary>Chooses a song and how to play it.</summary>
public sealed class RhythmTestView : SceneView
{
    public readonly SceneObject Songs = Grid(4, new(318, 78), 15);
    public readonly Toggle Paused = Choice("Paused", "一時停止");
    public readonly Toggle AllKinds = Choice("AllKinds", "全種類のノーツ");
    public readonly Toggle BandAlone = Choice("BandAlone", "伴奏のみ");
    public readonly Toggle Polled = Choice("Polled", "タッチを直接読む");
    public readonly Toggle PolledMouse = Choice("PolledMouse", "マウスを直接読む");
    public readonly Toggle Mixed = Choice("Mixed", "合唱", isOn: true);
    public readonly QVButton TapSound = Button("TapSound", "タップ音 1", "music");
    public readonly QVButton Auto = Button("Auto");
    public readonly QVButton Again = Button("Again", "はじめから", "refresh");
    public readonly QVButton PlayChart = Button("PlayChart", "この譜面で", "play", Kind.Go);
    readonly DropDown music = DropDown("Music");
    readonly DropDown chart = DropDown("Chart");
    readonly DropDown singers = DropDown("Singers", "1人", "2人", "3人", "4人", "5人");
    /// <summary>
    /// Starts as a hint on the flick keys and is overwritten with the counts after each finished
    /// song.
    /// </summary>
    public readonly Label Result = Label("Result", "フリックは E と I でもできます", Face.Lead, align: TextAlign.Center);

    /// <summary>
    /// Null until Build has run, since it is assigned in the middle of the tree there.
    /// </summary>
    public SceneObject Menu { get; private set; } = null!;
    public TestAuto AutoPlay { get; }
    public TestMix Mix { get; }
    public TestSoundPullDownList Charts { get; }

    public RhythmTestView()
    {
        // Selects the last entry: five choices give index 4, which TestMix turns into five
        // singers. It is set before TestMix receives the list.
        singers.Chosen = singers.Choices.Count - 1;
        AutoPlay = new(Auto);
        Mix = new(Mixed, singers);
        Charts = new(music, chart);
    }

    /// <summary>
    /// Menu is captured while the tree is composed, so RhythmTest can switch the whole panel with
    /// one property.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
                "RhythmTest",
                Auto.At(TopRight, 30, 30, 300, 72),
                Paused.At(TopLeft, 30, 30, 240, 72),
                TapSound.At(TopRight, 30, 120, 300, 72),
                Again.At(TopRight, 30, 210, 300, 72),
                Menu = Panel(
                        "Menu",
                        Result.At(Top, 0, 30, 1320, 54),
                        Songs.At(Top, 0, 108, 1320, 180),
                        Across(
                                12,
                                [.. new[] { AllKinds, BandAlone, Polled, PolledMouse }.Select(static choice => choice.WithSize(321, 72))]
                            )
                            .At(Bottom, 0, 126, 1320, 72),
                        music.At(BottomLeft, 45, 36, 390, 72),
                        chart.At(BottomLeft, 447, 36, 300, 72),
                        Mixed.At(BottomLeft, 759, 36, 150, 72),
                        singers.At(BottomLeft, 921, 36, 156, 72),
                        PlayChart.At(BottomRight, 45, 36, 276, 72)
                    )
                    .At(Center, w: 1410, h: 534)
            )
            .With(AutoPlay)
            .With(Mix)
            .With(Charts);
}
