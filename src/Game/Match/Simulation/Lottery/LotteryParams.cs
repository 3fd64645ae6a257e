using QV.Match.Cheer;
using QV.Match.Skill;
using QV.Match.Team;

namespace QV.Match.Lottery;

/// <summary>What all plays of a match share.</summary>
public sealed class LotteryEffectData(TensionData tensionData)
{
    public TensionData TensionData => tensionData;
    public IReadOnlyList<SkillActivation> ActivatedSkillList { get; set; } = [];
}

/// <param name="CourtIndex">Where the play begins.</param>
/// <param name="ActionUserTeam">The team that has the ball.</param>
public abstract record LotteryParamBase(int CourtIndex, IMatchTeam ActionUserTeam, IMatchTeam BlockUserTeam)
{
    public BasePlayerData Holder => ActionUserTeam.HavingBallPlayer ?? throw new InvalidOperationException("Nobody holds the ball");
}

public sealed record LotteryParamNormal(int CourtIndex, IMatchTeam ActionUserTeam, IMatchTeam BlockUserTeam, LotteryEffectData EffectData)
    : LotteryParamBase(CourtIndex, ActionUserTeam, BlockUserTeam);

/// <param name="CheerRate">How well the cheer went, from 0 to 1.</param>
public sealed record LotteryParamCheer(
    int CourtIndex,
    IMatchTeam ActionUserTeam,
    IMatchTeam BlockUserTeam,
    int CheerCardId,
    float CheerRate
) : LotteryParamBase(CourtIndex, ActionUserTeam, BlockUserTeam);
