/*
 * Binds each situation on a screen to the play type under which its voice lines are stored. Many
 * of the readers only pass that type to the base, which filters the character's lines by it and
 * returns the first or a random one. The others narrow the choice by a card, an icon or a
 * parameter, which they compare with the general parameters of the lines. The list reader works
 * differently: it collects lines of different play types once and then tells which of them the
 * player has earned.
 */
using static QV.QVConstants.App.CardBoard;
using Moment = QV.QVConstants.App.VoiceSerif.PlayType;

namespace QV.MasterData;

public sealed class ExchangeVoiceDataReader(int characterId) : VoiceDataReader(Moment.Exchange, characterId);

public sealed class FriendTopVoiceDataReader(int characterId) : VoiceDataReader(Moment.FriendTop, characterId);

public sealed class GalleryTopVoiceDataReader(int characterId) : VoiceDataReader(Moment.GalleryTop, characterId);

public sealed class GalleryMusicVoiceDataReader(int characterId) : VoiceDataReader(Moment.GalleryMusic, characterId);

public sealed class PlayerTopVoiceDataReader(int characterId) : VoiceDataReader(Moment.PlayerTop, characterId);

public sealed class MissionVoiceDataReader(int characterId) : VoiceDataReader("Mission", characterId);

public sealed class StoryEventVoiceDataReader(int characterId) : VoiceDataReader("EventReward", characterId);

/// <summary>
/// Has the same play type as StoryEventVoiceDataReader, so both choose from the same lines.
/// </summary>
public sealed class EventDoublesVoiceDataReader(int characterId) : VoiceDataReader("EventReward", characterId);

public sealed class MaintenanceVoiceDataReader(int characterId) : VoiceDataReader("Maintenance", characterId);

public sealed class MaxReliabilityVoiceDataReader(int characterId) : VoiceDataReader("MaxReliability", characterId);

public sealed class PresentBoxVoiceDataReader(int characterId) : VoiceDataReader("PresentBox", characterId);

public sealed class LoginbonusVoiceDataReader(int characterId) : VoiceDataReader(Moment.LoginBonus, characterId);

public sealed class CardEnhanceVoiceDataReader(int characterId) : VoiceDataReader(Moment.CardEnhance, characterId);

public sealed class RankupVoiceDataReader(int characterId) : VoiceDataReader("Rankup", characterId);

public sealed class SettingVoiceDataReader(int characterId) : VoiceDataReader("Setting", characterId);

public sealed class LogoVoiceDataReader(int characterId) : VoiceDataReader("Logo", characterId);

public sealed class ProfileVoiceDataReader(int characterId) : VoiceDataReader("Profile", characterId);

public sealed class TitleVoiceDataReader(int characterId) : VoiceDataReader("Title", characterId);

/// <summary>
/// The base returns null from the methods without arguments, so lines come from the two methods
/// below, which need a card or an icon.
/// </summary>
public sealed class CardBoardVoiceDataReader(int characterId) : KeyedVoiceDataReader("CardBoard", characterId)
{
    /// <summary>
    /// A second parameter that is not a number becomes null and matches no card. If several lines
    /// fit, one is drawn with Dice.
    /// </summary>
    public CharacterVoiceMaster? GetAwakenVoice(int cardId) =>
        OneOf(LinesFor(ParamAwaken).Where(line => Number(line.GeneralParam_2) == cardId));

    /// <summary>
    /// Several icons share a line: OffenseUp and MentalUp both take the first line for
    /// ParamAbilityUp. An icon without a case looks for the text "null" in the first parameter, not
    /// for a missing value.
    /// </summary>
    public CharacterVoiceMaster? GetReleasePanelVoice(IconType iconType) =>
        LinesFor(
                iconType switch
                {
                    IconType.SkillGet => ParamGetSkill,
                    IconType.SkillEnhance or IconType.SkillEvolution => ParamSkillLevelUp,
                    IconType.OffenseUp or IconType.DefenseUp or IconType.PhysicalUp or IconType.MentalUp => ParamAbilityUp,
                    _ => "null",
                }
            )
            .FirstOrDefault();
}

public sealed class CharacterBoardVoiceDataReader(int characterId) : VoiceDataReader(Moment.CharacterBoard, characterId)
{
    /// <summary>
    /// The parameter is compared as text, so "010" would not match.
    /// </summary>
    public CharacterVoiceMaster? GetPanelVoice() => LinesFor("10").FirstOrDefault();

    public CharacterVoiceMaster? GetCompleteVoice() => LinesFor("Panel Type Complete").FirstOrDefault();
}

/// <summary>
/// GetValue with arguments reads the lines of the character passed to it, not those of CharacterId.
/// A first parameter that is not a number counts as 0 and so fits param 0.
/// </summary>
public sealed class FavoriteVoiceDataReader(int characterId) : VoiceDataReader(Moment.Favorite, characterId)
{
    /// <param name="param">0 when the character is chosen, 1 when it is tapped.</param>
    public CharacterVoiceMaster? GetValue(int characterId, int param) =>
        FindByharacterIdPlayType(characterId, PlayType).FirstOrDefault(line => (Number(line.GeneralParam_1) ?? 0) == param);
}

public sealed class GashaVoiceDataReader(int characterId, int cardId) : VoiceDataReader("Gasha", characterId)
{
    /// <summary>
    /// Evaluated anew at each use, so it follows a character changed by Update, while the card
    /// stays that of the constructor.
    /// </summary>
    IEnumerable<CharacterVoiceMaster> CardLines => Lines.Where(line => Number(line.GeneralParam_1) == cardId);

    public override CharacterVoiceMaster? GetValue() => CardLines.FirstOrDefault();

    public override CharacterVoiceMaster? GetRandomValue() => OneOf(CardLines);
}

/// <summary>All lines in a character's list of voices. Lines that are unlocked later are only in a new reader.</summary>
public sealed class PlayerVoiceListVoiceDataReader(int characterId) : VoiceDataReader("", characterId)
{
    /// <summary>
    /// Null until IsOpen is first called; afterwards the same set serves every line of this reader.
    /// </summary>
    HashSet<int>? unlocked;

    /// <summary>
    /// Built once in the constructor, so the opening times are compared at that moment only.
    /// </summary>
    public IReadOnlyList<CharacterVoiceMaster> List { get; } =
    [
        .. FindByCharacterId(characterId)
            .Where(static line => line.IsShow == 1 && TimeUtility.IsWithIn(line.OpenAt, line.CloseAt))
            .OrderBy(static line => line.Id),
    ];

    public override CharacterVoiceMaster? GetValue() => null;

    public override CharacterVoiceMaster? GetRandomValue() => OneOf(List);

    public bool IsOpen(CharacterVoiceMaster line)
    {
        // Without player data the set is empty, and lines that must be earned count as closed.
        unlocked ??= [.. ProxyBase.Data?.CharacterVoice.Values.Select(static row => row.VoiceId) ?? []];
        // Only rank-up lines and those marked "board" or "combination" must be earned. A "rankup"
        // line with id 12 is open if 12 is in the set; a "title" line without such a mark is open
        // at once.
        bool isEarned =
            line.PlayType.Equals("rankup", StringComparison.OrdinalIgnoreCase)
            || line.GeneralParam_1.ToLowerInvariant() is "board" or "combination";
        return !isEarned || unlocked.Contains(line.Id);
    }
}
