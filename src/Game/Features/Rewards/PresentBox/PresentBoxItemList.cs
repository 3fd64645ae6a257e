namespace QV.Home.PresentBox;

/// <summary>The filtered rows of the shown tab, in pages.</summary>
public sealed class PresentBoxItemList
{
    public const int ONE_PAGE_AMOUNT = 30;
    PresentBoxCellData[][] pages = [];

    /// <summary>From 1.</summary>
    public int CurrentPage { get; private set; } = 1;
    public int PageAmount => pages.Length;
    public IReadOnlyList<PresentBoxCellData> CurrentRows => pages.ElementAtOrDefault(CurrentPage - 1) ?? [];

    /// <summary>Begins at the first page.</summary>
    public void CreatePageData(IEnumerable<PresentBoxCellData> rows)
    {
        pages = [.. rows.Chunk(ONE_PAGE_AMOUNT)];
        CurrentPage = 1;
    }

    /// <summary>The first page follows the last.</summary>
    public void Turn(int by)
    {
        if (PageAmount > 0)
            CurrentPage = (CurrentPage - 1 + by + PageAmount) % PageAmount + 1;
    }
}
