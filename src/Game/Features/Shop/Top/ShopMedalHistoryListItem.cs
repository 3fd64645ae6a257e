/*
 * Draws one line of the medal history in three columns, either as a list row through Show or as
 * the table's head through InitHead. Both end in Write, so head and rows share one layout and
 * differ only in texts and colours.
 */
namespace QV.Shop;

/// <summary>
/// All three are finished display texts. Write takes them apart by position, so a change of their
/// order here would swap columns without a compile error.
/// </summary>
public sealed record MedalHistoryRow(string Date, string Count, string TypeOrUse);

/// <summary>One line of the medal history, or the head of its table.</summary>
sealed class ShopMedalHistoryListItem : Cell<MedalHistoryRow>
{
    readonly Image ground = Image("Ground", Parts.Panel(12, 0));
    readonly Label date = Line("Date", "", Face.Body);
    readonly Label count = Line("Count", "", Face.Body, align: TextAlign.Right);
    readonly Label typeOrUse = Line("TypeOrUse", "", Face.Body);

    protected override SceneObject Build() =>
        Group(
            "Entry",
            ground.At(Fill),
            date.At(Left, 30, 0, 330, 45),
            count.At(Left, 360, 0, 174, 45),
            typeOrUse.At(Left, 594, 0, 330, 45)
        );

    public void InitHead(bool isGetHistory) =>
        Write(
            new(
                Text("SHOP_MEDAL_HISTORY_DATE"),
                Text("SHOP_MEDAL_HISTORY_COUNT"),
                Text(isGetHistory ? "SHOP_MEDAL_HISTORY_TYPE" : "SHOP_MEDAL_HISTORY_USE")
            ),
            Tone.Ink,
            Tone.Paper
        );

    /// <summary>
    /// Rows alternate by index: 0, 2 and 4 get the Mist ground, 1 and 3 the Paper one.
    /// </summary>
    protected override void Show(MedalHistoryRow row) =>
        Write(row, Index % 2 == 0 ? Tone.Mist : Tone.Paper, QVConstants.Colors.NORMAL_TEXT_COLOR);

    void Write(MedalHistoryRow row, Color back, Color letters)
    {
        (date.Text, count.Text, typeOrUse.Text) = row;
        ground.Color = back;
        date.Color = count.Color = typeOrUse.Color = letters;
    }
}
