/*
 * Supplies the league parts of the sequence that MatchResultPresenterBase runs, with the figures
 * of a MatchResultModel. ShowPoints prepares the page, RunBars moves the school and league gauges
 * beside that of the experience, AfterRankUp shows the class-up displays, and AfterFollowOffer
 * reports event points and moves the tutorial on.
 */
using Performances;

namespace QV.MatchResult;

/// <summary>The player's phase after a league match.</summary>
public sealed class MatchResultPresenter(MatchResultView view, MatchResultManager manager) : MatchResultPresenterBase(view, manager)
{
    readonly MatchResultModel model = new(DatabaseManager.Instance, manager.Before, manager.After);

    protected override IReadOnlyList<GaugeStep> ExpSteps => RankExp.Steps;
    protected override IReadOnlyList<MatchResultItemVO> RewardItems => Manager.MatchResultDo?.reward_items ?? [];
    protected override MatchResultAssistVO? Assist => Manager.MatchResultDo?.assist;
    /// <summary>
    /// Decides, together with ExpSteps, whether the base plays the gauge sound. A step without gain
    /// counts too.
    /// </summary>
    protected override bool HasRunningBars => model.LeagueSteps.Count > 0 || model.Schools.Any(static school => school.Steps.Count > 0);

    protected override void ShowPoints()
    {
        // Has to precede RunBars, which runs the rows created here; SchoolUiList is empty before.
        view.InitializeSchoolUi(model.Schools);
        view.SetLeaguePoint(model.GainLeaguePoint);
        view.LeagueBar.Prepare(model.LeagueSteps);
        if (model.LeagueClass is { } leagueClass)
            view.SetLeagueIcon(leagueClass);
        view.ClassUpOccursPresenter.Initialize(Sound);
        view.LeagueClassUp.InitializeSe(Sound);
    }

    protected override async Task RunBars()
    {
        // The gauges run at the same time, and the remaining points appear only when the slowest
        // has finished.
        await Task.WhenAll(
            view.SchoolUiList.Select(static row => row.SchoolStoryPointBarRoutine())
                .Append(view.LeagueBar.RunSteps(model.LeagueSteps, Lifetime))
        );
        view.SetRemainLeaguePoint(model.RemainLeaguePoint);
    }

    protected override async Task AfterRankUp()
    {
        // In the highest class RemainLeaguePoint is null, which is not equal to 0, so no notice
        // appears. It is also left out when the result reports is_class_up_status.
        if (model.RemainLeaguePoint == 0 && Manager.MatchResultDo?.is_class_up_status != true)
            await view.ClassUpOccursPresenter.UpdateTitleAnimation();
        if (model is { IsClassChanged: true, LeagueClass: { } reached })
            await ShowLeagueClassRankUp(reached);
    }

    async Task ShowLeagueClassRankUp(LeagueClassMaster reached)
    {
        // Both emblems are loaded, one after the other, before the display is initialized with
        // them.
        Task<Sprite?> Emblem(int id) => Manager.SceneAssetManager!.LoadImmediatelyAsync<Sprite>(LeagueClassInfo.GetPath(id), Lifetime);
        var display = view.LeagueClassUp;
        await display.Initialize(
            true,
            await Emblem(Manager.Before.LeagueClassId),
            await Emblem(reached.Id),
            reached.Name,
            model.ClassUpItems
        );
        await display.WaitForTap();
        await display.End();
    }

    protected override async Task AfterFollowOffer(bool wasOffered)
    {
        if (Manager.MatchResultDo?.event_rewards is { Length: > 0 } points)
            await EventResultPointsDialog.Tell(points, Lifetime);
        // When a follow was offered, OfferFollow has already advanced the tutorial; without an
        // offer those steps are jumped over here.
        if (Manager.IsTutorial && !wasOffered)
            QVSystemScene.GetInstance()!.JumpTutorial("high_touch");
    }
}
