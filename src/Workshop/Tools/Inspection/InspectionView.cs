/*
 * Shows memory figures beside an editor for the player's user, item and card rows. The view does
 * not touch the client's data itself: it raises flags on the replacer, whose Frame copies the rows
 * out or writes them back. Show then picks one row of the chosen table and lays out its fields.
 * The memory labels are refreshed by two checker components attached in Build.
 */
namespace QV.Tools;

/// <summary>Shows the game's memory, and the player's rows, which can be changed.</summary>
public sealed class InspectionView : SceneView
{
    public const string SceneName = "RuntimeInspection";
    const float FieldsWidth = 1200;
    readonly Label memory = Label("Memory", "", Face.Lead, align: TextAlign.TopLeft);
    readonly Label heap = Label("Heap", "", Face.Lead, align: TextAlign.TopLeft);
    readonly SceneObject fields = Group("Fields");
    readonly UserDataReplacer replacer = new();

    public readonly TabBase Tables = Tabs("Tables", "u_user", "u_item", "u_card");
    public readonly QVButton Get = Button("Get", "読みこむ", "download");
    public readonly QVButton Set = Button("Set", "反映する", "check", Kind.Go);
    public readonly QVButton Previous = Round("Previous", "left");
    public readonly QVButton Next = Round("Next", "right");
    public readonly Label Place = Line("Place", "", Face.Lead, align: TextAlign.Center);
    int row;

    /// <summary>
    /// Follows the order of the tab names in Tables: 0 is the user, 1 the items, and any other
    /// index the cards. A new tab needs a case here too.
    /// </summary>
    IReadOnlyList<UserBaseVO> Rows =>
        Tables.CurrentIndex switch
        {
            0 => replacer.User,
            1 => replacer.Items,
            _ => replacer.Cards,
        };

    protected override SceneObject Build()
    {
        var list = Panel("FieldsPanel", Scroll("List", fields.At(TopLeft, w: FieldsWidth, h: 100)).At(Fill, 12, 12));
        list.Rect.Insets = (456, 0, 0, 84);
        return ToolKit
            .ToolPage(
                "Inspection",
                "メモリの様子と、手元のプレイヤーデータの書きかえ（サーバーには送られない）",
                Well("MemoryWell", memory.At(Fill, 30, 24)).At(TopLeft, 0, 0, 420, 264),
                Well("HeapWell", heap.At(Fill, 30, 24)).At(TopLeft, 0, 288, 420, 264),
                Down(18, Get.WithSize(420, 96), Set.WithSize(420, 96)).At(BottomLeft, 0, 24, 420, 216),
                Tables.At(TopLeft, 456, 0, 540, 60),
                Previous.At(TopRight, 660, -3, 66, 66),
                Place.At(TopRight, 84, 3, 564, 54),
                Next.At(TopRight, 6, -3, 66, 66),
                list
            )
            .With(replacer)
            .With(new AppMemoryChecker(memory))
            .With(new AppManagedHeapMemoryChecker(heap));
    }

    protected override void OnStarted()
    {
        OnTap(Get, Load);
        // Just raises the flag. The rows are written back when the replacer's Frame next runs with
        // data present.
        OnTap(Set, () => replacer.Set = true);
        OnTap(Previous, () => Show(row - 1));
        OnTap(Next, () => Show(row + 1));
        // A row number means nothing in another table, so a change of tab starts again at the
        // first row.
        On(Tables.Chosen, () => Show(0));
        Run(_ => Load());
    }

    /// <summary>
    /// Asks for fresh copies and waits until the replacer lowers the flag. Without client data
    /// Frame returns before that, so this keeps waiting until there is some. Changes not yet
    /// written back are replaced by the new copies.
    /// </summary>
    async Task Load()
    {
        replacer.Get = true;
        await Wait.While(() => replacer.Get, Lifetime);
        Show(row);
    }

    void Show(int wanted)
    {
        var rows = Rows;
        // Keeps the row inside the table, also when a reload made it shorter: with 10 rows, a
        // wanted 10 becomes 9. For an empty table the upper bound is raised from -1 to 0, since
        // Clamp throws if the maximum is below the minimum.
        row = Math.Clamp(wanted, 0, Math.Max(rows.Count - 1, 0));
        Place.Text = rows.Count == 0 ? "0 / 0" : $"{row + 1} / {rows.Count}  id {rows[row].id}";
        Previous.IsInteractable = row > 0;
        Next.IsInteractable = row < rows.Count - 1;
        DebugOptionsLayout.Fill(fields, rows.Count == 0 ? [] : DebugEntry.FieldsOf(rows[row]), columns: 1, FieldsWidth);
    }
}
