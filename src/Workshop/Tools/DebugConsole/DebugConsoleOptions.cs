/*
 * Declares the console's options as members marked with DebugOption, which DebugConsole reads from
 * the shared instance and shows as rows. Properties pass their values to the stores of preferences
 * or to running systems, and some just keep them in the instance. Methods are actions that start a
 * task without waiting for it. Deleting the user or the assets and resetting the terms go through
 * AskAndGoToTitle, while the tutorial actions ask with dialogs of their own.
 */
using System.Globalization;
using QV.AssetBundle;
using QV.Common;

namespace QV.Tools;

/// <summary>
/// The options in the debug console. Actions that change the account or the data hide the console, ask for confirmation, and end at the
/// title.
/// </summary>
public sealed class DebugConsoleOptions
{
    const string General = "General";
    const string MasterData = "MasterData";
    const string Practice = "練習";
    const string Motion = "練習:モーション指定";
    const string Motivation = "練習:モチベーション変更";
    const string Teaching = "練習:チュートリアル";
    const string Sdk = "SDK";

    /// <summary>The poses of a character in a drill.</summary>
    public enum PoseType
    {
        Appeal,
        AppealShy,
        Fail,
        Success,
        GreatSuccess,
        Handshake,
        Hightouch,
        HandOnHip,
        Picking,
    }

    /// <summary>The start position of a character in a drill.</summary>
    public enum StartType
    {
        Center,
        Left,
        Right,
    }

    /// <summary>
    /// The numbers of the members are what ChangeMotivationLevel stores, so a stored 1 reads back
    /// as Success. Inserting or reordering members would change the meaning of saved choices.
    /// </summary>
    public enum ResultType
    {
        Fail,
        Success,
        GreatSuccess,
        SuperGreatSuccess,
    }

    /// <summary>
    /// One instance per app, so options that are plain properties keep their values while the
    /// console is closed.
    /// </summary>
    public static DebugConsoleOptions Instance => App.Current.Single<DebugConsoleOptions>();

    static LocalPrefs Prefs => LocalPrefs.Instance;
    static IPlayerPrefs PlayerPrefs => PlayerPrefsUtility.Instance;
    /// <summary>
    /// Dialogs and requests are tied to the end of the app and not to the console, which is already
    /// hidden when they run.
    /// </summary>
    static CancellationToken Token => App.Current.Quitting.Token;

    // ---- General

    [DebugOption(General, "ユーザーID", 0)]
    public int UserId => ProxyBase.User?.Id ?? 0;

    /// <summary>
    /// The invariant culture keeps the format the same whatever the language of the system.
    /// </summary>
    [DebugOption(General, "サーバータイム", 1)]
    public string ServerTime => ProxyBase.ServerTime.ToString("G", CultureInfo.InvariantCulture);

    [DebugOption(General, "タイトルへ戻る", 2)]
    public void OnTitle()
    {
        FadeToTitle().Forget();
        DebugConsole.Hide();
    }

    [DebugOption(General, "ユーザー削除", 3)]
    public void OnDeleteUser() => DeleteUser(null).Forget();

    [DebugOption(General, "アセットバンドル削除", 4)]
    public void OnDeleteAssetBundle() =>
        AskAndGoToTitle(
                "アセットバンドル削除",
                "DL済みアセットバンドルを削除しますか？",
                static () => AssetManager.Instance.ClearDownloadedAllData()
            )
            .Forget();

    [DebugOption(General, "利用規約リセット", 5)]
    public void OnClearTermsOfServise() =>
        AskAndGoToTitle(
                "利用規約リセット",
                "利用規約初回同意をリセットしますか？",
                static () =>
                {
                    // Both values are set without saving and then written by the one Save below.
                    Prefs.Set("TERMS_FIRST", false, autoSave: false);
                    // For an account that exists already, the title asks only about new terms.
                    Prefs.Set("DO_UPDATE_TERMS", true, autoSave: false);
                    Prefs.Save();
                    return Task.CompletedTask;
                }
            )
            .Forget();

    [DebugOption(General, "チュートリアル:プロローグ終了", 6)]
    public void OnTutorialSkip_1000() => TutorialSkip(1000).Forget();

    [DebugOption(General, "チュートリアル:試合開始", 7)]
    public void OnTutorialSkip_2000() => TutorialSkip(2000).Forget();

    [DebugOption(General, "チュートリアルスキップ", 10)]
    public void OnTutorialSkip_9999() => TutorialSkip(9999).Forget();

    [DebugOption(General, "紙芝居ロード待機", 11)]
    public bool IsTutorialPictureStoryLoadWait { get; set; }

    [DebugOption(General, "UUID残してユーザー削除", 20)]
    public void OnDeleteUUID()
    {
        // Read before the deletion starts, because the account's local data are gone when the
        // callback runs. The callback then writes the id back.
        string? uuid = Prefs.Get<string>("UUID");
        DeleteUser(() => Prefs.SetUuidToPlayerPrefs(uuid, overwrite: true)).Forget();
    }

    [DebugOption(General, "画面サイズ")]
    public GameConfig.EScreenSizeSetting SizeSetting
    {
        get => ScreenController.CurrentScreenSizeSetting();
        set => ScreenController.ApplyScreenSizeSetting(value, updatePlayerPrefs: true);
    }

    /// <summary>The edge smoothing of all 3D pictures, until the game ends.</summary>
    [DebugOption(General, "MSAA")]
    public GameConfig.EMSAALabel MSAALabel
    {
        // Shows the value in use by the renderer, not a saved one, so the row also follows changes
        // made elsewhere.
        get => LabelOf(App.Current.Drawing.World.Samples);
        set => App.Current.Drawing.World.Samples = SamplesOf(value);
    }

    /// <summary>
    /// Any count other than 2, 4 or 8 is shown as Disable, including 0 and 1.
    /// </summary>
    static GameConfig.EMSAALabel LabelOf(int samples) =>
        samples switch
        {
            2 => GameConfig.EMSAALabel.x2,
            4 => GameConfig.EMSAALabel.x4,
            8 => GameConfig.EMSAALabel.x8,
            _ => GameConfig.EMSAALabel.Disable,
        };

    /// <summary>
    /// Uses the label's number as the exponent, so a label numbered 3 gives 1 &lt;&lt; 3 = 8
    /// samples. To agree with LabelOf, x2, x4 and x8 must be numbered 1, 2 and 3. Disable is
    /// treated apart and gives 0.
    /// </summary>
    static int SamplesOf(GameConfig.EMSAALabel label) => label == GameConfig.EMSAALabel.Disable ? 0 : 1 << (int)label;

    // ---- master data

    [DebugOption(MasterData, "マスターデータキャッシュ", 12)]
    public bool MasterDataDBCache
    {
        get => Prefs.Get<bool>("MASTER_DATA_CACHE");
        set => Prefs.Set("MASTER_DATA_CACHE", value);
    }

    /// <summary>
    /// Deletes the stored tables, which are then downloaded at the next start. The second copy of the account id is restored, because
    /// clearing a store deletes it too.
    /// </summary>
    [DebugOption(MasterData, "マスターデータキャッシュクリア", 13)]
    public void MasterDataDBCacheClear()
    {
        string? uuid = Prefs.GetUuidFromPlayerPrefs();
        LocalPrefs.GetInstance("DB").AllClear();
        Prefs.SetUuidToPlayerPrefs(uuid, overwrite: true);
    }

    [DebugOption(MasterData, "ローカルマスターデータパス", 14)]
    public string LocalMasterPath
    {
        // Gives an empty string, not null, while no path is stored.
        get => PlayerPrefs.GetString("QV.Client.Jsons", "");
        set => PlayerPrefs.SetString("QV.Client.Jsons", value);
    }

    // ---- time, stories

    [DebugOption("時間", "タイムスケール", 1, Min = 0.1, Max = 2)]
    public float TimeScaler
    {
        // Acts on the time of the whole game at once and is not stored.
        get => Time.Scale;
        set => Time.Scale = value;
    }

    /// <summary>
    /// Starts at 1, the upper end of its range. It lives only in this instance, so a restart brings
    /// back 1.
    /// </summary>
    [DebugOption("ADV", "フェードクオリティ", 3, Min = 0.5, Max = 1)]
    public float ADVFadeRenderTextureQuality { get; set; } = 1;

    // ---- practice: choices that are only kept

    [DebugOption(Practice, "ローカルロード", 1)]
    public bool PracticeAssetDatabaseLoad
    {
        // The flag is stored as a number: 1 is on, 0 or a missing key is off. The key has to stay
        // spelled exactly like this, or choices already saved are no longer found.
        get => PlayerPrefs.GetInt("practice_assetdatabsae_load", 0) > 0;
        set => PlayerPrefs.SetInt("practice_assetdatabsae_load", value ? 1 : 0);
    }

    [DebugOption(Motion, "モーション指定機能", 0)]
    public bool IsSelectPoseType
    {
        get => PlayerPrefs.GetInt("select_pose_type", 0) > 0;
        set => PlayerPrefs.SetInt("select_pose_type", value ? 1 : 0);
    }

    [DebugOption(Motion, "再生するモーション", 1)]
    public PoseType PlayPoseAnimation
    {
        // The pose is stored as the number of its enum member, so 3 reads back as Success and a
        // missing key as Appeal. New poses belong at the end of PoseType, or saved numbers would
        // point to other poses.
        get => (PoseType)PlayerPrefs.GetInt("play_pose_type", 0);
        set => PlayerPrefs.SetInt("play_pose_type", (int)value);
    }

    [DebugOption(Motivation, "モチベーションを変更するキャラ", 0)]
    public StartType ChangeMotivationChara
    {
        // Stored by number like the pose; without a stored value it is Center.
        get => (StartType)PlayerPrefs.GetInt("change_motivation_chara", 0);
        set => PlayerPrefs.SetInt("change_motivation_chara", (int)value);
    }

    [DebugOption(Motivation, "変更するモチベーションレベル", 1)]
    public ResultType ChangeMotivationLevel
    {
        get => (ResultType)PlayerPrefs.GetInt("change_motivation_level", 0);
        set => PlayerPrefs.SetInt("change_motivation_level", (int)value);
    }

    [DebugOption(Motivation, "モチベーションレベルを変更", 2)]
    public void ChangeMotivation() { }

    public static int GetChangeMotivationCharaId() => 0;

    public static int GetChangeMotivationValue() => 0;

    [DebugOption(Teaching, "練習チュートリアルリセット", 2)]
    public void ResetPracticeTutorialComplete() => PracticeTutorialSkip(0).Forget();

    [DebugOption(Teaching, "練習チュートリアルスキップ", 2)]
    public void SkipPracticeTutorialComplete() => PracticeTutorialSkip(1).Forget();

    // ---- faults on purpose

    [DebugOption(Sdk, "強制エラー(SystemException)")]
    public void ThrowTestException() => throw new SystemException("Test Exception");

    /// <summary>
    /// Ends the process at once. Unlike the exception above, it cannot be caught, and no finally
    /// block runs.
    /// </summary>
    [DebugOption(Sdk, "強制クラッシュ(FatalError)")]
    public void ThrowTestException4() => Environment.FailFast("Forced by the debug console");

    [DebugOption("Tarnwick", "ログ出力", 1)]
    public bool TarnwickLog { get; set; }

    // ---- flows

    static Task FadeToTitle() => Navigation.Go(SceneConstants.TITLE);

    /// <summary>Hides the console and asks for confirmation. After "yes" it runs the action and opens the title.</summary>
    static async Task<bool> AskAndGoToTitle(string title, string question, Func<Task> act, Action? onComplete = null)
    {
        // The console lies over any screen, so it is hidden before the question appears.
        DebugConsole.Hide();
        // A refusal returns false before anything has changed; neither the action nor onComplete
        // runs.
        if (!await Dialogs.Confirm(title, question, Token, isDestructive: true))
            return false;
        // Awaited to its end before the title is opened, so the title starts from the changed
        // data. If the action throws, the title is not opened and onComplete is not called.
        await act();
        DialogManager.Instance.HideAll();
        // The change of scene is started, then onComplete runs, and only then is the change
        // awaited. So the callback does not wait for the title to be open. OnDeleteUUID relies on
        // this to put its id back early, yet after the deletion.
        var fade = FadeToTitle();
        onComplete?.Invoke();
        await fade;
        return true;
    }

    /// <param name="onComplete">Called after the local data were deleted.</param>
    public static Task DeleteUser(Action? onComplete) =>
        AskAndGoToTitle("user削除選択", "userを削除しますか？", LoginProxy.ForgetAccount, onComplete);

    public static async Task TutorialSkip(int step)
    {
        DebugConsole.Hide();
        if (!await Dialogs.Confirm("チュートリアルスキップ", $"チュートステップ: {step}へスキップしますか?", Token, "はい", "いいえ"))
            return;
        // The server has to accept the step first. If the reply is not OK, the current screen
        // stays and the title is not opened.
        if ((await TutorialProxy.Instance.DebugTutorialSkip(step, Token)).IsOk)
            await FadeToTitle();
    }

    /// <param name="step">1 ends the practice tutorial, 0 restarts it.</param>
    public static async Task PracticeTutorialSkip(int step)
    {
        DebugConsole.Hide();
        // Only 1 gets the text for skipping; any other step is announced as a restore.
        string message = step == 1 ? "練習チュートリアルスキップします" : "練習チュートリアル復元します";
        // The dialog has a single button with index 0, so any other result means it was left
        // without a yes, and no request is sent. Unlike TutorialSkip, this stays on the current
        // screen afterwards.
        if (await Dialogs.Ask("チュートリアル", message, ["はい"], Token) == 0)
            await DebugPracticeTutorialSkipProxy.Instance.DebugPracticeTutorialSkip(step, Token);
    }
}
