namespace Engine;

/// <summary>Settings that apply to an object and everything below it.</summary>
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

    /// <summary>False disables buttons and the like inside, which still take hits.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>False lets pointers pass through everything inside.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>True ignores the groups above.</summary>
    public bool IgnoresAbove { get; set; }

    /// <summary>True if all groups above allow input on this object.</summary>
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
