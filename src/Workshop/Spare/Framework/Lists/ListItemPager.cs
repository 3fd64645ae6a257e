using System.Globalization;

namespace Tollbeck;

/// <summary>A page marker that is highlighted while its page is visible.</summary>
public interface IListItemPageMarker
{
    void OnCreateMarker(int pageIndex, ListItemAdapter adapter);
    void OnEnableMarker(int pageIndex, ListItemAdapter adapter);
    void OnDisableMarker(int pageIndex, ListItemAdapter adapter);
}

public enum PagerType
{
    PrevLine,
    NextLine,
    PrevPage,
    NextPage,
    FirstPage,
    LastPage,
}

public enum ButtonDisableType
{
    Disable,
    Invisible,
}

/// <summary>A button that moves through the list, or an object that is only visible while the list can move in that direction.</summary>
public sealed record PagerButton(PagerType pagerType, Button? button = null, SceneObject? sceneObject = null)
{
    /// <summary>How the button looks while it cannot move the list.</summary>
    public ButtonDisableType disableType { get; init; }
}

/// <summary>Adds buttons, position labels and page markers to a <see cref="ListItemAdapter"/>.</summary>
public sealed class ListItemPager : Component
{
    readonly List<(SceneObject Object, IListItemPageMarker? Marker)> markers = [];
    string[]? formats;
    int currentMarker;

    /// <summary>By default the adapter on the same object.</summary>
    public ListItemAdapter? Adapter { get; set; }

    [DisplayName("ボタン")]
    public IReadOnlyList<PagerButton> PagerButtons { get; init; } = [];

    /// <summary>
    /// Labels whose initial texts are formats for page, pages, line, lines, item and items: "{0}/{1}" shows 2/5 on the second page of five.
    /// </summary>
    [DisplayName("表示形式")]
    public IReadOnlyList<Label> PageLabels { get; init; } = [];

    /// <summary>The parent of the page markers.</summary>
    public SceneObject? MarkerGrid { get; init; }
    public Template? PageMarkerTemplate { get; init; }

    protected override void OnEnabled()
    {
        formats ??= [.. PageLabels.Select(static label => label.Text)];
        if ((Adapter ??= Object.Get<ListItemAdapter>()) is not { } list)
            return;
        list.Created += Rebuild;
        list.IndexChanged += ShowPosition;
        list.PageChanged += ShowPage;
        if (list.ItemCount > 0)
            Rebuild();
    }

    protected override void OnDisabled()
    {
        if (Adapter is not { } list)
            return;
        list.Created -= Rebuild;
        list.IndexChanged -= ShowPosition;
        list.PageChanged -= ShowPage;
    }

    void Rebuild()
    {
        foreach (var (old, _) in markers)
            ObjectManager.Destroy(old);
        markers.Clear();
        currentMarker = 0;
        if (MarkerGrid != null && PageMarkerTemplate != null)
        {
            for (int page = 0; page < Adapter!.PageCount; page++)
                AddMarker(page);
            LayoutPass.Run(MarkerGrid);
        }
        // Without the lock after a click: its end would enable a button that is disabled at the end of the list.
        foreach (var one in PagerButtons)
            one.button.OnClick(ActionOf(one.pagerType), autoInvalid: false);
        ShowPage();
        if (Adapter!.ListLoop)
            foreach (var one in PagerButtons)
                ButtonVisibleChange(one, Adapter.CanMove);
    }

    void AddMarker(int page)
    {
        var holder = ObjectManager.Create($"{page}", MarkerGrid);
        var copy = ObjectManager.Instantiate(PageMarkerTemplate, holder)!;
        holder.Rect.SizeDelta = copy.Rect.SizeDelta;
        var marker = copy.GetBelow<IListItemPageMarker>(includeInactive: true);
        marker?.OnCreateMarker(page, Adapter!);
        markers.Add((holder, marker));
    }

    Action ActionOf(PagerType type) =>
        type switch
        {
            PagerType.PrevLine => OnClickButtonPrevLine,
            PagerType.NextLine => OnClickButtonNextLine,
            PagerType.PrevPage => OnClickButtonPrevPage,
            PagerType.NextPage => OnClickButtonNextPage,
            PagerType.FirstPage => OnClickButtonFirstPage,
            _ => OnClickButtonLastPage,
        };

    // Calculate from the target of a running scroll, so that quick clicks add up.

    public void OnClickButtonPrevLine() => Adapter?.MoveScrollByLine(-1);

    public void OnClickButtonNextLine() => Adapter?.MoveScrollByLine(1);

    public void OnClickButtonPrevPage() => Adapter?.MoveScrollByPage(-1);

    public void OnClickButtonNextPage() => Adapter?.MoveScrollByPage(1);

    public void OnClickButtonFirstPage() => Adapter?.SmoothScrollByPage(0);

    public void OnClickButtonLastPage() => Adapter?.SmoothScrollByPage(Adapter.PageCount - 1);

    void ShowPosition()
    {
        var list = Adapter!;
        object[] numbers = [list.PageIndex + 1, list.PageCount, list.LineIndex + 1, list.LineCount, list.Index + 1, list.ItemCount];
        for (int i = 0; i < PageLabels.Count; i++)
            PageLabels[i].Text = string.Format(CultureInfo.InvariantCulture, formats![i], numbers);
        ButtonVisibleChange();
    }

    void ShowPage()
    {
        ShowPosition();
        int page = Adapter!.PageIndex;
        if (markers.Count == 0)
            return;
        markers[currentMarker].Marker?.OnDisableMarker(currentMarker, Adapter);
        markers[page].Marker?.OnEnableMarker(page, Adapter);
        currentMarker = page;
    }

    /// <summary>Updates the buttons. In an endless list, all of them stay enabled.</summary>
    public void ButtonVisibleChange()
    {
        if (Adapter is not { ListLoop: false } list)
            return;
        foreach (var one in PagerButtons)
            ButtonVisibleChange(
                one,
                one.pagerType switch
                {
                    PagerType.PrevLine => list.LineCount > 1 && list.LineIndex != 0,
                    PagerType.NextLine => list.LineCount > 1 && list.LineIndex < list.LineCount - list.LinePerPage,
                    PagerType.PrevPage or PagerType.FirstPage => list.PageCount > 1 && list.PageIndex != 0,
                    _ => list.PageCount > 1 && list.PageIndex + 1 != list.PageCount,
                }
            );
    }

    public static void ButtonVisibleChange(PagerButton one, bool active)
    {
        if (one.button is not { } button)
            one.sceneObject?.IsActive = active;
        else if (one.disableType == ButtonDisableType.Invisible)
            button.Object.IsActive = active;
        else
            button.IsInteractable = active;
    }
}
