/*
 * Keeps a number per load path and lets a missing entry stand for zero, so Has and Count agree
 * without a check.
 */
namespace Tarnwick;

/// <summary>Counts the loads of each load path. A path without loads has no entry.</summary>
public sealed class AssetReferenceCounter
{
    readonly Dictionary<string, int> counter = [];

    public IReadOnlyDictionary<string, int> Counter => counter;

    public bool Has(string loadPath) => counter.ContainsKey(loadPath);

    public int Count(string loadPath) => counter.GetValueOrDefault(loadPath);

    public void Increase(string loadPath, int count = 1) => counter[loadPath] = Count(loadPath) + count;

    public void Decrease(string loadPath, int count = 1)
    {
        // Taking away more than is held also drops the entry: 2 less 3 gives -1, which is not
        // stored.
        int left = Count(loadPath) - count;
        if (left > 0)
            counter[loadPath] = left;
        else
            counter.Remove(loadPath);
    }

    public void Reset() => counter.Clear();
}
