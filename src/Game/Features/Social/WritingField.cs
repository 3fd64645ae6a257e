namespace QV.Social;

/// <summary>An input for a name or a message, with a count of its letters and the reason when one is refused.</summary>
/// <param name="wraps">The text runs over several lines, and a pasted one ends at its first refused character.</param>
public sealed class WritingField(string name, int longest, string hint = "", bool wraps = false) : SceneView
{
    public const int LongestName = 12;
    public const int LongestMessage = 40;

    public readonly InputField Field = Input(name, hint, longest, wraps);
    readonly Label note = Line("Note", "", Face.Small, Tone.Coral);
    readonly Label count = Line("Count", "", Face.Small, Tone.Muted, TextAlign.Right);

    public string Value
    {
        get => Field.Text;
        set
        {
            Field.SetSilently(value);
            ShowCount();
        }
    }

    protected override SceneObject Build()
    {
        Field.Validator = TextUtility.ValidateInputField;
        Field.CutsPaste = wraps;
        Field.AlwaysSubmits = true;
        ShowCount();
        return Group(
            $"{name}Field",
            Field.At(Fill).Below(0, 42),
            note.At(BottomLeft, 12, 0, 660, 36),
            count.At(BottomRight, 12, 0, 120, 36)
        );
    }

    protected override void OnCreated()
    {
        On(Field.Changes, ShowCount);
        On(Field.Refusals, () => note.Text = Text("PROFILE_INPUT_REFUSED"));
    }

    void ShowCount()
    {
        note.Text = "";
        count.Text = $"{Value.Length} / {longest}";
        count.Color = Value.Length < longest ? Tone.Muted : Tone.Coral;
    }
}
