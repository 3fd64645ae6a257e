using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>The cuts behind the rhythm game, for every kind of technique.</summary>
public sealed class MatchCheerDuringStateLoad(MatchResourceAccesor resources) : MatchStateLoadBase(resources)
{
    /// <param name="IsSuccess">The cut that is played when the gauge passes the phase; otherwise the one that loops in it.</param>
    public readonly record struct CheerHighLightType(int SpecialCutType, int CheerPhase, bool IsSuccess)
    {
        public int CalcCutMotionType() => SpecialCutType * 100 + CheerPhase * 10 + (IsSuccess ? 1 : 0);
    }

    public static readonly IReadOnlyList<CheerHighLightType> Keys =
    [
        .. from type in Enumerable.Range(1, 4)
        from phase in Enumerable.Range(1, 3)
        from isSuccess in (bool[])[false, true]
        select new CheerHighLightType(type, phase, isSuccess),
    ];

    public override MatchState MatchState => MatchState.MatchCheerDuring;

    protected override IEnumerable<Cut> Cuts(UserTeamBase userTeam, IMatchTeam rivalTeam) =>
        from key in Keys
        let row = Context.Tables.CCheerHighlightMasterTable.Rows.FirstOrDefault(row =>
            key == new CheerHighLightType(row.SpecialCutType, row.CheerPhase, row.IsSuccess) && Context.Suits(row.UseType)
        )
        select new Cut(key.CalcCutMotionType(), new() { IsUserSide = true }, row == null ? new() : new(row.HighlightCutgroupId));
}
