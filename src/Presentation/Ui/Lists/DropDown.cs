using R3;

namespace QV.UI;

/// <summary>
/// A choice from a list of texts. The list opens above everything else, on the side where the window has more space, and scrolls if it is
/// long. A tap beside it closes it.
/// </summary>
public sealed class DropDown : Component
{
    const float RowHeight = 66;
    const float Gap = 6;
    readonly Subject<int> changes = new();
    SceneObject? list;
    int chosen;

    public required QVButton Opener { get; init; }
    public required IReadOnlyList<string> Choices { get; set; }

    /// <summary>Fires when the player has chosen another entry.</summary>
    public Observable<int> Changes => changes;

    public int Chosen
    {
        get => chosen;
        set
        {
            chosen = Math.Clamp(value, 0, Math.Max(Choices.Count - 1, 0));
            Opener.Text = Choices.Count > 0 ? Choices[chosen] : "";
        }
    }

    /// <summary>Replaces the choices and chooses the first one. <see cref="Changes"/> fires even if its index was chosen before.</summary>
    public void Offer(IReadOnlyList<string> choices)
    {
        Close();
        Choices = choices;
        Chosen = 0;
        changes.OnNext(0);
    }

    protected override void OnCreated() => Opener.Clicked.Add(Open);

    void Open()
    {
        if (list.Alive() != null || Object.Canvas is not { } canvas)
            return;
        var cover = Area("Close");
        cover.Clicked.Add(Close);
        var rows = Placement.Group("Rows");
        for (int i = 0; i < Choices.Count; i++)
        {
            int choice = i;
            var row = Area("Choice", Parts.Panel(15, 0));
            row.IsAutoAnimationScale = false;
            row.Object.Get<Image>()!.Color = i == chosen ? Tone.Lemon : Tone.Paper;
            row.Object.AddChild(Label("Text", Choices[i]).At(Edge.Fill, 24));
            row.Clicked.Add(() => Choose(choice));
            rows.AddChild(row.At(Edge.Top, 0, 9 + i * RowHeight, h: RowHeight));
            row.Rect.Insets = row.Rect.Insets with { Left = 9, Right = 9 };
        }
        float height = Choices.Count * RowHeight + 18;
        var (above, below) = Room(canvas);
        bool isAbove = height > below && above > below;
        bool scrolls = height > Math.Max(above, below);
        if (scrolls)
            rows = Scrolling(rows, height);
        var panel = Ground("Panel", Parts.Panel(24), Tone.Paper, rows)
            .At(isAbove ? Edge.Top : Edge.Bottom, h: scrolls ? Math.Max(above, below) : height);
        panel.Rect.Pivot = new(0.5f, isAbove ? 0 : 1);
        panel.Rect.AnchoredPosition = new(0, isAbove ? Gap : -Gap);
        list = Placement.Group("List", cover, panel);
        list.Add(new Canvas { Order = canvas.Order + 50 });
        Object.AddChild(list);
        cover.Object.At(Edge.Center, 0, 0, 8000, 8000);
        panel.Transform.LocalScale = new(1, 0.6f, 1);
        panel.ScaleTo(1, 0.14f, Ease.OutCubic).RealTime().Start();
    }

    /// <summary>The free space of the window above and below the button.</summary>
    (float Above, float Below) Room(Canvas canvas)
    {
        var area = Rect.Area;
        float Height(float edge) => Screen.FromWorld(Transform.ToWorld(new(0, edge, 0)), Object).Y;
        return ((Screen.Height - Height(area.Top)) / canvas.Scale - 3 * Gap, Height(area.Y) / canvas.Scale - 3 * Gap);
    }

    SceneObject Scrolling(SceneObject rows, float height)
    {
        var view = Scroll("Scroll", Placement.Group("Content", rows).At(Edge.TopLeft, h: height));
        view.Object.Add(
            new DropDownSyncSelectPosition
            {
                View = view,
                ItemHeight = RowHeight,
                Chosen = chosen,
            }
        );
        return view.Object;
    }

    void Choose(int choice)
    {
        Close();
        if (choice == chosen)
            return;
        Chosen = choice;
        changes.OnNext(choice);
    }

    void Close() => CloseList();

    /// <summary>Returns false when the list was not open.</summary>
    public bool CloseList()
    {
        bool wasOpen = list.Alive() != null;
        list.Alive()?.Destroy();
        list = null;
        return wasOpen;
    }

    protected override void OnDisabled() => Close();

    protected override void OnDestroyed() => changes.Dispose();
}
