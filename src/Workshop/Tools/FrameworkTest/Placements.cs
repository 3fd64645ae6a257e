/*
 * Lets a developer try the layout and motion helpers on two images. The bar in the left panel is
 * hung in its frame by Hang, with the anchor preset from the list. The mascot in the right panel
 * is changed by small steps, one button for each entry of Changes, and these add up until a reset.
 * Run makes it run out and back, and counts the arrivals.
 */
namespace QV.Tools;

/// <summary>Anchor presets, changes of single coordinates, and motions that report their end.</summary>
sealed class Placements : SceneView
{
    const float Size = 150;
    const float Border = 24;
    /// <summary>
    /// The steps are relative to the present state: two taps on a scale button turn 1 into 1.5. The
    /// last entry undoes them all.
    /// </summary>
    static readonly (string Name, Action<Transform> Change)[] Changes =
    [
        ("位置X", static t => t.AddLocalPositionX(60)),
        ("位置Y", static t => t.AddLocalPositionY(60)),
        ("よこ幅", static t => t.SetLocalScaleX(t.LocalScale.X + 0.25f)),
        ("たて幅", static t => t.SetLocalScaleY(t.LocalScale.Y + 0.25f)),
        ("傾き", static t => t.AddLocalEulerAnglesZ(30)),
        ("もどす", static t => t.ResetTransform()),
    ];

    readonly DropDown preset = DropDown("Preset", Enum.GetNames<AnchorPresets>());
    readonly Image hung = Image("Hung", Parts.Bar, Tone.Main);
    readonly Image mascot = Image("Mascot", Parts.Mascot());
    readonly QVButton move = Button("Move", "走らせる", "play", Kind.Go);
    readonly Label arrivals = Line("Arrivals", "到着 0回", Face.Lead);
    /// <summary>
    /// Made from Changes in the same order, because OnStarted pairs the buttons and the actions by
    /// index.
    /// </summary>
    readonly QVButton[] changes = [.. Changes.Select(static change => Button(change.Name, change.Name))];
    int count;

    protected override SceneObject Build() =>
        Group(
            "Placements",
            Panel(
                    "Anchors",
                    Band("Name", "つるす場所").At(TopLeft, -18, -27, h: 60),
                    Well("Frame", hung).At(Top, 0, 66, 732, 612),
                    preset.At(Bottom, 0, 60, 732, 84)
                )
                .At(TopLeft, 0, 0, 828, 885),
            Panel(
                    "Coordinates",
                    Band("Name", "ひとつずつ動かす").At(TopLeft, -18, -27, h: 60),
                    Well("Room", Group("Middle", mascot.At(Center, 0, 0, 180, 180))).At(Top, 0, 66, 828, 432),
                    Grid(3, new(264, 78), 18, changes).At(Top, 0, 522, 828, 174),
                    move.At(BottomLeft, 48, 60, 330, 96),
                    arrivals.At(BottomRight, 60, 84, 400, 48)
                )
                .At(TopRight, 0, 0, 924, 885)
        );

    protected override void OnStarted()
    {
        // The cast relies on enum values that run from 0 without gaps, so that an index in the
        // list of names is also the value.
        On(preset.Changes, index => Hang((AnchorPresets)index));
        // Places the bar once before any choice is made.
        Hang(AnchorPresets.TopLeft);
        for (int i = 0; i < changes.Length; i++)
        {
            // Declared inside the loop, so that each tap handler keeps its own action.
            var change = Changes[i].Change;
            OnTap(changes[i], () => change(mascot.Object.Transform));
        }
        OnTap(move, Run);
    }

    /// <summary>If the anchors span the frame, the size is relative to it.</summary>
    void Hang(AnchorPresets place)
    {
        var rect = hung.Object.Rect;
        rect.SetAnchor(place);
        // On a stretched axis the value is added to the span of the anchors: in the frame of 732
        // by 612, -48 leaves 684 by 564, a border of 24 on each side. On any other axis it is the
        // size itself, 150.
        rect.SizeDelta = new(rect.IsStretchedX() ? -2 * Border : Size, rect.IsStretchedY() ? -2 * Border : Size);
        // The pivot is at the anchors, so that the rectangle stays inside.
        rect.Pivot = (rect.AnchorMin + rect.AnchorMax) / 2;
    }

    void Run()
    {
        // Each run starts from the same place, and steps made with the buttons before are lost.
        mascot.Object.Transform.ResetTransform();
        // The two passes go 270 to the right and back, so the mascot ends where it began.
        var run = mascot.MoveBy(new(270, 0), 0.4f, Ease.OutCubic).Loop(2, Repeat.BackAndForth);
        // Attached before Start, so that the end can't be missed. The count rises when a run
        // completes, not when the button is tapped.
        On(run.OnCompleteAsObservable(), () => arrivals.SetLabel($"到着 {++count}回", isConvertHalfSpace: true));
        run.Start();
    }
}
