using R3;

namespace QV.UI;

/// <summary>Sets the label on its object to the text for a key, as soon as the texts are loaded.</summary>
public sealed class TextMasterComponent(string textMasterKey) : Component
{
    protected override void OnStarted() => Run(Fill);

    async Task Fill(CancellationToken token)
    {
        await Wait.Until(static () => Master.Database.MasterDataDB.IsMasterCommonLoaded, token);
        SetTextMaster();
    }

    public void SetTextMaster() => Object.Get<Label>()!.Text = TextManager.Instance.GetText(textMasterKey);
}

/// <summary>
/// Checks a text that the player enters: it is cut before the first character that is not allowed, and passed on when the player has
/// finished.
/// </summary>
public sealed class QVInputFieldHelperRich : Component
{
    IDisposable? listening;

    public required InputField Input { get; init; }

    public void Initialize(Action<string>? action)
    {
        listening?.Dispose();
        listening = Input.Ends.Subscribe(text =>
        {
            Input.Text = TextUtility.GetOnValueChange(text);
            action?.Invoke(Input.Text);
        });
    }

    public void SetText(string text)
    {
        Input.Text = TextUtility.GetOnValueChange(text);
        Input.Focus();
    }

    protected override void OnDestroyed() => listening?.Dispose();
}
