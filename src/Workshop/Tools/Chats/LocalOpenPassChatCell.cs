namespace QV.DebugPassChat;

/// <summary>A tab of chat scripts.</summary>
/// <param name="Path">The folder, relative to that of all scripts.</param>
/// <param name="Files">The pattern of the file names.</param>
public sealed record LocalPassChatPath(string TabName, string Path, string Files = "*chat*.txt");

/// <param name="Path">Relative to the folder of all scripts.</param>
public sealed record LocalOpenPassChatCellData(string Path)
{
    public string FileName => System.IO.Path.GetFileName(Path);
}

public sealed class LocalOpenPassChatCell : Cell<LocalOpenPassChatCellData>
{
    readonly QVButton button = Button("Chat", textSize: 24);

    public override QVButton MainButton => button;

    protected override SceneObject Build() => Group("Cell", button.At(Fill));

    protected override void Show(LocalOpenPassChatCellData row) => button.Text = row.FileName;
}
