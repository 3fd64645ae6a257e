using R3;

namespace QV.Card.CardBoard;

/// <summary>One card's board: a tree of panels that grows from the start panel, and what the player's items can open of it.</summary>
public sealed class CardBoardModel
{
    public const float SD_CHARACTER_MOVE_DURATION = 0.3f;
    public const string LATEST_SELECTED_PANEL_SAVE_KEY = "card_board_latest_selected_panel_";

    readonly IMasterTables tables;
    readonly UserGetDO data;
    readonly ReactiveProperty<int> progress = new();
    List<CardBoardPanelView> panelViews = [];

    public CardBoardModel(int cardId, IEnumerable<CardBoardPanelListVO> panels, IMasterTables tables, UserGetDO data)
    {
        this.tables = tables;
        this.data = data;
        Card = data.Card.Values.First(card => card.CardId == cardId);
        CardMaster = tables.CardMasterTable.FindById(cardId)!;
        CharacterMaster = tables.CharacterMasterTable.FindById(CardMaster.CharacterId)!;
        PanelDataList = [.. panels.Select(panel => new CardBoardPanelData(panel, Card, tables))];
    }

    public UCardDO Card { get; }
    public CardMaster CardMaster { get; }
    public CharacterMaster CharacterMaster { get; }
    public IReadOnlyList<CardBoardPanelData> PanelDataList { get; }
    public CardBoardPanelView StartPanelView { get; private set; } = null!;
    public CardBoardPanelView SelectedPanelView { get; private set; } = null!;

    /// <summary>In percent.</summary>
    public ReadOnlyReactiveProperty<int> Progress => progress;

    string SaveKey => $"{LATEST_SELECTED_PANEL_SAVE_KEY}{CardMaster.Id}";

    /// <summary>Links the views, and orders the list and their drawing by their distance from the start.</summary>
    public void SetPanelViews(List<CardBoardPanelView> views)
    {
        panelViews = views;
        StartPanelView = views.First(static view => view.PanelData.IsStart);
        SetNeighbor();
        SetPanelOrder();
    }

    public static bool IsLinkPanel(CardBoardPanelData? current, CardBoardPanelData? next) =>
        current != null && next != null && (current.Id == next.BeforePanelId || current.BeforePanelId == next.Id);

    void SetNeighbor()
    {
        foreach (var view in panelViews)
            view.SetNeighbor(Linked(view, 0, 1), Linked(view, 0, -1), Linked(view, -1, 0), Linked(view, 1, 0));

        CardBoardPanelView? Linked(CardBoardPanelView from, int x, int y) =>
            panelViews.Find(to =>
                (to.PanelData.X - from.PanelData.X, to.PanelData.Y - from.PanelData.Y) == (x, y)
                && IsLinkPanel(from.PanelData, to.PanelData)
            );
    }

    void SetPanelOrder()
    {
        var steps = StepsFrom(StartPanelView);
        foreach (var view in panelViews)
            view.PanelData.MinStep = steps.GetValueOrDefault(view, int.MaxValue);
        panelViews.Sort(static (a, b) => a.PanelData.MinStep.CompareTo(b.PanelData.MinStep));
        foreach (var (place, view) in panelViews.Index())
            view.Object.Place = place;
    }

    static Dictionary<CardBoardPanelView, int> StepsFrom(CardBoardPanelView start)
    {
        var steps = new Dictionary<CardBoardPanelView, int> { [start] = 0 };
        for (Queue<CardBoardPanelView> open = new([start]); open.TryDequeue(out var current); )
            foreach (var next in current.Neighbors)
                if (steps.TryAdd(next, steps[current] + 1))
                    open.Enqueue(next);
        return steps;
    }

    /// <summary>The way from <paramref name="end"/> back to <paramref name="start"/>, which is left out unless both are the same.</summary>
    /// <returns>Null when the two are not linked.</returns>
    public static List<CardBoardPanelView>? GetRoute(CardBoardPanelView start, CardBoardPanelView end)
    {
        var steps = StepsFrom(start);
        if (!steps.ContainsKey(end))
            return null;
        List<CardBoardPanelView> route = [end];
        while (steps[route[^1]] > 1)
            route.Add(route[^1].Neighbors.MinBy(next => steps[next])!);
        return route;
    }

    /// <summary>The figure walks only on open panels.</summary>
    public static List<CardBoardPanelView> GetSdCharacterMoveRoute(CardBoardPanelView startPanel, CardBoardPanelView endPanel) =>
        [.. (GetRoute(startPanel, endPanel) ?? []).Where(static view => view.PanelData.IsReleased).Reverse()];

    /// <summary>The closed panels up to the selected one, nearest first. Null when a locked panel is in the way.</summary>
    public List<CardBoardPanelView>? GetReleasablePanelViews() => ClosedPanelsTo(SelectedPanelView);

    List<CardBoardPanelView>? ClosedPanelsTo(CardBoardPanelView end) =>
        GetRoute(StartPanelView, end) is { } route && !route.Exists(static view => view.PanelData.IsLocked)
            ? [.. route.Where(static view => !view.PanelData.IsReleased).Reverse()]
            : null;

    /// <summary>Marks the panels for which the player's items pay, together with all closed panels before them.</summary>
    public void CalcReachablePanels()
    {
        foreach (var view in panelViews)
        {
            view.IsReleasable = view != StartPanelView && ClosedPanelsTo(view) is { } closed && CanPay(closed);
            view.UpdateStatus();
        }
    }

    public bool CanPay(IEnumerable<CardBoardPanelView> views) =>
        CalculateReleaseConsume([.. views.Select(static view => view.PanelData)]).ConsumeMedalPanels.Count == 0;

    /// <summary>Names the items that the player lacks for these panels, with how many more they take.</summary>
    public string MissingItems(IEnumerable<CardBoardPanelView> views) =>
        string.Join(
            "、",
            from item in views.SelectMany(static view => view.PanelData.ConsumeItems)
            group item.ItemNum by item.ItemId into cost
            let missing = cost.Sum() - data.ItemCount(cost.Key)
            where missing > 0
            select Text("CARD_BOARD_ERR_DIALOG_LACK_ITEM_COUNT", tables.ItemMasterTable.FindById(cost.Key)?.Name, missing)
        );

    /// <summary>Splits a chain at the first panel for which the items do not suffice.</summary>
    public (List<CardBoardPanelData> ConsumeItemPanels, List<CardBoardPanelData> ConsumeMedalPanels) CalculateReleaseConsume(
        List<CardBoardPanelData> releasablePanels
    )
    {
        var needs = new Dictionary<int, int>();
        int paid = releasablePanels.TakeWhile(panel => panel.ConsumeItems.All(Pay)).Count();
        return (releasablePanels[..paid], releasablePanels[paid..]);

        bool Pay(ConsumeItemData item) =>
            (needs[item.ItemId] = needs.GetValueOrDefault(item.ItemId) + item.ItemNum) <= data.ItemCount(item.ItemId);
    }

    public bool IsConsumeMedal(int consumeMedalCount) => data.UserData is { } user && user.MedalPaid + user.MedalFree >= consumeMedalCount;

    public void CalculateProgress() =>
        progress.Value = CardRules.BoardProgress(
            PanelDataList.Count,
            PanelDataList.Count(static panel => panel is { IsStart: false, IsReleased: true })
        );

    public void SetSelectedPanel(CardBoardPanelView panelView)
    {
        SelectedPanelView?.SetSelection(false);
        (SelectedPanelView = panelView).SetSelection(true);
    }

    /// <summary>Selects the panel on which the figure stood at the end of the last visit, or else the start panel.</summary>
    public void SetFirstSelectedPanel()
    {
        int remembered = LocalPrefs.Instance.Get<int>(SaveKey);
        SetSelectedPanel(panelViews.Find(view => view.PanelData.Id == remembered && view.PanelData.IsReleased) ?? StartPanelView);
    }

    public void SaveLatestSelectedPanel(CardBoardPanelView panelView) => LocalPrefs.Instance.Set(SaveKey, panelView.PanelData.Id);
}
