/*
 * Opens a dialog with a scrolling list that grows by one row per tap, and lets each row open a
 * second dialog with its number. The page creates both dialogs, and they are found again by name.
 * The list itself is a separate view made from a template at each opening and destroyed on
 * closing, so it starts without rows each time.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>A list in a dialog to which rows can be added one by one.</summary>
public sealed class ScrollViewHelperTest : SceneView
{
    readonly QVButton show = Button("ShowDialog", "リストを出す");
    readonly Template testContent = new("TestContent", static () => new ScrollViewHelperTestContent().Open());

    protected override SceneObject Build()
    {
        OnTap(show, ShowDialog);
        return ToolKit.ToolPage(
            "ScrollViewTest",
            "行を足して、ボタンを押す",
            show.At(Center, 0, 0, 420, 108),
            new FrameDialog("TestDialog", DialogSize.Large),
            new YesDialog()
        );
    }

    void ShowDialog()
    {
        if (DialogManager.Instance.GetDialog("TestDialog") is not { ContentBase: { } contents } dialog)
            return;
        // Made directly inside the dialog's content area. The button below destroys this same
        // object, so a reopened dialog does not keep the old list.
        var content = testContent.Make(contents);
        dialog.Show("スクロールビューテスト", "", [Text("DIALOG_CLOSE")], () => dialog.HideAndDestroyContent(content).Forget());
        // Sets this test's own size after Show, in place of the one that comes with
        // DialogSize.Large.
        dialog.Rect.Size = new(1000, 800);
    }
}

public sealed class ScrollViewHelperTestContent : SceneView
{
    readonly QVButton add = Button("AddItem", "行を足す", "plus");
    readonly ScrollViewHelper scrollViewHelper = new()
    {
        Scroll = Scroll(
            "List",
            Group("Rows")
                .With(
                    new RowLayout
                    {
                        IsVertical = true,
                        Spacing = 12,
                        Align = new(0, 0),
                        Padding = Padding.All(6),
                    }
                )
        ),
    };
    /// <summary>
    /// The function builds a new row on each call, so rows share no labels or buttons. AddItem
    /// fills in the text and the tap.
    /// </summary>
    readonly Template itemTemplate = new(
        "Item",
        static () =>
            Sized(
                "Item",
                new(780, 84),
                Well(
                        "Ground",
                        Label("Text", "", Face.Lead).At(Left, 30, 0, 400, 48),
                        Label("Note", "", Face.Small, Tone.Muted).With(new TextMasterComponent("COMMON_CONFIRM")).At(Right, 240, 0, 72, 36),
                        Button("Open", "ひらく").At(Right, 12, 0, 210, 66)
                    )
                    .At(Fill)
            )
    );

    protected override SceneObject Build()
    {
        OnTap(add, AddItem);
        return Group("Content", scrollViewHelper.Scroll.At(Fill).Below(0, 96), add.At(Bottom, 0, 0, 360, 78)).With(scrollViewHelper);
    }

    public void AddItem()
    {
        var item = scrollViewHelper.CreateItem(itemTemplate);
        if (item.GetBelow<Label>() is not { } label)
            return;
        // Read after the row was created and kept in a local, so each button holds on to its own
        // number. Reading the list at the time of the tap would give every row the current count.
        int count = scrollViewHelper.GetItems().Count;
        label.Text = $"Item {count}";
        if (item.GetBelow<QVButton>() is { } button)
            OnTap(button, () => Tell(count));
    }

    /// <summary>
    /// Reuses the one YesDialog of the page for all rows, so alignment, texts and size are set
    /// again at each call. Without that dialog the tap does nothing.
    /// </summary>
    static void Tell(int count)
    {
        if (DialogManager.Instance.GetDialog(nameof(YesDialog)) is not { } dialog)
            return;
        dialog.DescriptionText?.Align = TextAlign.Center;
        dialog.Show("Clicked", $"clicked : {count}", [Text("DIALOG_CLOSE")], dialog.Hide);
        dialog.Rect.Size = new(600, 300);
    }
}
