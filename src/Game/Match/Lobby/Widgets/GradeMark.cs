namespace QV.Match.Lobby;

/// <summary>An opponent's grade as an icon and a word. Natural size 108 x 120.</summary>
public sealed class GradeMark : SceneView
{
    readonly ImageLoader icon = Picture("Icon");
    readonly TextPlate word = Tag("Word", "", Tone.Ink);

    public static Color ColorOf(int grade) =>
        grade switch
        {
            0 => Tone.Good,
            1 => Tone.Aqua,
            _ => Tone.Coral,
        };

    protected override SceneObject Build() => Sized("Grade", new(108, 120), icon.At(Top, 0, 0, 96, 96), word.At(Bottom));

    /// <param name="grade">From 0, the weakest, to 2; any other hides the mark.</param>
    public void Show(int grade)
    {
        Object.IsActive = grade is >= 0 and <= 2;
        if (!Object.IsActive)
            return;
        icon.LoadImage(AssetDataLoad.GetCommonIconGradeIconImagePath(grade)).Forget();
        word.Text = Text($"BATTLE_SELECT_GRADE_{grade}");
        word.Color = ColorOf(grade);
    }
}
