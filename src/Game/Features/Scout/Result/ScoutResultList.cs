/*
 * Lays out the rewards of a draw and reports taps on them. CreateGetObjectList clears both
 * containers, then fills the scroll list when there are more than SET_NUM rewards and the plain
 * group otherwise. Create picks the view by reward type, and the views push their taps into two
 * subjects. AutoSmooth afterwards relies on whether the list was made active.
 */
using QV.Card;
using R3;
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>The rewards of a draw in rows of five. More than two rows scroll.</summary>
public sealed class ScoutResultList : SceneView
{
    const float SingleScale = 1.7f;
    static readonly Vector2 Pitch = new(288, 380);

    readonly ScoutCustomList resultList = Scroll(
        "Rows",
        new ScoutCustomList { Content = Group("Content").Rect, ElementSize = Pitch.Y },
        hasBar: false
    );
    readonly SceneObject underTenRotRoot = Group("Few");
    /// <summary>
    /// Listeners subscribe to the subjects and not to the tiles, so their subscriptions outlast a
    /// refill.
    /// </summary>
    readonly Subject<int> cardTaps = new();
    readonly Subject<ItemMaster> itemTaps = new();

    public Observable<int> CardTaps => cardTaps;
    public Observable<ItemMaster> ItemTaps => itemTaps;

    protected override SceneObject Build() => Group("Results", underTenRotRoot, resultList.At(Fill));

    public void CreateGetObjectList(ScoutExecApiData draw, IReadOnlyDictionary<int, Sprite> cardSprites)
    {
        var rewards = draw.ResponseDo.result;
        // The tutorial counts from an empty collection, so the first copy of a card shows as new
        // whatever the player holds.
        int[] limitBreaks = ScoutResultModel.CountLimitBreaks(rewards, UserProxy.IsTutorial ? new Dictionary<int, int>() : draw.HeldBefore);
        // Rounds up: 11 rewards in rows of five make 3 rows.
        int rows = (rewards.Length + RESULT_HORIZONTAL_NUM - 1) / RESULT_HORIZONTAL_NUM;
        int columns = Math.Min(rewards.Length, RESULT_HORIZONTAL_NUM);
        bool scrolls = resultList.Object.IsActive = rewards.Length > SET_NUM;
        underTenRotRoot.DestroyChildObject();
        resultList.Content.Object.DestroyChildObject();
        resultList.Content.Size = new(Rect.Width, rows * Pitch.Y);
        resultList.InitializeScrollList(rows - 1);
        foreach (var (i, reward) in rewards.Index())
        {
            // A reward of another type leaves its place empty, as the index still counts on.
            if (Create(reward, limitBreaks[i], i, cardSprites) is not { } made)
                continue;
            var (row, column) = Math.DivRem(i, RESULT_HORIZONTAL_NUM);
            // Positions are measured from the centre. With 7 rewards (2 rows, 5 columns), index 6
            // is row 1, column 1, so x = (1 - 2) × 288 = -288 and y = (0.5 - 1) × 380 = -190. A
            // short last row thus starts at the left instead of being centred.
            var at = new Vector2(column - (columns - 1) / 2f, (rows - 1) / 2f - row) * Pitch;
            var size = CardImageLargeController.Natural;
            var slot = Group("Slot", made).At(Center, at.X, at.Y, size.X, size.Y);
            if (rewards.Length == 1)
                slot.Rect.LocalScale = new(SingleScale, SingleScale, 1);
            (scrolls ? resultList.Content.Object : underTenRotRoot).AddChild(slot);
        }
    }

    SceneView? Create(ScoutExecResultResponseVO reward, int limitBreak, int place, IReadOnlyDictionary<int, Sprite> cardSprites) =>
        (RewardType)reward.reward_type switch
        {
            RewardType.Card => new ResultCardObjectValiant(reward, limitBreak, place, cardSprites, cardTaps.OnNext),
            RewardType.Item => new ResultItemObject(reward, place, itemTaps.OnNext),
            _ => null,
        };

    /// <summary>Scrolls a long list to its end and back, so that the player sees that it goes on.</summary>
    public async Task AutoSmooth()
    {
        // The list is active only for a draw that scrolls, so a short one returns at once.
        if (!resultList.Object.IsActive)
            return;
        foreach (int row in new[] { resultList.ListSize - 1, 0 })
        {
            resultList.SmoothAnimation(row, SCOUT_UI_DELAY_DURATION);
            await Wait.While(() => resultList.IsSmoothing, Lifetime);
        }
    }
}
