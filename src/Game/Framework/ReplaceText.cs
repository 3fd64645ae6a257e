using System.Text.RegularExpressions;
using R3;

namespace Tollbeck;

/// <summary>
/// Keeps the names in a label's text up to date: "[%Version]" shows the value of that name. A name that nobody has set
/// stays as it is written.
/// </summary>
public sealed partial class ReplaceText(string text) : Component
{
    string text = text;

    /// <summary>The text with its names.</summary>
    public string OriginalText
    {
        get => text;
        set
        {
            text = value;
            Apply();
        }
    }

    protected override void OnCreated()
    {
        RuntimeValue
            .Instance.Changes.Where(name => text.Contains($"[%{name}]", StringComparison.Ordinal))
            .Subscribe(_ => Apply())
            .RegisterTo(Lifetime);
        Apply();
    }

    void Apply()
    {
        if (Object.Get<Label>() is { } label)
            label.Text = Names().Replace(text, static name => RuntimeValue.Instance.Text(name.Groups[1].Value) ?? name.Value);
    }

    [GeneratedRegex(@"\[%(.+?)\]")]
    private static partial Regex Names();
}
