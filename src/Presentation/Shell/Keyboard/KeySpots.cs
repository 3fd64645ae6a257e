using QV.Anim2D;

namespace QV;

/// <summary>Finds the objects that the keyboard can mark, and the lists around them.</summary>
static class KeySpots
{
    /// <summary>The objects that a click in their middle would press. Those that fill the screen need no mark: Enter taps them.</summary>
    public static List<KeySpot> All() => [.. App.Current.Scenes.All().Where(IsOpen).Select(Of)];

    /// <summary>Those that the arrow keys and Tab can mark.</summary>
    public static List<KeySpot> Choices() => All().FindAll(static spot => spot.Node.Get<IKeyed>() == null);

    public static KeySpot Of(SceneObject node) =>
        new(node, Reach.BoxOf(node))
        {
            List = node.Parent?.GetAbove<ScrollView>() is { } list and not SwipeController ? Reach.BoxOf(list.Object) : null,
            Size = node.Rect.Size,
            IsNextStep =
                node.Get<IMarkable>() is { IsNextStep: true }
                || (IsYellow(node) && (!IsInBars(node) || App.Current.Scenes.Active.Name == SceneConstants.HOME)),
            IsFirstChoice = node.GetAbove<IFirstChoice>() is { IsFirstChoice: true },
            IsLastChoice = node.Get<LastChoice>() != null,
            IsSideChoice = node.Get<SideChoice>() != null,
            IsLoose = node.Get<IMarkable>() != null,
            IsChosen = IsChosen(node) || node.Get<Toggle>() is { IsOn: true },
            LeadsNowhere =
                node.Get<QVButton>()?.Body is { IsRound: true }
                || node.Get<Toggle>() is { IsOn: true }
                || node.Get<SwitchTabView>() != null
                || node.GetAbove<Anim2DCharacterController>() != null,
            LeadsBack = node.GetAbove<CommonBackButton>() != null,
            IsInBars = IsInBars(node),
            IsInHeader = node.GetAbove<HeaderView>() != null,
            IsDangerous = node.Get<QVButton>() is { Kind: Kind.Danger },
            IsInGuide = node.Canvas!.Order == CanvasOrder.Tutorial,
        };

    public static bool IsChosen(SceneObject node) => node.GetAbove<IChosen>() is { IsChosen: true };

    public static bool IsYellow(SceneObject node) => node.Get<QVButton>() is { Kind: Kind.Go, Body.IsRound: false };

    static bool IsInBars(SceneObject node) => node.Canvas!.Order == CanvasOrder.Bars;

    static bool IsOpen(SceneObject node) =>
        Takes(node)
        && node.Get<QVButton>() is not { IsUsed: false }
        && Reach.PointOf(node) is { } at
        && TakerAt(at) == node
        && !Reach.IsPlane(node);

    static bool Takes(SceneObject node) => node.Components.Any(static part => part is Selectable or IMarkable && part.IsRunning);

    static SceneObject? TakerAt(Vector2 point)
    {
        var hit = Screen.ObjectAt(point);
        while (hit != null && !Takes(hit))
            hit = hit.Parent;
        return hit;
    }

    /// <summary>The list around an object that can still scroll in this direction. Pages have buttons to turn them.</summary>
    public static ScrollView? ListAround(SceneObject? node, Vector2 way) => ListAround(node, list => list.HasMore(way));

    /// <summary>The list around an object. One without end has no last row.</summary>
    public static ScrollView? ListAround(SceneObject? node) => ListAround(node, static list => !list.IsEndless);

    static ScrollView? ListAround(SceneObject? node, Predicate<ScrollView> isMeant)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<ScrollView>() is { } list and not SwipeController && isMeant(list))
                return list;
        return null;
    }

    /// <summary>Scrolls the list around an object until the whole object is visible.</summary>
    public static void ShowWhole(SceneObject node)
    {
        const float margin = 18;
        if (node.Parent?.GetAbove<ScrollView>() is not { } list || list is SwipeController || list.Object.Canvas is not { } canvas)
            return;
        var window = Reach.BoxOf(list.Object);
        var box = Reach.BoxOf(node);
        float room = margin * canvas.Scale;
        if (box.Height + 2 * room < window.Height)
            list.ScrollBy(new(0, Over(window.Y - box.Y, room) - Over(box.Top - window.Top, room)));
        if (box.Width + 2 * room < window.Width)
            list.ScrollBy(new(Over(box.Right - window.Right, room) - Over(window.X - box.X, room), 0));

        float Over(float pixels, float more) => Math.Max(pixels + more, 0) / canvas.Scale;
    }
}
