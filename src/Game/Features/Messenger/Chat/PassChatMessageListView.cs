/*
 * Keeps an entry with a measured height for each message, and Stack turns the heights into
 * positions and the content's total height. LateFrame then makes cells for entries near the window
 * and destroys those that have left it, so a cell may come and go many times while its entry
 * stays. Heights hold only for measuredWidth; when the list's width changes, everything is
 * measured and stacked again. After any change to entries or firstNew, Stack has to run before
 * positions are used or the list is scrolled.
 */
using R3;
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>The bubbles of the open conversation. All are measured, but only those near the window have a cell.</summary>
public sealed class PassChatMessageListView : SceneView, ILateFrame
{
    const float Spacing = 24;
    const float MarkHeight = 60;
    const float BarRoom = 42;
    const float DurationNewMessageScroll = 0.2f;

    /// <summary>Room below the last bubble, for the buttons that lie over the list.</summary>
    const float FootRoom = 186;

    /// <summary>Cells are made this far outside the window, so that their pictures are there in time.</summary>
    const float Reach = 240;

    sealed class Entry(PassChatMessageCellData data, bool isUser)
    {
        public PassChatMessageCellData Data => data;
        public bool IsUser => isUser;
        /// <summary>
        /// Distance from the top of the content, written by Stack; Height has to be measured before
        /// that.
        /// </summary>
        public float Top;
        public float Height;
        /// <summary>
        /// True until the first cell is made, so that the arrival animation does not play again
        /// when the entry scrolls back into view.
        /// </summary>
        public bool IsArriving;
        public BasePassChatMessageCell? Cell;
    }

    readonly List<Entry> entries = [];
    readonly ScrollView scroll = Scroll("Messages", Group("Content"));
    /// <summary>
    /// Serves only to measure texts, so that heights are known without making cells.
    /// </summary>
    readonly Label ruler = BasePassChatMessageCell.NewText();
    readonly Label notMessageText = Label("Empty", Text("PASSCHAT_NOT_LIST"), Face.Talk, Tone.Muted, TextAlign.Center);
    readonly SceneObject newMessage = Group(
        "NewMessages",
        Image("Line", null, Tone.Coral).At(Center, h: 3),
        Tag("Tag", Text("PASSCHAT_NEW_MESSAGE"), Tone.Coral).At(Center)
    );
    readonly Subject<PassChatMessageOpponentCell> protectTaps = new();
    readonly Subject<PassChatMessageOpponentCell> stillTaps = new();
    /// <summary>
    /// The entry with the new-message mark above it, or null when no mark is shown.
    /// </summary>
    Entry? firstNew;
    Tween? scrollBarAnimation;
    /// <summary>
    /// Once true, added messages set no further mark. It stays true even when the marked entry is
    /// dropped; only ClearAllMessage resets it.
    /// </summary>
    bool isSetNewMessageMark;
    float measuredWidth;

    public Observable<PassChatMessageOpponentCell> ProtectTaps => protectTaps;
    public Observable<PassChatMessageOpponentCell> StillTaps => stillTaps;
    public int Count => entries.Count;

    /// <summary>Whether the protect buttons react.</summary>
    public bool MessageListInteractive
    {
        get;
        set
        {
            field = value;
            foreach (var entry in entries)
                entry.Cell?.SetInteractive(value);
        }
    } = true;

    /// <summary>The scrolling surface. A button on it gets the taps that hit no other button.</summary>
    public SceneObject Surface => scroll.Object;

    public bool IsAtEnd => !scroll.HasMore(-Vector2.UnitY);

    float Width => scroll.Rect.Width - BarRoom;

    protected override SceneObject Build()
    {
        scroll.Content.Object.AddChild(newMessage);
        newMessage.IsActive = false;
        return Group("MessageList", scroll.At(Fill), notMessageText.At(Fill));
    }

    public void SetNotMessageText(bool isActive) => notMessageText.Object.IsActive = isActive;

    /// <summary>
    /// Has to be called after SetStartMessageList, which clears this flag again through
    /// ClearAllMessage.
    /// </summary>
    public void NoShowNewMessageMark() => isSetNewMessageMark = true;

    public void ClearAllMessage()
    {
        foreach (var entry in entries)
            entry.Cell?.Object.Destroy();
        entries.Clear();
        firstNew = null;
        isSetNewMessageMark = false;
        // Taken before any new entry is measured, since Measured relies on it.
        measuredWidth = Width;
        Stack();
        MoveScrollBarToBottom(isAnimation: false);
    }

    /// <summary>Shows these at once, from the first unread one if read ones come before it, else from the end.</summary>
    public void SetStartMessageList(IReadOnlyList<PassChatMessageCellData> dataList)
    {
        ClearAllMessage();
        SetNotMessageText(dataList.Count == 0);
        entries.AddRange(dataList.TakeLast(MAX_GROUP_MESSAGE).Select(data => Measured(new(data, isUser: false))));
        // Index 0 means that no read message comes before, and -1 that all are read. Neither sets
        // a mark, and the list then starts at its end.
        if (entries.FindIndex(static entry => !entry.Data.IsRead) is > 0 and var index)
            SetNewMessageMark(index);
        // Only after the search above, which needs the old flags. Messages cut off by the limit
        // are marked as read too.
        foreach (var data in dataList)
            data.IsRead = true;
        Stack();
        // Scrolls by the middle of the first unread bubble: with Top 900, Height 200 and a content
        // height of 4000 the value is 1 - 1000 / 4000 = 0.75. Stack has to have set Top and the
        // content height by now.
        MoveScrollBarToValue(
            false,
            firstNew == null ? 0 : Math.Clamp(1 - (firstNew.Top + firstNew.Height / 2) / scroll.Content.Height, 0, 1)
        );
    }

    public void AddNewMessage(PassChatMessageCellData data, bool isUserMessage, bool isAnimation)
    {
        SetNotMessageText(false);
        entries.Add(Measured(new(data, isUserMessage) { IsArriving = isAnimation }));
        if (entries.Count > MAX_GROUP_MESSAGE)
            DropOldest();
        if (!isSetNewMessageMark && !data.IsRead)
            SetNewMessageMark(entries.Count - 1);
        Stack();
    }

    void DropOldest()
    {
        // Everything below moves up by the removed height, so the offset shrinks by the same
        // amount and the visible bubbles stay in place. It never goes below 0: at offset 80, a
        // removed 124 takes away only 80.
        scroll.Offset -= new Vector2(0, Math.Min(entries[0].Height + Spacing, scroll.Offset.Y));
        entries[0].Cell?.Object.Destroy();
        if (firstNew == entries[0])
            firstNew = null;
        entries.RemoveAt(0);
    }

    void SetNewMessageMark(int newMessageIndex)
    {
        firstNew = entries[newMessageIndex];
        isSetNewMessageMark = true;
    }

    public void MoveScrollBarToBottom(bool isAnimation) => MoveScrollBarToValue(isAnimation, 0);

    /// <param name="scrollBarValue">0 is the end, 1 the top.</param>
    public void MoveScrollBarToValue(bool isAnimation, float scrollBarValue)
    {
        // A running scroll would otherwise keep overwriting the new position.
        scrollBarAnimation?.Kill();
        if (isAnimation)
            scrollBarAnimation = Tweens
                .To(() => scroll.NormalizedPosition.Y, Move, scrollBarValue, DurationNewMessageScroll, owner: this)
                .Start();
        else
            Move(scrollBarValue);

        void Move(float value) => scroll.NormalizedPosition = new(0, value);
    }

    Entry Measured(Entry entry)
    {
        // The cell of a character has a name row above its bubble, which the player's cell lacks.
        entry.Height =
            BasePassChatMessageCell.Measure(entry.Data, ruler, measuredWidth).Y
            + (entry.IsUser ? 0 : PassChatMessageOpponentCell.HeadOf(entry.Data));
        return entry;
    }

    void Stack()
    {
        // Runs down the entries with a growing top edge. Heights 100 and 80 without a mark give
        // tops 24 and 148, and a content height of 252 + 186 = 438. The mark pushes its entry and
        // all after it down by 60.
        float top = Spacing;
        newMessage.IsActive = firstNew != null;
        foreach (var entry in entries)
        {
            if (entry == firstNew)
            {
                newMessage.At(TopLeft, 24, top, measuredWidth - 48, 36);
                top += MarkHeight;
            }
            entry.Top = top;
            entry.Cell?.Rect.AnchoredPosition = new(0, -top);
            top += entry.Height + Spacing;
        }
        scroll.Content.Height = top + FootRoom;
    }

    public void LateFrame()
    {
        // Differences of up to one unit are ignored, since measuring again rebuilds the cells.
        if (MathF.Abs(Width - measuredWidth) > 1)
            MeasureAgain();
        float from = scroll.Offset.Y - Reach;
        float to = scroll.Offset.Y + scroll.Rect.Height + Reach;
        foreach (var entry in entries)
        {
            // True when the entry overlaps the window widened by Reach on both sides: offset 1000
            // and height 800 cover 760 to 2040.
            bool isNear = entry.Top < to && entry.Top + entry.Height > from;
            if (isNear && entry.Cell == null)
                entry.Cell = MakeCell(entry);
            else if (!isNear && entry.Cell is { } cell)
            {
                cell.Object.Destroy();
                entry.Cell = null;
            }
        }
    }

    void MeasureAgain()
    {
        // Read before the heights change, so that the reader stays at about the same relative
        // place. When nothing can be scrolled, the end is taken.
        float place = scroll.Room.Y > 0 ? scroll.NormalizedPosition.Y : 0;
        measuredWidth = Width;
        foreach (var entry in entries)
        {
            Measured(entry).Cell?.Object.Destroy();
            entry.Cell = null;
        }
        Stack();
        MoveScrollBarToValue(false, Math.Clamp(place, 0, 1));
    }

    BasePassChatMessageCell MakeCell(Entry entry)
    {
        BasePassChatMessageCell cell = entry.IsUser ? new PassChatMessageUserCell() : new PassChatMessageOpponentCell();
        scroll.Content.Object.AddChild(cell.At(TopLeft, 0, entry.Top, measuredWidth, entry.Height));
        cell.SetViewCellData(entry.Data, measuredWidth);
        cell.SetInteractive(MessageListInteractive);
        if (entry.IsArriving)
            cell.PlayAnimation();
        entry.IsArriving = false;
        if (cell is PassChatMessageOpponentCell opponent)
        {
            // Bound to the cell's lifetime, so that the subscriptions end when the cell is
            // destroyed on leaving the window.
            opponent.ProtectButton.Taps.Subscribe(_ => protectTaps.OnNext(opponent)).RegisterTo(cell.Lifetime);
            opponent.ImageButton.Taps.Subscribe(_ => stillTaps.OnNext(opponent)).RegisterTo(cell.Lifetime);
        }
        return cell;
    }
}
