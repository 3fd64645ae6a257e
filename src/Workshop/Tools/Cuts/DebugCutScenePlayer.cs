using QV.ADV;
using QV.AssetBundle;
using QV.CustomMarker;
using QV.CutScene;
using QV.Timeline;
using QV.Viewer.CutScene;

namespace QV.Tools;

/// <summary>A cut-scene player with a stadium and two sides, but without a match. Used by a developer scene, tests and the benchmark.</summary>
public sealed class DebugCutScenePlayer
    : QVSceneBase,
        ICutScene,
        IUIDirector,
        ICharaWordsEmit,
        ICharacterHeightAdjustNotify,
        IGoalObjectNotify,
        IGoleiroCutSceneNotify
{
    const int Ball = 50;
    const int KeeperPosition = 4;
    const string StoryCut = "qv_adv_";

    /// <summary>An event in the timeline of a cut that is reported as a cue.</summary>
    public const string HostEvent = "tell";

    /// <summary>The card id is that of the character, because there are no cards.</summary>
    public sealed record Member(int CharacterId, bool IsGoleiro, int UniformId, int TeamId) : ICutSceneMember
    {
        public int CardId => CharacterId;
        public bool IsCaptain { get; init; }
        public int IsAwake => 0;
    }

    Scene? stadium;
    int league;

    public CutScenePlayer Player { get; } = new();
    public ICutSceneMember[] Own { get; private set; } = [];
    public ICutSceneMember[] Rivals { get; private set; } = [];

    /// <summary>Fires cues for the interface and calls of players, by name.</summary>
    public event Action<string>? Cued;

    protected override Task Initialize()
    {
        Object.Scene!.Add(Player.Open());
        Player.PlayingScene = this;
        Player.AddEventForHostEventList(HostEvent, words => Cued?.Invoke(words));
        return Task.CompletedTask;
    }

    public async Task SetStadium(int leagueType)
    {
        league = leagueType;
        if (stadium != null)
            await App.Current.Scenes.Unload(stadium);
        stadium = await SceneAssetManager!.LoadSceneImmediatelyAsync(
            AssetDataLoad.GetMatchStadiumScenePath(leagueType),
            LoadMode.Additive,
            Lifetime
        );
        Player.GeneratorManager.StadiumObject = stadium?.RootObjects[0];
        await (Player.GeneratorManager.Stadium?.Painted ?? Task.CompletedTask);
    }

    /// <summary>Sets the characters by their ids, the main characters first. The opponents wear their second kit.</summary>
    public Task SetCast(IEnumerable<int> own, IEnumerable<int> rivals) => SetCast(Side(own, uniformType: 0), Side(rivals, uniformType: 1));

    public Task SetCast(ICutSceneMember[] own, ICutSceneMember[] rivals)
    {
        Player.Stop();
        Own = own;
        Rivals = rivals;
        return Player.GeneratorManager.InitializePreloadInstances(
            Ball,
            league,
            [.. own, .. rivals],
            SceneAssetManager,
            isClearCharaInstancesCash: true
        );
    }

    /// <summary>Only the first goalkeeper of a side plays in goal; others play on the field.</summary>
    static Member[] Side(IEnumerable<int> characters, int uniformType)
    {
        var tables = DatabaseManager.Instance;
        int keeper = characters.FirstOrDefault(id => tables.CharacterMasterTable.FindById(id)?.Position == KeeperPosition);
        return
        [
            .. characters.Distinct().Select((id, i) => new Member(id, id == keeper, Uniform(id), uniformType + 1) { IsCaptain = i == 0 }),
        ];

        int Uniform(int id) =>
            tables.Costume_3dMasterTable.FindByCharacterId(id).FirstOrDefault(costume => costume.UniformType == uniformType)?.Id ?? 0;
    }

    /// <summary>Cut ids and the names of techniques and story cuts, such as "4101 4102", "qv_skill_0012" or "qv_adv_00001".</summary>
    public static CutSceneInfo Chain(string chain) =>
        new()
        {
            CutMotionList =
            [
                .. chain.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(static cut => Describe(cut).CutMotionList),
            ],
        };

    static CutSceneInfo Describe(string cut)
    {
        if (int.TryParse(cut, out int id))
            return new SimpleCutSceneInfo(id, CutMotionType.Motion);
        if (!cut.StartsWith(StoryCut, StringComparison.Ordinal))
            return new SkillCutSceneInfo(cut);
        var info = new ViewerCutInfo(cut);
        info.CutMotionList[0].AssetFileName = info.MotionPath;
        info.CutMotionList[0].CutMotionType = CutMotionType.Adv;
        return info;
    }

    /// <summary>All cuts as named chains: first the plays in the tables, then all others, techniques and stories.</summary>
    public static IEnumerable<CutSceneDataList> Repertoire()
    {
        var tables = DatabaseManager.Instance;
        var plays = tables
            .CHighlightMasterTable.All.Select(static play =>
                (Cuts: new CutSceneInfo(play).CutMotionList.ConvertAll(static cut => cut.TechniqueCutId), play.HighlightDescription)
            )
            .ToArray();
        return plays
            .Select(static play => new CutSceneDataList(play.HighlightDescription, string.Join(' ', play.Cuts)))
            .Concat(
                tables
                    .TechniqueCutMasterTable.All.Where(cut => !plays.Any(play => play.Cuts.Contains(cut.Id)))
                    .Select(static cut => new CutSceneDataList(cut.CutName, $"{cut.Id}"))
            )
            .Concat(
                tables.TechniqueSpecialMasterTable.All.Select(static technique => new CutSceneDataList(
                    technique.Name,
                    technique.ResourceName
                ))
            )
            .Concat(
                AssetManager
                    .Instance.GetLoadAssets(StoryCut)
                    .Select(static item => new CutSceneDataList("物語のカット", Path.GetFileNameWithoutExtension(item.AssetPath)))
            )
            .DistinctBy(static entry => entry.assetName);
    }

    /// <summary>Plays a chain and stays at its last frame.</summary>
    /// <param name="isUserSide">If false, the second camera is used.</param>
    public Task Play(string chain, Action? onComplete = null, bool isUserSide = true)
    {
        var data = new CutSceneData { IsUserSide = isUserSide };
        data.FillActionMember(Own, Own.FirstOrDefault());
        // As in a match, the goalkeeper is the main defender against a shot.
        bool isShot = chain.Split(' ').Any(static cut => cut is ['6', _, _, _]);
        data.FillBlockMember(Rivals, Rivals.FirstOrDefault(rival => rival.IsGoleiro == isShot) ?? Rivals.FirstOrDefault());
        var source = new CutScenePlayer.CutSceneDataSource(data, Player.GeneratorManager);
        source.SetCutSceneInfo(Chain(chain));
        return Player.Play(source, Wrap.Hold, onComplete);
    }

    public void OnPlayUiDirector(DirectorType type, string actionArgs) => Cued?.Invoke($"{type}");

    public void OnEmitCharaWords(WordType type, string target) => Cued?.Invoke($"{type} {target}");

    public void AdjustCameraCharacter(string target) => Cued?.Invoke($"Height {target}");

    public void SetGoalObject(bool isActive) => Cued?.Invoke($"Goals {isActive}");

    public void OnGoleiroCutSceneEnter() => Cued?.Invoke("Catch");

    public void OnSlidingSaveCutSceneEnter() => Cued?.Invoke("SlidingSave");

    public void OnSideHandThrowCutSceneEnter() => Cued?.Invoke("SideHandThrow");

    public void OnGoleiroCutSceneExit() => Cued?.Invoke("Release");

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Player.Tree?.Destroy();
        if (stadium != null)
            App.Current.Scenes.Unload(stadium).Forget();
    }
}
