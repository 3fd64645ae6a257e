/*
 * Draws the new-message banner and offers the tweens that slide it in and out at the top of the
 * screen. PassChatHeaderSingleton owns the timing: it activates the object, sets the content,
 * chains the two tweens and deactivates the object at the end. Text and picture share one place,
 * so setting either hides the other.
 */
namespace QV.PassChat;

/// <summary>The banner that tells of a new message. Only the banner itself takes taps.</summary>
public sealed class PassChatHeader : UIComponentBase
{
    /// <summary>
    /// Both are anchored heights counted upwards from the top edge: 132 is above the screen and -9
    /// just below its edge. At counts downwards, which is why Build negates the value.
    /// </summary>
    const float StartPosition = 132;
    const float EndPosition = -9;

    public readonly QVButton TapArea = Area("ChatNotice");
    readonly Label messageText = Line("Message", "", Face.Lead, Tone.Paper);
    readonly Image pictureImage = Image("Picture");
    SceneObject headerRect = null!;

    protected override SceneObject Build()
    {
        TapArea.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
        pictureImage.KeepsRatio = true;
        headerRect = Group(
                "Banner",
                Image("Echo", Parts.Echo(3), Tone.Lemon).At(Left, -48, 0, 60, 90),
                Image("Plate", Parts.Toast).At(Fill),
                Image("Ball", Parts.Dot, Tone.Lemon).At(Left, 36, 0, 66, 66),
                Icon("Icon", "chat", Tone.Ink, Tone.Coral).At(Left, 48, 0, 42, 42),
                messageText.At(Left, 120, 0, 510, 54),
                pictureImage.At(Left, 120, 0, 510, 78),
                TapArea.At(Fill).With(new LastChoice())
            )
            .At(Top, 0, -StartPosition, 666, 90);
        return Group("PassChatHeaderCanvas", headerRect).With(new Canvas { Order = CanvasOrder.Tutorial - 1 });
    }

    /// <summary>
    /// Still readable after Vanish, which lets the singleton postpone the same text once the banner
    /// is gone.
    /// </summary>
    public string Message => messageText.Text;

    public void SetMessageData(string message)
    {
        messageText.Text = message;
        messageText.Object.IsActive = true;
        pictureImage.Object.IsActive = false;
    }

    public void SetPictureData(Sprite picture)
    {
        pictureImage.Sprite = picture;
        messageText.Object.IsActive = false;
        pictureImage.Object.IsActive = true;
    }

    /// <summary>
    /// Jumps to the start without a tween. A running animation has to be killed first, or it would
    /// go on moving the banner.
    /// </summary>
    public void Vanish()
    {
        headerRect.Rect.AnchoredPosition = headerRect.Rect.AnchoredPosition with { Y = StartPosition };
        Object.IsActive = false;
    }

    public Tween PlayShowAnimation(float duration) => headerRect.MoveYTo(EndPosition, duration, Ease.OutQuad);

    public Tween PlayHideAnimation(float duration) => headerRect.MoveYTo(StartPosition, duration, Ease.OutQuad);
}
