/*
 * Lays out one featured card: the picture on the left, and the name, three skills and costume tags
 * on the right. Build places the parts and sets the plain texts, then OnCreated fills the picture
 * and skills from the master tables and attaches the tap that opens the card's own scene. The card
 * is looked up by id on each use, and an unknown id leaves an empty layout that can't be tapped.
 */
using QV.Card;
using QV.Common;

namespace QV.Scout;

/// <summary>A featured card with its skills at their best, and the costumes that come with it.</summary>
public sealed class ScoutCardDetail(int cardId) : SceneView
{
    /// <summary>
    /// ScoutDetailDialog reserves this much for each card. The lowest part, the costume note, ends
    /// at 426 + 54 = 480, so a layout that grows further down needs a larger value.
    /// </summary>
    public const float Height = 486;

    readonly CardImageLargeController picture = new("Featured");
    readonly SkillDataView captain = new("Captain");
    readonly SkillDataView normal = new("Normal");
    readonly SkillDataView special = new("Event");

    CardMaster? Card => DatabaseManager.Instance.CardMasterTable.FindById(cardId);

    protected override SceneObject Build() =>
        Group(
            "CardDetail",
            picture.At(TopLeft, 30, 15, 294, 420),
            Line("Hint", Text("SCOUT_CARD_DETAIL_DIALOG_TAP"), Face.Note, Tone.Muted, TextAlign.Center).At(TopLeft, 30, 441, 294, 36),
            Line("Name", Card?.Name ?? "", Face.Lead).At(TopLeft, 360, 0, 1020, 48),
            Heading("キャプテンスキル", 54),
            captain.At(TopLeft, 570, 54, 828, 117),
            Heading("スキル", 177),
            normal.At(TopLeft, 570, 177, 828, 117),
            Heading("イベントスキル", 300),
            special.At(TopLeft, 570, 300, 828, 117),
            CostumeNote().At(TopLeft, 360, 426, 1038, 54)
        );

    static Label Heading(string text, float y) => Line("Heading", text, Face.Small, Tone.Deep).At(TopLeft, 360, y, 204, 117);

    /// <summary>
    /// A null id compares as false with &gt; 0, so missing ids and zeros both drop out. A tag can
    /// exist only if the card was found, which is why Card! holds in the branch that has tags.
    /// </summary>
    SceneObject CostumeNote()
    {
        (string Kind, int? Id)[] costumes = [("SD", Card?.CostumeSdId), ("2D", Card?.CostumeAnim2dId), ("3D", Card?.Costume_3dId)];
        INode[] tags =
        [
            .. costumes
                .Where(static costume => costume.Id > 0)
                .Select(static costume => Tag("Costume", costume.Kind, Tone.Aqua).WithSize(72, 39)),
        ];
        return tags.Length == 0
            ? Group("Route")
            : Across(12, [.. tags, Label("Route", TextManager.Instance.GetText(Card!.CostumeRouteMessageId), Face.Small)]).Aligned(0);
    }

    protected override void OnCreated()
    {
        if (Card == null)
            return;
        picture.InitScoutResult(cardId, null);
        captain.InitMasterData(QVConstants.App.Skill.SkillType.CAPTAIN, cardId, isSkillMax: true);
        normal.InitMasterData(QVConstants.App.Skill.SkillType.NORMAL, cardId, isSkillMax: true);
        // The same event id picks both the skill and its image, so the two belong together.
        // Without a skill the image is "" and the effect is null.
        int open = QVConstants.Event.GetOpenEventID(cardId);
        var skill = CardMaster.GetSpecialSkillMaster(open, cardId);
        special.InitMasterData(
            skill == null ? "" : CardMaster.GetSpecialSkillImage(open, cardId),
            skill,
            GetCardSpecialSkillEffectMaster(skill)
        );
        OnTap(picture.Button, OnCardImageClick);
    }

    /// <summary>The skill's effect at its highest level.</summary>
    static CardSkillEffectMaster? GetCardSpecialSkillEffectMaster(CardSkillMaster? skill)
    {
        // Goes from the skill to its effect group, and from there to the effect rows, of which the
        // highest level wins: levels 1, 5 and 10 give the row for 10. A skill or group that isn't
        // found ends in null, since MaxBy gives null for an empty sequence of objects.
        var tables = DatabaseManager.Instance;
        var group = tables.CardSkillEffectGroupMasterTable.Rows.FirstOrDefault(row => row.GroupId == skill?.EffectGroupId);
        return tables
            .CardSkillEffectMasterTable.Rows.Where(row => row.EffectId == group?.SkillEffectId)
            .MaxBy(static row => row.SkillLevel);
    }

    async Task OnCardImageClick()
    {
        var args = new CardDetailsOtherArgs(cardId, IsFade: false, IsSubScene: true, QVConstants.App.CardDetail.CardDetailOtherType.Scout);
        // The fade is awaited before the scene changes, and the scene itself is told not to fade.
        await PracticeSceneFadeManager.Instance.FadeOut();
        await GoAbove(SceneConstants.PLAYER_CARD_DETAILS_OTHER, args);
    }
}
