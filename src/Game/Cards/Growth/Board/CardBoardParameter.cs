/*
 * Shows a card's name, its level and six rows of caption and value on one panel. Build lays out
 * the rows from Captions, and Initialize writes the texts, so it can run again after each release
 * to refresh them. The rows are tied together only by index: Captions, values and the texts in
 * Initialize must keep the same order and length.
 */
namespace QV.Card.CardBoard;

/// <summary>What the board and the limit breaks have added to the card so far.</summary>
public sealed class CardBoardParameter : UIComponentBase
{
    const float RowHeight = 41;

    static readonly string[] Captions =
    [
        "CARD_PARAMETER_OFFENSE",
        "CARD_PARAMETER_DEFENSE",
        "CARD_PARAMETER_PHYSICAL",
        "CARD_PARAMETER_MENTAL",
        "CARD_DETAIL_NORMAL_SKILL",
        "CARD_BOARD_PARAM_LIMITBREAK_COUNT",
    ];

    readonly Label fullName = Line("FullName", "", Face.Number, Tone.Paper);
    readonly Label cardLevelText = Line("Level", "", Face.Number, Tone.Lemon, TextAlign.Right);
    readonly Label[] values =
    [
        .. Captions.Select(static _ => Line("Value", "", new Face(28, FontWeight.Black, Leans: true), Tone.Paper, TextAlign.Right)),
    ];
    readonly Image paramBg = Image("Ground", Parts.Panel(), Tone.Ink);
    SceneObject list = null!;

    protected override SceneObject Build()
    {
        // Six captions of 41 units each make a list 246 high, and row 2 starts at 82 within it.
        list = Group("List", [.. Captions.Select(Row)]).At(Top, 0, 66, h: Captions.Length * RowHeight);
        return Group(
            "Parameter",
            paramBg.At(Fill),
            fullName.At(TopLeft, 27, 12, 210, 48),
            cardLevelText.At(TopRight, 27, 12, 120, 48),
            list
        );

        SceneObject Row(string key, int i) =>
            Group(
                    "Row",
                    Image("Rule", null, Tone.Paper.Fade(0.18f)).At(Top, 0, 0, 336, 2),
                    Line("Caption", Text(key), Face.Small, Tone.Line).At(Left, 27, 0, 180, 36),
                    values[i].At(Right, 27, 0, 150, 39)
                )
                .At(Top, 0, i * RowHeight, h: RowHeight);
    }

    public void Initialize(CardBoardModel model)
    {
        var card = model.Card;
        fullName.Text = model.CharacterMaster.FullName;
        cardLevelText.Text = $"{Text("CARD_PARAMETER_LEVEL_SHORT")}{card.CardLevel}";
        int[] raises = [card.StatusOffenseUp, card.StatusDefenseUp, card.StatusPhysicalUp, card.StatusMentalUp];
        string[] texts =
        [
            .. raises.Select(static raise => Text("CARD_BOARD_PARAM_PLUS", raise)),
            Text("CARD_BOARD_PARAM_SKILL_LEVEL", card.NormalSkillLevel),
            Text("CARD_BOARD_PARAM_LIMITBREAK_VALUE", card.LimitBreakCount),
        ];
        // Zip ends with the shorter sequence, so a label without a matching text would keep its
        // old content and raise no error.
        foreach (var (label, text) in values.Zip(texts))
            label.Text = text;
    }

    /// <summary>Shrunk, only the name and the level remain.</summary>
    public void Shrink(bool shrink)
    {
        list.IsActive = !shrink;
        // At the height of 321 that CardBoardView gives this panel, shrinking passes 321 - 72 =
        // 249, and growing back passes 0.
        paramBg.Below(0, shrink ? Rect.Height - 72 : 0);
    }
}
