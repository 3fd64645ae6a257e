/*
 * Answers what a set of panel effects means for a card: under which heading each is shown, which
 * skill id and level follow, and how far the statuses rise. Grouping treats skill effects apart
 * from the rest, because their heading depends on the card and on the whole set. The methods keep
 * no state and only read the card, so a forecast can be made before a release.
 */
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard;

/// <summary>Sorts the effects of panels into the groups that the dialogs show, and forecasts what they do to a card.</summary>
public static class CardBoardPanelEffectUtility
{
    public const string AFTER_SKILL_EFFECT_VALUE_COLOR_CODE = "#0061FF";

    /// <summary>
    /// The order of the rows is the order of the views in GetViewEffects, and a type without a row
    /// gets no list there.
    /// </summary>
    static readonly (EffectViewType Type, string Key)[] Titles =
    [
        (EffectViewType.StatusUp, "CARD_BOARD_DIALOG_GET_VIEW_STATUS_UP"),
        (EffectViewType.SkillGet, "CARD_BOARD_DIALOG_GET_VIEW_SKILL_GET"),
        (EffectViewType.SkillEnhance, "CARD_BOARD_DIALOG_GET_VIEW_SKILL_ENHANCE"),
        (EffectViewType.SkillEvolution, "CARD_BOARD_DIALOG_GET_VIEW_SKILL_EVOLUTION"),
        (EffectViewType.Awakening, "CARD_BOARD_DIALOG_GET_VIEW_AWAKENING"),
        (EffectViewType.CostumeGet, "CARD_BOARD_DIALOG_GET_VIEW_COSTUME_GET"),
        (EffectViewType.CostumeGetA2D, "CARD_BOARD_DIALOG_GET_VIEW_COSTUME_GET_ANIM2D"),
    ];

    /// <summary>Every kind of view in its order, with its effects, which may be none.</summary>
    public static OrderedDictionary<EffectViewType, List<PanelEffectData>> GetViewEffects(
        IReadOnlyList<PanelEffectData> effects,
        UCardDO card
    )
    {
        var views = new OrderedDictionary<EffectViewType, List<PanelEffectData>>(
            Titles.Select(static row => KeyValuePair.Create(row.Type, new List<PanelEffectData>()))
        );
        // Skill effects and types without a view map to None, which has no row in Titles, so the
        // lookup gives null and they are passed over here.
        foreach (var effect in effects)
            views.GetValueOrDefault(PlainViewOf(effect))?.Add(effect);
        AddSkill([.. effects.Where(static effect => effect.IsCaptainSkill)], card.CaptainSkillId);
        AddSkill([.. effects.Where(static effect => effect.IsNormalSkill)], card.NormalSkillId);
        return views;

        // The line goes into one view as a whole. A card without the skill gets SkillGet even when
        // an evolution is among the effects; otherwise one evolution takes the enhancements beside
        // it into SkillEvolution.
        void AddSkill(PanelEffectData[] line, int skillId) =>
            views[
                skillId < 1 ? EffectViewType.SkillGet
                : line.Any(IsEvolution) ? EffectViewType.SkillEvolution
                : EffectViewType.SkillEnhance
            ]
                .AddRange(line);
    }

    /// <summary>
    /// A status rise counts as Awakening when its own panel also awakens the card. The range needs
    /// the status types to be numbered in one run.
    /// </summary>
    static EffectViewType PlainViewOf(PanelEffectData effect) =>
        effect.EffectType switch
        {
            >= EffectType.StatusPhysical and <= EffectType.StatusDefense => effect.PanelData.Has(EffectType.Awakening)
                ? EffectViewType.Awakening
                : EffectViewType.StatusUp,
            EffectType.Awakening => EffectViewType.Awakening,
            EffectType.CostumeSd or EffectType.Costume3d or EffectType.CostumeAnim2d => EffectViewType.CostumeGet,
            _ => EffectViewType.None,
        };

    static bool IsEvolution(PanelEffectData effect) =>
        effect.EffectType is EffectType.CaptainSkillEvolution or EffectType.NormalSkillEvolution;

    /// <summary>
    /// Judges the effect alone, so an enhancement of a learned skill gives SkillEnhance here,
    /// though a set with an evolution would list it elsewhere. Without a matching view the result
    /// is the enum's value 0.
    /// </summary>
    public static EffectViewType GetViewType(PanelEffectData panelEffect, UCardDO card) =>
        GetViewEffects([panelEffect], card).FirstOrDefault(static view => view.Value.Count > 0).Key;

    /// <summary>
    /// For a type that has no row, Find gives a default row whose key is null, hence the empty
    /// title.
    /// </summary>
    public static string GetViewTitle(EffectViewType viewType) =>
        Array.Find(Titles, row => row.Type == viewType).Key is { } key ? Text(key) : "";

    /// <summary>
    /// MstCard must be set, and its ids must be in stage order, since Forecast steps through them
    /// by index.
    /// </summary>
    public static (int Id, int Level) GetAfterCaptainSkillIdAndLv(IEnumerable<PanelEffectData> panelEffects, UCardDO card) =>
        Forecast(
            [.. panelEffects.Where(static effect => effect.IsCaptainSkill)],
            (card.CaptainSkillId, card.CaptainSkillLevel),
            [card.MstCard!.CaptainSkillId_1, card.MstCard.CaptainSkillId_2, card.MstCard.CaptainSkillId_3]
        );

    public static (int Id, int Level) GetAfterNormalSkillIdAndLv(IEnumerable<PanelEffectData> panelEffects, UCardDO card) =>
        Forecast(
            [.. panelEffects.Where(static effect => effect.IsNormalSkill)],
            (card.NormalSkillId, card.NormalSkillLevel),
            [card.MstCard!.NormalSkillId_1, card.MstCard.NormalSkillId_2, card.MstCard.NormalSkillId_3]
        );

    /// <summary>A card without the skill learns its first stage; evolutions end at the last one.</summary>
    static (int Id, int Level) Forecast(PanelEffectData[] line, (int Id, int Level) now, int[] stages)
    {
        int evolutions = line.Count(IsEvolution);
        // With stage ids 10, 11 and 12, a card at 11 with two evolutions gets Min(1 + 2, 2) = 2,
        // so 12. An id not found among the stages counts as the first one.
        int stage = Math.Min(Math.Max(Array.IndexOf(stages, now.Id), 0) + evolutions, stages.Length - 1);
        // An enhancement alone keeps the id of a learned skill, but gives a card without the skill
        // its first stage. Evolutions add nothing to the level.
        bool changes = evolutions > 0 || (now.Id < 1 && line.Length > 0);
        return (
            changes ? stages[stage] : now.Id,
            now.Level + line.Where(static effect => !IsEvolution(effect)).Sum(static effect => effect.EffectValue)
        );
    }

    /// <summary>What the effects add to each status.</summary>
    public static Statuses Raise(IEnumerable<PanelEffectData> effects) =>
        effects.Aggregate(default(Statuses), static (sum, effect) => sum + CardRules.Raise((int)effect.EffectType, effect.EffectValue));

    /// <summary>
    /// A status raised by the character's bonus in percent. The rule computes in single precision and drops the fraction.
    /// </summary>
    public static int WithBonus(int status, int upRate) => (int)(status * ((upRate + 100) * 0.01f));
}
