/*
 * Loads the templates, pictures, player models, stadium and cut scenes of a match through one
 * SceneAssetManager and unloads them by the same paths. Templates lie in a dictionary under their
 * full load path, and the properties look them up there, giving null until the matching Prepare
 * method has loaded them. Much of the work depends on Variables.IsMatchSkip, while templates and
 * small card icons are loaded either way. The stadium is loaded hidden and shown later by
 * SetActiveBgScene. Release takes down what is left and can follow a preparation that stopped
 * halfway.
 */
using QV.Loading;
using QV.Match.State;
using QV.Match.Team;
using static QV.Match.MatchConst;
using static QV.QVConstants.MatchResource;

namespace QV.Match;

// What a match loads before it starts and gives back at its end. A skipped match loads no people, stadium or cuts.
public sealed partial class MatchResourceAccesor
{
    const int BallId = 50;
    /// <summary>
    /// Used for loading and unloading alike, so a name added here is covered by both.
    /// BeforeMatchViewPath is not among them: UnloadMatchInGameEffect leaves that template alone,
    /// and UnloadMatchEffect takes it by its load path.
    /// </summary>
    static readonly string[] InGameTemplates =
    [
        TensionParticlePerformerRightPath,
        TensionParticlePerformerLeftPath,
        MatchJudgePerformerPath,
        MatchTimerPerformerPath,
        ShootUiPerformerPath,
        GoalPerformerPath,
        CheerSelectPerformerPath,
        CheerResultPerformerPath,
    ];

    readonly LoadedAssetBundleChecker loadedAssetBundleChecker = new();
    /// <summary>
    /// Keyed by the load path, not by the short template name. An entry also records that there is
    /// something to unload.
    /// </summary>
    readonly Dictionary<string, Template?> templates = [];
    /// <summary>
    /// Null before the stadium is loaded and again after it is unloaded. The methods that show or
    /// unload it test this first.
    /// </summary>
    Scene? bgScene;

    public Template? BeforeMatchView => Loaded(BeforeMatchViewPath);
    public Template? TensionParticlePerformerRight => Loaded(TensionParticlePerformerRightPath);
    public Template? TensionParticlePerformerLeft => Loaded(TensionParticlePerformerLeftPath);
    public Template? MatchJudgePerformer => Loaded(MatchJudgePerformerPath);
    public Template? MatchTimerPerformer => Loaded(MatchTimerPerformerPath);
    public Template? ShootUiPerformer => Loaded(ShootUiPerformerPath);
    public Template? GoalPerformer => Loaded(GoalPerformerPath);
    public Template? CheerSelectPerformer => Loaded(CheerSelectPerformerPath);
    public Template? CheerResultPerformer => Loaded(CheerResultPerformerPath);
    public Template? AppearStarPlayerPerformer => Loaded(AppearStarPlayerPerformerPath);
    public Template? MatchResultCardController => Loaded(MatchResultCardControllerPath);
    /// <summary>
    /// Relies on the order in ResultTemplates, whose second entry is the controller for either a
    /// single or a doubles match.
    /// </summary>
    public Template? MatchResultController => Loaded(ResultTemplates[1]);
    /// <summary>
    /// Stays empty for a skipped match, so a reader must expect a state to be missing.
    /// </summary>
    public Dictionary<MatchState, MatchStateLoadBase> MatchStateLoadDoc { get; private set; } = [];

    /// <summary>
    /// Worked out from Context at each read, so it can't be used before OnCreated has set that.
    /// </summary>
    string[] MatchTemplates => Context.IsDoubles ? [.. InGameTemplates, AppearStarPlayerPerformerPath] : InGameTemplates;
    string[] ResultTemplates =>
        [MatchResultCardControllerPath, Context.IsDoubles ? MatchResult2on2ControllerPath : MatchResultControllerPath];

    Template? Loaded(string name) => templates.GetValueOrDefault(AssetDataLoad.GetMatchTemplatePath(name));

    public Task PrepareMatchInGameEffect() => Load([BeforeMatchViewPath, .. MatchTemplates]);

    public Task PrepareMatchResultEffect() => Load(ResultTemplates);

    /// <summary>Side by side: one after another, each load takes a frame or two.</summary>
    Task Load(string[] names)
    {
        return Task.WhenAll(names.Select(AssetDataLoad.GetMatchTemplatePath).Select(LoadTemplate));

        async Task LoadTemplate(string path) => templates[path] = await SceneAssetManager.LoadImmediatelyAsync<Template>(path, Lifetime);
    }

    /// <param name="effectName">A load path.</param>
    public void UnloadMatchEffect(string effectName)
    {
        // Removing the entry first makes a repeated call harmless, as does a call for a template
        // that was never loaded. Release depends on this, since it unloads both groups whatever
        // was prepared.
        if (templates.Remove(effectName))
            SceneAssetManager.Unload(effectName);
    }

    public void UnloadMatchInGameEffect() => Unload(MatchTemplates);

    public void UnloadMatchResultEffect() => Unload(ResultTemplates);

    void Unload(string[] names)
    {
        foreach (string name in names)
            UnloadMatchEffect(AssetDataLoad.GetMatchTemplatePath(name));
    }

    /// <param name="onInstantiateComplete">Called for each model that is made.</param>
    public async Task PrepareMatchObject(Action? onInstantiateComplete = null)
    {
        int leagueClass = ProxyBase.User!.LeagueClassId;
        // An unknown league class stops the preparation with an exception, for a skipped match
        // too, as the lookup comes before that test.
        int leagueType =
            Context.Tables.LeagueClassMasterTable.FindById(leagueClass)?.Type
            ?? throw new InvalidDataException($"There is no league class {leagueClass}");
        if (!Variables.IsMatchSkip)
            await CutSceneGeneratorManager.InitializePreloadInstances(
                BallId,
                leagueType,
                [.. Teams.GetUserMemberList(), .. Teams.GetRivalMemberList()],
                SceneAssetManager,
                onInstantiateComplete,
                isClearCharaInstancesCash: true
            );
        // Not under the condition above: a skipped match still needs the small cards, and
        // PreloadImage tests the flag itself for the rest.
        await PreloadImage();
    }

    /// <summary>
    /// Both leaders may be the same card at the same awakening and so share one path, which
    /// Distinct loads and unloads once. The list is built anew at each read, so loading and
    /// unloading match as long as the leaders stay the same.
    /// </summary>
    static string[] VersusPictures =>
        [
            .. ((IMatchTeam[])[Teams.GetUserTeam(), Teams.GetRivalTeam()])
                .Select(static team => MatchTeamInfo.PictureOf(team.Leader()))
                .Distinct(),
        ];

    /// <summary>The members' small cards, their faces beside spoken lines, and the large pictures of the versus view.</summary>
    public async Task PreloadImage()
    {
        var icons = new CardSmallIconPreloader(SceneAssetManager);
        foreach (var member in Teams.GetUserMemberList())
            icons.AppendIconImage(member.CardId, isAwake: member.IsAwake == 1);
        foreach (var member in Teams.GetRivalMemberList())
            icons.AppendIconImage(member.CardId, isUseUserCard: false, member.IsAwake);
        await loadedAssetBundleChecker.PreloadAsset(SceneAssetManager, icons.PreloadPaths);
        if (!Variables.IsMatchSkip)
            await SceneAssetManager.PreLoadAssetAsync<Sprite>(
                [
                    .. VersusPictures,
                    .. Teams
                        .GetUserMemberList()
                        .Concat(Teams.GetRivalMemberList())
                        .Select(static member => AssetDataLoad.GetCommonPcIconPath(member.CharacterId)),
                ],
                Lifetime
            );
    }

    /// <summary>
    /// Takes back the two large leader pictures. The faces that PreloadImage loaded in the same
    /// call stay for the spoken lines.
    /// </summary>
    public void UnloadVersusPictures()
    {
        foreach (string path in VersusPictures)
            SceneAssetManager.Unload(path);
    }

    /// <summary>The stadium stays hidden until <see cref="SetActiveBgScene"/>.</summary>
    public async Task LoadStadiumScene(int leagueType)
    {
        // Additive leaves the scenes that are already open in place, among them the one that holds
        // this object.
        bgScene = await SceneAssetManager.LoadSceneImmediatelyAsync(
            AssetDataLoad.GetMatchStadiumScenePath(leagueType),
            LoadMode.Additive,
            Lifetime
        );
        // The first root object is taken as the stadium; a missing or empty scene gives null.
        CutSceneGeneratorManager.StadiumObject = bgScene?.RootObjects is [var stadium, ..] ? stadium : null;
        CutSceneGeneratorManager.StadiumObject.SafeActive(false);
    }

    public void SetActiveBgScene()
    {
        // Without a loaded stadium the active scene remains as it is.
        if (Variables.IsMatchSkip || bgScene == null)
            return;
        CutSceneGeneratorManager.StadiumObject.SafeActive(true);
        App.Current.Scenes.Active = bgScene;
    }

    /// <summary>Lets the states load their cut scenes, one after another. Those without a loader choose theirs when they begin.</summary>
    public async Task PrepareLoadCutScene()
    {
        if (Variables.IsMatchSkip)
            return;
        MatchStateLoadBase[] loaders =
        [
            new MatchEnterStateLoad(this),
            new MatchKickOffStateLoad(this),
            new MatchDuringStateLoad(this),
            new MatchCheerDuringStateLoad(this),
            new MatchResultStateLoad(this),
        ];
        // Filled before the loading below, so an entry does not mean that its cut scenes are
        // ready. Two loaders with the same MatchState would make ToDictionary throw.
        MatchStateLoadDoc = loaders.ToDictionary(static loader => loader.MatchState);
        foreach (var loader in loaders)
            await loader.LoadCutScene(Teams.GetUserTeam(), Teams.GetRivalTeam());
    }

    public void UnloadSceneAssetBundle()
    {
        // Comes before the test for the stadium, because the cut scene cache has to go even when
        // no stadium was loaded.
        CashCutSceneData.ReleaseInstance();
        // The player may have left while the stadium was loaded.
        if (bgScene == null)
            return;
        // The path is built again from the generator's LeagueType, which must therefore equal the
        // type that LoadStadiumScene was given.
        SceneAssetManager.Unload(AssetDataLoad.GetMatchStadiumScenePath(CutSceneGeneratorManager.LeagueType));
        App.Current.Scenes.Unload(bgScene).Forget();
        // Makes a second call, such as the one from Release, stop at the test above.
        bgScene = null;
    }

    /// <summary>Ends the match, whether it was played or only prepared: all that it holds goes, and this scene with it.</summary>
    public void Release()
    {
        // Playback stops before the cached cut scenes and the stadium are taken away.
        CutScenePlayer.Stop();
        UnloadSceneAssetBundle();
        // The instance is created by PrepareMatchInstance, so it can be missing when the player
        // leaves during the loading.
        MatchDataManager.Instance?.ReleaseInstance();
        MatchRequestManager.OnDestroy();
        MatchTeamManager.OnDestroy();
        UnloadMatchInGameEffect();
        UnloadMatchResultEffect();
        // Stays last, since this object lives in the scene that is unloaded here.
        App.Current.Scenes.Unload(SceneConstants.MATCH_RESOURCE).Forget();
    }
}
