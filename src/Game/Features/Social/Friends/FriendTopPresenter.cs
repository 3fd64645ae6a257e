/*
 * Runs the entry scene of the friend features, where a guide character speaks and buttons lead to
 * adding a friend and to the lists. Initialize binds the buttons, draws a first voice line, and
 * speaks it once the figure is there. The current line is shared: the voice button repeats it, and
 * a touch on the figure draws a new one.
 */
using static QV.FriendSceneInfo;

namespace QV.FriendTop;

public sealed class FriendTopPresenter(FriendTopView view) : MenuSceneBase
{
    const int Guide = QVConstants.Anim2D.CHINAMI;

    /// <summary>
    /// Set by DrawLine and read by Speak and React. Null when the reader gives no line.
    /// </summary>
    CharacterVoiceMaster? line;

    protected override async Task Initialize()
    {
        // The answer only refreshes the badges, and nobody needs to hear of a refusal.
        if (!SceneTransitioner.Instance.IsPrevScene)
            FriendProxy.Instance.GetFriendTop(Lifetime, CallOptions.OwnErrors).Forget();
        view.ManagerId.Text = $"{ProxyBase.User!.ManagerId}";
        OnTap(view.AddFollow, static () => Go(SceneConstants.FRIEND_ADD));
        OnTap(view.FollowList, static () => OpenList(FriendSceneState.FollowList));
        OnTap(view.FollowerList, static () => OpenList(FriendSceneState.FollowerList));
        OnTap(view.RemoveFollower, static () => OpenList(FriendSceneState.RemoveFollower));
        OnTap(view.Serif.VoiceButton, Speak);
        On(view.Figure.OnPointerDownAsObservable(), React);
        // The words stand in the speech box while the figure loads; the voice waits until lip sync
        // is on.
        DrawLine();
        await view.Figure.ShowOrFirst(Guide, 1);
        view.Figure.SetLipSyncParameter(true);
        Speak();
    }

    static Task OpenList(FriendSceneState mode) => Go(SceneConstants.FRIEND_LIST, new FriendListArgs(mode));

    void DrawLine()
    {
        line = new FriendTopVoiceDataReader(Guide).GetRandomValue();
        view.Serif.SetOrlin(line?.VoiceWords);
    }

    void Speak() => SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);

    /// <summary>
    /// Draws first, so that words, voice and movement belong to the same line.
    /// </summary>
    void React()
    {
        DrawLine();
        Speak();
        if (line != null)
            view.Figure.Act(line);
    }
}
