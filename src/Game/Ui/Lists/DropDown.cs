/*
 * Hangs a list of choices under a button and builds it afresh for each opening. A tap on the
 * opener runs Open; a tap on a row runs Choose, which closes the list, sets Chosen and then tells
 * Changes. Code that sets Chosen itself relabels the opener without telling Changes.
 */
using R3;

namespace QV.UI;

/// <summary>One of several texts to choose. The list opens above everything else; a tap beside it closes it.</summary>
public sealed class DropDown : Component
{
    const float RowHeight = 66;
    readonly Subject<int> changes = new();
    SceneObject? list;
    int chosen;

    public required QVButton Opener { get; init; }
    public required IReadOnlyList<string> Choices { get; init; }

    /// <summary>Told when the player has chosen something else.</summary>
    public Observable<int> Changes => changes;

    public int Chosen
    {
        get => chosen;
        set
        {
            // Keeps the number within the choices: with three of them, 7 becomes 2 and -1 becomes
            // 0. The inner Max holds the upper limit at 0 when there are none, since Clamp throws
            // if the limits cross.
            chosen = Math.Clamp(value, 0, Math.Max(Choices.Count - 1, 0));
            Opener.Text = Choices.Count > 0 ? Choices[chosen] : "";
        }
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
            // Each row needs its own copy, because a lambda that held i would see its value after
            // the loop.
            int choice = i;
            var row = Area("Choice", Parts.Panel(15, 0));
            row.IsAutoAnimationScale = false;
            row.Object.Get<Image>()!.Color = i == chosen ? Tone.Lemon : Tone.Paper;
            row.Object.AddChild(Label("Text", Choices[i]).At(Edge.Fill, 24));
            row.Clicked.Add(() => Choose(choice));
            rows.AddChild(row.At(Edge.Top, 0, 9 + i * RowHeight, h: RowHeight));
            row.Rect.Insets = row.Rect.Insets with { Left = 9, Right = 9 };
        }
        // Leaves 9 above the first row and 9 below the last: four choices give 4 * 66 + 18 = 282.
        var panel = Ground("Panel", Parts.Panel(24), Tone.Paper, rows).At(Edge.Bottom, h: Choices.Count * RowHeight + 18);
        (panel.Rect.Pivot, panel.Rect.AnchoredPosition) = (new(0.5f, 1), new(0, -6));
        list = Placement.Group("List", cover, panel);
        list.Add(new Canvas { Order = canvas.Order + 50 });
        Object.AddChild(list);
        cover.Object.At(Edge.Center, 0, 0, 8000, 8000);
        panel.Transform.LocalScale = new(1, 0.6f, 1);
        panel.ScaleTo(1, 0.14f, Ease.OutCubic).RealTime().Start();
    }

    void Choose(int choice)
    {
        // Closing comes before the comparison, so a tap on the present choice closes the list too,
        // but tells nobody.
        Close();
        if (choice == chosen)
            return;
        Chosen = choice;
        changes.OnNext(choice);
    }

    void Close()
    {
        list.Alive()?.Destroy();
        list = null;
    }

    protected override void OnDisabled() => Close();

    protected override void OnDestroyed() => changes.Dispose();
}
