/*
 * Lays out the story tab strip, a list arrow and a column of buttons, so that methods which
 * otherwise need a story screen can be called by hand. The view builds the parts, and Initialize
 * first sets up the tabs and then ties each control to one call on Tabs or Arrow.
 */
using QV.Story;

namespace QV.Tools;

public sealed class StoryTabPartsView : SceneView
{
    public readonly StoryTabBase Tabs = new();
    public readonly StoryCommonButton Arrow = new();
    public readonly QVButton First = Button("First", "先頭へ");
    public readonly QVButton Last = Button("Last", "末尾へ");
    public readonly QVButton Touch = Button("Touch", "イベントを選ぶ");
    public readonly QVButton Fade = Button("Fade", "矢印を薄く");
    public readonly QVButton Mask = Button("Mask", "矢印を止める");
    public readonly Toggle TakesTaps = Choice("TakesTaps", "学校と選手のタブを使う", isOn: true);

    /// <summary>
    /// The column fits exactly: six parts of 90 and five gaps of 18 make 540 + 90 = 630.
    /// </summary>
    protected override SceneObject Build() =>
        Page(
            "StoryTabParts",
            Tabs.At(Left, 0, 0, 372, 756),
            Round("Arrow", "right").With(Arrow).At(Center, 0, 0, 84, 84),
            Down(18, [.. new INode[] { First, Last, Touch, TakesTaps, Fade, Mask }.Select(static part => part.WithSize(480, 90))])
                .At(Right, 0, 0, 480, 630)
        );
}

/// <summary>Controls the tabs of the story top and the arrow of the story lists by code, which no screen does.</summary>
public sealed class StoryTabParts(StoryTabPartsView view) : ToolScene("ストーリートップのタブ")
{
    protected override Task Initialize()
    {
        view.Tabs.OnInit(0, static page => page == StoryManager.State.Event);
        // A choice that the tabs report goes back into their own Select, so this page plays the
        // part of the screen that owns them.
        On(view.Tabs.Chosen, view.Tabs.Select);
        OnTap(view.First, view.Tabs.OnUpArrorwAction);
        OnTap(view.Last, view.Tabs.OnDownArrorwAction);
        // TouchTab is given a number one below the enum value, so the State value must not be
        // passed unchanged.
        OnTap(view.Touch, () => view.Tabs.TouchTab((int)StoryManager.State.Event - 1));
        On(view.TakesTaps.Changes, view.Tabs.OnInterRactive);
        OnTap(view.Fade, () => view.Arrow.OnSetAlpha(0.5f));
        OnTap(view.Mask, () => view.Arrow.SetMaskActive(true));
        return base.Initialize();
    }
}
