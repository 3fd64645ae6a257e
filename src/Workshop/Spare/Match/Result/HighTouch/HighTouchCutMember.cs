/*
 * Joins a card's master data with a player of the match: identity comes from the card, while the
 * goalkeeper and captain flags and the uniform are read from the player at each access.
 */
using QV.CutScene;
using static QV.Match.MatchConst;

namespace QV.MatchResult;

/// <summary>A player of the match in the high touch of a group.</summary>
public sealed class HighTouchCutMember(CardMaster cardMaster, ICutSceneMember player) : ICutSceneMember
{
    public CardMaster CardMaster => cardMaster;
    public int CardId => cardMaster.Id;
    public int CharacterId => cardMaster.CharacterId;
    public bool IsGoleiro => player.IsGoleiro;
    public bool IsCaptain => player.IsCaptain;
    public int IsAwake => 0;
    public int UniformId => player.UniformId;
    public int TeamId => 0;
    /// <summary>
    /// Only the goalkeeper is told apart; the others all count as Field.
    /// </summary>
    public MatchFormation FieldPosition => IsGoleiro ? MatchFormation.Goleiro : MatchFormation.Field;
}
