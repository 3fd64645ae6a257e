/*
 * Draws one item reward as a tappable tile with base, icon, name and count, and hands it to
 * ResultCardPerformer so that it appears like a card, at rarity 1 and so without aura or stars.
 */
using Performances;

namespace QV.Scout;

/// <summary>A drawn item on a base of its colour.</summary>
public sealed class ResultItemObject(ScoutExecResultResponseVO data, int place, Action<ItemMaster> onTap) : SceneView
{
    protected override SceneObject Build()
    {
        var item = DatabaseManager.Instance.ItemMasterTable.FindById(data.reward_id);
        var button = Area($"Item{place + 1}");
        // An item missing from the table still gets a tile, with base 1 and an empty name; a
        // BgType below 1 is raised to 1 too.
        button.Object.ReplaceChildren([
            Image("Base", AssetDataLoad.GetGachaBaseBgImagePath(Math.Max(item?.BgType ?? 1, 1))).At(Fill),
            Image("Icon", AssetDataLoad.GetItemIconPath(data.reward_id, isImageThumb: true)).At(Top, 0, 42, 168, 168),
            Line("Name", item?.Name ?? "", Face.Note, Tone.Paper, TextAlign.Center).At(Bottom, 0, 57, 204, 33),
            Line("Count", $"×{data.reward_num.ToStringThousandSeparator()}", Face.Number, Tone.Lemon, TextAlign.Center)
                .At(Bottom, 0, 15, 180, 45),
        ]);
        // Without table data there is nothing to pass on, so the tile takes no tap.
        if (item != null)
            OnTap(button, () => onTap(item));
        INode mark = data.is_new == 1 ? New().At(TopRight, -15, -12, h: 42) : Group("NoMark");
        return new ResultCardPerformer(button.At(Fill), mark, Group("NoGifts"), rarity: 1, place).Open();
    }
}
