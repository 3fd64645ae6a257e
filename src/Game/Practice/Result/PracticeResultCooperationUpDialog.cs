/*
 * Plays the results page of a pair whose level rose. Load fetches the skeleton data of both and
 * has to finish before Play, which makes the figures from it. Play then goes through the entrance,
 * the help message, a tap, the pair's unlocked stories and the exit. Entrance and exit each merge
 * the tweens of both animation views into one sequence, so Hurried handles them together.
 */
using Performances;
using QV.Sound;

namespace QV.Practice;

/// <summary>The pair whose level rose runs in and high-fives below its new level.</summary>
public sealed class PracticeResultCooperationUpDialog(
    PracticeResultCooperationUpData pair,
    PracticeResultData data,
    ISoundPlayer sound,
    StoryUnlockDialog storyUnlock
) : PracticeResultPanel("CooperationUp")
{
    const string CUE_SHEET_NAME_PRACTICE_RESULT = "Se_UI_PracticeResult";
    const string CUE_NAME_PRACTICE_RESULT_COOPERATION_DEGREE_UP = "Se_UI_PracticeResult_CooperationDegreeUp";

    readonly CooperationUpCharaAnimation charaAnimation = new();
    readonly CooperationUpLevelUpAnimation levelUpAnimation = new(pair, PassMark(data.IsOpenedSubscription).At(Bottom, 0, -21, h: 42));
    readonly CanvasParticles confetti = Confetti.Rain();
    readonly Label helpMessage = Shout("Help", Text("PRACTICE_RESULT_COOPERATION_HELP"), Face.Lead);
    CharacterSkeletonData[] people = [];

    /// <summary>
    /// Makes PracticeResultManager fade its ground to 0, so that the field stays visible behind the
    /// pair.
    /// </summary>
    public override bool IsOnField => true;

    protected override INode[] Content()
    {
        helpMessage.Object.IsActive = false;
        return [charaAnimation, levelUpAnimation.At(Center, 0, 276, 690, 180), confetti, helpMessage.At(Bottom, 0, 60)];
    }

    public override async Task Load()
    {
        // The sound sheet is not awaited; Load ends when the character data is there.
        sound.LoadSe(CUE_SHEET_NAME_PRACTICE_RESULT).Forget();
        people = [.. await PracticeOperationSceneModel.GetCharacterSkeletonData([pair.FirstId, pair.SecondId])];
    }

    public override async Task Play()
    {
        charaAnimation.CreateCharas(people);
        sound.PlaySe(CUE_SHEET_NAME_PRACTICE_RESULT, CUE_NAME_PRACTICE_RESULT_COOPERATION_DEGREE_UP);
        // The run takes one second, so the high-five, the voice and the confetti all come at
        // second 1. Speak is not awaited, and a long voice line does not hold up the page.
        await Hurried(
            levelUpAnimation
                .PlayFadeInAnimation()
                .CallAt(1, confetti.Play)
                .Insert(0, charaAnimation.PlayCharaRunInAnimation(() => Speak().Forget()))
        );
        helpMessage.Object.IsActive = true;
        // In the tutorial there is neither a next button nor a wait for a tap; it goes straight on
        // to the stories.
        if (!Tutorial.IsTutorial)
        {
            FadeNextIn();
            await WaitForTap();
        }
        // The pair stays on the field until this dialog's task has ended.
        await storyUnlock.ShowDialog(StoryUnlockElementData.StoryType.COMBINATION, data.ReleaseCombinationStoryList, Lifetime);
        helpMessage.Object.IsActive = false;
        confetti.Stop();
        await Hurried(charaAnimation.PlayCharaRunOutAnimation().Insert(0, levelUpAnimation.PlayFadeOutAnimation()));
    }

    async Task Speak()
    {
        // In auto mode the last menu's player is still telling how it went.
        await Wait.While(() => sound.IsVoicePlaying, Lifetime);
        // The player has led on meanwhile.
        if (!Object.IsActive)
            return;
        // Next(2) gives 0 or 1, so either of the two speaks with equal chance; the line is chosen
        // by the new level.
        int speaker = App.Current.Random.Next(2) == 1 ? pair.SecondId : pair.FirstId;
        sound.PlayVoiceByCharacterVoiceMaster(new PracticeResultVoiceDataReader(speaker).GetValue(pair.NextLevel));
    }
}
