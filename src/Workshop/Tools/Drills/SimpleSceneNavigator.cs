/*
 * Builds the stage and control panel of the drill preview and holds the user's choices. DrillTaps
 * reports which drill was tapped, Choice turns the drop-downs into arguments, and CharacterIds and
 * ClearItemCount give the rest. SetCharacterList fills the character inputs, so it belongs before
 * the first drill. DisableUi slides the panel out and starts the watch; EnableUi brings the panel
 * back and stops the watch. Both need Build to have run, and share the tween and the flag that
 * tells whether the panel is shown.
 */
using Performances;
using Performances.Drills;
using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace QV.Tools;

/// <summary>The panel of the drill preview, with a button for each drill and the choice of characters. It slides out while a drill plays.</summary>
public sealed class SimpleSceneNavigator : SceneView
{
    const float Slide = .3f;
    const float Away = -2600;

    public readonly SceneObject Stage = Group("Stage");
    /// <summary>
    /// The button's text drops the first 8 characters, so each scene name needs at least that many:
    /// "PracticeShoot" would read "Shoot". The full name is kept beside the button, because
    /// DrillTaps reports that one.
    /// </summary>
    readonly (string Name, QVButton Button)[] drills =
    [
        .. PracticeTemplates.SceneNames.Select(static name => (name, Button(name, name["Practice".Length..], textSize: 24))),
    ];
    readonly DropDown result = Choose("Result", Enum.GetNames<ResultType>(), (int)ResultType.Success);
    readonly DropDown side = Choose("Side", Enum.GetNames<StartType>(), 0);
    readonly DropDown count = Choose("Count", ["1人", "2人", "3人"], 2);
    readonly Slider timeScale = Slider("TimeScale", 1, 0, 2);
    readonly Slider clearItem = Slider("ClearItem", 0, 0, 6, isWhole: true);
    readonly DropDown[] pickers = [.. Enumerable.Range(1, 3).Select(static i => DropDown($"Pick{i}"))];
    readonly InputField[] characters = [.. Enumerable.Range(1, 3).Select(static i => Input($"Character{i}"))];
    readonly Label timeScaleLabel = Line("TimeScaleLabel");
    readonly Label clearItemLabel = Line("ClearItemLabel");
    readonly Label timer = Shout("Timer", "", Face.Lead);
    readonly Label split = Shout("Split", "", Face.Lead);
    readonly Image ground = Image("Ground", Parts.Ground);
    readonly QVButton back = Button("Back", "もどる");
    SceneObject panel = null!;
    /// <summary>
    /// The latest slide in either direction. It is killed before a new one starts, so that two
    /// tweens do not pull the panel to different places.
    /// </summary>
    Tween? sequence;
    bool isDisplayUi = true;
    DebugTimer watch = null!;

    public Observable<string> DrillTaps => drills.Select(static drill => drill.Button.Taps.Select(_ => drill.Name)).Merge();
    public Observable<float> TimeScales => timeScale.Changes;
    public int ClearItemCount => (int)clearItem.Value;
    public IEnumerable<string> CharacterIds => characters.Select(static input => input.Text);

    /// <summary>
    /// The casts take a list index as the enum's value, so the members must count up from 0 without
    /// gaps. The count is the index plus one: index 2 means three players.
    /// </summary>
    public PracticePreviewArgs Choice(string drill) => new(drill, count.Chosen + 1, (StartType)side.Chosen, (ResultType)result.Chosen);

    static DropDown Choose(string name, string[] choices, int chosen)
    {
        var list = DropDown(name, choices);
        list.Chosen = chosen;
        return list;
    }

    protected override SceneObject Build()
    {
        // Three bands from the top: the choices and sliders, the character inputs from 132 to 198,
        // and the drill buttons, which start at 228 and fill the rest, six to a row.
        panel = Panel(
                "Panel",
                Across(24, result.WithSize(360, 72), side.WithSize(240, 72), count.WithSize(180, 72)).At(TopLeft, 36, 30, 840, 72),
                timeScaleLabel.At(TopLeft, 930, 15, 390, 36),
                timeScale.At(TopLeft, 930, 66, 390, 48),
                clearItemLabel.At(TopLeft, 1380, 15, 390, 36),
                clearItem.At(TopLeft, 1380, 66, 390, 48),
                Across(
                        24,
                        [
                            .. characters
                                .Zip(pickers)
                                .SelectMany(static pair => new INode[] { pair.First.WithSize(234, 66), pair.Second.WithSize(306, 66) }),
                        ]
                    )
                    .At(Top, 0, 132, h: 66),
                Grid(6, new(280, 78), 15, [.. drills.Select(static drill => drill.Button)]).At(Fill).Below(228)
            )
            .At(Bottom, 0, 24, 1830, 930);
        On(timeScale.Values, value => timeScaleLabel.Text = $"TimeScale : {value:N2}");
        On(clearItem.Values, value => clearItemLabel.Text = $"ClearItem : {value}");
        OnTap(back, () => EnableUi(0));
        // The panel is shown at first, so there is nothing to go back to. DisableUi shows this
        // button once the panel has slid out.
        back.Object.IsActive = false;
        // The watch changes in every frame, so it has a canvas of its own.
        var times = Group("Times", timer.At(TopRight, 408, 36, 330, 48), split.At(TopRight, 36, 36, 330, 48))
            .With(new Canvas { Order = 1 });
        watch = times.Add(new DebugTimer { Text = timer, TextStop = split });
        return Group(
            "Navigator",
            ground.At(Fill),
            Stage,
            times,
            Group("Menu", back.At(TopLeft, 36, 24, 210, 72), panel).With(new Canvas { Order = 2 })
        );
    }

    /// <summary>The first entry is any character. An id can also be typed in.</summary>
    public void SetCharacterList(IReadOnlyList<string> characterList)
    {
        // Pairs each picker with its text field. The field is what CharacterIds reads, so the
        // picker only helps to fill it, and a typed id counts just as much.
        foreach (var (picker, input) in pickers.Zip(characters))
        {
            On(picker.Changes, index => input.Text = characterList[index]);
            picker.Offer(characterList);
            picker.Chosen = App.Current.Random.Next(characterList.Count);
            // Sets the text directly, so the first choice does not depend on the picker reporting
            // its own change. The list must not be empty, or this index fails.
            input.Text = characterList[picker.Chosen];
        }
    }

    public void DisableUi()
    {
        isDisplayUi = ground.Object.IsActive = false;
        sequence?.Kill();
        // Runs in real time, because the user can set the time scale down to 0. The back button
        // waits for the end of the slide.
        sequence = panel.MoveXTo(Away, Slide, Ease.OutExpo).RealTime().OnComplete(() => back.Object.IsActive = true).Start();
        watch.CountStart();
    }

    public void EnableUi(float delay)
    {
        // The back button and the end of a drill both lead here. If the user went back early, the
        // later call at the drill's end changes nothing.
        if (isDisplayUi)
            return;
        isDisplayUi = true;
        back.Object.IsActive = false;
        sequence?.Kill();
        // The delay is added to the time of one slide: 4 seconds give a wait of 4.3, and the back
        // button's 0 gives 0.3.
        sequence = panel.MoveXTo(0, Slide, Ease.OutExpo).Delay(Slide + delay).RealTime().Start();
        // Called at once and not after the delay, so the wait for the panel is not counted.
        watch.CountSplitStop();
    }
}
