/*
 * Opens the vote view on a model built from master data instead of a server reply, so that it
 * works whatever the date. The view is initialized with the model first, then set to the first
 * phase, and only then are the buttons shown or hidden and given their actions.
 */
using QV.EventVote;

namespace QV.Tools;

/// <summary>
/// Shows the vote at any date, with the two buttons that are normally hidden: one adds points, the other changes to the next phase.
/// </summary>
public sealed class VoteTest(EventVoteView view) : MenuSceneBase
{
    static readonly EventPhase[] Phases = [EventPhase.Open, EventPhase.Counting, EventPhase.Results];

    protected override async Task Initialize()
    {
        var tables = DatabaseManager.Instance;
        var vote = tables.EventMasterTable.Rows.First(static row => QVConstants.EventVote.IsVoteEvent(row.EventType));
        var targets = tables.EventVoteMasterTable.Rows.Where(row => row.EventId == vote.Id);
        // Targets get made-up rates by their order: 0, 30, 60 and so on.
        var model = new EventVoteModel(
            vote,
            new()
            {
                vote_targets =
                [
                    .. targets.Select(
                        static (row, i) => new EventVoteTopDataVO.VoteTarget { target_id = row.TargetId, achievement_rate = i * 30 }
                    ),
                ],
            }
        );
        await view.Initialize(model);
        int points = 0;
        int phase = 0;
        view.UpdateStatus(model, Phases[phase]);
        view.AchivementButton.Object.IsActive = false;
        view.BonusButton.Object.IsActive = view.ShopButton.Object.IsActive = true;
        // The running total is sent, not the increase: 1000, 2000, 3000.
        OnTap(view.BonusButton, () => view.SetPersonalPoint(points += 1000));
        // The remainder leads from Results back to Open.
        OnTap(view.ShopButton, () => view.UpdateStatus(model, Phases[phase = (phase + 1) % Phases.Length]));
    }
}
