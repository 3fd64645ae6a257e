/*
 * Prepares rewards and vote items as rows of finished text, and draws such a row in the vote's
 * dialogs. The lookups in the master tables happen once, when Of makes the data; Show only copies
 * the result into the labels.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.EventVote;

/// <summary>A reward, or a chosen vote item, with its texts.</summary>
public sealed record EventVoteItemListCellData(ResIconData Icon, string Name, string Description, int Amount, bool IsReceived = false)
{
    /// <summary>
    /// Only items and user titles get a description. A missing master row or name becomes an empty
    /// text, so the labels never receive null from here.
    /// </summary>
    public static EventVoteItemListCellData Of(RewardType type, int id, int amount)
    {
        var tables = DatabaseManager.Instance;
        string? description = type switch
        {
            RewardType.Item => tables.ItemMasterTable.FindById(id)?.Description,
            RewardType.UserTitle => tables.TitleMasterTable.FindById(id)?.Description,
            _ => null,
        };
        return new(new((int)type, id), tables.RewardName((int)type, id) ?? "", description ?? "", amount);
    }
}

/// <summary>A row of the vote's dialogs.</summary>
sealed class EventVoteItemListCell : Cell<EventVoteItemListCellData>
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label description = Line("Description", "", Face.Note, Tone.Muted);
    readonly Label amount = Line("Amount", "", Face.Number, align: TextAlign.Right);
    readonly TextPlate received = Tag("Received", Text("EVENT_VOTE_RECEIVED"), Tone.Good);

    public Observable<Unit> IconTaps => icon.IconButtonOnClickAsObservable();

    protected override SceneObject Build() =>
        Well(
            "Item",
            icon.At(Left, 24, 0, 87, 87),
            name.At(TopLeft, 135, 12, 480, 45),
            description.At(BottomLeft, 135, 12, 660, 36),
            amount.At(Right, 30, 0, 120, 48),
            received.At(TopRight, 168, 15)
        );

    /// <summary>
    /// Sets every changing part, the received tag included, because a cell can be given another row
    /// later and must keep nothing of the last.
    /// </summary>
    protected override void Show(EventVoteItemListCellData row)
    {
        icon.SetData(row.Icon);
        name.Text = row.Name;
        // The label is a single line, so line breaks become full-width spaces.
        description.Text = row.Description.Replace('\n', '　');
        amount.Text = $"×{row.Amount.ToStringThousandSeparator()}";
        received.Object.IsActive = row.IsReceived;
    }
}
