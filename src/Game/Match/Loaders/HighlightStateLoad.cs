/*
 * Turns the highlights of both halves into cuts, with the progress as the key of their list. The
 * first load takes both halves through Cuts; LoadReLotteryCutScene later swaps only the second
 * half. The two sealed classes differ just in the state under which the cuts are filed.
 */
using QV.CutScene;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The highlights before and after the cheer, filed by progress.</summary>
public abstract class HighlightStateLoad(MatchResourceAccesor resources) : MatchStateLoadBase(resources)
{
    /// <summary>
    /// Evaluated at each read, so a reload picks up the second-half list as it is then.
    /// </summary>
    IEnumerable<Cut> AfterCheer => Highlights(Progress.SecondHalf, Resources.CutSceneDataManager.SecondHalfCutSceneDataList);

    protected override IEnumerable<Cut> Cuts(UserTeamBase userTeam, IMatchTeam rivalTeam) =>
        Highlights(Progress.FirstHalf, Resources.CutSceneDataManager.FirstHalfCutSceneDataList).Concat(AfterCheer);

    static IEnumerable<Cut> Highlights(Progress progress, IEnumerable<CutSceneData> highlights) =>
        highlights.Select(data => new Cut((int)progress, data, new CutSceneInfo(data.HighlightMaster!)));

    /// <summary>Replaces the highlights after the cheer by those that were drawn anew.</summary>
    public Task LoadReLotteryCutScene()
    {
        // The entries are released before the list is cleared, since afterwards there would be
        // nothing left to release. Load then files the new ones under the same key.
        var old = Cache.GetCutSceneDataList(MatchState, (int)Progress.SecondHalf) ?? [];
        Cache.Release(old);
        old.Clear();
        return Load([.. AfterCheer]);
    }
}

public sealed class MatchDuringStateLoad(MatchResourceAccesor resources) : HighlightStateLoad(resources)
{
    public override MatchState MatchState => MatchState.MatchDuring;
}

public sealed class MatchResultStateLoad(MatchResourceAccesor resources) : HighlightStateLoad(resources)
{
    public override MatchState MatchState => MatchState.MatchResult;
}
