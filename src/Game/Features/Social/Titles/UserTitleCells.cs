/*
 * Draws the titles of both lists. The base cell owns the button, the background and the markers;
 * each subclass lays out its own parts and passes them through Sheet, which adds the markers. When
 * a row is shown, the subclass calls the base Show for the common state and then sets its own
 * texts.
 */
namespace QV.Social;

/// <summary>A title in a list, with the four markers that both kinds have.</summary>
public abstract class UserTitleCell(float pictureWidth) : Cell<UserTitleCellData>
{
    readonly QVButton button = new() { IsScaleForcePivotCenter = false };
    readonly Image sheet = new() { Sprite = Parts.Panel(24, 1) };
    readonly TextPlate setIcon = Tag("Set", Text("USER_TITLE_SET"), Tone.Deep);
    readonly TextPlate newIcon = New();
    readonly MarkImage padlock = Icon("Lock", "lock", Tone.Muted, Tone.Muted);

    protected TitlePicture Picture { get; } = new(pictureWidth);
    public override QVButton MainButton => button;

    /// <summary>
    /// The markers come after the given parts so that they lie on top. The background and the
    /// button sit on the group itself, which makes the whole cell the tap area.
    /// </summary>
    protected SceneObject Sheet(params INode[] parts) =>
        Group("Title", [.. parts, padlock.At(Left, 48, 0, 54, 54), setIcon.At(TopLeft, -3, -6, h: 33), newIcon.At(TopRight, -3, -6, h: 33)])
            .With(sheet)
            .With(button);

    protected override void Show(UserTitleCellData row)
    {
        Object.Name = $"Title{row.Master.Id}";
        button.SetButtonEnable(row.IsGet);
        // Being selected wins over being owned.
        sheet.Color =
            row.IsSelect ? Tone.Lemon
            : row.IsGet ? Tone.Paper
            : Tone.Mist;
        setIcon.Object.IsActive = row.IsSet;
        newIcon.Object.IsActive = row.IsNew;
        padlock.Object.IsActive = !row.IsGet;
        // An unowned title passes null and an empty text, so its picture is not shown and the
        // padlock takes the place.
        Picture.Show(row.IsGet ? row.ImagePath : null, row.IsGet ? row.NumberText : "");
    }
}

public sealed class UserTitleTrophyView() : UserTitleCell(Side)
{
    const float Side = 108;

    readonly Label title = Line("Name", "", Face.Number);
    readonly Label info = Line("Info", "", Face.Small);

    /// <summary>
    /// The picture covers x from 21 to 129, so the 54 wide padlock at 48 is centred on it, and the
    /// texts start 21 further on.
    /// </summary>
    protected override SceneObject Build() =>
        Sheet(Picture.At(Left, 21, 0, Side, Side), title.At(TopLeft, 150, 21, 540, 48), info.At(BottomLeft, 150, 21, 540, 39));

    protected override void Show(UserTitleCellData row)
    {
        base.Show(row);
        title.Text = row.Master.Name;
        info.Text = row.Master.Description;
        title.Color = info.Color = row.IsGet ? Tone.Ink : Tone.Muted;
    }
}

public sealed class UserTitleLabelView() : UserTitleCell(Width)
{
    const float Width = 420;

    readonly Label lockedName = Line("Name", "", Face.Body, Tone.Muted);

    protected override SceneObject Build() => Sheet(Picture.At(Center, 0, 0, Width, 84), lockedName.At(Left, 120, 0, 330, 48));

    protected override void Show(UserTitleCellData row)
    {
        base.Show(row);
        // Only a locked label has its name as text, starting at 120, to the right of the padlock
        // that ends at 102. Owned ones show their picture there.
        lockedName.Text = row.IsGet ? "" : row.Master.Name;
    }
}
