using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>The pair whose level rose runs in and high-fives below its new level.</summary>
sealed class PracticeResultCooperationUpDialog(
    PracticeResultCooperationUpData pair,
    PracticeResultData data,
    ISoundPlayer sound,
    StoryUnlockDialog storyUnlock
) : PracticeResultPanel("CooperationUp")
{
    const string CUE_SHEET_NAME_PRACTICE_RESULT = "Se_UI_PracticeResult",
        CUE_NAME_PRACTICE_RESULT_COOPERATION_DEGREE_UP = "Se_UI_PracticeResult_CooperationDegreeUp";
    const float DurationAnimation = 1,
        StartX = 1500,
        EndX = 138,
        Floor = -370;

    readonly SceneObject stage = Group("Figures");
    readonly Label levelUpText = Shout("Caption", Text("PRACTICE_RESULT_COOPERATION_UP"), Face.Count, Tone.Lemon),
        nextLevelText = Line("NextLevel", $"{pair.NextLevel}", Face.Score, Tone.Coral, TextAlign.Center),
        helpMessage = Shout("Help", Text("PRACTICE_RESULT_COOPERATION_HELP"), Face.Lead);
    readonly CanvasGroup rootCanvasGroup = new() { Alpha = 0 };
    readonly CanvasParticles confetti = Confetti.Rain();
    SceneObject rootTrans = null!;
    CharacterSkeletonData[] people = [];

    public override bool IsOnField => true;

    protected override INode[] Content()
    {
        static string NameOf(int id) => DatabaseManager.Instance.CharacterMasterTable.FindById(id)?.FullName ?? "";
        rootTrans = Panel(
            "Level",
            Band("Names", $"{NameOf(pair.FirstId)} × {NameOf(pair.SecondId)}").At(Top, 0, -27, h: 57),
            Line("PrevLevel", Text("PRACTICE_RESULT_COOPERATION_PREV_LEVEL") + pair.PrevLevel, Face.Hero, Tone.Muted, TextAlign.Right)
                .At(Center, -165, -15, 240, 84),
            Icon("Arrow", "right", Tone.Main).At(Center, 15, -15, 60, 60),
            nextLevelText.At(Center, 150, -12, 180, 132),
            PassMark(data.IsOpenedSubscription).At(Bottom, 0, -21, h: 42),
            levelUpText.At(Top, 0, -141)
        );
        rootTrans.At(Center, 0, 276, 690, 180).With(rootCanvasGroup).Transform.LocalScale = new(0, 0, 1);
        (nextLevelText.Alpha, helpMessage.Object.IsActive) = (0, false);
        return [stage, rootTrans, confetti, helpMessage.At(Bottom, 0, 60)];
    }

    public override async Task Load()
    {
        sound.LoadSe(CUE_SHEET_NAME_PRACTICE_RESULT).Forget();
        people = [.. await PracticeOperationSceneModel.GetCharacterSkeletonData([pair.FirstId, pair.SecondId])];
    }

    public override async Task Play()
    {
        Character[] figures = people is [var left, var right] ? [Stand(left, -1), Stand(right, 1)] : [];
        sound.PlaySe(CUE_SHEET_NAME_PRACTICE_RESULT, CUE_NAME_PRACTICE_RESULT_COOPERATION_DEGREE_UP);
        await Hurried(PlayFadeInAnimation().Insert(0, Run(figures, EndX).Call(() => HighFive(figures))));
        helpMessage.Object.IsActive = true;
        if (!Tutorial.IsTutorial)
        {
            FadeNextIn();
            await WaitForTap();
        }
        await storyUnlock.ShowDialog(StoryUnlockElementData.StoryType.COMBINATION, data.ReleaseCombinationStoryList, Lifetime);
        helpMessage.Object.IsActive = false;
        confetti.Stop();
        foreach (var figure in figures)
            figure.SetSkeletonFlip(figure == figures[0] ? SkinDirection.LL : SkinDirection.RR);
        await Hurried(Run(figures, StartX).Insert(0, rootCanvasGroup.FadeTo(0, DurationAnimation)));
    }

    Character Stand(CharacterSkeletonData person, int side) =>
        new UiCharacterPresenter.CharacterSettings(
            "Figure",
            new(side * StartX, Floor),
            1.1f,
            side < 0 ? SkinDirection.RR : SkinDirection.LL
        ).InstantiateCharacter(static () => new(), stage, person);

    static Sequence Run(Character[] figures, float distance)
    {
        var run = Tween.Sequence();
        foreach (var figure in figures)
        {
            figure.SetAnimation(MenuName.Common, nameof(AnimationName.Run), loop: true);
            run.Insert(0, figure.MoveXTo(figure == figures[0] ? -distance : distance, DurationAnimation, Ease.Linear));
        }
        return run;
    }

    void HighFive(Character[] figures)
    {
        if (figures.Length == 0)
            return;
        figures.Foreach(static figure => figure.PoseAnimation(PoseType.Hightouch, loop: false));
        Tween.Sequence().CallAt(0.25f, figures[0].PlayClapParticle).RealTime().Play(Lifetime).Forget();
        int speaker = App.Current.Random.Next(2) == 1 ? pair.SecondId : pair.FirstId;
        sound.PlayVoiceByCharacterVoiceMaster(new PracticeResultVoiceDataReader(speaker).GetValue(pair.NextLevel));
    }

    Sequence PlayFadeInAnimation()
    {
        nextLevelText.Transform.LocalScale = new(2, 2, 1);
        return Tween
            .Sequence()
            .Append(rootTrans.ScaleTo(1, DurationAnimation, Ease.OutElastic))
            .Join(rootCanvasGroup.FadeTo(1, DurationAnimation))
            .CallAt(1, confetti.Play)
            .Insert(1.2f, nextLevelText.FadeTo(1, 0.3f * DurationAnimation))
            .Join(nextLevelText.ScaleTo(1, 0.3f * DurationAnimation, Ease.OutElastic))
            .Append(levelUpText.FadeTo(0, DurationAnimation));
    }
}
