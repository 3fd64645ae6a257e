/*
 * Checks small helpers that the rest of the game builds on: text conversion, button binding, saved
 * layouts, tweens, scroll contents, component search and rectangle sizes. The tests are
 * independent of each other and build their own little trees of scene objects. Where a helper
 * works over time, frames are run between the action and the check.
 */
using QV.Extensions;
using QV.Utility;
using R3;
using Tollbeck;

namespace Game.Tests.Framework;

public sealed class HelperTests : GameTest
{
    /// <summary>
    /// Leading underscores are kept, and an inner one goes and raises the letter after it: "__a_b"
    /// becomes "__aB". A name without underscores, such as "ID", stays as it is.
    /// </summary>
    [Theory]
    [InlineData("user_card_id", "userCardId", "UserCardId"), InlineData("__a_b", "__aB", "__AB"), InlineData("ID", "ID", "ID")]
    public void Names_change_their_case(string snake, string camel, string pascal) =>
        Assert.Equal((camel, pascal), (snake.ConvertSnakeCaseToCamelCase(), snake.ConvertSnakelCaseToPascalCase()));

    [Fact]
    public void A_text_that_does_not_convert_gives_the_default()
    {
        string?[] texts = ["12", "x", null, "Monday"];
        // Index 4 lies past the end of the array and gives the default as well, as do null and
        // text that is no number.
        Assert.Equal([12, 0, 0, 0, 0], Enumerable.Range(0, 5).Select(i => texts.Parse<int>(i)));
        Assert.Equal(DayOfWeek.Monday, texts.Parse<DayOfWeek>(3));
    }

    [Fact]
    public void An_action_is_bound_once_and_a_click_locks_the_button_for_a_moment()
    {
        var button = new Button();
        SceneObject.Flat("Button", button).Show();
        int clicks = 0;
        void Count() => clicks++;
        button.OnClick(Count);
        // Binding the same action again must add nothing, or a single click would count twice.
        button.OnClick(Count);
        button.Click();
        // This click falls into the lock after the first and is lost; three frames later the
        // button answers again.
        button.Click();
        Assert.Equal(1, clicks);
        Frames(3);
        button.Click();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_layout_survives_its_text_form_and_leaves_the_contents_alone()
    {
        SceneObject root = SceneObject.Flat("Frame");
        SceneObject contents = SceneObject.Flat("contents");
        SceneObject inner = SceneObject.Flat("Inner");
        root.AddChild(contents);
        contents.AddChild(inner);
        contents.Rect.SizeDelta = new(300, 200);
        contents.Rect.AnchoredPosition = new(10, 20);
        string json = LayoutTransform.GetLayout(root).ToJson();
        // Registered under a resource path, the text comes back through Load just as a stored
        // layout would.
        UResources.Register("Layouts/Frame", () => json);
        // These values differ from the saved ones, so the check shows what SetLayout restores: the
        // rectangle of "contents" itself, but not that of its child, which keeps 7.
        contents.Rect.SizeDelta = new(1);
        contents.Rect.AnchoredPosition = new(2);
        inner.Rect.SizeDelta = new(7);
        LayoutTransform.SetLayout(root, LayoutTransform.Load("Layouts/Frame")!);
        Assert.Equal(
            (new Vector2(300, 200), new Vector2(10, 20), new Vector2(7)),
            (contents.Rect.SizeDelta, contents.Rect.AnchoredPosition, inner.Rect.SizeDelta)
        );
    }

    [Fact]
    public void A_motion_tells_once_that_it_is_complete_and_ends_with_its_listener()
    {
        int arrived = 0;
        float at = 0;
        var listening = Tweens.Value(0, 1, 0.1f, value => at = value).Start().OnCompleteAsObservable();
        // The frames run on past the end of the motion, so a second completion would be counted.
        using (listening.Subscribe(_ => arrived++))
            Frames(30);
        Assert.Equal((1, 1f), (arrived, at));
        var stopped = Tweens.Value(0, 1, 1, static _ => { }).Start();
        // Disposing the only subscription ends the motion early, so its completion never raises
        // arrived above 1.
        stopped.OnCompleteAsObservable().Subscribe(_ => arrived++).Dispose();
        Frames(90);
        Assert.Equal((1, false), (arrived, stopped.IsPlaying));
    }

    /// <summary>
    /// Two items of 100 and two gaps of 15 make 230, one gap more than lies between the items. Once
    /// emptied, a horizontal list keeps that length and a vertical one shrinks to 0.
    /// </summary>
    [Theory]
    [InlineData(false, 230), InlineData(true, 0)]
    public void A_short_list_fits_its_items_and_a_gap_and_an_empty_row_keeps_its_width(bool isVertical, float emptied)
    {
        var content = SceneObject.Flat("Content", new RowLayout { IsVertical = isVertical, Spacing = 15 });
        var list = new ScrollViewHelper { Scroll = new ScrollView { Content = content.Rect } };
        var frame = SceneObject.Flat("List", list.Scroll, list);
        frame.AddChild(content);
        SceneObject.Flat("Canvas", new Canvas()).AddChild(frame).Show();
        float Length() => isVertical ? content.Rect.Size.Y : content.Rect.Size.X;
        list.AddItems(
            Enumerable.Repeat(
                new Template(
                    "Item",
                    static () =>
                    {
                        var item = SceneObject.Flat("Item");
                        item.Rect.Size = new(100);
                        return item;
                    }
                ),
                2
            )
        );
        Frames(3);
        Assert.Equal(230, Length());
        list.DestroyAllItems();
        Frames(3);
        Assert.Equal(emptied, Length());
    }

    [Fact]
    public void An_approach_ends_exactly_at_its_target()
    {
        var thing = SceneObject.Flat("Thing");
        thing.Show();
        var tween = LerpTween.Begin(thing, new(100, 0, 0), 10);
        Frames(15);
        // Compared exactly: the approach has to land on the target and switch itself off, not just
        // come near.
        Assert.Equal((new Vector3(100, 0, 0), false), (thing.Transform.LocalPosition, tween.IsEnabled));
    }

    [Fact]
    public void Parts_are_found_listed_and_removed_by_type()
    {
        var root = SceneObject.Flat("Root", new Toggle());
        var first = SceneObject.Flat("First");
        var inner = SceneObject.Flat("Inner", new Image(), new Image());
        root.AddChild(first);
        first.AddChild(inner);
        root.AddChild(SceneObject.Flat("Second"));
        root.Show();
        Assert.Same(inner.Get<Image>(), root.FindComponentsInChildren<Image>("Inner"));
        // The object "First" exists but has no Image, and its child's Image is not taken instead.
        Assert.Null(root.FindComponentsInChildren<Image>("First"));
        // Children at all depths are listed, each parent before its own children.
        Assert.Equal(["First", "Inner", "Second"], root.GetChildren().Select(static child => child.Name));
        Assert.Same(root.Get<Toggle>(), root.ConvertAsObject<Toggle>());
        Assert.Same(root, root.ConvertAsObject<SceneObject>());
        Assert.Single(ObjectExtensions.FindObjectOfInterface<ITap>());
        // Both images have to go; if one were left, it would be found after the frame.
        inner.RemoveComponents<Image>();
        Frames();
        Assert.Null(inner.SafeGetComponent<Image>());
        root.DestroySafely();
        Assert.Null(root.SafeGetComponentInChildren<Toggle>());
    }

    [Fact]
    public void The_picture_in_a_mark_follows_its_toggle()
    {
        var mark = new Image();
        var tick = SceneObject.Flat("Tick");
        var toggle = new Toggle { Mark = mark };
        var root = SceneObject.Flat("Toggle", toggle, new ToggleCheckmark());
        root.AddChild(SceneObject.Flat("Mark", mark));
        mark.Object.AddChild(tick);
        root.Show();
        Frames();
        Assert.True(tick.IsActive);
        // Passing through true makes the step to false a real change, whatever state the toggle
        // had. The tick follows at once, without a frame.
        toggle.IsOn = true;
        toggle.IsOn = false;
        Assert.False(tick.IsActive);
    }

    [Fact]
    public void A_rectangle_covers_a_part_of_its_parent()
    {
        var parent = SceneObject.Flat("Parent");
        var part = SceneObject.Flat("Part");
        parent.Rect.Size = new(400, 200);
        parent.AddChild(part);
        // A quarter of the parent's width of 400 gives 100, at full height, with the pivot in the
        // upper right corner.
        part.Rect.setSizeFromRight(0.25f);
        Assert.Equal((new Vector2(100, 200), new Vector2(1)), (part.Rect.Size, part.Rect.Pivot));
        // Half the height of 200 gives 100, and the width returns to the full 400: the new size
        // replaces the earlier one.
        part.Rect.setSizeFromBottom(0.5f);
        Assert.Equal(new(400, 100), part.Rect.Size);
        part.Rect.setSize(new(10, 20));
        Assert.Equal(new(10, 20), part.Rect.Size);
    }

    [Fact]
    public void A_turned_picture_is_as_wide_as_it_was_high()
    {
        var picture = new Image();
        SceneObject.Flat("Picture", picture).Show();
        picture.Rect.Size = new(100, 50);
        picture.Transform.Turn = 90;
        // The turn is computed in floating point, so the sizes are rounded before they are
        // compared.
        Assert.Equal((50, 100), ((int)MathF.Round(picture.GetWidth()), (int)MathF.Round(picture.GetHeight())));
    }
}
