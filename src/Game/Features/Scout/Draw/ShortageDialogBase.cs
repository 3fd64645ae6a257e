/*
 * Tells the player how much a draw needs and how much is held. Tell is the entry for callers, and
 * the protected Ask fills both amounts and opens the dialog with the answers it is given.
 * MedalShortageDialog overrides Tell to offer a second answer that leads to the mission scene, and
 * adds a line to the content.
 */
namespace QV.Scout;

/// <summary>Tells that the player holds too little of what a draw costs.</summary>
public class ShortageDialogBase(string name = nameof(ShortageDialogBase)) : FrameDialog(name, DialogSize.Medium)
{
    readonly ImageLoader needIcon = Picture("NeedIcon");
    readonly ImageLoader haveIcon = Picture("HaveIcon");
    readonly Label need = Line("Need", "", Face.Title, align: TextAlign.Right);
    readonly Label have = Line("Have", "", Face.Title, Tone.Coral, TextAlign.Right);

    protected override float? ContentHeight => 240;

    protected override IReadOnlyList<INode> Content() =>
        [
            Amount("SCOUT_SHORTAGE_DIALOG_BASE_NEED", needIcon, need).At(Top, 0, 12, 660, 96),
            Amount("SCOUT_SHORTAGE_DIALOG_BASE_HAVE", haveIcon, have).At(Top, 0, 120, 660, 96),
        ];

    static SceneObject Amount(string key, ImageLoader icon, Label number) =>
        Well(
            "Amount",
            Line("Title", Text(key), Face.Lead).At(Left, 36, 0, 210, 60),
            icon.At(Left, 270, 0, 72, 72),
            number.At(Right, 36, 0, 240, 60)
        );

    /// <summary>
    /// With a single close button the answer's index tells nothing, so it is dropped and callers
    /// only wait for the end.
    /// </summary>
    public virtual Task Tell(ScoutConsumeItemInfo cost, CancellationToken token) => Ask(cost, [Text("DIALOG_CLOSE")], token);

    /// <summary>
    /// Both rows show the same icon, as they count the same item: a cost of 300 with 120 held shows
    /// 300 above 120.
    /// </summary>
    protected Task<int> Ask(ScoutConsumeItemInfo cost, string[] answers, CancellationToken token)
    {
        needIcon.LoadImage(cost.IconPath).Forget();
        haveIcon.LoadImage(cost.IconPath).Forget();
        need.Text = cost.ConsumeItemNum.ToStringThousandSeparator();
        have.Text = cost.Held.ToStringThousandSeparator();
        return Ask(cost.ItemMaster.Name + Text("SCOUT_SHORTAGE_DIALOG_BASE_SHORT"), "", answers, token);
    }
}

/// <summary>The same for medals, with the way to the missions: no shop sells medals here.</summary>
public sealed class MedalShortageDialog() : ShortageDialogBase(nameof(MedalShortageDialog))
{
    /// <summary>
    /// The added line ends at 234 + 54 = 288, below the 240 of the base dialog.
    /// </summary>
    protected override float? ContentHeight => 300;

    protected override IReadOnlyList<INode> Content() =>
        [
            .. base.Content(),
            Line("Offer", Text("SCOUT_MEDAL_SHORTAGE_DIALOG_BUY"), Face.Talk, align: TextAlign.Center).At(Top, 0, 234, 900, 54),
        ];

    public override async Task Tell(ScoutConsumeItemInfo cost, CancellationToken token)
    {
        // 0 is the first text, the way to the missions. The scene changes only after the dialog
        // has been answered, and with another answer the player stays.
        if (await Ask(cost, [Text("SCOUT_MEDAL_SHORTAGE_DIALOG_SHOP"), Text("DIALOG_CANCEL")], token) == 0)
            await Go(SceneConstants.MISSION);
    }
}
