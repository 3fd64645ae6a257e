/*
 * Supplies the two-on-two parts of the sequence that MatchResultPresenterBase runs. The points
 * come from a Match2on2ResultModel that compares the standings before and after the match; rewards
 * and assist come from the doubles result of the manager. ShowPoints runs during the base's
 * Initialized, AfterFollowOffer near the end of its animation.
 */
using Performances;
using QV.Temporary;

namespace QV.MatchResult;

/// <summary>The player's phase after a two-on-two match.</summary>
public sealed class Match2on2ResultPresenter(Match2on2ResultView view, MatchResultManager manager) : MatchResultPresenterBase(view, manager)
{
    /// <summary>
    /// The event id is read once, when the presenter is constructed; a later change of
    /// TemporaryVariable does not reach the model.
    /// </summary>
    readonly Match2on2ResultModel model = new(
        DatabaseManager.Instance,
        TemporaryVariable.EventDoubles.EventId,
        manager.Before,
        manager.After
    );

    /// <summary>
    /// May be null, in which case there are no reward items and no assist, and the follow offer
    /// gets null.
    /// </summary>
    EventDoublesMatchResultVO? Result => Manager.EventDoublesMatchResultDo?.Result;

    protected override IReadOnlyList<GaugeStep> ExpSteps => RankExp.LastStep;

    /// <summary>
    /// Copied into the item type of the league result, since the base and the view work with that
    /// type only.
    /// </summary>
    protected override IReadOnlyList<MatchResultItemVO> RewardItems =>
        [
            .. (Result?.reward_items ?? []).Select(static item => new MatchResultItemVO
            {
                item_id = item.item_id,
                num = item.num,
                bonus_type = item.bonus_type,
            }),
        ];

    protected override MatchResultAssistVO? Assist =>
        Result?.assist is { } assist
            ? new()
            {
                id = assist.id,
                friend_status = assist.friend_status,
                user_rank = assist.user_rank,
                user_name = assist.user_name,
                message = assist.message,
                last_login_at = assist.last_login_at,
                captain_card_info = assist.captain_card_info,
            }
            : null;

    protected override void ShowPoints()
    {
        view.SetNowPoint(model.NowEventPoint);
        view.SetTotalPoint(model.TotalEventPoint);
        view.SetNextRewardPoint(model.NextRewardPoint);
        view.SetNextRewardImage(model.NextReward);
        // Only a reward of type Item with a master row opens the detail dialog. For other types,
        // or when the last reward has been reached and NextReward is null, no tap handler is
        // attached.
        if (
            model.NextReward is { RewardType: (int)RewardType.Item } next
            && DatabaseManager.Instance.ItemMasterTable.FindById(next.ResId) is { } item
        )
            OnTap(view.NextRewardIcon.IconButtonOnClickAsObservable(), _ => ShowItemDetail(item));
    }

    /// <summary>The resume data know of a star only when the match was settled before it was broken off.</summary>
    protected override Task AfterFollowOffer(bool wasOffered) =>
        Manager.ResumeDo?.IsStarAppearance == true || Result?.is_star_appearance == true
            ? Manager.Match.ShowAppearStarPlayer()
            : Task.CompletedTask;
}
