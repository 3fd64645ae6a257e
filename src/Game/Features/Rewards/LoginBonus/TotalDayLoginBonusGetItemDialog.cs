/*
 * Shows today's reward beside the next one and ends with the answer to its single button. Content
 * builds both cells, and Tell fills them before it asks.
 */
namespace QV.Home.LoginBonus;

/// <summary>What the count of all login days has earned today, beside what it earns next.</summary>
sealed class TotalDayLoginBonusGetItemDialog() : FrameDialog(nameof(TotalDayLoginBonusGetItemDialog), DialogSize.Medium, buttons: 1)
{
    readonly LoginBonusCell currentCell = new();
    readonly LoginBonusCell nextCell = new();
    /// <summary>
    /// Holds the arrow and the second column as one node, so that Tell can hide both together when
    /// no further reward follows. Content sets it, so it must have run before Tell.
    /// </summary>
    SceneObject next = null!;

    protected override IReadOnlyList<INode> Content()
    {
        next = Across(48, Icon("Arrow", "right").WithSize(60, 60), Column("LOGIN_BONUS_NEXT", nextCell));
        return [Across(48, Column("LOGIN_BONUS_EARNED", currentCell), next)];
    }

    static SceneObject Column(string key, LoginBonusCell cell) =>
        Down(15, Line("Heading", Text(key), Face.Lead, align: TextAlign.Center).WithSize(300, 48), cell.WithSize(264, 324));

    public Task Tell(TotalDayData total, CancellationToken token)
    {
        currentCell.SetData(total.Earned);
        currentCell.SetStampActive(false, isToday: true);
        nextCell.SetData(total.Next);
        next.IsActive = total.Next != null;
        return Ask(Text("LOGIN_BONUS_TOTAL"), "", [Text("DIALOG_OK")], token);
    }
}
