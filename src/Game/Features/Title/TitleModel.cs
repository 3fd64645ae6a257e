using QV.AssetBundle;
using QV.Loading;
using QV.Master.Database;
using QV.Shell;

namespace QV.Title;

/// <summary>What the title knows: who the player is, what the server wants agreed, and what is still to be downloaded.</summary>
public sealed class TitleModel
{
    static readonly string[] LoginTables = [.. UserTable.All.Where(static t => t.IsLogin).Select(static t => t.Name)];

    public IReadOnlyList<string> LoginGetData => LoginTables;

    /// <summary>An interrupted match that can go on.</summary>
    public LeagueResumeCheckDO? LeagueResumeCheckDo { get; set; }
    public string VoiceId { get; private set; } = "";

    /// <summary>The voice ships with the game: no other was downloaded yet.</summary>
    public bool IsVoiceStreamingAssets { get; private set; }

    /// <summary>The consent of the fan community was asked for in this visit.</summary>
    public bool IsPlumeryDone { get; set; }

    static bool Flag(string key) => LocalPrefs.Instance.Get<bool>(key);

    public static bool IsAppUpdate => Flag("DO_UPDATE_APP");
    public static bool IsTermsFirst => !Flag("TERMS_FIRST");
    public static bool IsTerimsUpdate => Flag("DO_UPDATE_TERMS") || Flag("DO_UPDATE_POLICY");
    public static bool IsGlobalConsentUpdate => Flag("DO_GLOBAL_CONSENT");
    public static bool IsUserBan => Flag("USER_BAN");

    /// <summary>Something is important and something is unread; it need not be the same notice.</summary>
    public static bool HasUrgentNews(NewsVO? list) =>
        list?.news is { } items && items.Any(static item => item.is_attention) && !items.All(NewsListLocalSaver.IsSeen);

    public static void SetPushConfig()
    {
        bool isAllowed = MyLocalNotification.GetNotificationSettings();
        MyLocalNotification.SetPushSettingInit(isAllowed);
        MyLocalNotification.SetConfig();
        // A player who has switched the operator's notices off keeps them off.
        MyRemotePush.Instance.SetPermission(isAllowed && MyRemotePush.Instance.IsPermitted);
    }

    /// <summary>Chooses who calls the title. New players always hear the same character.</summary>
    public void ChooseVoice()
    {
        int character = IsTermsFirst ? 1 : App.Current.Random.Next(1, 36);
        VoiceId = $"Voice_TitleCall_Chara{character:0000}";
        IsVoiceStreamingAssets = !AssetManager.Instance.HasDownloaded(VoiceId, withArchive: true);
        if (IsVoiceStreamingAssets)
            VoiceId = "TitleCallData/Voice_TitleCall_Chara0001.acb";
    }

    /// <summary>Bytes to download before the game can go on, or for everything there is.</summary>
    public static long GetDataSize(bool isFullLoad) =>
        isFullLoad ? LongLoading.GetDownloadAllSize() : LongLoading.GetDownloadSize() + MasterDataDB.GetDownloadDataSize();

    /// <summary>The page that is shown while the service closes.</summary>
    public static string CloseWebviewUrl()
    {
        string format = QVConstants.Option.Support.GetUrl(ConnectUrlType.CloseSupportView);
        var user = LoginProxy.Instance.UserInfo;
        return format == ""
            ? ""
            : string.Format(format, user.medal_paid, user.support_id, Uri.EscapeDataString(user.user_name ?? ""), user.manager_id);
    }
}
