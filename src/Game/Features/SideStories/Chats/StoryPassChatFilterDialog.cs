using QV.Home;

namespace QV.Story;

/// <summary>Chooses the characters whose chat stories are listed. Cancelling leaves the toggles as they are.</summary>
public sealed class StoryPassChatFilterDialog() : FilterGroupDialog(nameof(StoryPassChatFilterDialog), DialogSize.Large)
{
    readonly StoryPassChatFilter characters = new();

    protected override IReadOnlyList<BaseFilterGroup> Groups => [characters];
    protected override string Heading => Text("PROFILE_CARD_FILTER_DIALOG_TITLE");
    protected override float? ContentHeight => characters.Object.Get<Graphic>()!.PreferredSize.Y + 24;

    protected override IReadOnlyList<INode> Content() => [Down(0, characters).Aligned(0.5f)];
}
