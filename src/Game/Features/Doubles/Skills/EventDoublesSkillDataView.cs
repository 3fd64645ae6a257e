/*
 * Shows a card's event skill as icon, name, description, level and info button. InitUserData,
 * InitMasterData and InitWithLevel differ only in where the limit breaks and the reduced flag come
 * from; all three go through ShowCard, which looks the skill up, and Show, which sets texts,
 * pictures and visibility. The fields mstSkill and limitBreaks keep the last fill, and the info
 * dialog and the effect getters read them later. UpdateCaptainSkillDescription overwrites only two
 * texts, so it has to follow a fill.
 */
using QV.Match.Lobby;
using QV.Temporary;
using static QV.QVConstants.App.Skill;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesCardDeck;

/// <summary>
/// A card's skill in the two-on-two event, at least 480 x 132. Each fill returns the skill's icon type, or 0 for none.
/// Inside the card details the view has no marks and no button, and hides without a skill.
/// </summary>
public sealed class EventDoublesSkillDataView(string name = "EventSkill") : SceneView
{
    readonly ImageLoader skillIcon = Picture("Icon");
    readonly ImageLoader skillIconSmall = Picture("Kind");
    readonly Label nameText = Line("Name", "", Face.Lead);
    readonly Label descriptionText = Label("Description", "", Face.Small, Tone.Muted, TextAlign.TopLeft, TextFit.Shrink);
    readonly Label textSkillLevel = Line("Level", "", Face.Tag, Tone.Deep, TextAlign.Center);
    readonly Label textSkillOff = Line("Off", Text("CARD_DETAIL_NOT_SPECIAL_SKILL_TITLE"), Face.Lead, Tone.Muted, TextAlign.Center);
    readonly TextPlate textSkillOn = Tag("On", Text("EVENT_DOUBLES_SKILL_ON"), Tone.Good);
    readonly MarkImage kindMark = Icon("Mark", "up", Tone.Good, Tone.Lemon);
    readonly QVButton infoButton = Round("Info", "help");
    /// <summary>
    /// Show turns the info button on only together with a skill, and the tap handler's use of
    /// mstSkill! rests on that.
    /// </summary>
    CardSkillMaster? mstSkill;
    int limitBreaks;

    /// <summary>
    /// False when there is no current scene, because null == true is false. The name only has to
    /// contain the constant.
    /// </summary>
    static bool IsInCardDetails =>
        QVSystemScene.GetCurrentScene()?.Name.Contains(SceneConstants.PLAYER_CARD_DETAILS, StringComparison.Ordinal) == true;

    protected override SceneObject Build()
    {
        var root = Well(
            name,
            skillIcon.At(Left, 18, 0, 84, 84),
            skillIconSmall.At(TopLeft, 9, 6, 42, 42),
            textSkillOn.At(TopLeft, 9, -9, h: 33),
            kindMark.At(BottomLeft, 78, 15, 36, 36),
            textSkillLevel.At(BottomLeft, 9, 0, 69, 33),
            nameText.At(Top, h: 45),
            descriptionText.At(Fill),
            textSkillOff.At(Fill, 24),
            infoButton.At(Right, 12, 0, 60, 60)
        );
        // The name begins 9 below the top and is 45 high, so its lower edge is at 54, and the
        // description's top inset of 57 leaves a gap of 3. The left inset of 120 clears the icon,
        // which ends at 18 + 84 = 102; the right inset of 78 clears the button, which takes 12 +
        // 60 = 72.
        nameText.Rect.Insets = (120, -54, 78, 9);
        descriptionText.Rect.Insets = (120, 9, 78, 57);
        return root;
    }

    protected override void OnCreated() =>
        OnTap(infoButton, () => EventDoublesCardDeckEventSkillInfoDialog.Open(mstSkill!, limitBreaks, Lifetime));

    /// <summary>
    /// The limit breaks come from the player's own copy of the card, or 0 without one. The reduced
    /// form follows a stored flag here and not the scene's name.
    /// </summary>
    public int InitUserData(SkillType type, int cardId) =>
        ShowCard(
            type,
            cardId,
            CardMaster.GetUserCardDO(cardId)?.LimitBreakCount ?? 0,
            isReduced: TemporaryVariable.EventDoublesPlayerCardDetail.isPrevSceneEventDoubles
        );

    /// <summary>For another player's card.</summary>
    public int InitMasterData(SkillType type, int cardId, int limitBreakCount) => ShowCard(type, cardId, limitBreakCount, IsInCardDetails);

    public int InitWithLevel(SkillType type, int cardId, int limitBreakCount) =>
        ShowCard(type, cardId, limitBreakCount, IsInCardDetails, showsLevel: true);

    /// <summary>For an empty slot.</summary>
    public void ShowEmpty() => Show(null, isReduced: false, showsLevel: false);

    /// <summary>The event skill that is shown.</summary>
    public CardSkillMaster? GetCardSkillMaster() => mstSkill;

    /// <summary>The effect of the shown skill at a level.</summary>
    public CardSkillEffectMaster? GetCardSkillEffectiveData(int level) =>
        mstSkill == null ? null : DatabaseManager.Instance.EventSkillEffect(mstSkill, limitBreaks: level - 1);

    /// <summary>The effect one level below the card's; none at the first level.</summary>
    public CardSkillEffectMaster? GetCardSkillEffectiveData() =>
        GetCardSkillEffectiveData(QVConstants.EventDoubles.GetEventSkillLevel(limitBreaks) - 1);

    public static CardSkillEffectGroupMaster? GetCardSkillGroupMaster(int id) =>
        DatabaseManager.Instance.CardSkillEffectGroupMasterTable.FindById(id);

    /// <summary>Replaces name and description by those of a card's captain skill.</summary>
    public void UpdateCaptainSkillDescription(UCardDO card)
    {
        // mstSkill is left alone, so the info dialog and the effect getters still answer for the
        // event skill. An unknown captain skill empties both texts.
        var skill = DatabaseManager.Instance.CardSkillMasterTable.FindById(card.CaptainSkillId);
        nameText.Text = skill?.Name ?? "";
        descriptionText.Text = skill?.Description ?? "";
    }

    int ShowCard(SkillType type, int cardId, int limitBreakCount, bool isReduced, bool showsLevel = false)
    {
        // Card 0 returns before anything is touched, so earlier content stays; ShowEmpty is the
        // call that clears it.
        if (cardId == 0)
            return 0;
        if (type != SkillType.SPECIAL)
        {
            infoButton.Object.IsActive = false;
            return 0;
        }
        // This has to be set before Show, which works out the level from the field and not from a
        // parameter.
        limitBreaks = limitBreakCount;
        Show(DatabaseManager.Instance.EventSkill(DoublesEvent.Id, cardId), isReduced, showsLevel);
        return mstSkill?.IconType ?? 0;
    }

    void Show(CardSkillMaster? skill, bool isReduced, bool showsLevel)
    {
        mstSkill = skill;
        int level = QVConstants.EventDoubles.GetEventSkillLevel(limitBreaks);
        // Without a skill the reduced view disappears as a whole, while the full view stays and
        // shows textSkillOff.
        Object.IsActive = skill != null || !isReduced;
        nameText.Text = skill?.Name ?? "";
        descriptionText.Text = skill?.Description ?? "";
        skillIcon.Object.IsActive = skill != null;
        textSkillOff.Object.IsActive = skill == null;
        textSkillOn.Object.IsActive = kindMark.Object.IsActive = infoButton.Object.IsActive = skill != null && !isReduced;
        skillIconSmall.Object.IsActive = isReduced;
        textSkillLevel.Object.IsActive = showsLevel;
        textSkillLevel.Text = skill == null ? "Lv.-" : string.Format(lvTextTmp, level);
        if (skill == null)
            return;
        kindMark.Mark = Parts.Icon((EventSkillIconType)skill.IconType == EventSkillIconType.POINT ? "medal" : "up");
        // The load is not awaited, so the fill can return the icon type at once and the picture
        // arrives later.
        skillIcon.LoadImage(AssetDataLoad.GetSkillIconPath(skill.IconType)).Forget();
        if (isReduced)
            skillIconSmall.LoadImage(AssetDataLoad.GetSkillIconPath(SkillType.SPECIAL)).Forget();
    }
}
