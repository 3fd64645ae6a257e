/*
 * Draws four status numbers as a column of labels and lets a single row be recoloured or bounced.
 * The labels are made from StatusNames.Keys, while the values arrive through InOrder, so both
 * lists must keep the same order and length. Rows lie RowHeight apart, and CardEnhanceResultView
 * uses the same constant to line its captions up with them.
 */
using QV.Card;

namespace QV.CardEnhance;

/// <summary>A column of the four statuses. White zeros pad each number to six digits.</summary>
public sealed class CardEnhanceParameterTextArea(string name) : UIComponentBase
{
    public const float RowHeight = 72;

    readonly Label[] texts = [.. StatusNames.Keys.Select(static key => Line(key, "", Face.Title, align: TextAlign.Center))];

    protected override SceneObject Build() =>
        Group(
            name,
            [.. texts.Select(static (text, i) => Group("Row", text.At(Center, 0, 0, 220, 60)).At(Top, 0, i * RowHeight, h: RowHeight))]
        );

    public void Show(Statuses values, string color)
    {
        foreach (var (i, value) in values.InOrder().Index())
            Show(i, value, color);
    }

    public void Show(int row, int value, string color)
    {
        texts[row].Color = Color.Parse(color);
        texts[row].SetDigitalText(value, "D6", "#FFFFFF");
    }

    /// <summary>
    /// Swells to 1.5, dips to 0.9 and ends at exactly 1, in 0.3 seconds altogether.
    /// </summary>
    public void PlayAfterParamAnimation(int row) =>
        Tween
            .Sequence()
            .Append(texts[row].ScaleTo(1.5f, 0.05f, Ease.OutCubic))
            .Append(texts[row].ScaleTo(0.9f, 0.2f, Ease.InCubic))
            .Append(texts[row].ScaleTo(1, 0.05f, Ease.OutCubic))
            .Start();
}
