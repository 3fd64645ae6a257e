using Art.World3D;
using QV.Chara;
using QV.Match.Loader;
using Tarnwick;

namespace QV.CutScene;

/// <summary>Owns what cut scenes show besides the cut motions: characters, the ball and the stadium. Instances are made under its object.</summary>
public sealed class CutSceneGeneratorManager : Component
{
    Task? warmUp;

    CutSceneCharacterGenerator Characters => field ??= new(Object, ResourceLoader);
    CutSceneObjectGenerator Things => field ??= new(Object, ResourceLoader);

    public IModelResourceLoader ResourceLoader { get; init; } = new RuntimeModelResourceLoader();

    /// <summary>The league whose variants of cut motions are played.</summary>
    public int LeagueType { get; private set; }

    /// <summary>Set by the scene that loads the stadium, which also owns it.</summary>
    public SceneObject? StadiumObject { get; set; }
    public Stadium? Stadium => (StadiumObject ?? GetMatchStadiumObject()).Alive()?.Get<Stadium>();

    /// <summary>Replaces the ball and spawns the members that have no character yet.</summary>
    /// <param name="assetManager">Null keeps the one that was given before.</param>
    /// <param name="onInstantiateComplete">Called for the ball and for each character, to count progress.</param>
    /// <param name="isClearCharaInstancesCash">Destroys the earlier characters first.</param>
    public async Task InitializePreloadInstances(
        int ballId,
        int leagueType,
        IEnumerable<ICutSceneMember> members,
        SceneAssetManager? assetManager,
        Action? onInstantiateComplete = null,
        bool isClearCharaInstancesCash = false
    )
    {
        await Begin(ballId, leagueType, assetManager, onInstantiateComplete);
        await Characters.CreateCharaInstances(members, onInstantiateComplete, isClearCharaInstancesCash, Lifetime);
        await WarmUp();
    }

    /// <summary>For viewers: replaces all characters, each in the goalkeeper's or the field costume as chosen.</summary>
    public async Task InitializePreloadInstances_CosSelect(
        int ballId,
        int leagueType,
        IEnumerable<ICutSceneMember> members,
        IEnumerable<bool> isGoleiroCostumes,
        SceneAssetManager? assetManager,
        Action? onInstantiateComplete = null
    )
    {
        await Begin(ballId, leagueType, assetManager, onInstantiateComplete);
        await Characters.CreateCharaInstances_CosSelect(members, isGoleiroCostumes, onInstantiateComplete, Lifetime);
        await WarmUp();
    }

    async Task Begin(int ballId, int leagueType, SceneAssetManager? assetManager, Action? onInstantiateComplete)
    {
        if (assetManager != null)
            ResourceLoader.Initialize(assetManager);
        LeagueType = leagueType;
        await Things.CreateAllMatchObjectInstances(ballId, onInstantiateComplete, Lifetime);
    }

    Task WarmUp() => warmUp ??= CutWarmUp.Run(Object, Lifetime);

    public IReadOnlyDictionary<string, SceneObject> GetMatchObjectInstanceDictionary() => Things.MatchObjects;

    public SceneObject? GetMatchStadiumObject() => Things.MatchObjects.GetValueOrDefault(QVConstants.Match.InGame.STADIUM_BINDING_KEY);

    public SceneObject? GetCharaInstance(ICutSceneMember member) => Characters.GetCharaInstance(member);

    public SceneObject? GetExtraCharaInstance(ICutSceneMember member) => Characters.GetExtraCharaInstance(member);

    public CharaHead? GetCharaHeadInstance(ICutSceneMember member) => Characters.GetCharaHeadInstance(member);
}
