using QV.Temporary;
using SkillType = QV.QVConstants.App.Skill.SkillType;

namespace QV.Common;

/// <summary>
/// Shows one skill of a card: kind, icon, name, level and effect. The data come from the player's own card, from another player's, or from
/// the tables alone.
/// </summary>
public sealed class SkillDataView(string name = "Skill") : SceneView
{
    const int Lowest = 1;

    /// <summary>The highest level that the board gives a skill.</summary>
    public const int Highest = 5;

    readonly ImageLoader kind = Picture("Kind");
    readonly ImageLoader icon = Picture("Icon");
    readonly Label title = Label("Name", "", Face.Lead);
    readonly Label description = Label("Description", "", Face.Small, Tone.Muted);
    readonly TextPlate level = Tag("Level", "", Tone.Deep);

    static DatabaseManager Master => DatabaseManager.Instance;

    /// <summary>The panel is so high that the icon lies below the name, which then begins beside the kind.</summary>
    public bool IsHigh { get; init; }

    /// <summary>Shows the event skill for the two-on-two event that the player has chosen.</summary>
    public bool IsEventDoubles { get; set; }

    /// <summary>
    /// The event whose skill is shown, because several events can run at once: the two-on-two event, or the first event for which the card
    /// has a skill.
    /// </summary>
    public int EventOf(int cardId) =>
        IsEventDoubles && TemporaryVariable.EventDoubles.EventId is > 0 and var doubles
            ? doubles
            : QVConstants.Event.GetOpenEventID(cardId);

    protected override SceneObject Build()
    {
        title.Fit = TextFit.Shrink;
        title.Wraps = false;
        description.Fit = TextFit.Shrink;
        var root = Ground(
            name,
            Parts.Panel(21, 0),
            Tone.Mist,
            icon.At(Left, 18, 0, 84, 84),
            kind.At(TopLeft, 9, 6, 42, 42),
            title.At(Fill),
            level.At(TopRight, 18, 12),
            description.At(Fill, 120, 54)
        );
        title.Rect.AnchorMin = new(0, 1);
        title.Rect.Insets = (IsHigh ? 60 : 120, -54, 111, 9);
        return root;
    }

    // ---- where the data come from

    /// <summary>Shows a skill of the player's own card. The panel is empty if the player does not own the card or it lacks the skill.</summary>
    public void InitUserData(SkillType type, int cardId)
    {
        if (cardId == 0)
            return;
        if (CardMaster.GetUserCardDO(cardId) is not { } card)
            Show(type, null, "", "");
        else if (type == SkillType.SPECIAL)
            ShowEventSkill(cardId, card.LimitBreakCount + 1);
        else
            ShowLevel(
                type,
                type == SkillType.CAPTAIN ? card.CaptainSkillId : card.NormalSkillId,
                type == SkillType.CAPTAIN ? card.CaptainSkillLevel : card.NormalSkillLevel
            );
    }

    /// <summary>Shows a skill of another player's card, whose id and level the caller knows.</summary>
    public void InitOtherPlayerData(SkillType type, int lv, int cardId, int skillId)
    {
        if (type == SkillType.SPECIAL)
            ShowEventSkill(cardId);
        else
            Show(type, Master.CardSkillMasterTable.FindById(skillId), $"{lv}");
    }

    /// <summary>Shows the last stage of a card's skill from the tables, at the highest or at the lowest level.</summary>
    public void InitMasterData(SkillType type, int cardId, bool isSkillMax)
    {
        if (type == SkillType.SPECIAL)
            ShowEventSkill(cardId);
        else
            Show(type, Master.CardSkillMasterTable.FindById(GetMaxSkillId(type, cardId)), $"{(isSkillMax ? Highest : Lowest)}");
    }

    /// <summary>Shows icons that the caller has loaded, and the level.</summary>
    public void InitOtherPlayerData(Sprite? skillIconSmallSprite, Sprite? skillIconSprite, int lv, int skillId)
    {
        kind.SetSpriteDirectly(skillIconSmallSprite);
        icon.SetSpriteDirectly(skillIconSprite);
        ShowTexts(Master.CardSkillMasterTable.FindById(skillId), $"{lv}");
    }

    /// <summary>Shows an event skill that the caller has looked up. An empty path means that the card has none.</summary>
    public void InitMasterData(string imagePath, CardSkillMaster? skillMaster, CardSkillEffectMaster? effectMaster)
    {
        if (imagePath == "" || skillMaster == null)
            ShowNoEventSkill();
        else
            Show(SkillType.SPECIAL, skillMaster, $"{effectMaster?.SkillLevel}");
    }

    /// <summary>Shows a panel without a skill, and a line that tells why.</summary>
    public void ShowEmpty(SkillType type, string why)
    {
        Show(type, null, "", why);
        PlaceDescription(isAlone: true);
    }

    public void UpdateCaptainSkillDescription(UCardDO card) =>
        Show(SkillType.CAPTAIN, Master.CardSkillMasterTable.FindById(card.CaptainSkillId), $"{card.CaptainSkillLevel}");

    public void SetExchangeSkillLevelText()
    {
        if (icon.Object.IsActive)
            SetLevel($"{Lowest}");
    }

    public void SetSkillIconColor(Color color) => icon.Image!.Color = color;

    /// <summary>The last stage of the card's skill of this kind; 0 if there is none.</summary>
    public static int GetMaxSkillId(SkillType type, int cardId) =>
        (type, Master.CardMasterTable.FindById(cardId)) switch
        {
            (SkillType.CAPTAIN, { } card) => card.CaptainSkillId_3,
            (SkillType.NORMAL, { } card) => card.NormalSkillId_3,
            _ => 0,
        };

    // ---- showing

    static int LevelOf(CardSkillMaster skill) => CardMaster.GetCardSkillEffectMaster(skill.EffectGroupId)?.SkillLevel ?? 1;

    /// <param name="ownLevel">The level of the player's own card.</param>
    void ShowEventSkill(int cardId, int? ownLevel = null)
    {
        if (CardMaster.GetSpecialSkillMaster(EventOf(cardId), cardId) is { } skill)
            Show(SkillType.SPECIAL, skill, $"{ownLevel ?? LevelOf(skill)}", ownLevel is { } lv ? skill.GetDescription(lv) : null);
        else
            ShowNoEventSkill();
    }

    void ShowNoEventSkill()
    {
        Show(SkillType.SPECIAL, null, "", Text("DESCRIPTION"));
        level.Text = Text("LEVEL_TEXT");
        level.Color = Tone.Muted;
        level.Object.IsActive = true;
        title.Text = Text("TITLE");
        title.Color = Tone.Muted;

        static string Text(string part) => TextManager.Instance.GetText($"CARD_DETAIL_NOT_SPECIAL_SKILL_{part}");
    }

    /// <summary>Shows what the skill does at this level.</summary>
    void ShowLevel(SkillType type, int skillId, int lv)
    {
        var skill = Master.CardSkillMasterTable.FindById(skillId);
        Show(type, skill, $"{lv}", skill?.GetDescription(lv));
    }

    /// <param name="words">The text about the skill. Null shows its description, which covers all levels.</param>
    void Show(SkillType type, CardSkillMaster? skill, string lv, string? words = null)
    {
        kind.LoadImage(AssetDataLoad.GetSkillIconPath(type)).Forget();
        if (skill != null)
            icon.LoadImage(AssetDataLoad.GetSkillIconPath(skill.IconType)).Forget();
        ShowTexts(skill, lv, words);
    }

    void ShowTexts(CardSkillMaster? skill, string lv, string? words = null)
    {
        icon.Object.IsActive = skill != null;
        title.Text = skill?.Name ?? "";
        title.Color = Tone.Ink;
        description.Text = words ?? skill?.Description ?? "";
        PlaceDescription(isAlone: false);
        SetLevel(skill == null ? "" : lv);
    }

    /// <param name="isAlone">No name and no icon stand beside it, so it takes the middle of the panel.</param>
    void PlaceDescription(bool isAlone)
    {
        description.Align = isAlone ? TextAlign.Center : TextAlign.Left;
        description.Rect.Insets = isAlone ? (60, 12, 60, 12) : (120, 12, 18, 54);
    }

    void SetLevel(string lv)
    {
        level.Object.IsActive = lv != "";
        level.Text = $"Lv.{lv}";
        level.Color = Tone.Deep;
    }
}
