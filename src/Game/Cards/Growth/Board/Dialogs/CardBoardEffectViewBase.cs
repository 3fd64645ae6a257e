namespace QV.Card.CardBoard.Dialogs;

/// <summary>One group of effects in a dialog: its title at the left, its rows at the right.</summary>
public abstract class CardBoardEffectViewBase : UIComponentBase
{
    const float TitleWidth = 270;
    const float Padding = 12;

    readonly Label titleText = Line("Title", "", new Face(27, FontWeight.Black, Leans: true), Tone.Deep);
    readonly SceneObject rows = Group("Rows");

    public float Height { get; private set; }

    protected abstract IEnumerable<CardBoardEffectViewContent> Rows(IReadOnlyList<PanelEffectData> effects, UCardDO card);

    protected override SceneObject Build()
    {
        rows.Rect.Insets = (TitleWidth + 36, Padding, 24, Padding);
        return Well("Effect", titleText.At(Left, 24, 0, TitleWidth, 42), rows);
    }

    public void Initialize(string title, IReadOnlyList<PanelEffectData> panelEffects, UCardDO card)
    {
        Open();
        titleText.Text = title;
        float top = 0;
        foreach (var row in Rows(panelEffects, card))
        {
            rows.AddChild(row.At(Top, 0, top, h: row.Height));
            row.ShowLine(top > 0);
            top += row.Height;
        }
        Height = Math.Max(top, 48) + 2 * Padding;
    }

    /// <summary>The name and the description of a skill; empty texts for an unknown one.</summary>
    protected static (string Name, string Description) SkillTexts((int Id, int Level) skill, string? valueColor = null) =>
        DatabaseManager.Instance.CardSkillMasterTable.FindById(skill.Id) is { } row
            ? ($"【{row.Name}】", row.GetDescription(skill.Level, valueColor))
            : ("", "");

    /// <summary>The captain skill and the normal skill, as far as the effects concern them.</summary>
    protected static IEnumerable<((int Id, int Level) Now, (int Id, int Level) After)> SkillChanges(
        IReadOnlyList<PanelEffectData> effects,
        UCardDO card
    )
    {
        if (effects.Any(static effect => effect.IsCaptainSkill))
            yield return (
                (card.CaptainSkillId, card.CaptainSkillLevel),
                CardBoardPanelEffectUtility.GetAfterCaptainSkillIdAndLv(effects, card)
            );
        if (effects.Any(static effect => effect.IsNormalSkill))
            yield return (
                (card.NormalSkillId, card.NormalSkillLevel),
                CardBoardPanelEffectUtility.GetAfterNormalSkillIdAndLv(effects, card)
            );
    }
}
