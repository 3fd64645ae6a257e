using R3;

namespace Performances.Drills;

/// <summary>The litter of a field. A piece's index is its identity id.</summary>
public sealed class ClearItems : Component
{
    /// <summary>Beside and before the row of players, counted from the camera's start.</summary>
    static readonly Vector2[] spots =
    [
        new(-6.2f, -2.6f),
        new(-3, -3.3f),
        new(3.1f, -3.1f),
        new(6.8f, -1.2f),
        new(-6.6f, 2),
        new(6.8f, 2.4f),
    ];

    readonly ClearItem[] clearItems = [.. spots.Select(static _ => ClearItem.Create())];
    readonly Standing[] stands;
    readonly bool[] cleared = new bool[spots.Length];

    public ClearItems(TrainingGround ground)
    {
        stands = [.. clearItems.Select(item => ground.Put(item, default, hasShadow: false))];
        OnClearItemAsObservable = clearItems.Select(static item => item.OnClearItemAsObservable).Merge();
    }

    public IReadOnlyList<ClearItem> ClearItemArray => clearItems;
    public Observable<int> OnClearItemAsObservable { get; }

    public void SetItems(IReadOnlyList<ClearItemSetting> clearItemSettings)
    {
        foreach (var item in clearItems)
            item.SetItem(clearItemSettings[App.Current.Random.Next(clearItemSettings.Count)]);
    }

    /// <summary>Shows the first pieces, but for those that were marked as cleared.</summary>
    public void Initialize(int count, float cameraX)
    {
        for (int i = 0; i < Math.Min(count, clearItems.Length); i++)
        {
            stands[i].Position = new(cameraX + spots[i].X, 0, spots[i].Y);
            if (!cleared[i])
                clearItems[i].Initialize(i);
        }
    }

    public void SetUpdateCanClean(bool isAllowed)
    {
        foreach (var item in clearItems.Where(static item => item.Object.IsActive))
            item.UpdateCanClean(isAllowed);
    }

    /// <summary>Called before <see cref="Initialize"/>, for pieces that were wiped before the field was loaded again.</summary>
    public void UpdateClearedData(int identityId, bool isCleared)
    {
        if (identityId >= 0 && identityId < cleared.Length)
            cleared[identityId] = isCleared;
    }

    public void DisableOperation() => clearItems.Foreach(static item => item.DisableOperation());

    public void OnHideAnimation() => clearItems.Foreach(static item => item.ScaleTo(0, .5f, Ease.InOutBack).Start());
}
