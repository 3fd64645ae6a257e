namespace Engine;

/// <summary>Settings for a part of the canvas and all in it.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            if (IsRunning)
                Object.MarkRedraw();
        }
    }

    /// <summary>Off: buttons and the like inside do not react, but still lie in the way.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>Off: pointers pass through all that is inside.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Shows at its own strength whatever the groups above say.</summary>
    public bool IgnoresAbove { get; set; }

    /// <summary>Whether all groups above let this object react.</summary>
    public static bool LetsReact(SceneObject node)
    {
        for (var o = node; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { IsRunning: true } group)
            {
                if (!group.IsInteractable)
                    return false;
                if (group.IgnoresAbove)
                    return true;
            }
        return true;
    }
}
