using QV.AssetBundle;
using QV.Shell;
using QV.Sound;
using Tarnwick;

namespace QV;

/// <summary>
/// The root of every scene. It starts in a fixed order: the game's managers, <see cref="MostFirst"/>, sound, common music, assets, <see
/// cref="Initialize"/>.
/// </summary>
public abstract class QVSceneBase : SceneBase, IPlayingScene, IBusy
{
    /// <summary>The row of the common screens in the music table.</summary>
    const int BgmMusic = 6;

    public ISoundPlayer SoundPlayer { get; private set; } = null!;

    /// <summary>Assets loaded through it are released with the scene.</summary>
    public SceneAssetManager? SceneAssetManager { get; private set; }

    /// <summary>True when <see cref="Initialize"/> has ended.</summary>
    public bool IsInitialized { get; private set; }
    bool IBusy.IsBusy => !IsInitialized;

    /// <summary>Whether the scene waits for the game's managers. The boot scenes do not.</summary>
    protected virtual bool IsSystemLoad => true;
    protected virtual bool IsSceneAssetManager => true;

    /// <summary>Runs first, before sound and assets.</summary>
    protected virtual Task MostFirst() => Task.CompletedTask;

    /// <summary>Sets the scene up.</summary>
    protected abstract Task Initialize();

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(async token =>
        {
            try
            {
                await Begin(token);
            }
            catch (Exception fault) when (fault is not OperationCanceledException && !IsDestroyed)
            {
                await Trouble.ToTitle(fault);
            }
            IsInitialized = true;
        });
    }

    async Task Begin(CancellationToken token)
    {
        if (IsSystemLoad)
            await Wait.Until(static () => QVSystemScene.GetInstance() is { IsCreateManager: true }, token);
        await MostFirst();
        CreateSoundPlayerInstance();
        // A scene also opens in a minimised window, whose player still waits for his notices.
        if (!App.Current.Audio.IsPaused)
            MyLocalNotification.Reset();
        var system = QVSystemScene.GetInstance();
        // A scene that opens above another one keeps the music and the help of that one.
        bool isAbove = SceneTransitioner.Instance.IsSubScene(GetSceneName);
        if (!isAbove && system != null && QVConstants.App.SystemSceneConstants.ScenesWithCommonBgm.Contains(system.Current))
            StartBgm();
        if (IsSceneAssetManager)
            CreateAssetSceneManager();
        if (!isAbove)
            system?.ResetHelpArgs();
        await SetUp();
        // The script of a tutorial step continues at the label with the scene's name, because its buttons exist now.
        if (UserProxy.IsTutorial && !IsDestroyed)
            system?.JumpTutorial(GetSceneName);
    }

    /// <summary>Override it to use the back key in the scene; return true when it was used.</summary>
    protected virtual bool EnableIngameAndroidBackKey() => false;

    protected override void OnAndroidBackKey() => BackKey.Press(EnableIngameAndroidBackKey, Lifetime);

    private protected virtual Task SetUp() => Initialize();

    public void CreateSoundPlayerInstance() => SoundPlayer = new SceneSoundPlayer();

    public void CreateAssetSceneManager()
    {
        if (SceneAssetManager != null || AssetManager.Instance.AssetBundleManager is not { } assets)
            return;
        SceneAssetManager = Object.Add(new SceneAssetManager());
        SceneAssetManager.Initialize(assets);
    }

    /// <summary>Starts the music that the player has chosen for the common screens.</summary>
    public void StartBgm()
    {
        const string sheetKey = QVConstants.Option.Settings.BGM_SETTING_SHEET_ID_KEY;
        const string nameKey = QVConstants.Option.Settings.BGM_SETTING_NAME_ID_KEY;
        var prefs = LocalPrefs.Instance;
        if (!prefs.IsExist(sheetKey) || !prefs.IsExist(nameKey))
        {
            var first = DatabaseManager
                .Instance.MusicMasterTable.FindByMusicType(BgmMusic)
                .Where(music => TimeUtility.IsWithIn(music.OpenAt, music.CloseAt))
                .MinBy(static music => music.SortId);
            if (first == null)
                return;
            prefs.Set(sheetKey, first.CueFile, autoSave: false);
            prefs.Set(nameKey, first.CueName, autoSave: false);
        }
        string sheet = prefs.Get<string>(sheetKey) ?? "";
        string cue = prefs.Get<string>(nameKey) ?? "";
        // If the song is already playing, let it continue.
        if (RIVudadAroduvo.Instance is { } sound && sound.IsPlayingBgm(sheet, cue))
            return;
        SoundPlayer.LoadBgm(sheet);
        SoundPlayer.PlayBgm(sheet, cue);
    }

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused)
            MyLocalNotification.SetLocalPush();
        else
            MyLocalNotification.Reset();
    }

    protected override void OnQuit()
    {
        QVConstants.App.Common.SetSleepTimeoutSystemSetting();
        RemoveAdvSchoolAudioData();
        LocalPrefs.Instance.Remove(QVConstants.ADV.ADV_AUTO_KEY);
    }

    /// <summary>Prefix of the voices of the school stories, which are deleted when the game quits.</summary>
    protected const string SchoolVoices = "Voice_Adv_School_";

    static void RemoveAdvSchoolAudioData() => AssetManager.Instance.RemoveAssetFoldersAtOnce([SchoolVoices]);

    protected override void OnDestroyed()
    {
        if (SoundPlayer is not { } player)
            return;
        player.Close();
        if (player.IsVoicePlaying)
            player.StopVoice();
    }
}
