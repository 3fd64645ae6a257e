namespace Tollbeck;

/// <summary>Is told when the label of its object gets another text with keywords.</summary>
public interface IOriginalTextListener
{
    void OnChangeOriginalText(string text);
}

/// <summary>
/// Replaces keywords, such as "[%Version]", in the text of the label on the same object. Several of these components can share a label:
/// each one uses the result of the previous one.
/// </summary>
public abstract class ReplaceText : Component, IOriginalTextListener
{
    public const string KEYWORD_START = "[%";
    public const string KEYWORD_END = "]";

    /// <summary>Stores the text with its keywords, once for each label.</summary>
    public sealed class ReplaceTextInternal(Label label) : Component
    {
        public Label Label => label;
        public string OriginalText { get; private set; } = "";

        public void SetOriginalText(string? text)
        {
            text ??= "";
            if (text == OriginalText)
                return;
            OriginalText = text;
            foreach (var part in Object.GetAll<IOriginalTextListener>())
                part.OnChangeOriginalText(text);
        }

        /// <summary>Shows a new text with its keywords.</summary>
        public void Reset(string text)
        {
            SetOriginalText(text);
            label.Text = text;
        }

        public string Apply() =>
            label.Text = Object.GetAll<ReplaceText>().Aggregate(OriginalText, static (text, part) => part.Replace(text));
    }

    ReplaceTextInternal? label;

    public static string GetKeyword(string keyword) => KEYWORD_START + keyword + KEYWORD_END;

    protected override void OnCreated()
    {
        label = Object.Get<ReplaceTextInternal>();
        if (label != null)
            OnChangeOriginalText(label.OriginalText);
        else
        {
            label = Object.Add(new ReplaceTextInternal(Object.Get<Label>()!));
            label.SetOriginalText(label.Label.Text);
        }
        label.Apply();
    }

    protected abstract string Replace(string text);

    public virtual void OnChangeOriginalText(string text) { }

    /// <summary>Updates the label, with another text if one is given.</summary>
    public string Apply(string? newOriginalText = null)
    {
        if (label == null)
            return "";
        if (!string.IsNullOrEmpty(newOriginalText))
            label.SetOriginalText(newOriginalText);
        return label.Apply();
    }

    protected void Refresh() => Apply();
}
