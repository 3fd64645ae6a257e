/*
 * Tests the scrolling list and the drop-down on a simulated canvas. Make builds a two-column list,
 * fills it and shows it in a window of 400 x 600. The tests then move or refill the list, let
 * frames pass and compare the row numbers that its cells have noted.
 */
using QV.UI;

namespace Game.Tests.Ui;

public sealed class ListTests : UiTest
{
    sealed class Row : IInfinityScrollViewCellData;

    sealed class Cell : Component, IInfinityScrollViewExecutor
    {
        /// <summary>
        /// Stays -1 until the list fills the cell, so an unfilled cell inside the window shows up
        /// as row -1.
        /// </summary>
        public int Shown { get; private set; } = -1;

        public void SetViewCellData(int idx, IInfinityScrollViewCellData data) => Shown = idx;
    }

    /// <summary>
    /// The rows are nulls, which is enough because Cell notes only the index. A line takes 150 + 20
    /// = 170 units, and the first begins 8 below the top.
    /// </summary>
    InfinityScrollView Make(int rows, EScrollViewType type = EScrollViewType.Normal)
    {
        var list = Kit.List("List", static () => SceneObject.Flat("Cell", new Cell()), new(100, 150), 2, new(10, 20), new(5, 0, 0, 8));
        list.SetScrollViewType(type);
        list.SetData(new Row[rows], true);
        Show(list.At(Edge.Center, 0, 0, 400, 600));
        return list;
    }

    /// <summary>
    /// Includes cells outside the window. RowsInWindow drops those whose centre lies half a cell,
    /// 75, or more beyond the 600 units.
    /// </summary>
    static List<Cell> Visible(InfinityScrollView list) => [.. list.Content.Object.GetAllBelow<Cell>()];

    /// <summary>Rows whose cells the window shows at least in part.</summary>
    static int[] RowsInWindow(InfinityScrollView list) =>
        [
            .. Visible(list)
                .Where(c => c.Rect.AnchoredPosition.Y + list.Content.AnchoredPosition.Y is < 75 and > -675)
                .Select(c => c.Shown)
                .Order(),
        ];

    [Fact]
    public void A_row_stands_where_its_line_and_column_say()
    {
        var list = Make(100);
        // Row 3 is the second cell of the second line. Its centre is at x = 5 + 100 + 10 + 50 and
        // y = -(8 + 150 + 20 + 75).
        Assert.Equal(new Vector2(165, -253), Visible(list).Single(c => c.Shown == 3).Rect.AnchoredPosition);
        Assert.Equal(12, list.Content.Object.Children.Count);

        // What is asked for before the list first shows counts too.
        var end = Kit.List("End", static () => SceneObject.Flat("Cell", new Cell()), new(100, 150), 2);
        end.ResetPoint = default;
        end.SetData(new Row[100], true);
        Show(end.At(Edge.Center, 0, 0, 400, 600));
        Assert.Contains(99, RowsInWindow(end));
    }

    /// <summary>
    /// Sixteen rows are 8 + 8 * 170 - 20 = 1348 high, and 600 / 1348 = 0.45 is within the
    /// tolerance. A thousand rows would give less than 0.01, so 0.1 shows that the handle has a
    /// least length.
    /// </summary>
    [Theory]
    [InlineData(2, false, 0), InlineData(16, true, 0.4f), InlineData(1000, true, 0.1f)]
    [InlineData(16, false, 0, EScrollViewType.InfinityLoop)]
    public void The_handle_of_the_scroll_bar_is_as_long_as_the_visible_part(
        int rows,
        bool isShown,
        float length,
        EScrollViewType type = EScrollViewType.Normal
    )
    {
        var list = Make(rows, type);
        Frames(2);
        var handle = list.Object.Find("Handle")!;
        Assert.Equal(isShown, handle.IsActive);
        if (!isShown)
            return;
        Assert.Equal(length, handle.Rect.AnchorMax.Y - handle.Rect.AnchorMin.Y, 0.05f);
        Assert.Equal(1, handle.Rect.AnchorMax.Y);
        list.NormalizedPosition = default;
        Frames(2);
        Assert.Equal(0, handle.Rect.AnchorMin.Y, 0.001f);
    }

    [Fact]
    public void Every_visible_row_has_a_cell_wherever_the_list_stands()
    {
        var list = Make(100);
        // At -1190 and -169 the window's top edge falls into the gap between two lines.
        foreach (float at in new[] { -301f, -1190, -5000, -4870, -1190, -169, 0 })
        {
            list.ContentAnchoredPosition = at;
            Frames();
            if (at is -1190)
                list.Refresh(isResetScrollBar: false);
            Frames();
            int first = (int)Math.Max(0, (-at - 8 + 20) / 170) * 2;
            var rows = RowsInWindow(list);
            Assert.Equal(Enumerable.Range(first, rows.Length), rows);
            Assert.True(rows.Length >= 8, $"{rows.Length} rows at {at}");
        }
    }

    [Fact]
    public void An_empty_or_a_fixed_list_stands_still()
    {
        var list = Make(0);
        Assert.Empty(Visible(list));
        Assert.True(list.IsLocked);
        list.SetData(new Row[3], true);
        Assert.Equal([0, 1, 2], RowsInWindow(list));
        list.IsFixed = true;
        list.SetData(new Row[30], true);
        Assert.True(list.IsLocked);
        // What has fitted into a taller window has to scroll in a lower one.
        list.IsFixed = false;
        list.Rect.Height = 700;
        // Four lines need 8 + 4 * 170 - 20 = 668 units, which fit into 700 but not into 600.
        list.SetData(new Row[8], true);
        Assert.True(list.IsLocked);
        list.Rect.Height = 600;
        Frames();
        Assert.False(list.IsLocked);
    }

    [Fact]
    public void A_loop_begins_again_at_both_ends()
    {
        var list = Make(5, EScrollViewType.InfinityLoop);
        Assert.Equal([0, 1, 2, 3, 4, 0, 1, 2, 3, 4, 0, 1], Visible(list).Select(c => c.Shown));
        list.ContentAnchoredPosition = 100;
        Frames();
        // The line before row 0 holds indexes -2 and -1, which are rows 3 and 4 of five.
        Assert.Contains(Visible(list), c => c is { Shown: 3 } && c.Rect.AnchoredPosition.Y > 0);
        list.ScrollBy(new(30, 0));
        Assert.Equal(0, list.Offset.X);
    }

    [Fact]
    public void A_long_drop_down_opens_inside_the_window_at_its_choice()
    {
        var drop = Show(Kit.DropDown("Drop", [.. Enumerable.Range(0, 40).Select(static i => $"{i}")]).At(Edge.Bottom, 0, 90, 330, 72));
        drop.Chosen = 30;
        drop.Opener.Clicked.Send();
        Frames(5);
        var row = drop
            .Object.GetAllBelow<Label>()
            .Single(static label =>
                label.Name == "Text" && label.Text == "30" && label.Rect.Width > 0 && label.Object.Parent!.Name == "Choice"
            );
        float height = Screen.FromWorld(row.Transform.Position, row.Object).Y;
        Assert.InRange(height, 180, 1060);
    }
}
