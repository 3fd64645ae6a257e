using R3;
using Tarnwick;
using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>The cards of a list, filtered and sorted into rows. A derived model says which cards there are and what a row holds.</summary>
public abstract class CardListModelBase
{
    /// <summary>
    /// How many of the remaining pictures are loaded at once. Batches are small, because a picture that the player asks for
    /// meanwhile has to wait for the running one.
    /// </summary>
    const int LaterPictures = 7;

    readonly Subject<IReadOnlyList<InfinityCardListViewCellData>> changes = new();
    readonly Dictionary<int, Sprite> sprites = [];
    CardFilterSetting? filter;
    CardSort sort;
    int filterLength = 4;

    protected static IEnumerable<UCardDO> OwnedCards => ProxyBase.Data?.Card.Values ?? [];

    /// <summary>All cards of the list, read once.</summary>
    protected List<UCardDO> UCardList => field ??= [.. CreateUCardList()];

    /// <summary>The cards that pass the filter, in the order in which they show.</summary>
    protected List<UCardDO> ShowCardList { get; private set; } = [];

    /// <summary>How many pictures a screen waits for before it shows. They fill more than its window.</summary>
    protected virtual int FirstPictures => 21;

    /// <summary>Cards that stay listed whatever the filter.</summary>
    protected virtual IReadOnlyCollection<int> NoFilterCardIdList => [];

    public IReadOnlyList<InfinityCardListViewCellData> Rows { get; private set; } = [];

    public CardSortType SortType => sort.Type;
    public bool IsAscending => sort.IsAscending;
    public bool IsOrganizing => sort.IsOrganizing;

    public Observable<IReadOnlyList<InfinityCardListViewCellData>> OnChangedShowListAsObservable() => changes;

    public List<int> GetShowCardList() => [.. ShowCardList.Select(static card => card.CardId)];

    public void SetCardFilterLength(int length) => filterLength = length;

    protected virtual IEnumerable<UCardDO> CreateUCardList() => OwnedCards;

    protected virtual IEnumerable<InfinityCardListViewCellData> CreateShowList() => ShowCardList.Select(CreateListCellData);

    protected abstract InfinityCardListViewCellData CreateListCellData(UCardDO card);

    public void Initialize(CardFilterSetting? filterType, CardSort sortType)
    {
        filter = filterType;
        sort = sortType;
        FilterAndSortList();
    }

    public void FilterAndSortList(CardFilterSetting cardFilterType) => Initialize(cardFilterType, sort);

    public void FilterAndSortList(CardSort sortType) => Initialize(filter, sortType);

    public void FilterAndSortList()
    {
        ShowCardList = [.. sort.Apply(FilterList())];
        Publish(CreateShowList());
    }

    IEnumerable<UCardDO> FilterList()
    {
        if (filter == null || filter.CountActive(filterLength) == 0)
            return UCardList;
        var pinned = UCardList.FindAll(card => NoFilterCardIdList.Contains(card.CardId));
        return filter.Apply(UCardList, filterLength).Except(pinned).Concat(pinned);
    }

    /// <summary>Makes every row anew; the cards keep their places.</summary>
    public void UpdateCardList() => Publish(Rows.Select(row => CreateListCellData(row.UCardDo)));

    void Publish(IEnumerable<InfinityCardListViewCellData> rows)
    {
        Rows = [.. rows];
        foreach (var row in Rows)
            row.Sprites = sprites;
        changes.OnNext(Rows);
    }

    /// <summary>Takes deck members out of the sorted order and puts them, in the given order, at the front or at the end.</summary>
    protected void SetApart(IEnumerable<int> cardIds)
    {
        var members = cardIds.Distinct().Select(id => ShowCardList.Find(card => card.CardId == id)).OfType<UCardDO>().ToList();
        ShowCardList.RemoveAll(members.Contains);
        ShowCardList.InsertRange(IsOrganizing ? ShowCardList.Count : 0, members);
    }

    // ---- pictures

    protected virtual string? PicturePath(UCardDO card) => card.MstCard?.GetCardNameLargeSmall(card);

    public Sprite? GetCardImageSprite(int cardId) => sprites.GetValueOrDefault(cardId);

    /// <summary>Ends when the first rows have their pictures. The others go on loading, ahead of the player's scrolling.</summary>
    public async Task PreloadImage(IAssetManager assets, CancellationToken token)
    {
        var cards = Rows.Select(static row => row.UCardDo).Union(UCardList).Where(card => PicturePath(card) != null).ToArray();
        await Load([.. cards.Take(FirstPictures)]);
        LoadRest().Forget();

        async Task LoadRest()
        {
            // Decoding takes the processors, and new textures the time, of the frames in which the curtain opens.
            await Wait.While(static () => PracticeSceneFadeManager.Instance.IsFading, token);
            foreach (var batch in cards.Skip(FirstPictures).Chunk(LaterPictures))
            {
                await Wait.Frame(token);
                await Load(batch);
            }
        }

        async Task Load(UCardDO[] batch)
        {
            try
            {
                // One order fetches and decodes its pictures side by side; single orders take turns.
                await assets.PreLoadAssetAsync<Sprite>(batch.Select(card => PicturePath(card)!), token);
                foreach (var card in batch)
                    if (await assets.LoadImmediatelyAsync<Sprite>(PicturePath(card)!, token) is { } sprite)
                        sprites[card.CardId] = sprite;
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                // Each cell tries again by itself when its card comes into view.
                App.Current.Log.WarnOnce($"The pictures of a card list cannot be loaded: {fault.Message}");
            }
        }
    }
}
