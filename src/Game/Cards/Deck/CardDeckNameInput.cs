namespace QV.CardDeck;

/// <summary>The name field of a deck screen. It saves when an edit ends, and creates the deck if the server has none of that number.</summary>
public sealed class CardDeckNameInput(bool isEventDoubles = false) : UIComponentBase
{
    const int LongestName = 26;

    readonly InputField input = Input("DeckName", maxLength: LongestName);
    int deckNumber = 1;

    public static string GetTeamName(int number) => DeckUtility.GetDeckInfo(number)?.Name ?? Text("CARD_DECK_DEFAULT_DECK_NAME", number);

    public static string GetEventDoublesTeamName(int number) =>
        DeckUtility.GetEventDoublesDeckInfo(number)?.Name ?? Text("CARD_DECK_DEFAULT_DECK_NAME", number);

    protected override SceneObject Build()
    {
        input.Validator = TextUtility.ValidateInputField;
        input.CutsPaste = true;
        On(input.Changes, text => input.SetSilently(TextUtility.GetOnValueChange(text)));
        On(input.Refusals, static () => Toasts.Show(Text("PROFILE_INPUT_REFUSED"), "info"));
        On(input.Ends, Save);
        var panel = Panel("Name", input.At(Fill));
        input.Rect.Insets = (6, 6, 66, 6);
        // The pencil belongs to the field, so a click on it leads there too.
        var pencil = Group("Edit", Icon("Icon", "edit", Tone.Muted).At(Center, 0, 0, 36, 36)).With(new HitArea());
        input.Object.AddChild(pencil.At(Right, -60, 0, 60, 60));
        return panel;
    }

    public void SetDeckName(int deckNo)
    {
        if (input.IsFocused && deckNo == deckNumber)
            return;
        // The wheel can turn to another deck while the player writes: the name is saved for the deck that he leaves.
        input.Blur();
        deckNumber = deckNo;
        input.Text = isEventDoubles ? GetEventDoublesTeamName(deckNo) : GetTeamName(deckNo);
    }

    async Task Save(string name)
    {
        // The field also ends its edit when the screen goes.
        if (!IsRunning)
            return;
        SetDeckName(deckNumber);
        var answer = await (isEventDoubles ? SaveEventDoublesTeamName(name) : SaveTeamName(name));
        SetDeckName(deckNumber);
        if (answer.Refusal is { Code: ServerCode.TextRefused } refusal)
            await Dialogs.Tell(Text("NAME_EDIT_ERROR_TITLE"), refusal.Message, Lifetime);
        else if (answer.Refusal is { } other)
            await MaintenanceDialog.Tell(other, Lifetime);
    }

    Task<Answer<UserGetDO>> SaveTeamName(string name) =>
        (CurrentDeckParameter.Of(deckNumber) with { Name = name }).Save(Lifetime, CallOptions.OwnErrors);

    Task<Answer<UserGetDO>> SaveEventDoublesTeamName(string name)
    {
        var deck = DeckUtility.GetEventDoublesDeckInfo(deckNumber);
        return EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(
            new()
            {
                number = deckNumber,
                name = name,
                starting_card_ids = deck?.StartingMemberCardIdList.ToArray() ?? new int[QVConstants.EventDoubles.CardDeck.TEAM_MEMBER_MAX],
                bench_card_ids = deck?.BenchMemberCaredIdList.ToArray() ?? new int[QVConstants.EventDoubles.CardDeck.TEAM_BENCH_MAX],
            },
            Lifetime,
            CallOptions.OwnErrors
        );
    }
}
