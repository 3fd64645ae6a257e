using QV.MatchBattleSelect;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>The star period of the last answer. It is measured by the server's clock, which runs on while the game is paused.</summary>
public sealed class EventDoublesBattleSelectModel : MatchBattleSelectModelBase
{
    DateTime? starUntil;

    public bool IsStar => starUntil != null;

    public void SetTimeData(int remainTime, DateTime now) => starUntil = remainTime > 0 ? now.AddSeconds(remainTime) : null;

    public int StarSeconds(DateTime now) => starUntil > now ? (int)Math.Ceiling((starUntil.Value - now).TotalSeconds) : 0;

    public OpponentRow RowOf(LeagueTargetVO target) =>
        new(target, target.target_grade + (int)(IsStar ? ENpcType.StarNormal : ENpcType.Normal), GetMatchUserIcon(target));
}
