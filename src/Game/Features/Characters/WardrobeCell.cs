/*
 * Supplies the costume cells, their row data and the panel around them for the wardrobe pages.
 * MakeList binds its cells to one icon type, Show fills a cell from a row, and MakePanel frames
 * the list with the page's buttons. What is worn, selected or new comes with the row, so a change
 * of these needs new rows.
 */
namespace QV.Chara;

public sealed record WardrobeRow(int CostumeId, string Name, bool IsWear, bool IsSelected, bool IsNew = false, bool IsOtherRole = false);

/// <summary>One costume in the list of the costume screen or the uniform screen.</summary>
public sealed class WardrobeCell(CostumeIconType type) : Cell<WardrobeRow>, IChosen
{
    readonly CostumeIconView icon = new();
    readonly Image selection = Image("Selection", Parts.Panel(27, 0), Tone.Lemon);
    readonly Label title = Line("Name", "", align: TextAlign.Center);
    readonly TextPlate badge = New();
    readonly QVButton pick = Area("Pick", Parts.Panel(21, 0));

    public override QVButton MainButton => pick;
    public bool IsChosen => Row.IsSelected;

    public static ListView<WardrobeRow> MakeList(CostumeIconType type) =>
        List("Costumes", () => new WardrobeCell(type), new(300, 390), columns: 3, whenEmpty: Text("HOME_COSTUME_EMPTY"));

    /// <summary>The panel at the right of a page: the list, and buttons below it.</summary>
    public static SceneObject MakePanel(TextPlate title, ListView<WardrobeRow> list, params INode[] buttons)
    {
        var panel = Panel("Wardrobe", [title.At(TopLeft, -18, -24, h: 66), list.At(Fill), .. buttons]);
        // At(Fill) alone would spread the list over the whole panel; the insets leave room for the
        // title and the buttons.
        list.Rect.Insets = (39, 132, 21, 48);
        return panel.At(Right, 0, 0, 1050);
    }

    protected override SceneObject Build()
    {
        pick.Object.Get<Image>()!.Color = Tone.Mist;
        pick.IsAutoAnimationScale = false;
        var root = Group(
            "Costume",
            selection.At(Fill),
            pick.At(Fill, 9, 9),
            icon.At(Top, 0, 48, 240, 240),
            title.At(Bottom, 0, 30, 270, 48),
            badge.At(TopRight, 12, 12)
        );
        // The icon lies over the pick area, so it must not take hits, or taps on the picture would
        // not reach the button.
        icon.Object.Add(new CanvasGroup { TakesHits = false });
        return root;
    }

    protected override void Show(WardrobeRow row)
    {
        // Not awaited, so the name and marks appear without waiting for the icon.
        icon.InitializeView(row.CostumeId, type, row.IsOtherRole).Forget();
        icon.SetWareIconActive(row.IsWear);
        title.Text = row.Name;
        selection.Object.IsActive = row.IsSelected;
        badge.Object.IsActive = row.IsNew;
    }
}
