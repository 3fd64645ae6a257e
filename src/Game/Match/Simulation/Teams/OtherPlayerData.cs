using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>A card of another manager, as the server describes it.</summary>
public abstract class OtherPlayerData : BasePlayerData
{
    protected OtherPlayerData(MatchContext context, LeagueCardInfoVO card)
        : base(context, card.card_id, new(card.status_offense, card.status_defense, card.status_physical, card.status_mental))
    {
        CardLevel = card.card_level;
        LimitBreakCount = card.limit_break_count + 1;
        EventSkillLevel = card.event_skill_level;
        CaptainSkillId = card.captain_skill_id;
        CaptainSkillLevel = card.captain_skill_level;
        NormalSkillId = card.normal_skill_id;
        NormalSkillLevel = card.normal_skill_level;
    }
}

/// <summary>A player of the rival team.</summary>
public sealed class MatchEnemyData : OtherPlayerData
{
    public MatchEnemyData(MatchContext context, LeagueCardInfoVO card, int uniformId, bool isCaptain, MatchFormation formation)
        : base(context, card)
    {
        TeamId = RivalTeamId;
        UniformId = uniformId;
        IsCaptain = isCaptain;
        FieldPosition = formation;
        IsAwake = card.image_type;
    }
}

/// <summary>The lent card. It owns its captain skill, but is no member of a team.</summary>
public sealed class MatchAssistData : OtherPlayerData
{
    public MatchAssistData(MatchContext context, LeagueCardInfoVO card)
        : base(context, card)
    {
        TeamId = UserTeamId;
        IsCaptain = true;
    }
}
