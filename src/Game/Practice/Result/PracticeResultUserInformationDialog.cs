/*
 * Plays the final page of the results as one chain of awaited steps. Play slides the panel in
 * while rank, menus and school points count up, then shows rank-up, event points and unlocked
 * stories one after another, and lastly the speaker's words and the rewards. A tap completes the
 * counting or the reward row; another one leaves the panel, which slides out on the other side.
 * Content places the child views that these steps animate.
 */
using Performances;
using QV.Anim2D;
using QV.Sound;

namespace QV.Practice;

/// <summary>The last panel: rank, menus, school points and rewards, with what they have unlocked in between.</summary>
public sealed class PracticeResultUserInformationDialog(PracticeResultData data, ISoundPlayer sound, StoryUnlockDialog storyUnlock)
    : PracticeResultPanel("Summary")
{
    /// <summary>
    /// Seconds for one whole level of a gauge. The school rows use it too, so a change alters their
    /// bars as well as the rank's: 3.5 to 5 takes 1.5 × 0.4 = 0.6 s.
    /// </summary>
    public const float DURATION_GAUGE_MAX = 0.4f;
    public const float DURATION_GET_POINT_UP = 1;
    const float SlideTime = 0.3f;
    const float Slide = 200;
    const float TutorialShowTime = 3;

    readonly RankPanel playerRank = new();
    readonly PracticeResultMenuController resultMenuController = new(data.UserInfoDialogData.PracticeMenuResultList);
    readonly PracticeSchoolPointController schoolPointController = new(data.UserInfoDialogData.PracticeResultSchoolPointList);
    readonly PracticeResultRewardItemScrollController rewardItemScrollController = new();
    readonly PracticeMenuBonusView categoryBonusLabel = new();
    readonly ResultSpeaker speaker = new(PracticeResultManager.Order + 1);

    /// <summary>The first of the set, or the second if the first has just told how the last menu went: he would say the same again.</summary>
    readonly int speakerId = data
        .TeamInfoDataList.Select(static member => member.CharaId)
        .OrderBy(static id => new PracticeVoiceDataReader().GetFileNames(id).Contains(RIVudadAroduvo.Instance!.GetVoiceSource.CueSheet))
        .FirstOrDefault();

    PracticeResultUserInformationDialogData Info => data.UserInfoDialogData;

    protected override INode[] Content()
    {
        static TextPlate Title(string key) => Band("Title", Text(key)).At(TopLeft, -12, -21, h: 54);
        var campaign = Tag("ItemUp", Text("PRACTICE_RESULT_ITEM_UP"), Tone.Coral).At(TopRight, 24, -18, h: 42);
        campaign.Object.IsActive = data.IsOpenedGetItemUpCampaign;
        return
        [
            Heading(Text("PRACTICE_RESULT_TITLE")),
            PassMark(data.IsOpenedSubscription).At(TopRight, 72, 90, h: 48),
            // Above the speaker: somebody with his arms akimbo would hide the numbers beside him.
            Group(
                    "Figures",
                    playerRank.At(TopLeft, 66, 213, 780, 240),
                    Panel(
                            "Menus",
                            Title("PRACTICE_RESULT_MENUS"),
                            categoryBonusLabel.At(TopRight, 18, -15, 420, 42),
                            resultMenuController.At(Fill).Below(36)
                        )
                        .At(TopLeft, 66, 501, 780, 240),
                    Panel("Schools", Title("MATCH_RESULT_SCHOOL_POINT"), schoolPointController.At(Fill).Below(48))
                        .At(TopLeft, 882, 213, 612, 528),
                    Panel("Rewards", Title("PRACTICE_RESULT_REWARDS"), campaign, rewardItemScrollController.At(Fill).Below(42, 12))
                        .At(TopLeft, 66, 789, 1428, 234)
                )
                .With(new Canvas { Order = PracticeResultManager.Order + 2 }),
            speaker.At(BottomRight, 24, 0, 390, 820),
        ];
    }

    public override async Task Play()
    {
        // An empty set gives id 0, and then no speaker is loaded. Loading is not awaited, so the
        // count starts without him.
        if (speakerId > 0)
            speaker.Load(speakerId).Forget();
        Opacity.Alpha = 0;
        Rect.AnchoredPosition = new(Slide, 0);
        await Hurried(CountUp());
        playerRank.SetRemainPoint(Info.RankRestPoint);
        // The ranks carry their progress as a fraction, so only the whole parts are compared: 4.9
        // to 5.1 is a rank-up, 5.1 to 5.9 is not.
        if ((int)Info.NextRank > (int)Info.PrevRank)
            await ShowRankUp();
        if (data.EventRewardList.Count > 0)
            await ShowEventPoints();
        await storyUnlock.ShowDialog(StoryUnlockElementData.StoryType.SCHOOL, data.ReleaseStoryList, Lifetime);
        await storyUnlock.ShowDialog(StoryUnlockElementData.StoryType.EVENT, data.ReleaseEventStoryList, Lifetime);
        UiHooks.Current.NotifyIfHasMessage();
        Comment();
        // Shown before the rewards appear, so the button is there during their animation. A tap
        // then only completes that; WaitForTap listens afterwards and needs a new one.
        ShowNext();
        await Hurried(rewardItemScrollController.ShowElementsSequence(Info.PracticeResultRewardItemList));
        Tutorial.NextTutorialStep();
        await WaitForTap();
        Tutorial.NextTutorialStep();
        // Played directly and not through Hurried, so a tap does not cut the exit short.
        await Tween.Sequence().Append(Opacity.FadeTo(0, SlideTime)).Join(this.MoveXTo(-Slide, SlideTime)).Play(Lifetime);
    }

    /// <summary>Shows what the speaker says about the best menu.</summary>
    void Comment()
    {
        if (Info.PracticeMenuResultList is { Count: > 0 } results)
            speaker.Say(new PracticeVoiceDataReader().GetValueForResult(speakerId, results.Max(static menu => menu.Result)), sound);
    }

    Sequence CountUp()
    {
        // The number stays at the old rank even when the bar runs over into the next level.
        // ShowRankUp changes it.
        playerRank.SetRank((int)Info.PrevRank);
        playerRank.SetExpPoint("0");
        return Tween
            .Sequence()
            .Append(Opacity.FadeTo(1, SlideTime))
            .Join(this.MoveXTo(0, SlideTime, Ease.OutBack))
            .CallAt(SlideTime, () => categoryBonusLabel.SetDisplayContents(data.CategoryBonusDescriptionList))
            .Join(playerRank.ExpBar.GetGaugeAnimation(Info.PrevRank, Info.NextRank, DURATION_GAUGE_MAX))
            .Join(
                Tweens.Value(
                    0,
                    Info.PlayerRankUpGetPoint,
                    DURATION_GET_POINT_UP,
                    gain => playerRank.SetExpPoint(((int)gain).ToStringThousandSeparator())
                )
            )
            .Join(resultMenuController.ShowElementsSequence())
            .Join(schoolPointController.ShowElementsSequence());
    }

    async Task ShowRankUp()
    {
        // Runs beside the celebration and changes the number after 1 s. It is awaited last, so the
        // new rank stands even if Show returns at once.
        var renaming = Tween.Sequence().CallAt(1, () => playerRank.SetRank((int)Info.NextRank)).Play(Lifetime);
        var rankUpDialog = new PracticeResultPlayerRankUpDialog(sound);
        Object.Parent!.AddChild(rankUpDialog.Open());
        await rankUpDialog.Show((int)Info.PrevRank, (int)Info.NextRank);
        await renaming;
    }

    async Task ShowEventPoints()
    {
        var telling = EventResultPointsDialog.Tell(data.EventRewardList, Lifetime);
        // In the tutorial the dialog gets 3 s; if it is still open then, the back key is pressed
        // for the player. The task is awaited in either case, so the stories come only after it
        // has ended.
        if (Tutorial.IsTutorial && !await Wait.Within(TutorialShowTime, telling, Lifetime))
            DialogManager.Instance.CurrentShowDialog?.OnClickAndroidBackKey();
        await telling;
    }
}
