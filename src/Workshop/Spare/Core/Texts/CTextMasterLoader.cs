namespace QV;

/// <summary>Fills the label on its object with a text of the text table, as soon as the tables are there.</summary>
public sealed class CTextMasterLoader(string key) : Component
{
    /// <summary>The text was looked up, whether there is one or not.</summary>
    public bool IsLoaded { get; private set; }

    protected override void OnStarted() => Run(Load);

    async Task Load(CancellationToken token)
    {
        await Wait.Until(static () => DatabaseManager.Instance.IsCommonLoaded, token);
        IsLoaded = true;
        if (Object.Get<Label>() is { } label && DatabaseManager.Instance.CTextMasterTable.FindByTextKey(key) is { } row)
            label.Text = row.TextValue;
    }
}
