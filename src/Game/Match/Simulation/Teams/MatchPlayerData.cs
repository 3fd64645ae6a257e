/*
 * Fills a BasePlayerData from a card that the user owns. The base constructor takes the statuses
 * and finds the card's table row, whose character then decides which uniform is looked up here.
 */
using System.Globalization;
using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>One of the user's own cards.</summary>
public sealed class MatchPlayerData : BasePlayerData
{
    /// <param name="user">The player's data, which tell what each character wears.</param>
    public MatchPlayerData(MatchContext context, UserGetDO user, UCardDO card, bool isCaptain, MatchFormation formation)
        : base(context, card.CardId, new(card.StatusOffense, card.StatusDefense, card.StatusPhysical, card.StatusMental))
    {
        TeamId = UserTeamId;
        IsCaptain = isCaptain;
        FieldPosition = formation;
        CardLevel = card.CardLevel;
        IsAwake = card.IsAwake;
        // Starts at 1 for a card without limit breaks, because CardSkill.CreateStoryEventCardSkill
        // uses it as the skill level.
        LimitBreakCount = card.LimitBreakCount + 1;
        CaptainSkillId = card.CaptainSkillId;
        CaptainSkillLevel = card.CaptainSkillLevel;
        NormalSkillId = card.NormalSkillId;
        NormalSkillLevel = card.NormalSkillLevel;
        // Takes the card's own count, without the one added above.
        EventSkillLevel = QVConstants.EventDoubles.GetEventSkillLevel(card.LimitBreakCount);
        // A character without an entry gets the default uniform; two entries for the same
        // character would throw.
        UniformId =
            user.Character.Values.SingleOrDefault(row => row.CharacterId == CharacterId)?.Costume3dId ?? DefaultUniform(context.Tables);
    }

    /// <summary>
    /// Composes the costume id from school, two-digit character and 02: school 3 and character 7
    /// give 30702.
    /// </summary>
    int DefaultUniform(IMasterTables tables) =>
        int.Parse($"{tables.CharacterMasterTable.FindById(CharacterId)!.SchoolId}{CharacterId:D2}02", CultureInfo.InvariantCulture);
}
