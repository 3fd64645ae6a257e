/*
 * Lists the player's recent draws in two columns. One Tell turns the stored history into rows and
 * passes them to the other, which filters and sorts them with GetHistory, fills the list and opens
 * the dialog. Each ScoutHistoryListItem then looks up its card by id to show the name, picture,
 * rarity and time.
 */
using QV.Card;

namespace QV.Scout;

public sealed record ScoutHistory(int CardId, DateTime ReceivedAt);

/// <summary>The cards drawn in the last five days, newest first.</summary>
public sealed class ScoutHistoryDialog() : FrameDialog(nameof(ScoutHistoryDialog), DialogSize.Large, buttons: 1)
{
    static readonly TimeSpan Span = TimeSpan.FromDays(5);

    readonly ListView<ScoutHistory> rows = List(
        "History",
        () => new ScoutHistoryListItem(),
        new(702, 138),
        columns: 2,
        spacing: 9,
        whenEmpty: Text("SCOUT_HISTORY_EMPTY")
    );

    protected override IReadOnlyList<INode> Content() =>
        [Line("About", Text("SCOUT_HISTORY_DIALOG_DESCRIPTION"), align: TextAlign.Center).At(Top, 0, 0, 1200, 45), rows.At(Fill).Below(57)];

    /// <summary>
    /// The limit is strict: a row exactly five days old is left out, while one of four days and 23
    /// hours stays. A time later than now gives a negative difference and stays too.
    /// </summary>
    public static IEnumerable<ScoutHistory> GetHistory(IEnumerable<ScoutHistory> all, DateTime now) =>
        all.Where(row => now - row.ReceivedAt < Span).OrderByDescending(static row => row.ReceivedAt);

    /// <summary>
    /// A time that reads as null becomes the default DateTime, in year 1, so GetHistory drops that
    /// row as too old.
    /// </summary>
    public Task Tell(CancellationToken token) =>
        Tell(
            ProxyBase.Data!.GashaCardHistory.Values.Select(static row => new ScoutHistory(
                row.CardId,
                Period.Read(row.ReceivedAt) ?? default
            )),
            token
        );

    /// <summary>
    /// Age is counted from the server's time, not the device's clock. The list is filled before the
    /// dialog is asked to open.
    /// </summary>
    public Task Tell(IEnumerable<ScoutHistory> all, CancellationToken token)
    {
        rows.Show(GetHistory(all, ProxyBase.ServerTime));
        return Ask(Text("SCOUT_HISTORY_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }
}

public sealed class ScoutHistoryListItem : Cell<ScoutHistory>
{
    readonly ImageLoader picture = Picture("Picture");
    readonly Image rarity = Image("Rarity", Parts.Rarity(1));
    readonly Label cardName = Line("Name", "", Face.Lead);
    readonly Label getDate = Line("Date", "", Face.Small);

    protected override SceneObject Build() =>
        Well(
            "Drawn",
            picture.At(Left, 18, 0, 84, 120),
            cardName.At(TopLeft, 126, 15, 558, 48),
            rarity.At(BottomLeft, 126, 21),
            Label("DateTitle", Text("SCOUT_HISTORY_LISTITEM_DATE"), Face.Note, Tone.Muted).At(BottomLeft, 306, 21, h: 42),
            getDate.At(BottomLeft, 414, 21, 270, 42)
        );

    /// <summary>
    /// Visibility and texts are set whether or not the card is found, so a cell given a new row
    /// shows nothing of its last one.
    /// </summary>
    protected override void Show(ScoutHistory row)
    {
        var card = DatabaseManager.Instance.CardMasterTable.FindById(row.CardId);
        picture.Object.IsActive = rarity.Object.IsActive = card != null;
        (cardName.Text, getDate.Text) = card == null ? ("", "") : (card.Name, ScoutUtility.FormatTime(row.ReceivedAt));
        if (card == null)
            return;
        picture.LoadImage(card.GetNotAwakeCardNameLargeSmall()).Forget();
        rarity.Sprite = CardLook.Of(card).Rarity;
        // Build gives the rarity mark no size, so it takes that of the sprite, which has to be set
        // first.
        rarity.SetNativeSize();
    }
}
