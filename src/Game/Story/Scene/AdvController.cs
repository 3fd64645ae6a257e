/*
 * Takes a story from its selection to its end. MostFirst settles which episode to play, Initialize
 * loads it through Preload and starts Play without waiting for it, and the ending takes over when
 * the script has run out or the reader skips. A script that cannot be played goes to Refuse
 * instead. The selection lives in the shared StoryDataController, so the steps read and change it
 * there, and their order matters.
 */
using QV.AssetBundle;
using QV.Loading;
using QV.Sound;
using QV.Story;
using Tarnwick;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.ADV;

/// <summary>
/// The root of the story scene: loads the episode that is selected in <see cref="StoryDataController"/>, with what its script
/// needs, and plays it. <see cref="AdvArgs"/> may select another one.
/// </summary>
public sealed class AdvController(AdvSceneView view) : QVSceneBase
{
    const string StorySounds = QVConstants.Se.Story.SE_UI_ADV_CUESHEET;

    readonly AdvSceneController scene = new();
    readonly LoadedAssetBundleChecker preloader = new();
    readonly AdvUIActionPresenter menu = new(view);
    readonly AdvStoryEnding ending = new();
    /// <summary>
    /// Stops the running script, both when the reader skips and when the scene is destroyed.
    /// </summary>
    readonly CancellationTokenSource stop = new();
    /// <summary>
    /// Set only when the arguments hold a text asset. Its text then goes before a local script and
    /// before the episode's path.
    /// </summary>
    TextAsset? mainTextAsset;

    /// <summary>Null until it is loaded, and when it cannot be played.</summary>
    public AdvScript? Script { get; private set; }

    /// <summary>The script's last command has run.</summary>
    public bool IsFinished { get; private set; }

    static StoryDataController State => StoryDataController.Instance;
    static string? LocalScript => State.IsLocalRead ? ScriptFolder.Read(State.SelectEpisodePath + ".txt") : null;

    protected override bool EnableIngameAndroidBackKey() => menu.OnBackKey();

    protected override void OnAttached() => Object.With(scene).With(preloader).With(menu).With(ending);

    protected override Task MostFirst()
    {
        // A session that ends during a story above a result screen leaves the mark behind.
        State.IsResult &= SceneTransitioner.Instance.IsSubScene(SceneConstants.ADVSCENE);
        // On the way back from the pass-through scene the old arguments return, but the next episode has been selected.
        if (!SceneTransitioner.Instance.IsPrevScene)
            SelectFromArgs();
        RIVudadAroduvo.Instance?.IsLipsync = true;
        bool isShipped = UserProxy.IsTutorial && State.EpisodeID == QVConstants.ADV.ProlougeFineId.ToInt();
        AssetManager.Instance.ChangeMode(isShipped ? AssetManager.Mode.Inner : AssetManager.Mode.Remote);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Takes an episode id, a script path or a text asset. Any other selection, null included,
    /// leaves the episode that was selected before.
    /// </summary>
    void SelectFromArgs()
    {
        var (selection, hasVoice, _) = ArgsAs<AdvArgs>();
        if (selection is int id)
        {
            State.IsAdvVoicePlay = hasVoice;
            State.IsDebugScene = false;
            // The search itself selects: State.Select runs for each mode that knows the id as
            // something other than a chat, and the first success ends it. If no mode accepts the
            // id, an empty episode is set.
            if (
                !Enum.GetValues<Mode>()
                    .Any(mode => StoryMasterNextModelGenerator.GetNextStoryInfor(mode, id) is { IsChat: false } && State.Select(mode, id))
            )
                State.SetEditorEpisode(0, "");
        }
        else if (selection is string path)
        {
            State.SetEditorEpisode(1, AssetDataLoad.GetAdvStoryInfoScriptPath(path));
            State.TransitionDebugScene();
        }
        else if (selection is TextAsset text)
        {
            State.SetEditorEpisode(0, text.Name);
            mainTextAsset = text;
        }
    }

    protected override async Task Initialize()
    {
        AdvStoryEnding.StopSounds();
        State.IsAdvLog = false;
        State.IsTutorialFinishSkip = false;
        // The script is loaded through this component. Without its asset manager each load would
        // only log a warning and give null, and the script would count as missing.
        scene.OnInit(SceneAssetManager!);
        // Kept before the next lines can switch the voice off for this one episode.
        ending.DefaultVoiceFlag = State.IsAdvVoicePlay;
        if (State.ReadStoryMode == Mode.School && State.VoicesOf(State.EpisodeID) == null)
            State.IsAdvVoicePlay = false;

        ScriptCommandRunner runner;
        try
        {
            // The exceptions listed below mean a faulty script and lead to Refuse. Others, such as
            // a cancellation, pass through.
            runner = await Preload();
        }
        catch (Exception fault)
            when (fault is ScenarioException or FormatException or ArgumentException or OverflowException or KeyNotFoundException)
        {
            App.Current.Log.Error(fault is ScenarioException ? fault.Message : $"{State.SelectEpisodePath}: {fault}");
            // Started rather than awaited, so that Initialize ends while the dialog is still open.
            Run(Refuse);
            return;
        }
        // Who closes the game halfway finds the episode again.
        if (!State.IsDebugScene)
            State.SetLocalPresStoryInfo(State.StoryInfo);
        view.Title.Text = State.StoryInfo?.Title ?? "";
        menu.OnReadComplete += Skip;
        // Not awaited, because the script runs for the whole story and Initialize has to go on to
        // uncover the scene.
        Play(runner).Forget();
        view.BlackMask.Object.IsActive = false;
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    /// <summary>
    /// Loads the script first, since it names the assets to download, and then builds the commands
    /// and their runner. Script is set last, so it stays null if a step before it throws.
    /// </summary>
    async Task<ScriptCommandRunner> Preload()
    {
        bool isSkipDialog = ArgsAs<AdvArgs>().IsDownloadTold;
        // Story info without a path gets its episode from the selected model, so that the load
        // below has a path.
        if (State is { SelectEpisodePath: "", StoryInfo: { } info } && State.GetStoryAdvModel() is { EpisodeID: > 0 } selected)
            State.SetEpisode(selected.EpisodeID, info.AdvResourcesPath);
        await AssetManager.Instance.WaitForInitialize();
        var script = await AdvScript.Load(State.SelectEpisodePath, mainTextAsset?.Text ?? LocalScript, Lifetime);

        // Commands often name the same asset, so repeats are dropped. The menu's cue sheet is
        // needed whatever the script holds.
        List<string> assets = [.. script.GetPreloadAssets(State.IsAdvVoicePlay).Distinct(), StorySounds];
        if (State is { IsVoiced: true, VoicesOfSelection: { Length: > 0 } voices })
            assets.Add(voices);
        // The stage's canvas is off only while the assets download.
        view.Stage.OnActiveUiCanvas(false);
        await preloader.PreloadAsset(SceneAssetManager, assets, tutorialShow: true, isSkipDialog: isSkipDialog);
        view.Stage.OnActiveUiCanvas(true);
        await view.Overlays.Preload(script);
        view.Overlays.PlayCut.SetSceneBase(this);

        ScenarioLogger.Clear();
        // The commands and the runner share this cursor: a command that jumps moves the place from
        // which the runner goes on.
        var cursor = new CommandController(script.Commands);
        var commands = new AdvScriptCommandManager(view, cursor, script.Faults, SoundPlayer, ending, menu);
        // The legacy commands and the debug view exist only in a debug scene.
        if (State.IsDebugScene)
        {
            LegacyCommands.Register(commands, view.Stage);
            view.DebugMode.OnShow();
            OnTap(view.DebugMode.TransitionButton, ending.OnDebugSceneTransition);
        }
        var runner = new ScriptCommandRunner(commands, cursor, script.Faults);
        runner.Prepare();
        menu.Init(commands.Messages);
        Script = script;
        return runner;
    }

    async Task Play(ScriptCommandRunner runner)
    {
        // Returns at the end of the script; only then is IsFinished set. A debug scene stays open
        // afterwards, without the ending.
        await runner.Run(stop.Token);
        IsFinished = true;
        if (!State.IsDebugScene)
            await ending.OnReadComplete();
    }

    void Skip()
    {
        // The script is stopped first, so that it starts no further line while the voice stops and
        // the ending runs.
        stop.Cancel();
        view.Stage.Sound.OnStopVoice(QVConstants.ADV.StopMessageVoiceDuration);
        ending.OnReadComplete().Forget();
    }

    /// <summary>Tells that the script cannot be played, and leads back without counting it as read. The prologue has no way back: it goes on.</summary>
    async Task Refuse(CancellationToken token)
    {
        // Initialize returned before its own fade-in, so it is done here, or the dialog would stay
        // behind the fade. The black mask remains and covers the stage.
        await PracticeSceneFadeManager.Instance.FadeIn();
        await Dialogs.Tell(Text("ADV_SCRIPT_ERROR_TITLE"), Text("ADV_SCRIPT_ERROR"), token, Text("ADV_LOG_BACK_BUTTON"));
        await (UserProxy.IsTutorial && State.ReadStoryMode == Mode.Prologue ? ending.OnReadComplete() : ending.Leave());
    }

    protected override void OnDestroyed()
    {
        // Keeps the script from running on after its scene is gone.
        stop.Cancel();
        RIVudadAroduvo.Instance?.IsLipsync = true;
        base.OnDestroyed();
    }
}
