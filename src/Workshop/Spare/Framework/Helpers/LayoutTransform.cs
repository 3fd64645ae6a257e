using System.Text.Json;

namespace QV.Utility;

/// <summary>Stores the positions of the rectangles in a tree, and restores them.</summary>
public static class LayoutTransform
{
    /// <summary>Objects below one with this name keep their own layout.</summary>
    const string Contents = "contents";
    static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
    };

    public sealed record Layout(
        string Name,
        Quaternion LocalRotation,
        Vector3 LocalPosition,
        Vector3 LocalScale,
        Layout[] Children,
        Vector2 AnchorMin,
        Vector2 AnchorMax,
        Vector2 SizeDelta,
        Vector2 Pivot
    )
    {
        public string ToJson() => JsonSerializer.Serialize(this, Json);
    }

    public static Layout GetLayout(SceneObject root)
    {
        var rect = root.Rect;
        Layout[] children = root.Name == Contents ? [] : [.. root.Children.Select(GetLayout)];
        return new(
            root.Name,
            rect.LocalRotation,
            rect.LocalPosition,
            rect.LocalScale,
            children,
            rect.AnchorMin,
            rect.AnchorMax,
            rect.SizeDelta,
            rect.Pivot
        );
    }

    /// <summary>Finds children by name. Those that the layout does not contain are not changed.</summary>
    public static void SetLayout(SceneObject root, Layout layout)
    {
        var rect = root.Rect;
        rect.AnchorMin = layout.AnchorMin;
        rect.AnchorMax = layout.AnchorMax;
        rect.SizeDelta = layout.SizeDelta;
        rect.Pivot = layout.Pivot;
        if (layout.Name != "")
            root.Name = layout.Name;
        rect.LocalRotation = layout.LocalRotation;
        rect.LocalPosition = layout.LocalPosition;
        rect.LocalScale = layout.LocalScale;
        if (root.Name == Contents)
            return;
        foreach (var child in root.Children)
            if (Array.Find(layout.Children, known => known.Name == child.Name) is { } own)
                SetLayout(child, own);
    }

    /// <summary>Loads a layout from the built-in resources; null when it does not exist.</summary>
    public static Layout? Load(string path) =>
        UResources.Load<string>(path) is { } text ? JsonSerializer.Deserialize<Layout>(text, Json) : null;
}
