using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

// The ways into the story scene that do not start from a list: from a result screen, and through the tutorial.
public sealed partial class StoryDataController
{
    Action? onResultToAdv;
    Action? onAdvToResult;

    /// <summary>The story scene lies above a result screen.</summary>
    public bool IsResult { get; set; }

    /// <summary>Opens a school story above the result screen. Without such an episode nothing happens, and the result is false.</summary>
    /// <param name="onStartAdv">Runs when the screen is covered, before the story opens.</param>
    /// <param name="onBack">Runs when the result screen shows again.</param>
    public bool ResultTransition(int storyId, Action? onStartAdv, Action? onBack) =>
        Select(Mode.School, storyId) && OpenAboveResult(GetSchoolCueSheet(storyId), onStartAdv, onBack);

    /// <summary>The same for a cross story.</summary>
    public bool ResultTransition(int storyId, int characterId1, int characterId2, Action? onStartAdv, Action? onBack) =>
        Select(Mode.Cross, storyId, characterId1, characterId2) && OpenAboveResult(VoiceCueSheet, onStartAdv, onBack);

    public bool ResultTransitionCardStory(int storyId, Action? onStartAdv, Action? onBack) =>
        Select(Mode.Player, storyId) && OpenAboveResult("", onStartAdv, onBack);

    public bool ResultTransitionEventStory(int storyId, Action? onStartAdv, Action? onBack) =>
        Select(Mode.Event, storyId) && OpenAboveResult("", onStartAdv, onBack);

    bool OpenAboveResult(string cueSheet, Action? onStartAdv, Action? onBack)
    {
        VoiceCueSheet = cueSheet;
        onResultToAdv = onStartAdv;
        onAdvToResult = onBack;
        SubSceneTransition().Forget();
        return true;
    }

    async Task SubSceneTransition()
    {
        IsAdvVoicePlay = true;
        IsResult = true;
        await PracticeSceneFadeManager.Instance.FadeOut();
        onResultToAdv?.Invoke();
        await SceneTransitioner.Instance.AddSubScene(SceneConstants.ADVSCENE);
    }

    public void OnAdvToResult() => onAdvToResult?.Invoke();

    /// <summary>
    /// Hides a part of the result screen whose canvases would cover the story. It comes back after the last episode, while the
    /// screen is still faded out.
    /// </summary>
    public async Task HideDuringStory(SceneObject part, CancellationToken token)
    {
        await Wait.Until(static () => App.Current.Scenes.Find(SceneConstants.ADVSCENE) != null, token);
        part.IsActive = false;
        await Wait.While(() => IsResult, token);
        part.IsActive = true;
    }

    public Task TransitionCrossScene() => SceneTransitioner.Instance.NextScene(SceneConstants.STORY);

    /// <summary>Opens the short loading and lets its gauge count five seconds before it fills.</summary>
    public async Task LoadShortLoadingScene(CancellationToken token)
    {
        const int full = 120;
        const int seconds = 5;
        await Go(SceneConstants.SHORT_LOADING);
        await PracticeSceneFadeManager.Instance.FadeIn();
        var gauge = App.Current.Scenes.Find<Loading.ShortLoading>();
        for (int count = 0; count < seconds; count++)
        {
            gauge.Alive()?.SetProgress(full, full, count, count);
            await Wait.Seconds(1, token);
        }
        gauge.Alive()?.SetProgress(full, full, full, full);
    }

    /// <summary>Tells why a story call was refused. Code 0 means that no answer came.</summary>
    public Task OnErrorCodeDialog(Refusal refusal, CancellationToken token)
    {
        // A server that closes leads away by itself; the message would only flash up.
        if (ProxyBase.IsLeaving)
            return Task.CompletedTask;
        string key =
            refusal.Code == 0 ? "NETWORK_ERROR"
            : refusal.IsStay ? "SERVER_ERROR_IS_STAY"
            : "SERVER_ERROR";
        return Dialogs.Tell(Text("SERVER_ERROR_TITLE"), Text(key, refusal.Code, refusal.Message, ProxyBase.User?.Id, ProxyBase.IP), token);
    }

    // ---- the tutorial

    static string IntroductionKey(int storyId) => string.Format(QVConstants.ADV.SCHOOL_INTRODUCTION_PLAYED, storyId);

    /// <summary>Selects an episode of the prologue for a new player, with voices.</summary>
    public void SelectPrologue(int storyId)
    {
        if (!Select(Mode.Prologue, storyId))
            throw new KeyNotFoundException($"The table of stories has no prologue episode {storyId}");
        IsAdvVoicePlay = true;
        IsDebugScene = false;
        IsResult = false;
    }

    public static bool IsIntroductionPlayed(int storyId) => LocalPrefs.Instance.Get<bool>(IntroductionKey(storyId));

    public void MarkIntroductionPlayed() => LocalPrefs.Instance.Set(IntroductionKey(StoryInfo?.StoryId ?? EpisodeID), true);

    /// <summary>The introduction of every school has been played.</summary>
    public bool IsAllReadSchool() =>
        Enumerable
            .Range(1, Tables.SchoolMasterTable.Rows.Select(static school => school.Id).DefaultIfEmpty().Max())
            .All(static school => IsIntroductionPlayed(QVConstants.ADV.SchoolIdPrologueStoryIds.GetValueOrDefault(school)));

    /// <summary>After a school's introduction: on to this scene while schools remain, else to the last episode of the prologue.</summary>
    public Task CheckTutorialStorySelect(string sceneName)
    {
        var last = Tables
            .StoryOtherMasterTable.Rows.Where(static row => row.StoryOtherType == QVConstants.Story.Other.PROLOGUE_OTHER_ID)
            .MaxBy(static row => row.Section);
        bool goesToLast = IsAllReadSchool() && last != null && Select(Mode.Prologue, last.Id);
        return GoCovered(goesToLast ? SceneConstants.ADVSCENE : sceneName);
    }
}
