namespace QV;

/// <summary>Sets the label on its object to a text of the text table, as soon as the tables are loaded.</summary>
public sealed class CTextMasterLoader(string key) : Component
{
    /// <summary>True after the text was looked up, even if it does not exist.</summary>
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
