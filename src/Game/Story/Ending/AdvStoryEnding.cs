using QV.Sound;
using QV.Story;
using static QV.QVConstants.Story;
using static QV.QVConstants.Story.School;

namespace QV.ADV;

/// <summary>The end of a read: report it, show its rewards, offer the next episode, leave the scene.</summary>
public sealed partial class AdvStoryEnding : Component
{
    bool isReadComplete;

    /// <summary>The player's choice about voices, which carries over to the next episode.</summary>
    public bool DefaultVoiceFlag { get; set; }

    static StoryDataController State => StoryDataController.Instance;
    static SceneTransitioner Transitioner => SceneTransitioner.Instance;
    static PracticeSceneFadeManager Cover => PracticeSceneFadeManager.Instance;

    /// <summary>Music fades out, since the curtain does not hide that it breaks off.</summary>
    public static void StopSounds()
    {
        const float musicFade = 0.3f;
        if (RIVudadAroduvo.Instance is not { } sound)
            return;
        sound.StopBgm(musicFade);
        // The fade would also hold for all later stops.
        sound.SetPrepareStopBGM(0);
        sound.StopSe();
        sound.StopVoice();
    }

    /// <summary>True only for the first caller: the script's end, a skip and the "nextScene" command may meet.</summary>
    public bool Claim() => !isReadComplete && (isReadComplete = true);

    public async Task OnReadComplete()
    {
        if (!Claim())
            return;
        await UntilNoDialog();
        if (State.IsDebugScene)
        {
            await Leave();
            return;
        }
        State.SetLocalPresStoryInfo(State.StoryInfo);
        if (UserProxy.IsTutorial)
            await OnCheckTutorialStep();
        else
        {
            await OnCheckGetReward();
            await OnCheckNextStory();
        }
    }

    async Task OnCheckGetReward()
    {
        var type = (StoryType)State.ReadStoryMode;
        // The other stories, such as the prologue, are open in any order.
        bool isInOrder = type == StoryType.Other || IsAlreadyPrevReadScenario(type, State.EpisodeID);
        if (ProxyBase.User == null || State.IsReadStory(State.ReadStoryMode, State.EpisodeID) || !isInOrder)
            return;
        var answer = await StoryProxy.Instance.StoryEndRequest(type, State.EpisodeID, Lifetime, CallOptions.OwnErrors);
        if (answer.IsOk)
        {
            await StoryDialogExecutor.OnAdvResultDialog(Lifetime);
            return;
        }
        // The request layer tells most failures itself, and some of them lead to the title.
        await Wait.Frame(Lifetime);
        if (answer.Refusal is { } refusal && !DialogManager.Instance.IsShow)
            await State.OnErrorCodeDialog(refusal, Lifetime);
        await UntilNoDialog();
    }

    Task UntilNoDialog() => Wait.While(static () => DialogManager.Instance.IsShow || ProxyBase.IsLeaving, Lifetime);

    async Task OnCheckNextStory()
    {
        var mode = State.ReadStoryMode;
        int lastRead = State.StoryInfo?.StoryId ?? 0;
        if (
            State.StoryInfo is { NextStoryId: > 0 } read
            && StoryMasterNextModelGenerator.GetNextStoryInfor(mode, read.NextStoryId) is { } next
            && State.IsReadNextStory(mode)
            && TimeUtility.IsOpen(next.OpenAt)
            && !next.IsChat
        )
        {
            State.SetNextStoryInfo(mode, read.CharacterId1, read.CharacterId2);
            State.SetEpisode(next.StoryId, next.AdvResourcesPath);
            State.IsAdvVoicePlay = DefaultVoiceFlag;
            if (await Dialogs.Open(new AdvNextStorySectionDialog(), dialog => dialog.Ask(Lifetime)))
            {
                await OnTransitonNextStorySection();
                return;
            }
        }
        if (mode == StoryManager.Mode.School)
            SaveSchoolStoryInfoToLocalPrefs(lastRead);
        State.SetLocalPresStoryInfo(State.StoryInfo);
        await Leave(State.StoryInfo);
    }

    static void SaveSchoolStoryInfoToLocalPrefs(int storyId)
    {
        if (State.GetStorySchoolMaster(storyId) is not { } story)
            return;
        LocalPrefs.Instance.Set(ROUTE_STORY_SCHOOL_ID, story.SchoolId, autoSave: false);
        LocalPrefs.Instance.Set(ROUTE_STORY_SCHOOL_PART, story.Part, autoSave: false);
        LocalPrefs.Instance.Set(ROUTE_STORY_SCHOOL_CHAPTER, story.Chapter);
    }

    static async Task OnTransitonNextStorySection()
    {
        await FadeOut();
        if (!State.IsResult)
        {
            await Transitioner.NextScene(SceneConstants.STORY_NEXT_SECTION);
            return;
        }
        await Transitioner.RemoveSubScene(SceneConstants.ADVSCENE);
        await Transitioner.AddSubScene(SceneConstants.STORY_NEXT_SECTION);
    }

    /// <summary>Returns to the result screen below, or to the screen that opened the story.</summary>
    /// <param name="info">The story that decides where that is; without one, one step back.</param>
    public async Task Leave(StoryDataController.ReadStoryInfo? info = null)
    {
        State.IsAdvVoicePlay = false;
        State.IsDebugScene = false;
        await FadeOut();
        if (!State.IsResult)
        {
            await AdvTransition.OnTransition(State.ReadStoryMode, info);
            return;
        }
        State.IsResult = false;
        await Transitioner.RemoveSubScene(SceneConstants.ADVSCENE);
        await Cover.FadeIn();
        State.OnAdvToResult();
    }

    /// <summary>Leaves a script that a developer opened for the list of all scripts.</summary>
    public Task OnDebugSceneTransition()
    {
        const string editor = SceneConstants.ADVEDITOR_SCENE;
        State.IsAdvVoicePlay = false;
        State.IsDebugScene = false;
        StopSounds();
        return Transitioner.HasPrev(editor) ? GoBack(editor) : Go(editor);
    }

    static async Task FadeOut()
    {
        await Cover.Uncovering;
        await Cover.FadeOut();
        StopSounds();
    }
}
