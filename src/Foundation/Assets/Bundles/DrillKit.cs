using Tarnwick;

namespace Performances.Drills;

/// <summary>The assets of a drill's template: its pictures, and the skeletons of its moving props.</summary>
public sealed record DrillKit(SkeletonPage Page, IReadOnlyDictionary<string, SkeletonRig> Props) : IDisposable
{
    /// <summary>The pictures of items that figures can hold.</summary>
    public SkeletonPage Items =>
        Page with
        {
            Table = string.Join('\n', Page.Table.Split('\n').Where(static line => line.StartsWith("item.", StringComparison.Ordinal))),
        };

    internal static DrillKit? Read(Bundle bundle, BundleEntry entry) =>
        bundle.Find("props") is { } props
            ? new(
                new(AssetReaders.ReadSprite(entry), bundle["parts"].Text),
                props
                    .Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .ToDictionary(static name => name, name => SkeletonRig.Read(bundle["rig." + name].Text, bundle["clips." + name].Text))
            )
            : null;

    public void Dispose() => Page.Dispose();
}
