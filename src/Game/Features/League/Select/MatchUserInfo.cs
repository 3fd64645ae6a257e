/*
 * Shows one opponent with captain card, rank, name, power, grade and school. As a cell of the
 * ordinary list it is filled through Show, while ClassUpPanel calls SetMatchUserInfo directly;
 * both end in the same code. A cell can be filled repeatedly, so SetMatchUserInfo sets every
 * changing part anew, including the school picture when there is none.
 */
using QV.Card;
using QV.Match.Lobby;

namespace QV.MatchBattleSelect;

/// <summary>An opponent of the league, with the button that chooses him. It is made for 852 x 216.</summary>
public sealed class MatchUserInfo : Cell<OpponentRow>
{
    readonly CardImageSmallController icon = new();
    readonly Label userName = Written("Name", Face.Title);
    readonly Label rank = Line("Rank", "", Face.Number, Tone.Deep);
    readonly PowerPlate power = new("MATCH_SELECT_USER_TOTAL", "D9", isDark: false);
    readonly GradeMark grade = new();
    readonly ImageLoader schoolIcon = Picture("School");
    readonly Image end = Image("End", Parts.RowEnd);
    readonly QVButton matchingButton = Button("Matching", Text("BATTLE_SELECT_MATCHING"), "ball", Kind.Go);

    /// <summary>
    /// The list and ClassUpPanel take their taps from this button, so the rest of the cell does not
    /// choose the opponent.
    /// </summary>
    public override QVButton MainButton => matchingButton;

    protected override SceneObject Build() =>
        Ground(
            "MatchUserInfo",
            Parts.Panel(24, 1),
            Tone.Paper,
            end.At(Left, w: 60),
            Untouchable(icon.At(Left, 66, 0, 126, 180)),
            schoolIcon.At(TopLeft, 213, 12, 48, 48),
            Caption("MATCH_SELECT_USER_RANK").At(TopLeft, 270, 24, 63, 30),
            rank.At(TopLeft, 333, 12, 120, 48),
            userName.At(TopLeft, 216, 60, 420, 60),
            power.At(BottomLeft, 213, 18, 402, 69),
            grade.At(TopRight, 57, 0),
            matchingButton.At(BottomRight, 18, 12, 210, 78)
        );

    protected override void Show(OpponentRow row) => SetMatchUserInfo(row, Index);

    public void SetMatchUserInfo(OpponentRow row, int index)
    {
        // The index makes the object's name distinct within a list; ClassUpPanel passes 0 for its
        // single opponent.
        Object.Name = $"{QVConstants.MatchBattleSelect.MATCH_BATTLE_USER_OBJECT_NAME}{index}";
        var target = row.Target;
        int cardId = target.captain_card_id;
        // Without captain data the card is shown at level 1, and with image type 0 in the branch
        // that has no preloaded sprites.
        int level = target.CaptainCard?.card_level ?? 1;
        // Rows made before the icons are preloaded may lack this card's sprites; the icon is then
        // set up from its id, level and image type.
        if (row.CardIcons != null && row.CardIcons.TryGetValue(cardId, out var sprites))
            icon.InitWithLevelSetSprite(cardId, level, sprites.Frame, sprites.Face);
        else
            icon.InitWithLevel(cardId, level, target.CaptainCard?.image_type ?? 0);
        icon.SetMatchInfoStoryEventIcon(cardId);
        userName.Text = target.user_name;
        rank.Text = $"{target.user_rank}";
        end.Color = GradeMark.ColorOf(target.target_grade);
        power.Show(target.power);
        grade.Show(target.target_grade);
        // ShownCard belongs to the icon, so the icon must be set up first. With no card the lookup
        // uses id 0, and when no character is found the picture is cleared, or the previous
        // opponent's school would remain.
        if (DatabaseManager.Instance.CharacterMasterTable.FindById(icon.ShownCard?.CharacterId ?? 0) is { } character)
            schoolIcon.LoadImage(AssetDataLoad.GetCommonTeamlogoLargeImagePath(character.SchoolId)).Forget();
        else
            schoolIcon.SetSpriteDirectly(null);
    }
}
