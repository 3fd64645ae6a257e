/*
 * Drives two small dialogs through DialogManager: lookup, stacking, backgrounds, buttons, the back
 * key and questions that are awaited. The constructor shows both in one container, so they and
 * their backgrounds are siblings whose order the tests can read. Showing and hiding take time, so
 * the tests run frames before they look at the outcome.
 */
using Game.Tests.Ui;
using Tollbeck;

namespace Game.Tests.Framework;

public sealed class DialogTests : UiTest
{
    /// <summary>
    /// A plain dialog with as many buttons as asked for. The constructor creates the parts, and
    /// Build only arranges them in a tree.
    /// </summary>
    sealed class Notice : AnimationDialogBase
    {
        public Notice(string name, int buttons)
        {
            this.name = name;
            TitleText = new();
            DescriptionText = new();
            // ToArray fixes the set; a lazy Select would make new buttons each time it is read.
            Buttons = Enumerable.Range(0, buttons).Select(_ => new Button()).ToArray();
        }

        readonly string name;

        protected override SceneObject Build()
        {
            var tree = Group(name, SceneObject.Flat("Title", TitleText!), SceneObject.Flat("Text", DescriptionText!));
            foreach (var button in Buttons)
                tree.AddChild(SceneObject.Flat("Button", button, new Label()));
            return tree;
        }
    }

    readonly Notice first = new("First", 3);
    readonly Notice second = new("Second", 2);

    static DialogManager Manager => DialogManager.Instance;

    public DialogTests()
    {
        // Set before any dialog is shown, so that the backgrounds carry the name the tests look
        // for.
        Manager.MakeBackground = () => SceneObject.Flat("Ground");
        SceneObject.Flat("Dialogs", new Canvas(), new DialogContainer(first, second)).Show();
        Frames();
    }

    /// <summary>
    /// Evaluated anew at each use, in sibling order, which shows that a background comes right
    /// before its dialog.
    /// </summary>
    IEnumerable<string> Shown => first.Object.Parent!.Children.Where(c => c.IsActive).Select(c => c.Name);

    [Fact]
    public void Dialogs_are_found_by_name_and_class_while_their_scene_is_loaded()
    {
        Assert.Same(second, Manager.GetDialog("Second"));
        Assert.Same(first, Manager.GetDialog<Notice>());
        // Another screen's dialog of the same class has gone.
        Manager.Remove(second);
        Assert.Same(first, Manager.GetDialog<Notice>());
        first.Object.Parent!.Destroy();
        Assert.Null(Manager.GetDialog("Second"));
    }

    [Fact]
    public void Only_buttons_with_an_action_and_a_label_are_shown()
    {
        // The second button has an action but an empty label, and the third has neither, so one
        // remains.
        first.Show("Title", "Text", ["はい", ""], () => { }, () => { });
        Assert.Equal([true, false, false], first.Buttons.Select(b => b.Object.IsActive));
    }

    [Fact]
    public void The_last_one_shown_is_current_and_each_has_its_own_ground()
    {
        first.Show("", "", ["OK"], () => { });
        second.Show("", "", ["OK"], () => { });
        Assert.Equal(["Ground", "First", "Ground", "Second"], Shown);
        Frames(5);
        // Hiding the top dialog takes its own background along and makes the one below current
        // again.
        second.Hide();
        Frames(5);
        Assert.Same(first, Manager.CurrentShowDialog);
        Assert.Equal(["Ground", "First"], Shown);
        first.Hide();
        Frames(5);
        Assert.False(Manager.IsShow);
    }

    [Fact]
    public void The_back_key_answers_with_the_last_button_that_can_be_tapped()
    {
        var told = new List<int>();
        first.Show("", "", ["a", "b", "c"], () => told.Add(0), () => told.Add(1), () => told.Add(2));
        // The third button can't be tapped, so the back key falls to the second, index 1.
        first.Buttons[2].IsInteractable = false;
        first.OnClickAndroidBackKey();
        Assert.Equal([1], told);
    }

    [Fact]
    public void A_button_is_tapped_only_after_it_has_dropped_in()
    {
        var button = first.Buttons[0];
        // The size and the hit area give the tap something to hit; otherwise a count of 0 would
        // prove nothing.
        first.Rect.Size = button.Rect.Size = new(400, 400);
        button.Object.Add(new HitArea());
        int taps = 0;
        first.Show("", "", ["OK"], () => taps++);
        // After 0.12 seconds the button is still dropping in and the tap is ignored; half a second
        // later the same tap counts.
        Frames(seconds: 0.12);
        Tap(Screen.FromWorld(button.Transform.Position, button.Object));
        Assert.Equal(0, taps);
        Frames(seconds: 0.5);
        Tap(Screen.FromWorld(button.Transform.Position, button.Object));
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_dialog_shown_on_its_way_out_comes_back()
    {
        first.Show("1", "", ["OK"], () => { });
        Frames(5);
        first.Hide();
        // One step leaves the dialog partly faded, so the next Show has to turn the hiding round.
        // The new action must also replace the old one.
        Frames();
        bool answered = false;
        first.Show("2", "", ["OK"], () => answered = true);
        // The screen stays dark between the two.
        Assert.True(first.Object.Parent!.Children.First(static c => c.Name == "Ground").Get<CanvasGroup>()!.Alpha > 0);
        Frames(5);
        Assert.Same(first, Manager.CurrentShowDialog);
        first.Buttons[0].Click();
        Assert.True(answered);
        // It also stays dark when a flow waits until the first dialog has gone.
        Frames(10);
        first.Hide();
        // ExecuteSynchronously shows the second dialog right where the wait ends. Queued for
        // later, it could leave a frame without a background and fail the check in the loop.
        var next = Wait.While(() => first.IsShow, default).ContinueWith(_ => second.Show(), TaskContinuationOptions.ExecuteSynchronously);
        while (!next.IsCompleted)
        {
            Assert.Contains("Ground", Shown);
            Frames();
        }
        Assert.Equal(1, first.Object.Parent!.Children.First(static c => c.Name == "Ground").Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Questions_wait_for_each_other_and_end_with_their_flow()
    {
        using var flow = new CancellationTokenSource();
        var one = first.Ask("1", "", ["はい", "いいえ"], flow.Token);
        // Both questions use the same dialog, so the second waits until the first is answered and
        // has gone.
        var two = first.Ask("2", "", ["はい"], flow.Token);
        Frames(5);
        first.Buttons[1].Click();
        Frames(10);
        Assert.Equal(1, one.Result);
        Assert.Equal("2", first.TitleText!.Text);
        // Cancelling the flow cancels the open question and also takes its dialog off the screen.
        flow.Cancel();
        Frames(10);
        Assert.True(two.IsCanceled);
        Assert.False(first.IsShow);
        var three = first.Ask("3", "", ["はい"], default);
        Manager.HideAll();
        Frames(10);
        // HideAll ends a question without an answer: the result is -1 instead of a button index.
        Assert.Equal(-1, three.Result);
    }
}
