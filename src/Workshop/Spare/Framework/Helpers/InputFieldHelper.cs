using R3;

namespace Tollbeck;

/// <summary>Filters the text of a field, copies it to a label, and disables buttons while it is too short.</summary>
public sealed class InputFieldHelper : Component
{
    public required InputField Input { get; init; }
    public Label? Target { get; set; }
    public IReadOnlyList<Button> SyncButtons { get; set; } = [];

    /// <summary>Updates the label at every key, not only at the end of the input.</summary>
    public bool IsRealtime { get; init; }
    public int MinimumLength { get; init; } = 1;
    public string ProhibitionCharacters { get; init; } = "";
    public Func<string, string>? CustomFilter { get; set; }

    /// <summary>The label's initial text.</summary>
    public string DefaultText { get; private set; } = "";

    protected override void OnStarted()
    {
        Input.Changes.Subscribe(text => UpdateText(Replace(text), IsRealtime)).RegisterTo(Lifetime);
        Input.Ends.Subscribe(text => UpdateText(Replace(text), realtime: true)).RegisterTo(Lifetime);
        DefaultText = Target?.Text ?? "";
        UpdateText(DefaultText, realtime: true);
    }

    public string Replace(string input)
    {
        string allowed = string.Concat(input.Where(letter => !ProhibitionCharacters.Contains(letter)));
        return CustomFilter?.Invoke(allowed) ?? allowed;
    }

    public void UpdateText(string text, bool realtime)
    {
        Input.SetSilently(text);
        bool isLongEnough = text.Length >= MinimumLength;
        if (realtime && isLongEnough)
            Target?.Text = text;
        foreach (var button in SyncButtons)
            button.IsInteractable = isLongEnough;
    }

    public void Reset() => Target?.Text = DefaultText;
}
