namespace QV.Story;

public sealed class StoryPassChatFilterDialog() : FrameDialog(nameof(StoryPassChatFilterDialog), DialogSize.Large, buttons: 3)
{
    readonly StoryPassChatFilter characters = new();

    protected override float? ContentHeight => characters.Object.Get<Graphic>()!.PreferredSize.Y + 24;

    protected override IReadOnlyList<INode> Content() => [Down(0, characters).Aligned(0.5f)];

    /// <summary>True when a selection was applied and saved. Cancelling leaves the toggles as they are.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        string title = Text("PROFILE_CARD_FILTER_DIALOG_TITLE");
        string[] labels = [Text("DIALOG_OK"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")];
        bool isApplied = await AskFor(false, () => Show(title, "", labels, () => Answer(true), characters.Reset, Hide), token);
        if (isApplied)
            characters.SaveFilterSetting();
        return isApplied;
    }
}
