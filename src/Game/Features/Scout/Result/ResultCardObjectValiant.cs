/*
 * Builds one drawn card for the result screen. Build chooses the mark and wraps card, mark and
 * gift row in a ResultCardPerformer, which animates them. OnCreated fills in the card picture and
 * adds an icon for the converted item and for the bonuses, all into the itemRoot that Build has
 * placed.
 */
using Performances;
using QV.Card;
using QV.Common.ItemIcon;

namespace QV.Scout;

/// <summary>A drawn card with its new mark or limit break, and the items that came of it.</summary>
/// <param name="limitBreak">The step that this copy reaches; 0 for a new card.</param>
/// <param name="place">Its place in the draw.</param>
public sealed class ResultCardObjectValiant(
    ScoutExecResultResponseVO data,
    int limitBreak,
    int place,
    IReadOnlyDictionary<int, Sprite> cardSprites,
    Action<int> onTap
) : SceneView
{
    /// <summary>
    /// Step 3 reads as 2 to 3, step 5 as 4 to MAX, and 6 or more as MAX alone, because the count
    /// runs on past the last step.
    /// </summary>
    const int TopStep = 5;

    readonly CardImageLargeController card = new($"Card{place + 1}");
    readonly SceneObject itemRoot = Down(6).Aligned(0);

    /// <summary>Empty for a new card.</summary>
    public static string LimitBreakText(int count) =>
        count switch
        {
            0 => "",
            > TopStep => "MAX",
            _ => $"{Text("SCOUT_RESULT_CARD_LIMITBREAK")} {count - 1}{Text("SCOUT_RESULT_CARD_ARROW")}{(count == TopStep ? "MAX" : count)}",
        };

    protected override SceneObject Build()
    {
        var mark =
            limitBreak == 0
                ? New().At(TopRight, -15, -12, h: 42)
                : Tag("LimitBreak", LimitBreakText(limitBreak), Tone.Deep).At(BottomRight, -12, 90, h: 36);
        return new ResultCardPerformer(
            card,
            mark,
            itemRoot.At(TopRight, -21, 6, 78, 250),
            CardMaster.GetCardRarity(data.reward_id),
            place
        ).Open();
    }

    protected override void OnCreated()
    {
        card.InitScoutResult(data.reward_id, cardSprites, onTap);
        AddIcon(data.convert_item_id, data.convert_item_num);
        // The result for the converted item is ignored, so a card without one still shows its
        // bonuses. Among the bonuses, the first that gives no icon ends the row.
        foreach (var bonus in data.bonus)
            if (!AddIcon(bonus.bonus_item_id, bonus.bonus_item_num))
                break;
    }

    bool AddIcon(int itemId, int count)
    {
        if (count < 1 || DatabaseManager.Instance.ItemMasterTable.FindById(itemId) is not { } item)
            return false;
        var icon = new ItemIconView("Gift");
        // The wrapper is what ResultCardPerformer searches for when it lets the items drop; an
        // icon added without it would not take part.
        itemRoot.AddChild(new ResultItemIconPerformer(icon).WithSize(78, 78));
        icon.InitializeView(item);
        icon.ShowTextView(false);
        OnTap(icon.IconButtonOnClickAsObservable(), _ => ScoutUtility.ShowItemDetail(item, count));
        return true;
    }
}
