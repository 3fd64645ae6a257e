namespace QV.Match;

/// <param name="CardName">The path of the speaker's picture.</param>
public sealed record WordItem(string CardName, string Word, bool IsUserSide);

/// <summary>The last three spoken lines, the newest at the bottom. If no item is free, a line is skipped.</summary>
public sealed class MatchCharaWordSlider : SceneView
{
    const int ITEM_MAX = 4;
    readonly CharaWordItem[] wordItemPool = [.. Enumerable.Range(0, ITEM_MAX).Select(static _ => new CharaWordItem())];

    CharaWordItem? FreeItem => Array.Find(wordItemPool, static item => item.IsEmptyWordItem);

    protected override SceneObject Build() => Group("WordSlider", [.. wordItemPool]).At(Fill, 0, 48);

    public void AddWordItem(string cardPath, string words, bool isUserTeamPlayer)
    {
        if (FreeItem is not { } free)
            return;
        foreach (var item in wordItemPool.Where(static item => !item.IsEmptyWordItem))
            item.MoveNextPosition();
        free.SetData(cardPath, words, isUserTeamPlayer);
    }

    public void AddWordNoAnimation(IEnumerable<WordItem> items)
    {
        foreach (var (index, line) in items.Index())
            FreeItem?.SetPosition(index, line.CardName, line.Word, line.IsUserSide);
    }

    public void ClearAllWordItem() => Array.ForEach(wordItemPool, static item => item.Clear());
}
