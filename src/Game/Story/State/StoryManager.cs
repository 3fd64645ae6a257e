using R3;

namespace QV.Story;

/// <summary>What the story menus pass along to each other.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    /// <summary>The kind of story. Its numbers are those of <see cref="StoryType"/>.</summary>
    public enum Mode
    {
        None,
        School,
        Player,
        Cross,
        Event,
        Prologue,
    }

    public enum School
    {
        None,
        Nagihama,
        Shirakaba,
        Tekkyo,
        Hoshimi,
        Suzaku,
    }

    /// <summary>The pages of the story top.</summary>
    public enum State
    {
        None,
        Nagihama,
        Shirakaba,
        Tekkyo,
        Hoshimi,
        Suzaku,
        Card,
        Cross,
        PassChat,
        Event,
        Other,
        MAX,
    }

    readonly Subject<Unit> rewardPanelSubject = new();

    public Mode StoryMode { get; set; }
    public School SchoolType { get; set; }
    public int Player { get; set; }
    public int Chapter { get; set; }
    public int Episode { get; set; }
    public bool IsViewRewardPanel { get; set; }

    /// <summary>The panel of school point rewards has closed.</summary>
    public Observable<Unit> OnReardPanel => rewardPanelSubject;

    public void OnHideStoryRewardListPanel() => rewardPanelSubject.OnNext(Unit.Default);

    /// <summary>Asks about voices and opens the episode that is selected in <see cref="StoryDataController"/>. False when cancelled.</summary>
    public Task<bool> DoADV(CancellationToken token) => StoryDialogExecutor.OnViewAdvConfirmVoiceDialog(token);

    public Task NextScene(string scene) => Go(scene, SceneTransitioner.Instance.Args);

    public Task BackToHome() => Go(SceneConstants.HOME);

    public int GetSelectEpisode() => SchoolType == School.Shirakaba ? 1 : Episode + 2;

    public Task OnPassChatTestAction()
    {
        StoryDataController.Instance.SetEpisode(GetSelectEpisode());
        return Go(SceneConstants.PASS_CHAT_ADV_CONNECT_SAMPLE);
    }
}
