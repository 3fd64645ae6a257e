/*
 * Lists an event's point rewards as rows with points, icon, name, amount and a mark for those
 * already reached. Show fills the list through EventRewardRow.OfPoints, and ScrollToNext relies on
 * the ascending order that this gives, so it belongs after Show. Taps on the icons come out
 * through IconTaps, and the owner decides what they open.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.UI;

/// <summary>The rewards for an event's points; those that the player has reached are marked. It is 1110 units wide.</summary>
public sealed class EventPointRewardList : SceneView
{
    public const float Width = 1110;

    public ListView<EventRewardRow> Rewards { get; } = List("PointRewards", static () => new RewardCell(), new(1056, 144));

    public Observable<EventRewardRow> IconTaps => Rewards.Each<RewardCell>(static cell => cell.Icon.IconButtonOnClickAsObservable());

    protected override SceneObject Build() => Group("Points", Rewards.At(Fill));

    public void Show(int eventId, int point) => Rewards.Show(EventRewardRow.OfPoints(eventId, point));

    /// <summary>Scrolls to the first reward that the player has not reached.</summary>
    public async Task ScrollToNext()
    {
        // The list gets its size, and resets its own position, in its first frame.
        await Wait.Frame(Lifetime);
        await Wait.Frame(Lifetime);
        // The number of reached rows at the start is also the index of the first one not reached.
        // With rewards at 100, 200 and 300 points and a player at 250, two rows are skipped and
        // the third comes first.
        Rewards.SetAnchoredPosition(Rewards.Rows.TakeWhile(static row => row.IsHave).Count());
        // Near the end, or when all rewards are reached, that position would lie beyond the last
        // row, so the offset is held to the room there is to scroll.
        Rewards.Offset = Vector2.Min(Rewards.Offset, Rewards.Room);
    }

    sealed class RewardCell : Cell<EventRewardRow>
    {
        public readonly RewardResIcon Icon = new();

        readonly Label title = Line("Title", "", Face.Number, Tone.Deep, TextAlign.Right);
        readonly Label itemName = Line("Name", "", Face.Lead);
        readonly Label amount = Line("Amount", "", Face.Number, Tone.Muted);
        readonly TextPlate have = Tag("Have", Text("EVENT_REWARD_REACHED"), Tone.Good);

        protected override SceneObject Build() =>
            Kit.Row(
                "PointReward",
                Tone.Main,
                title.At(Left, 57, 0, 186, 48),
                Group("Icon", Icon.At(Fill)).At(Left, 276, -15, 108, 135),
                itemName.At(TopLeft, 408, 21, 480, 48),
                amount.At(BottomLeft, 408, 21, 300, 48),
                have.At(Right, 27, 0, h: 48)
            );

        protected override void Show(EventRewardRow row)
        {
            title.Text = Text("EVENT_DOUBLES_REWARD_SCORE_CELL_TITLE", row.TargetPoint);
            itemName.Text = row.Name;
            amount.Text = Text("EVENT_DOUBLES_REWARD_ITEM_AMOUNT", row.Amount);
            // Set in both directions, so that a cell given another row does not keep the mark of
            // the previous one.
            have.Object.IsActive = row.IsHave;
            Icon.SetData(row.Icon);
        }
    }
}
