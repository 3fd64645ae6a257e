namespace QV.PassChat;

/// <summary>A message of the player: at the right, in the school's colour.</summary>
public sealed class PassChatMessageUserCell : BasePassChatMessageCell
{
    protected override SceneObject Build()
    {
        MessageImage.Color = Tone.Deep;
        MessageText.Color = Tone.Paper;
        return Group("User", Bubble());
    }

    protected override void Arrange(Vector2 bubbleSize) => MessageParent.At(TopRight, 24, 0, bubbleSize.X, bubbleSize.Y);
}
