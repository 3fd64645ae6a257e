using R3;

namespace QV.EventDoublesRanking;

/// <param name="IsUpperButton">There is a page before this one.</param>
/// <param name="IsLowerButton">There is a page after it.</param>
public readonly record struct DataListSetting(ERefreshType Type, bool IsUpperButton, bool IsLowerButton, long UserId);

/// <summary>One page of the ranking over a few cells, between the buttons for the pages before and after. Row n is shown by cell n mod 9.</summary>
public sealed class EventDoublesRankingListView : ScrollView
{
    /// <summary>One more than a window of 4:3 shows.</summary>
    const int CELL_POOL_COUNT = 9;

    /// <summary>How many cells are filled in one frame, since a whole page at once takes too long.</summary>
    const int MostFilled = 1;
    const float Width = 1746;
    const float ItemSize = 138;
    const float Step = ItemSize + 12;
    const float PaddingTop = 12;
    const float ButtonHeight = 96;
    const float BUTTON_SPACING = 12;

    readonly EventDoublesRankingUserCell[] poolList =
    [
        .. Enumerable.Range(0, CELL_POOL_COUNT).Select(static n => new EventDoublesRankingUserCell($"CellPool_{n:D2}")),
    ];
    IReadOnlyList<EventDoublesRankingActionRankingData> dataList = [];
    DataListSetting setting;

    /// <summary>A new page was set in this frame. Its cells are filled from the next frame on.</summary>
    bool isTurned;

    public QVButton UpperButton { get; } = Button("PreviousPage", Text("EVENT_DOUBLES_RANKING_PREVIOUS"), "up");
    public QVButton LowerButton { get; } = Button("NextPage", Text("EVENT_DOUBLES_RANKING_NEXT"), "down");

    public Observable<EventDoublesRankingActionRankingData> Tapped =>
        poolList.Select(static cell => cell.UserButton.Taps.Where(_ => cell.Data != null).Select(_ => cell.Data!)).Merge();

    /// <summary>The room that the upper button takes above the rows.</summary>
    float Lead => setting.IsUpperButton ? ButtonHeight + BUTTON_SPACING : 0;

    public static EventDoublesRankingListView Create()
    {
        var list = Scroll("Ranking", new EventDoublesRankingListView { Content = Placement.Group("Content").Rect });
        foreach (var cell in list.poolList)
            list.Content.Object.AddChild(cell.At(Edge.TopLeft, 6, 0, Width, ItemSize));
        list.Content.Object.AddChild(list.UpperButton.At(Edge.Top, 0, PaddingTop, 600, ButtonHeight));
        list.Content.Object.AddChild(list.LowerButton.At(Edge.Top, 0, 0, 600, ButtonHeight));
        // On a canvas of its own, the list scrolls over one finished picture of the rest of the screen.
        list.Object.Add(new Canvas { Order = 1, Scrolls = true });
        return list;
    }

    /// <summary>
    /// Starts the buttons and cells with the screen, although most are hidden until the first page, so that the page need not
    /// wait for them.
    /// </summary>
    protected override void OnStarted()
    {
        if (dataList.Count == 0)
            SetData([], default);
    }

    public void SetData(IReadOnlyList<EventDoublesRankingActionRankingData> rows, DataListSetting settings)
    {
        dataList = rows;
        setting = settings;
        isTurned = true;
        UpperButton.Object.IsActive = setting.IsUpperButton;
        LowerButton.Object.IsActive = setting.IsLowerButton;
        LowerButton.At(Edge.Top, 0, TopOf(rows.Count), 600, ButtonHeight);
        // Two rows of room below the last one let it be scrolled further up.
        Content.Size = new(Width + 12, TopOf(rows.Count + 2));
        IsVertical = Content.Size.Y > Rect.Height;
        // Cells go on showing until they get their new rows: to switch all their parts off and on again takes milliseconds.
        foreach (var cell in poolList)
            cell.Release();
        ScrollTo(setting.Type == ERefreshType.Top ? Lead : TopOf(rows.Count) - Rect.Height);
        foreach (var cell in poolList.Skip(rows.Count))
            cell.SetViewData(null, 0);
    }

    /// <summary>Makes a player's row the first visible one. Returns his place, or 0 when he is not on this page.</summary>
    public int SetUserIdOrderDisplay(long userId)
    {
        int index = dataList.ToList().FindIndex(row => row.user_id == userId);
        if (index < 0)
            return 0;
        ScrollTo(Step * index + Lead);
        return dataList[index].rank;
    }

    /// <summary>Scrolls to the first row with this place, if the page has one.</summary>
    public void SetRankingOrderDisplay(int ranking)
    {
        if (dataList.ToList().FindIndex(row => row.rank == ranking) is >= 0 and var index)
            ScrollTo(Step * index);
    }

    /// <summary>Adds the place in the list to the arguments with which the player comes back.</summary>
    public EventDoublesRankingArgs SetKeepPositionData(EventDoublesRankingArgs args) =>
        args with
        {
            IsKeepPosition = true,
            IsUpperButton = setting.IsUpperButton,
            IsLowerButton = setting.IsLowerButton,
            AnchoredPosY = Offset.Y,
        };

    public void RecoverKeepPosition(EventDoublesRankingArgs args)
    {
        SetData(dataList, setting with { IsUpperButton = args.IsUpperButton, IsLowerButton = args.IsLowerButton });
        ScrollTo(args.AnchoredPosY);
    }

    float TopOf(int row) => PaddingTop + Lead + Step * row;

    void ScrollTo(float y)
    {
        Stop();
        Offset = new(0, Math.Clamp(y, 0, Math.Max(Content.Size.Y - Rect.Height, 0)));
        Recycle(most: 0);
    }

    public override void LateFrame()
    {
        base.LateFrame();
        Recycle(isTurned ? 0 : MostFilled);
        isTurned = false;
    }

    /// <summary>
    /// Moves cells whose rows are out of view to the rows that have come into view, and fills as many of them as allowed, from
    /// the top.
    /// </summary>
    void Recycle(int most)
    {
        int first = Math.Clamp((int)((Offset.Y - TopOf(0)) / Step), 0, Math.Max(dataList.Count - CELL_POOL_COUNT, 0));
        for (int row = first; row < Math.Min(first + CELL_POOL_COUNT, dataList.Count); row++)
        {
            var cell = poolList[row % CELL_POOL_COUNT];
            if (cell.Data == dataList[row])
                continue;
            cell.At(Edge.TopLeft, 6, TopOf(row), Width, ItemSize);
            if (--most >= 0)
                cell.SetViewData(dataList[row], setting.UserId);
        }
    }
}
