using QV.ADV;
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>A bubble with a text, or a picture in its place.</summary>
public abstract class BasePassChatMessageCell : UIComponentBase
{
    const float DURATION_SHOW_MESSAGE = 0.2f;
    const float DURATION_TEXT_FADEOUT = 0.2f;

    /// <summary>Scripts and tables give the sizes of pictures for a smaller screen.</summary>
    const float StampScale = 2.4f;
    const float StillScale = 1.44f;

    /// <summary>The room beside a bubble, for the face and the protect button.</summary>
    const float SideRoom = 246;

    static readonly Vector2 Padding = new(30, 18);

    protected Image MessageImage { get; } = Image("Bubble", Parts.Panel(24, 1));
    protected Label MessageText { get; } = NewText();
    protected ImageLoader Content { get; } = Picture("Picture");

    /// <summary>Holds the bubble; it grows from its pivot when the message arrives.</summary>
    protected SceneObject MessageParent { get; } = Group("Message");

    public PassChatMessageCellData Data { get; private set; } = null!;
    public bool IsShowPicture => Data.PicturePath != null;

    public static Label NewText()
    {
        var text = Label("Text", "", new Face(31), align: TextAlign.Left);
        text.LineSpacing = 6;
        return text;
    }

    /// <summary>The size of a message's bubble in a list of this width. The label is left with the message's text.</summary>
    public static Vector2 Measure(PassChatMessageCellData data, Label text, float listWidth)
    {
        float widest = Math.Max(listWidth - SideRoom, 300);
        if (data.PicturePath != null)
        {
            var size = data is { ImageType: PassChatImageType.STILL, PictureSize: { X: > 0, Y: > 0 } }
                ? data.PictureSize * StillScale
                : new(PICTURE_SIZE * StampScale);
            return size * Math.Min(widest / size.X, 1);
        }
        string message = data.Message.TrimEnd('\n');
        text.Text = message.Contains('<') ? new TextRubyComponent(text) { Text = message }.GetConvertRubyText() : message;
        var letters = text.MeasureWithin(widest - 2 * Padding.X);
        return Vector2.Max(new(MathF.Ceiling(letters.X) + 2, MathF.Ceiling(letters.Y)), new(36, 45)) + 2 * Padding;
    }

    protected SceneObject Bubble()
    {
        Content.Image!.KeepsRatio = true;
        foreach (var part in (INode[])[MessageImage.At(Fill), MessageText.At(Fill, Padding.X, Padding.Y), Content.At(Fill)])
            MessageParent.AddChild(part);
        return MessageParent;
    }

    public void SetViewCellData(PassChatMessageCellData data, float listWidth)
    {
        Data = data;
        var size = Measure(data, MessageText, listWidth);
        MessageImage.Object.IsActive = MessageText.Object.IsActive = !IsShowPicture;
        Content.Object.IsActive = IsShowPicture;
        // The paths of comic icons come without their file type.
        if (data.PicturePath is { } path)
            Content
                .LoadImage(path.EndsWith("_png", StringComparison.Ordinal) ? path : AssetDataLoad.GetStoryPassChatImagePath(path))
                .Forget();
        Arrange(size);
    }

    protected abstract void Arrange(Vector2 bubbleSize);

    public virtual void SetInteractive(bool interactive) { }

    public void PlayAnimation()
    {
        MessageParent.Transform.LocalScale = new(0, 0, 1);
        MessageText.Alpha = 0;
        Tween
            .Sequence()
            .Append(MessageParent.ScaleTo(1, DURATION_SHOW_MESSAGE, Ease.OutBack))
            .Append(MessageText.FadeTo(1, DURATION_TEXT_FADEOUT))
            .Play(Lifetime)
            .Forget();
    }
}
