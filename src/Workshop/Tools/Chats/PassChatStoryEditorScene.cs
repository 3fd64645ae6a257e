/*
 * Lists script files by tab, narrows the list by file name and plays the script that is tapped.
 * SelectTab reads the folder into currentList, Search filters that list without touching the
 * folder, and OpenPasschat reads the tapped file afresh and converts it. FilePaths serves both
 * classes: the view takes the tab titles from it and the scene the patterns, so a tab's index is
 * also the index of its entry.
 */
using System.Text;
using QV.Home;
using QV.PassChat;
using QV.Story;
using QV.Tools;

namespace QV.DebugPassChat;

public sealed class PassChatStoryEditorView : SceneView
{
    public readonly TabBase Tabs = Kit.Tabs("Tabs", [.. PassChatStoryEditorScene.FilePaths.Select(static path => path.TabName)]);
    public readonly ListView<LocalOpenPassChatCellData> Files = List(
        "Files",
        static () => new LocalOpenPassChatCell(),
        new(570, 66),
        columns: 3,
        whenEmpty: "台本はありません"
    );
    public readonly InputField SearchInput = Input("SearchInput", "ファイル名の一部");
    public readonly QVButton SearchButton = Button("Search", "さがす", "search");

    protected override SceneObject Build() =>
        Page(
            "PassChatStoryEditor",
            Tabs.At(Top, h: 60),
            Files.At(Fill).Below(78),
            Foot(Across(18, SearchInput.WithSize(600, 72), SearchButton.WithSize(270, 84)).Aligned(0))
        );
}

/// <summary>Lists the chat scripts in the writers' folder, and plays their current versions.</summary>
public sealed class PassChatStoryEditorScene(PassChatStoryEditorView view) : ToolScene("チャットの台本")
{
    const string Folder = "PassChat";
    /// <summary>
    /// The last entry leaves the pattern at its default, *chat*.txt, so it also finds the files of
    /// the other tabs, such as chat_story_1.txt.
    /// </summary>
    public static readonly LocalPassChatPath[] FilePaths =
    [
        new("ストーリー", Folder, "chat_story_*.txt"),
        new("イベント", Folder, "chat_event_*.txt"),
        new("クロス", Folder, "chat_cross_*.txt"),
        new("すべて", Folder),
    ];

    /// <summary>
    /// Made without a button of the view, as chats are opened from code with a setter.
    /// </summary>
    readonly ButtonLoadPassChat passChat = new();
    IReadOnlyList<LocalOpenPassChatCellData> currentList = [];

    protected override async Task Initialize()
    {
        await base.Initialize();
        PassChatTextConverter.Instance.SetAssetManager(SceneAssetManager);
        Object.Add(passChat);
        // Called directly to fill the list at the start; later changes arrive through Chosen.
        SelectTab(0);
        On(view.Tabs.Chosen, SelectTab);
        OnTap(view.SearchButton, Search);
        On(view.SearchInput.Submits, _ => Search());
        OnTap(view.Files.Tapped, OpenPasschat);
    }

    /// <summary>Reads the folder again, to find scripts that were written in the meantime.</summary>
    void SelectTab(int tab)
    {
        var (_, folder, files) = FilePaths[tab];
        currentList = [.. ScriptFolder.List(folder, files).Select(static path => new LocalOpenPassChatCellData(path))];
        view.Files.Show(currentList, keepsPlace: true);
    }

    /// <summary>
    /// The comparison is ordinal, so "Chat" does not find chat_story_1.txt. It covers only the
    /// current tab, and choosing a tab shows its full list again whatever the search field holds.
    /// </summary>
    void Search() =>
        view.Files.Show(currentList.Where(row => row.FileName.Contains(view.SearchInput.Text, StringComparison.Ordinal)), keepsPlace: true);

    /// <summary>
    /// A file that cannot be read and a text that cannot be converted end in the same message to
    /// the user.
    /// </summary>
    async Task OpenPasschat(LocalOpenPassChatCellData row)
    {
        var converter = PassChatTextConverter.Instance;
        if (
            ScriptFolder.Read(row.Path) is not { } text
            || !await converter.TryReadTextFile(new(row.FileName, Encoding.UTF8.GetBytes(text)), Lifetime)
        )
        {
            await ScriptedChats.TellUnreadable(Lifetime);
            return;
        }
        // Checked after the conversion, since the state may change during that wait. If no chat
        // can be opened, the tap ends without a message.
        if (!ButtonLoadPassChat.CanOpen)
            return;
        var setter = new PassChatAdvModeSetter(row.FileName);
        setter.CreatePassChatMessageList(converter.GetPassChatDataList());
        await passChat.Open(setter, Lifetime);
    }
}
