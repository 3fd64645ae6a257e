/*
 * Shows one opponent in the selection list: his captain's card, name plate and power, and a star
 * background where it applies. Build lays the parts out, and Show fills them from a row and writes
 * all that differs between opponents, so a cell can take another row.
 */
using QV.Card;
using QV.Match.Lobby;
using QV.MatchBattleSelect;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>An opponent of the event, with the button that chooses him. It is made for 852 x 216.</summary>
public sealed class EventDoublesMatchUserInfo : Cell<OpponentRow>
{
    readonly Image starBackground = Image("Star", AssetDataLoad.GetEventDoublesStarPlayerBackgroundImagePath());
    readonly CardImageSmallController icon = new();
    readonly EventDoublesNpcNameController nameController = new();
    readonly PowerPlate power = new("MATCH_SELECT_USER_TOTAL", "D9", isDark: false);
    readonly QVButton matchingButton = Button("Matching", Text("BATTLE_SELECT_MATCHING"), "ball", Kind.Go);

    /// <summary>
    /// The cell is chosen by this button and not by its whole surface.
    /// </summary>
    public override QVButton MainButton => matchingButton;

    protected override SceneObject Build() =>
        Ground(
            "MatchUserInfo",
            Parts.Panel(24, 1),
            Tone.Paper,
            starBackground.At(Fill),
            Untouchable(icon.At(Left, 27, 0, 126, 180)),
            nameController.At(TopRight, 21, 24, 660, 78),
            power.At(BottomLeft, 174, 24, 420, 72),
            matchingButton.At(BottomRight, 21, 18, 222, 84)
        );

    protected override void Show(OpponentRow row)
    {
        // The index makes the object's name different for each row.
        Object.Name = $"{QVConstants.MatchBattleSelect.MATCH_BATTLE_USER_OBJECT_NAME}{Index}";
        var target = row.Target;
        var npcType = (ENpcType)row.NpcType;
        // Star types are those numbered above Star, which fits the remainder that BossLevelMarks
        // takes for the level.
        starBackground.Object.IsActive = npcType > ENpcType.Star;
        nameController.SetData(target.user_name, npcType);
        // An opponent without data for his captain's card is drawn with level 1 and image type 0.
        icon.InitWithLevel(target.captain_card_id, target.CaptainCard?.card_level ?? 1, target.CaptainCard?.image_type ?? 0);
        icon.SetMatchInfoStoryEventIcon(target.captain_card_id);
        power.Show(target.power);
    }
}
