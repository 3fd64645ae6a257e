/*
 * Opens an empty three-button dialog of a given size and writes the width and height of its
 * content area into it. OnStarted places the label once, and each opening measures again.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>An empty dialog in one of its sizes, which shows the area for its content.</summary>
public sealed class DialogTemplate(DialogSize size) : SceneView
{
    readonly QVButton show = Button("ShowDialog", "ダイアログを出す");
    readonly FrameDialog dialog = new($"Template{size}", size, buttons: 3);
    readonly Label room = Label("Room", "", Face.Lead, align: TextAlign.Center);

    protected override SceneObject Build() =>
        ToolKit.ToolPage($"Template{size}", "中身のないダイアログと、中身に使える広さ", show.At(Center, 0, 0, 420, 108), dialog);

    protected override void OnStarted()
    {
        dialog.ContentBase!.AddChild(Well("Content", room.At(Fill)).At(Fill));
        OnTap(show, ShowDialog);
    }

    async Task ShowDialog()
    {
        dialog.Show($"{size}", "", ["OK", "もう一つ", "やめる"], dialog.Hide, dialog.Hide, dialog.Hide);
        // Waits a frame after showing, so that the layout can settle before the area is measured.
        await Wait.Frame(Lifetime);
        room.Text = $"{dialog.ContentBase!.Rect.Width:0} × {dialog.ContentBase.Rect.Height:0}";
    }
}
