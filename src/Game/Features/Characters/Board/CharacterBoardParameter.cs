/*
 * Builds a sheet with the character's head, names and release rate above one row for each board
 * effect, and a button that folds the sheet away. The rows array drives everything that concerns
 * the effects: Build lays out its labels, UpdateView fills in what has been gained, and
 * SelectedPanel what the chosen panel would add. The arrows change nothing here; they only report
 * through OnChangeCharacter, and the presenter answers with a new model for UpdateView.
 */
using R3;

namespace QV.Chara.Board;

/// <summary>The character's name, what the board has granted so far, and what the selected panel would add.</summary>
public sealed class CharacterBoardParameter : SceneView
{
    /// <summary>
    /// Ties an effect to its caption and to the property that holds its total. The two labels
    /// belong to the record, so RowOf places the same objects that the update methods write to.
    /// </summary>
    sealed record Param(GrowthEffect Effect, string TitleKey, Func<UCharacterDO, int> Read)
    {
        public Label Gain { get; } = Line("Gain", "", Face.Number, align: TextAlign.Right);
        public Label Preview { get; } = Line("Preview", "", Face.Number, align: TextAlign.Right);
    }

    /// <summary>
    /// Shown in this order. Eight rows of 51 and seven gaps of 6 fill exactly the height of 450
    /// that Build gives them, so a further entry needs a taller sheet.
    /// </summary>
    readonly Param[] rows =
    [
        new(GrowthEffect.Offense, "CHARACTER_BOARD_PARAM_OFFENCE", static own => own.StatusOffenseUp),
        new(GrowthEffect.Defense, "CHARACTER_BOARD_PARAM_DEFFENCE", static own => own.StatusDefenseUp),
        new(GrowthEffect.Mental, "CHARACTER_BOARD_PARAM_MENTAL", static own => own.StatusMentalUp),
        new(GrowthEffect.Physical, "CHARACTER_BOARD_PARAM_PHYSICAL", static own => own.StatusPhysicalUp),
        new(GrowthEffect.Cheer, "CHARACTER_BOARD_PARAM_OUEN", static own => own.CheerUp),
        new(GrowthEffect.CheerMeter, "CHARACTER_BOARD_PARAM_OUEN_METER", static own => own.CheerMeterUp),
        new(GrowthEffect.PracticePoints, "CHARACTER_BOARD_PARAM_PRACTICE", static own => own.PracticePtUp),
        new(GrowthEffect.Motivation, "CHARACTER_BOARD_PARAM_PRACTICE_MOTIVATON", static own => own.PracticeMotivationNumUp),
    ];
    readonly QVButton leftArrow = Stepper("PrevCharacter", "left");
    readonly QVButton rightArrow = Stepper("NextCharacter", "right");
    readonly QVButton shrink = Button("Shrink", Text("CHARACTER_BOARD_SHRINK"), "swap");
    readonly ImageLoader face = Picture("Face");
    readonly Label fullName = Line("FullName", "", Face.Title);
    readonly Label romaName = Line("RomaName", "", Face.Note, Tone.Muted);
    readonly Label rate = Line("Rate", "", Face.Number, Tone.Deep, TextAlign.Right);
    readonly Gauge gauge = Gauge("RateGauge");
    /// <summary>
    /// Null until Build has run, so Shrink must not be called earlier.
    /// </summary>
    SceneObject sheet = null!;

    /// <summary>True asks for the next character, false for the one before.</summary>
    public Observable<bool> OnChangeCharacter => rightArrow.Taps.Select(static _ => true).Merge(leftArrow.Taps.Select(static _ => false));

    protected override SceneObject Build()
    {
        sheet = Panel(
            "Parameters",
            leftArrow.At(TopLeft, -24, 42, 72, 72),
            rightArrow.At(TopRight, -24, 42, 72, 72),
            face.At(TopLeft, 54, 18, 120, 120),
            fullName.At(TopLeft, 186, 30, 294, 60),
            romaName.At(TopLeft, 189, 90, 291, 33),
            Line("RateCaption", Text("CHARACTER_BOARD_RELEASE_RATE"), Face.Small).At(TopLeft, 36, 150, 90, 42),
            gauge.At(TopLeft, 138, 162, 204, 18),
            rate.At(TopRight, 33, 147, 135, 48),
            Down(6, [.. rows.Select(RowOf)]).At(Top, 0, 204, 492, 450)
        );
        // The button stands beside the sheet and not inside it, so that it remains to unfold the
        // sheet once that is hidden.
        return Group("Parameter", sheet.At(Top, 0, 0, 540, 675), shrink.At(TopLeft, 0, 690, 300, 66));
    }

    static SceneObject RowOf(Param row) =>
        Well(
                $"{row.Effect}",
                Image("Icon", AssetDataLoad.GetCharacterBoardImagePath((int)row.Effect)).At(Left, 9, 0, 42, 42),
                Line("Title", Text(row.TitleKey)).At(Left, 63, 0, 210, 42),
                row.Gain.At(Right, 117, 0, 96, 45),
                row.Preview.At(Right, 18, 0, 90, 45)
            )
            .WithSize(492, 51);

    /// <summary>
    /// Passes on the present state, which makes the tap a toggle: a visible sheet is folded, a
    /// hidden one unfolded.
    /// </summary>
    protected override void OnStarted() => OnTap(shrink, () => Shrink(sheet.IsActive));

    /// <summary>Folds the panel away, down to a button with the character's name.</summary>
    public void Shrink(bool isShrunk)
    {
        sheet.IsActive = !isShrunk;
        // The name is copied at the moment of folding. The arrows are hidden along with the sheet,
        // so they cannot change the character while the button shows the name.
        shrink.Text = isShrunk ? fullName.Text : Text("CHARACTER_BOARD_SHRINK");
    }

    /// <summary>
    /// Needs a model whose character is final: names, picture, rate and gains are all overwritten
    /// from it. The previews are left alone, as they belong to SelectedPanel.
    /// </summary>
    public void UpdateView(CharacterBoardModel model)
    {
        var character = model.CharacterMaster;
        fullName.Text = character.FullName;
        romaName.Text = $"{character.LastNameRoma} {character.FirstNameRoma}";
        // Not awaited, so the texts appear at once and the picture follows when it is loaded.
        face.LoadImage(AssetDataLoad.GetCommoncharacterSdHeadIconPath(character.Id)).Forget();
        rate.Text = Text("CHARACTER_BOARD_PARAM_RELEASE_RATE", $"{model.ReleaseRate:F1}");
        // The rate is in percent, the gauge runs from 0 to 1: 25 becomes 0.25.
        gauge.Value = model.ReleaseRate / 100;
        // The gains come from the totals in the player's row, not from adding up the released
        // panels. Without a row they are 0.
        foreach (var row in rows)
            row.Gain.Text = Text("CHARACTER_BOARD_PARAM_1", model.UserCharacter is { } own ? row.Read(own) : 0);
    }

    /// <summary>
    /// Null clears the preview, since each row then gets 0.
    /// </summary>
    public void SelectedPanel(BoardPanel? panel)
    {
        foreach (var row in rows)
        {
            // A panel has one effect, so at most one row shows a value: an Offense panel worth 20
            // puts 20 in the first row and 0 in the others. The start panel, which has no effect,
            // and effects without a row, such as Signature, leave all of them at 0.
            int value = panel?.PanelEffectMaster is { } effect && effect.EffectType == (int)row.Effect ? effect.EffectValue : 0;
            row.Preview.Text = Text("CHARACTER_BOARD_PARAM_2", value);
            row.Preview.Color = value == 0 ? BoardLook.Nothing : BoardLook.Enough;
        }
    }
}
