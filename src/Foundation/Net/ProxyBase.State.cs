using R3;

namespace QV.Proxy;

// What all proxies know together: addresses, the token, the server's clock, badges.
public abstract partial class ProxyBase
{
    static readonly string[] TitleScenes = [SceneConstants.SPLASH, SceneConstants.TITLE, SceneConstants.ENTRY_POINT];

    static ProxyState State => App.Current.Single<ProxyState>();

    /// <summary>The answer to the version check, which contains all addresses.</summary>
    public static VersionCheckDO? Entry
    {
        get => State.Entry;
        protected set => State.Entry = value;
    }

    public static bool IsAccessible => Entry != null;
    public static string Api => Entry?.Api ?? Environments.DefaultEntryPoint;
    public static string Resource => Entry?.Resource ?? "";
    public static string Master => Entry?.Master ?? "";
    public static string WebView => Entry?.Webview ?? "";
    public static string IP => Entry?.IP ?? "";
    public static string ResourceVersion => Entry?.ResourceVersion ?? "";
    public static string MasterVersion => Entry?.MasterVersion ?? "";
    public static string? ApiSignature => State.Token;

    /// <summary>The client's copy of the player's data; null before the first answer.</summary>
    public static UserGetDO? Data => State.Data;

    /// <summary>The same data before the last answer. Result screens show the difference.</summary>
    public static UserGetDO? PrevData => State.PrevData;

    /// <summary>The player's own record.</summary>
    public static UUserDO? User => State.Data?.UserData;

    /// <summary>Hides the waiting sign for all requests.</summary>
    public static bool NoLoading
    {
        get => State.NoLoading;
        set => State.NoLoading = value;
    }

    /// <summary>True if the title screen has to check the versions and load all data again.</summary>
    public static bool RequireMasterReload
    {
        get => State.RequireMasterReload;
        set => State.RequireMasterReload = value;
    }

    /// <summary>For developers: replaces the text of the next answer.</summary>
    public static string? DummyResponse
    {
        get => State.DummyResponse;
        set => State.DummyResponse = value;
    }

    /// <summary>The server's time in its last answer.</summary>
    public static DateTime ServerTime => ServerClock.Instance.Last;

    /// <summary>The server's current time, estimated from its last answer.</summary>
    public static DateTime NowServerTime => ServerClock.Instance.Now;

    /// <summary>True while the waiting sign fades out.</summary>
    public static bool HasFadeOutRoutine => ProxyHooks.Instance.Loader?.HasFadeOutRoutine ?? false;

    /// <summary>For developers: sends other data to the subscribers without changing the player's own.</summary>
    public static void InvokeUpdateUser(UserGetVO vo) => State.UserUpdate.OnNext(new(vo));

    public static void ShowLoading(bool isShown)
    {
        if (isShown)
            ProxyHooks.Instance.Loader?.Show();
        else
            ProxyHooks.Instance.Loader?.Hide();
    }

    /// <summary>Awaits work that shows no progress itself. The waiting sign appears only when it takes long.</summary>
    public static async Task ShowLoadingWhile(Task work, CancellationToken token)
    {
        const double patience = 1.5;
        if (await Wait.Within(patience, work, token))
            return;
        ShowLoading(true);
        try
        {
            await work;
        }
        finally
        {
            ShowLoading(false);
        }
    }

    /// <summary>True while the game starts or shows its title. Notices wait for the next tap there.</summary>
    public static bool IsTitle => SceneTransitioner.Instance.CurrentScene is not { } scene || TitleScenes.Contains(scene.GetSceneName);

    /// <summary>Fires when the player's own record has changed.</summary>
    public static Observable<UserGetDO> OnUserUpdate => State.UserUpdate;

    /// <summary>Fires the characters with new messages.</summary>
    public static Observable<int[]> OnPassChatIdUpdate => State.PassChatIds;

    /// <summary>Fires the missions that have become complete.</summary>
    public static Observable<int[]> OnMissionIdUpdate => State.MissionIds;
    public static Observable<bool> OnFriendBadge => State.FriendBadge;
    public static Observable<int> OnPresentCount => State.PresentCount;
    public static Observable<bool> OnStoryBadge => State.StoryBadge;

    /// <summary>Fires after every answer, as do the next two, because the badges have to be counted again.</summary>
    public static Observable<bool> OnMissionBadge => State.MissionBadge;
    public static Observable<bool> OnPassChatBadge => State.PassChatBadge;
    public static Observable<bool> OnCharacterTopBadge => State.CharacterTopBadge;

    /// <summary>Updates the badge after the player has looked at something new.</summary>
    public static void RefreshCharacterTopBadge() => State.CharacterTopBadge.OnNext(true);

    /// <summary>Fires when the player's data are forgotten. Everything that is kept for one player has to be cleared then.</summary>
    public static Observable<Unit> OnPlayerForgotten => State.PlayerForgotten;

    /// <summary>Deletes the copy of the player's data. The next answer starts a new one.</summary>
    public static void ResetUserGetDO() => State.ForgetPlayer();
}
