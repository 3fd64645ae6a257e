namespace QV.EventDoublesCardDeck;

/// <summary>A field that renames a saved event deck. Unlike the field of the deck screens it filters nothing and creates no deck.</summary>
public sealed class EventDoublesCardDeckNameInput : UIComponentBase
{
    const int LongestName = 26;

    readonly InputField teamNameInputField = Input("DeckName", maxLength: LongestName);
    int deckNumber;

    public static string GetTeamName(int deckNo) => DeckUtility.GetEventDoublesDeckInfo(deckNo)?.Name ?? $"チーム{deckNo}";

    protected override SceneObject Build()
    {
        On(teamNameInputField.Ends, SaveTeamName);
        return Panel("Name", teamNameInputField.At(Fill, 6, 6));
    }

    public void SetDeckName(int deckNo) => teamNameInputField.Text = GetTeamName(deckNumber = deckNo);

    async Task SaveTeamName(string inputString)
    {
        // The field also ends its edit when the screen goes.
        if (!IsRunning)
            return;
        SetDeckName(deckNumber);
        if (DoublesDeck.Of(deckNumber) is not { IsNewDeck: false } deck)
        {
            App.Current.Log.Error("編成データがありません");
            return;
        }
        var answer = await (deck with { Name = inputString }).Save(Lifetime, CallOptions.OwnErrors);
        SetDeckName(deckNumber);
        if (answer.Refusal is { Code: ServerCode.TextRefused } refusal)
            await Dialogs.Tell(Text("NAME_EDIT_ERROR_TITLE"), refusal.Message, Lifetime);
    }
}
