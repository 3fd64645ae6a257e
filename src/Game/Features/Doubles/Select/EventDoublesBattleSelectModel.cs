using QV.MatchBattleSelect;
using QV.Temporary;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>The star period of the last answer. It is measured by the server's clock, which runs on while the game is paused.</summary>
public sealed class EventDoublesBattleSelectModel : MatchBattleSelectModelBase
{
    static DateTime? StarUntil => TemporaryVariable.EventDoubles.StarUntil;

    public bool IsStar { get; private set; }

    public void SetTimeData(int remainTime, DateTime now)
    {
        IsStar = remainTime > 0;
        TemporaryVariable.EventDoubles.StarUntil = IsStar ? now.AddSeconds(remainTime) : null;
    }

    public static int StarSeconds(DateTime now) => StarUntil > now ? (int)Math.Ceiling((StarUntil.Value - now).TotalSeconds) : 0;

    public OpponentRow RowOf(LeagueTargetVO target) =>
        new(target, target.target_grade + (int)(IsStar ? ENpcType.StarNormal : ENpcType.Normal), GetMatchUserIcon(target));
}
