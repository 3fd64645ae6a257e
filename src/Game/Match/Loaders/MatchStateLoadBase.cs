using QV.CutScene;
using QV.Match.CutScene;
using QV.Match.Team;
using static QV.CutScene.CutScenePlayer;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>Loads the cut scenes of one state before the match starts, and files them in the match's cache.</summary>
public abstract class MatchStateLoadBase(MatchResourceAccesor resources)
{
    /// <param name="Key">The list of the state in which it is filed.</param>
    protected sealed record Cut(int Key, CutSceneData Data, CutSceneInfo? Info);

    public abstract MatchState MatchState { get; }

    protected MatchResourceAccesor Resources => resources;
    protected MatchContext Context => resources.Context;
    protected Random Dice => Context.Dice.Staging;
    protected CashCutSceneData Cache => resources.CashCutSceneData;

    public Task LoadCutScene(UserTeamBase userTeam, IMatchTeam rivalTeam) => Load([.. Cuts(userTeam, rivalTeam)]);

    protected abstract IEnumerable<Cut> Cuts(UserTeamBase userTeam, IMatchTeam rivalTeam);

    /// <summary>The files come in one batch: single loads take a frame each.</summary>
    protected async Task Load(Cut[] cuts)
    {
        await resources.CutSceneGeneratorManager.ResourceLoader.Preload<Template>(
            cuts.SelectMany(static cut => cut.Info?.CutMotionList ?? []).Select(static motion => motion.GetMotionAssetName()).Distinct()
        );
        foreach (var cut in cuts)
            await LoadCutMotion(cut);
    }

    async Task LoadCutMotion(Cut cut)
    {
        var player = resources.CutScenePlayer;
        Cache.AddCutSceneDataList(MatchState, new DirectCutSceneDataSource(cut.Info, cut.Data, player.GeneratorManager), cut.Key);
        foreach (var motion in cut.Info?.CutMotionList ?? [])
        {
            // The cache counts by asset name.
            if (await player.LoadCutMotion(motion, addRefCountFlag: true) is (var name, not null))
            {
                motion.AssetFileName = name;
                motion.CutMotionType = CutMotionType.Motion;
            }
        }
    }

    /// <summary>Chooses and loads the lines of the filed cut scenes. The player also does so when each one starts.</summary>
    public async Task LoadMarkerAsset()
    {
        foreach (var source in Cache.GetCutSceneDataList(MatchState)?.Values.SelectMany(static list => list) ?? [])
            await resources.CutScenePlayer.LoadMarkerAsset(source);
    }
}
