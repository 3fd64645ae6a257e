namespace QV.PassChat;

/// <summary>
/// Plays a scripted conversation: each tap on the list or on the plate at its foot adds the next message, and so do the keys of a story. The
/// wheel scrolls the list, and reads on at its end.
/// </summary>
public sealed class PassChatAdvController(PassChatMessageListView list) : SceneView, IFrame
{
    readonly QVButton plate = Area("ReadOn");
    readonly QVButton surface = new()
    {
        ButtonSeType = QVConstants.App.Se.SystemSeType.None,
        CountsEveryClick = true,
        IsAutoAnimationScale = false,
        IsScaleForcePivotCenter = false,
    };
    readonly Label hint = Line("Hint", "", Face.Lead, Tone.Paper, TextAlign.Center);
    readonly Image ball = Image("Ball", Parts.Ball);
    IReadOnlyList<PassChatMessageCellData> playMessageList = [];
    int messageIndex;
    bool wasAtEnd;

    public bool HasMore => messageIndex < playMessageList.Count;

    protected override SceneObject Build()
    {
        list.Open();
        OnTap(list.Surface.Add(surface), ClickButtonPlayNextMessage);
        OnTap(plate, ClickButtonPlayNextMessage);
        return Group("Advance", Image("Plate", Parts.Glass).At(Fill), hint.At(Fill, 78, 6), ball.At(Right, 36, 0, 39, 39), plate.At(Fill));
    }

    /// <summary>Starts at the first of these messages. Without any, the plate is hidden.</summary>
    public void SetPlayDataList(IReadOnlyList<PassChatMessageCellData> messages)
    {
        playMessageList = messages;
        messageIndex = 0;
        Object.IsActive = messages.Count > 0;
        ShowHint();
    }

    public void Frame()
    {
        var input = App.Current.Input;
        // The wheel has scrolled the list already in this frame.
        bool isWheeledOn = wasAtEnd && input.Wheel.Y < 0;
        wasAtEnd = list.IsAtEnd;
        if (!HasMore || Reach.PointOf(plate.Object) == null || !(isWheeledOn || ReadOnKeys.WentDown(input)))
            return;
        // Enter would also tap the list.
        input.Take(Key.Enter);
        ClickButtonPlayNextMessage();
    }

    public void ClickButtonPlayNextMessage()
    {
        if (!HasMore)
            return;
        UiHooks.Click();
        list.AddNewMessage(playMessageList[messageIndex++], isUserMessage: false, isAnimation: true);
        list.MoveScrollBarToBottom(isAnimation: true);
        ShowHint();
    }

    void ShowHint()
    {
        hint.Text = Text(HasMore ? "PASSCHAT_READ_ON" : "PASSCHAT_READ_END");
        ball.Object.IsActive = HasMore;
        surface.IsEnabled = HasMore;
    }
}
