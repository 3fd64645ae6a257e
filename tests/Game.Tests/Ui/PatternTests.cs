/*
 * Tests three patterns that screens share: starting a flow by a tap, asking a question in a
 * dialog, and reading the arguments of a scene. The first two run on the simulated canvas with
 * real touches or the back key, the third only converts values and collects what is logged.
 */
using QV;
using QV.UI;
using Tollbeck;

namespace Game.Tests.Ui;

public sealed class PatternTests : UiTest
{
    static readonly Vector2 Middle = new(960, 540);

    sealed class Owner(QVButton button, Func<Task> flow) : Component
    {
        /// <summary>
        /// The button is bound only when the component starts, so the owner has to be shown before
        /// a tap counts.
        /// </summary>
        protected override void OnStarted() => OnTap(button, flow);
    }

    [Fact]
    public void A_tap_starts_one_flow_at_a_time_and_a_double_click_one()
    {
        int started = 0;
        double seconds = 2.0;
        var button = Kit.Button("Buy", "Buy").At(Edge.Center);
        var owner = new Owner(
            button,
            () =>
            {
                // The lambda reads seconds at each start, so the test changes the length of the
                // flow without a new button.
                started++;
                return seconds == 0 ? Task.CompletedTask : Wait.Seconds(seconds, default);
            }
        );
        Show(button.With(owner));
        int StartedBy(int framesBetween, double frame = 0.1)
        {
            started = 0;
            Tap(Middle);
            Frames(framesBetween, frame);
            Tap(Middle);
            // Lets a running flow end, so that the next call begins with a free button.
            Frames(30);
            return started;
        }
        Assert.Equal(1, StartedBy(framesBetween: 10));
        seconds = 0.01;
        // The flow is over long before the second tap, so only the gap decides: 0.2 s is a double
        // click, 0.5 s is two taps. Below, 0.6 s within a single frame still counts as a double
        // click.
        Assert.Equal((1, 2), (StartedBy(framesBetween: 2), StartedBy(framesBetween: 5)));
        // A dialog that opens slowly delays the second click.
        Assert.Equal(1, StartedBy(framesBetween: 1, frame: 0.6));
        // What acts at once, like a page turn, does so once too. Only a surface for reading on takes both clicks.
        seconds = 0;
        Assert.Equal(1, StartedBy(framesBetween: 1));
        button.CountsEveryClick = true;
        Assert.Equal(2, StartedBy(framesBetween: 1));
        owner.Destroy();
        Assert.Equal(0, StartedBy(framesBetween: 5));
    }

    [Fact]
    public void A_question_fits_its_text_and_leaves_nothing_behind()
    {
        Vector2 SizeFor(string text)
        {
            var question = Dialogs.Confirm("Title", text, default, "Yes", "No");
            Frames(5);
            var dialog = DialogManager.Instance.CurrentShowDialog!;
            var size = dialog.Rect.Size;
            // The back key answers No: the question ends with false and the dialog is destroyed.
            dialog.OnClickAndroidBackKey();
            Frames(8);
            Assert.Equal((true, false, true), (question.IsCompletedSuccessfully, question.Result, dialog.IsDestroyed));
            return size;
        }
        var line = SizeFor("よろしいですか？");
        var page = SizeFor(new string('あ', 200));
        Assert.True(line.X < page.X && line.Y < page.Y, $"{line} {page}");
    }

    /// <summary>
    /// The order of the parameters matters, since SlotArgs fills them by position.
    /// </summary>
    sealed record Sample(string Next = "Home", Edge Edge = Edge.Top, bool HasAssets = true, int? Id = null) : SceneArgs;

    [Fact]
    public void Arguments_of_a_wrong_type_are_logged_and_take_their_defaults()
    {
        Assert.Equal(new("Shop", Edge.Left, false, 7), SceneArgs.Read<Sample>(new SlotArgs("Shop", "Left", false, 7)));
        Assert.Equal(new(), SceneArgs.Read<Sample>(null));
        var faults = new List<string>();
        App.Log.Written += (_, text) => faults.Add(text);
        // The 5 is no string and "no" is no bool, so both keep their defaults. The 1 is taken as
        // an Edge, and the missing Id is not logged.
        Assert.Equal(new(Edge: (Edge)1), SceneArgs.Read<Sample>(new SlotArgs(5, 1, "no")));
        Assert.Equal(new(), SceneArgs.Read<Sample>(new ShopBuyItemArgs()));
        Assert.Equal(
            [
                "Sample takes no '5' as Next",
                "Sample takes no 'no' as HasAssets",
                "A scene takes Sample, but was opened with ShopBuyItemArgs",
            ],
            faults
        );
    }
}
