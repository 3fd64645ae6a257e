/*
 * Lets the player choose a background from those he owns. Choose turns the items into rows and
 * opens the dialog; a tap moves the mark by replacing the rows, and OK answers with the id of the
 * marked row. A row keeps the mark apart from the background in use, and comparing the two tells
 * whether the choice has changed.
 */
namespace QV.Options.ManagerBusinessCard;

/// <param name="IsInUse">The card had this background when the dialog opened.</param>
public sealed record ManagerBgRow(ItemMaster Item, bool IsMarked, bool IsInUse);

/// <summary>
/// Takes isChanged as a function because the answer depends on all rows and changes while the cell
/// lives.
/// </summary>
public sealed class ManagerBgDialogContent(Func<bool> isChanged) : Cell<ManagerBgRow>, IFirstChoice, IChosen
{
    readonly QVButton button = new() { IsScaleForcePivotCenter = false };
    readonly Image sheet = new() { Sprite = Parts.Panel(18, 0) };
    readonly ImageLoader picture = Picture("Picture");
    readonly Label title = Line("Name", "", Face.Body, align: TextAlign.Center);
    readonly TextPlate inUse = Tag("InUse", Text("USER_TITLE_SET"), Tone.Deep);

    bool IChosen.IsChosen => Row.IsMarked;
    /// <summary>
    /// True for the backgrounds not in use as long as the mark has not moved. Once another one is
    /// marked, no row is a first choice.
    /// </summary>
    bool IFirstChoice.IsFirstChoice => Row is { IsInUse: false } && !isChanged();

    public override QVButton MainButton => button;

    protected override SceneObject Build() =>
        Group("Background", picture.At(Top, 0, 12, 320, 180), title.At(Bottom, 0, 9, 320, 45), inUse.At(TopLeft, 3, 3))
            .With(sheet)
            .With(button);

    protected override void Show(ManagerBgRow row)
    {
        Object.Name = $"Background{row.Item.Id}";
        title.Text = row.Item.Name;
        sheet.Color = row.IsMarked ? Tone.Lemon : Tone.Mist;
        inUse.Object.IsActive = row.IsInUse;
        // The load is not awaited, so the row appears at once and its picture follows.
        picture.LoadImage(AssetDataLoad.GetCardBusinessSmallImagePath(row.Item.Id)).Forget();
    }
}

public sealed class ManagerCardBgSelectDialog : FrameDialog
{
    readonly ListView<ManagerBgRow> list;

    public ManagerCardBgSelectDialog()
        : base(nameof(ManagerCardBgSelectDialog), DialogSize.Large) =>
        list = List(
            "Backgrounds",
            () => new ManagerBgDialogContent(() => IsChanged),
            new(344, 255),
            columns: 4,
            spacing: 9,
            Text("PROFILE_MANAGER_CARD_BG_EMPTY")
        );

    /// <summary>
    /// With A in use, marking B makes both rows differ; marking A again makes them agree.
    /// </summary>
    bool IsChanged => list.Rows.Any(static row => row.IsMarked != row.IsInUse);

    protected override float? ContentHeight => list.Rows.Count == 0 ? 240 : 564;

    protected override IReadOnlyList<INode> Content() => [list.At(Fill)];

    /// <summary>
    /// Gives the mark to the tapped item and takes it from the rest, so one background is marked at
    /// a time. IsInUse stays as it was at opening.
    /// </summary>
    protected override void OnCreated() =>
        OnTap(list.Tapped, tapped => list.Show(list.Rows.Select(row => row with { IsMarked = row.Item == tapped.Item }), keepsPlace: true));

    /// <summary>The id of the chosen background; the current one when none is chosen.</summary>
    public Task<int> Choose(IEnumerable<ItemMaster> owned, int current, CancellationToken token) =>
        AskFor(
            current,
            () =>
            {
                // Comes before Show because the content height and the OK button depend on the
                // number of rows. If no owned item has the current id, no row starts marked, and
                // OK without a tap returns the current id.
                list.Show(owned.Select(item => new ManagerBgRow(item, item.Id == current, item.Id == current)));
                Show(
                    Text("PROFILE_MANAGER_CARD_BG_DIALOG_TITLE"),
                    "",
                    [Text("DIALOG_OK"), Text("DIALOG_CANCEL")],
                    () => Answer(list.Rows.FirstOrDefault(static row => row.IsMarked)?.Item.Id ?? current),
                    Hide
                );
                // Buttons[0] is OK, the first in the list given to Show. Without rows there is
                // nothing to confirm.
                Buttons[0].IsInteractable = list.Rows.Count > 0;
            },
            token
        );
}
