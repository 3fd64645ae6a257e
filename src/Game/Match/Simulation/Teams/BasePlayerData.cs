/*
 * Keeps a card's plain statuses, skills and place apart from the values that skills change. The
 * constructor here looks up the table rows, then the derived constructor fills in team, place and
 * skill ids from its own source. CalcSkill derives the AfterCalcSkill values from the activations
 * in force. The team that holds the card hands in the cooperation levels and switches
 * IgnoreLottery.
 */
using QV.CutScene;
using QV.Match.Skill;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>A card as it takes part in a match.</summary>
public abstract class BasePlayerData : ICutSceneMember
{
    public const int UserTeamId = 1;
    public const int RivalTeamId = 2;

    /// <summary>
    /// Runs before the derived constructor's body, so TeamId, FieldPosition and the captain and
    /// normal skill ids still have their default values here.
    /// </summary>
    protected BasePlayerData(MatchContext context, int cardId, Statuses statuses)
    {
        MasterData = context.Tables.CardMasterTable.FindById(cardId) ?? throw new InvalidDataException($"There is no card {cardId}");
        // 0 stands for a card without a skill in the two-on-two event.
        EventSkillId = context.Tables.EventSkill(context.DoublesEventId, cardId)?.Id ?? 0;
        (Offense, Defense, Physical, Mental) = statuses;
        // With no activations the AfterCalcSkill values equal the plain ones, so they can be read
        // before any skill is in force. The statuses must be set first.
        CalcSkill([]);
    }

    public CardMaster MasterData { get; }
    public int CardId => MasterData.Id;
    public int CharacterId => MasterData.CharacterId;
    /// <summary>
    /// Comes from the card, not from where he stands: a card of any type can be placed in goal,
    /// which IsGoleiro tells from FieldPosition.
    /// </summary>
    public CardPositionType PositionType => (CardPositionType)MasterData.CardAttribute;
    public int TeamId { get; protected init; }
    public int CardLevel { get; protected init; }

    /// <summary>One more than the card's limit breaks.</summary>
    public int LimitBreakCount { get; protected init; }
    public int IsAwake { get; protected init; }
    public int UniformId { get; set; }
    public bool IsCaptain { get; protected init; }
    public MatchFormation FieldPosition { get; protected init; }
    public bool IsGoleiro => FieldPosition == MatchFormation.Goleiro;

    public int CaptainSkillId { get; protected init; }
    public int CaptainSkillLevel { get; protected init; }
    public int NormalSkillId { get; protected init; }
    public int NormalSkillLevel { get; protected init; }
    public int EventSkillId { get; }
    public int EventSkillLevel { get; protected init; }

    public int Offense { get; }
    public int Defense { get; }
    public int Physical { get; }
    public int Mental { get; }
    public int AfterCalcSkillOffense { get; private set; }
    public int AfterCalcSkillDefense { get; private set; }
    public int AfterCalcSkillPhysical { get; private set; }
    public int AfterCalcSkillMental { get; private set; }

    /// <summary>He was just beaten, and is left out of his team's next draws of a position.</summary>
    public bool IgnoreLottery { get; internal set; }

    /// <summary>How well he plays with each of the other starters, by character id.</summary>
    public IReadOnlyDictionary<int, int> MembersCooperation { get; private set; } = new Dictionary<int, int>();
    public int AverageCooperationLevel { get; private set; } = 1;

    public void SetMemberCooperation(IReadOnlyDictionary<int, int> cooperationDic)
    {
        MembersCooperation = cooperationDic;
        // DefaultIfEmpty turns an empty dictionary into an average of 0, where Average alone would
        // throw. The fraction is cut: levels 3, 4 and 4 give 3.
        AverageCooperationLevel = (int)cooperationDic.Values.DefaultIfEmpty().Average();
    }

    /// <summary>Starts from the plain statuses each time.</summary>
    public void CalcSkill(IReadOnlyList<SkillActivation> activated)
    {
        // GetStatusValue works from the plain status, so skills add up without compounding and
        // their order does not matter. An Offense of 1000 with two skills of 25 percent becomes
        // 1500, not 1562.
        int Gain(SkillEffectType status) => activated.Sum(skill => skill.GetStatusValue(status, this));
        AfterCalcSkillOffense = Offense + Gain(SkillEffectType.Offense);
        AfterCalcSkillDefense = Defense + Gain(SkillEffectType.Defense);
        AfterCalcSkillMental = Mental + Gain(SkillEffectType.Mental);
        AfterCalcSkillPhysical = Physical + Gain(SkillEffectType.Physical);
    }
}
