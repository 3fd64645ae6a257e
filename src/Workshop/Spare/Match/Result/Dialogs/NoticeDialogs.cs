/*
 * Builds framed one-button dialogs for a league promotion, a rank-up, unlocked stories and a
 * card's picture. Each takes its data through the constructor, and those with a body turn it into
 * nodes in Content. The league and card dialogs also read DatabaseManager there, so they need its
 * tables, while the others show only what the caller passes.
 */
using QV.Common;
using QV.Common.ResIcon;

namespace QV.MatchResult;

// Plain dialogs for what the result celebrates with performers. The scene "ResultParts" shows them.

public sealed class LeaguePromotionDialog(LeagueClassMaster classInfo) : FrameDialog("LeaguePromotionDialog", DialogSize.Medium, buttons: 1)
{
    protected override IReadOnlyList<INode> Content()
    {
        var emblem = new LeagueIconDataView().At(Left, 30, 0, 300, 300);
        emblem.Init(classInfo.Id);
        // Select is lazy: the icons are created once, when the spread below runs through the
        // rewards.
        var rewards = DatabaseManager.Instance.LeagueRewards(classInfo.ClassUpRewardGroupId).Select(Icon);
        return
        [
            emblem,
            Line("ClassName", classInfo.Name + "に昇格しました", Face.Title).At(Left, 380, 100, 640, 60),
            Across(18, [.. rewards]).Aligned(0).At(Left, 380, -50, 640, 150),
        ];

        static RewardResIcon Icon(LeagueRewardMaster reward)
        {
            var icon = new RewardResIcon().WithSize(120, 150);
            icon.SetData(new(reward.RewardType, reward.RewardId, reward.RewardNum));
            return icon;
        }
    }
}

public sealed class PromotionTelop() : FrameDialog("PromotionTelop", DialogSize.Small, buttons: 1);

/// <summary>
/// Nothing is calculated here, so the caller has to keep the limits from before the rank-up: 50 and
/// 52 for AP are shown as "50 → 52".
/// </summary>
public sealed class RankUpDialog(int rank, int beforeAp, int beforeFollow, int afterAp, int afterFollow)
    : FrameDialog("RankUpDialog", DialogSize.Medium, buttons: 1)
{
    protected override IReadOnlyList<INode> Content() =>
        [
            Down(
                    18,
                    Label("Rank", $"{rank}", Face.Score, Tone.Main),
                    Label("Ap", $"{Text("MATCH_RESULT_AP_LIMIT")}　{beforeAp} → {afterAp}", Face.Talk),
                    Label("Follow", $"{Text("MATCH_RESULT_FOLLOWER_LIMIT")}　{beforeFollow} → {afterFollow}", Face.Talk)
                )
                .Aligned(0.5f),
        ];
}

public sealed class ReleaseStoryDialog(IReadOnlyList<Formation> formations)
    : FrameDialog("ReleaseStoryDialog", DialogSize.Medium, buttons: 1)
{
    /// <summary>
    /// Makes one plate for each formation, in the order of the list. An empty list gives an empty
    /// column.
    /// </summary>
    protected override IReadOnlyList<INode> Content() => [Down(12, [.. formations.Select(Plate)]).Aligned(0.5f)];

    /// <summary>
    /// Reads only the story text, so the character, closeness and school of a formation have no
    /// effect on its plate.
    /// </summary>
    static SceneObject Plate(Formation formation) =>
        Well("Plate", Line("storyNameText", formation.ReleasStoryNameText, Face.Lead).At(Fill, 30)).WithSize(840, 72);
}

public sealed class ClosenessDialog(int cardId) : FrameDialog("ClosenessDialog", DialogSize.Medium, buttons: 1)
{
    /// <summary>
    /// An id without a card gives an empty frame instead of an error. Otherwise the picture depends
    /// on both the master row and the user's own data for that card.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        DatabaseManager.Instance.CardMasterTable.FindById(cardId) is { } card
            ? [Image("Card", card.GetCardNameLarge(CardMaster.GetUserCardDO(cardId))).At(Center, 0, 0, 252, 360)]
            : [];
}

/// <summary>A character of a result, and the story that was unlocked for him.</summary>
public sealed record Formation(int CharacterId, int Closeness, Formation.SchoolEnum SchoolType, bool IsMaxCloseness)
{
    public enum SchoolEnum
    {
        None,
        Nagihama,
        Shirakaba,
        Tekkyo,
        Hoshimi,
        Suzaku,
    }

    /// <summary>
    /// Can be set only at creation. A formation made without it shows this text on its plate.
    /// </summary>
    public string ReleasStoryNameText { get; init; } = "カード名 1話が解放されました";
}
