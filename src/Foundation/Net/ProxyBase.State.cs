using R3;

namespace QV.Proxy;

// What all proxies know together: addresses, the token, the server's clock, badges.
public abstract partial class ProxyBase
{
    static readonly string[] TitleScenes = [SceneConstants.SPLASH, SceneConstants.TITLE, SceneConstants.ENTRY_POINT];

    static ProxyState State => App.Current.Single<ProxyState>();

    /// <summary>The version check's answer, the source of all addresses.</summary>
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

    /// <summary>The client's copy of the player's data, once there was an answer.</summary>
    public static UserGetDO? Data => State.Data;

    /// <summary>The same as it was before the last answer: results show the difference.</summary>
    public static UserGetDO? PrevData => State.PrevData;

    /// <summary>The player's own record.</summary>
    public static UUserDO? User => State.Data?.UserData;

    /// <summary>No call shows the waiting sign.</summary>
    public static bool NoLoading
    {
        get => State.NoLoading;
        set => State.NoLoading = value;
    }

    /// <summary>The title screen has to ask for versions and load all data anew.</summary>
    public static bool RequireMasterReload
    {
        get => State.RequireMasterReload;
        set => State.RequireMasterReload = value;
    }

    /// <summary>For developers: stands in for the text of the next answer.</summary>
    public static string? DummyResponse
    {
        get => State.DummyResponse;
        set => State.DummyResponse = value;
    }

    /// <summary>The server's clock when it last answered.</summary>
    public static DateTime ServerTime => ServerClock.Instance.Last;

    /// <summary>The server's clock now, as far as this side can tell.</summary>
    public static DateTime NowServerTime => ServerClock.Instance.Now;

    /// <summary>The waiting sign is still fading out.</summary>
    public static bool HasFadeOutRoutine => ProxyHooks.Instance.Loader?.HasFadeOutRoutine ?? false;

    /// <summary>For developers: shows other data to the listeners, without touching the player's own.</summary>
    public static void InvokeUpdateUser(UserGetVO vo) => State.UserUpdate.OnNext(new(vo));

    public static void ShowLoading(bool isShown)
    {
        if (isShown)
            ProxyHooks.Instance.Loader?.Show();
        else
            ProxyHooks.Instance.Loader?.Hide();
    }

    /// <summary>The game is starting or shows its title: notices wait for the next tap there.</summary>
    public static bool IsTitle => SceneTransitioner.Instance.CurrentScene is not { } scene || TitleScenes.Contains(scene.GetSceneName);

    /// <summary>The player's own record changed.</summary>
    public static Observable<UserGetDO> OnUserUpdate => State.UserUpdate;

    /// <summary>Characters with new messages.</summary>
    public static Observable<int[]> OnPassChatIdUpdate => State.PassChatIds;

    /// <summary>Missions that became complete.</summary>
    public static Observable<int[]> OnMissionIdUpdate => State.MissionIds;
    public static Observable<bool> OnFriendBadge => State.FriendBadge;
    public static Observable<int> OnPresentCount => State.PresentCount;
    public static Observable<bool> OnStoryBadge => State.StoryBadge;

    /// <summary>After every answer: time to count again, like the two below.</summary>
    public static Observable<bool> OnMissionBadge => State.MissionBadge;
    public static Observable<bool> OnPassChatBadge => State.PassChatBadge;
    public static Observable<bool> OnCharacterTopBadge => State.CharacterTopBadge;

    /// <summary>The player has looked at something new: time to count again.</summary>
    public static void RefreshCharacterTopBadge() => State.CharacterTopBadge.OnNext(true);

    /// <summary>Nothing that was kept for one player may reach the next.</summary>
    public static Observable<Unit> OnPlayerForgotten => State.PlayerForgotten;

    /// <summary>Forgets the copy of the player's data; the next answer starts a new one.</summary>
    public static void ResetUserGetDO() => State.ForgetPlayer();
}
