/*
 * Checks text fields: moving between them, submitting, caret and selection, pasting, length
 * limits, and the order of events when the player taps elsewhere. The tests put fields into a
 * small form, send keys, pointer and composition events to the app, and compare text, focus and
 * reported events. Press sends one key and runs a frame. Write puts text at the caret, so where it
 * lands shows where the caret was.
 */
using QV;
using QV.UI;
using static QV.UI.Kit;

namespace Game.Tests.Ui;

public sealed class InputFieldTests : UiTest
{
    void Press(Key key, KeyMods mods = 0)
    {
        App.Input.Send(new(InputKind.KeyDown) { Key = key, Mods = mods });
        Frames();
    }

    [Fact]
    public void Tab_moves_on_by_one_field_and_Enter_submits()
    {
        InputField[] fields = [Input("A"), Input("B"), Input("C")];
        Show(Placement.Group("Form", fields));
        var submitted = new List<string>();
        R3.ObservableSubscribeExtensions.Subscribe(fields[1].Submits, submitted.Add);
        fields[0].Focus();
        Press(Key.Tab);
        Assert.Equal([false, true, false], fields.Select(static field => field.IsFocused));
        fields[1].Write("pass");
        Press(Key.Enter);
        // The same key press that submitted the first field must not reach the second, which has
        // just got the focus and would submit and lose it.
        Assert.Equal(["pass"], submitted);
        // A form can go on to its next field with Enter. That key is not for the next one too.
        R3.ObservableSubscribeExtensions.Subscribe(fields[0].Submits, _ => fields[1].Focus());
        fields[0].Focus();
        Press(Key.Enter);
        Assert.True(fields[1].IsFocused);
        // Nor is it when it is held.
        App.Input.Send(new(InputKind.KeyDown) { Key = Key.Enter, IsRepeat = true });
        Frames();
        Assert.True(fields[1].IsFocused);
    }

    /// <summary>
    /// At a width of 210 the words take several lines. Up and then Down brings the caret back to
    /// its place, so け lands at the end. Enter then either submits and leaves the text as it is, or
    /// adds a line break and keeps the focus. On the last line Down has nowhere to go and leaves
    /// the field, as Tab does.
    /// </summary>
    [Theory]
    [InlineData(true, "あいうえおかきくけ", false), InlineData(false, "あいうえおかきくけ\n", true)]
    public void The_arrows_go_through_the_lines_and_leave_at_the_last(bool alwaysSubmits, string text, bool isFocused)
    {
        var field = Input("Words", hasLines: true);
        field.AlwaysSubmits = alwaysSubmits;
        Show(Placement.Group("Form", field.At(Edge.Top, 0, 0, 210, 200)).At(Edge.Fill));
        field.Focus();
        field.Write("あいうえおかきく");
        Press(Key.Up);
        Press(Key.Down);
        field.Write("け");
        Assert.Equal("あいうえおかきくけ", field.Text);
        Press(Key.Enter);
        Assert.Equal((text, isFocused), (field.Text, field.IsFocused));
        field.Focus();
        Press(Key.Down);
        Assert.False(field.IsFocused);
        field.Focus();
        Press(Key.Tab);
        Assert.False(field.IsFocused);
    }

    /// <summary>
    /// The validator refuses é. With CutsPaste the paste ends there, "Re"; without it the letter is
    /// skipped, "Ren". When nothing valid is left, the selected "full" stays. The field is already
    /// at its limit of 4, so the paste fits only because it replaces the selection.
    /// </summary>
    [Theory]
    [InlineData("Reén", true, "Re"), InlineData("Reén", false, "Ren"), InlineData("é", false, "full")]
    public void A_paste_replaces_the_selection_and_tells_what_was_refused(string pasted, bool cutsPaste, string text)
    {
        var field = Show(Input("Name", maxLength: 4));
        field.CutsPaste = cutsPaste;
        var refused = new List<char>();
        R3.ObservableSubscribeExtensions.Subscribe(field.Refusals, refused.Add);
        field.Validator = TextUtility.ValidateInputField;
        field.Focus();
        field.Write("full");
        App.Input.Source.Clipboard = pasted;
        // AltGr+A writes a letter.
        Press(Key.A, KeyMods.Control | KeyMods.Alt);
        Assert.False(field.Selection!.Object.IsActive);
        Press(Key.A, KeyMods.Control);
        Press(Key.V, KeyMods.Control);
        Assert.Equal(text, field.Text);
        Assert.Equal(['é'], refused);
        // What is being converted replaces it as well.
        Press(Key.A, KeyMods.Control);
        App.Input.Send(new(InputKind.Composition) { Text = "か" });
        Frames();
        // Read from the label, which shows text while it is still being converted.
        Assert.Equal("か", field.Label.Text);
    }

    /// <summary>
    /// The emoji takes two chars in a C# string. Left must step over both and Backspace must remove
    /// both, or half a character would remain.
    /// </summary>
    [Theory]
    [InlineData(Key.Left, "a-😀")]
    [InlineData(Key.Home, "-a😀")]
    [InlineData(Key.Backspace, "a-")]
    public void The_caret_never_stops_inside_an_emoji(Key key, string text)
    {
        var field = Show(Input("Name"));
        field.Focus();
        field.Write("a😀");
        Press(key);
        field.Write("-");
        Assert.Equal(text, field.Text);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_click_sets_the_caret(bool hasLines)
    {
        var field = Input("Words", hasLines: hasLines);
        Show(Placement.Group("Form", field.At(Edge.Top, 0, 0, 210, 200)).At(Edge.Fill));
        field.Write("あいうえおかきくけこ");
        // The label needs a frame for its layout before places in it can be asked for.
        Frames();
        var (x, y) = field.Label.PlaceOf(3);
        // One unit to the right of where え, the letter at index 3, begins, so the caret goes
        // before it.
        Tap(Screen.FromWorld(field.Label.Transform.ToWorld(new(x + 1, y, 0)), field.Object));
        field.Write("-");
        Assert.Equal("あいう-えおかきくけこ", field.Text);
    }

    /// <summary>
    /// Three letters and the two chars of an emoji make 5, one over the limit. Both typing and
    /// setting the text must drop the emoji whole and not keep its first half as the fourth char.
    /// </summary>
    [Fact]
    public void Half_an_emoji_is_never_kept_in_a_full_field()
    {
        var field = Show(Input("Name", maxLength: 4));
        field.Focus();
        field.Write("abc");
        Press(Key.Home);
        field.Write("😀");
        Assert.Equal("abc", field.Text);
        field.Text = "abc😀";
        Assert.Equal("abc", field.Text);
    }

    /// <summary>
    /// x = 100 is empty ground, x = 960 is on the button. KeepsFocus holds the field against the
    /// first but not against the second.
    /// </summary>
    [Theory]
    [InlineData(false, 100, false)]
    [InlineData(true, 100, true)]
    [InlineData(true, 960, false)]
    public void A_press_on_empty_ground_leaves_a_field_that_keeps_its_focus(bool keepsFocus, float x, bool isFocused)
    {
        var field = Input("Name");
        field.KeepsFocus = keepsFocus;
        Show(Placement.Group("Form", field.At(Edge.Top, 0, 0, 300, 90), Button("Go", "決定").At(Edge.Center, 0, 0, 300, 90)).At(Edge.Fill));
        field.Focus();
        Tap(new(x, 540));
        Assert.Equal(isFocused, field.IsFocused);
    }

    [Fact]
    public void A_quick_tap_elsewhere_finds_all_that_the_player_sees_in_the_field()
    {
        var field = Input("Name");
        var button = Button("Go", "決定");
        Show(Placement.Group("Form", field.At(Edge.Top, 0, 0, 300, 90), button.At(Edge.Center, 0, 0, 300, 90)).At(Edge.Fill));
        var happened = new List<string>();
        R3.ObservableSubscribeExtensions.Subscribe(field.Ends, happened.Add);
        R3.ObservableSubscribeExtensions.Subscribe(button.Taps, _ => happened.Add("tap"));
        // The か is written and もめ is still being converted, so the tap has to finish the
        // conversion. Ends must report かもめ before the button hears its tap.
        field.Focus();
        field.Write("か");
        App.Input.Send(new(InputKind.Composition) { Text = "もめ" });
        Frames();
        // A touchpad presses and releases at once.
        App.Input.Send(new(InputKind.PointerDown) { Pointer = Engine.Input.Mouse, Position = new(960, 540) });
        App.Input.Send(new(InputKind.PointerUp) { Pointer = Engine.Input.Mouse, Position = new(960, 540) });
        Frames();
        Assert.Equal(["かもめ", "tap"], happened);
        // The text is saved as soon as it ends, and buttons ignore taps during a request.
        bool isSaving = false;
        UiHooks.Current.IsRequesting = () => isSaving;
        using var saving = R3.ObservableSubscribeExtensions.Subscribe(field.Ends, _ => isSaving = true);
        Frames(5);
        field.Focus();
        Frames();
        App.Input.Send(new(InputKind.PointerDown) { Pointer = Engine.Input.Mouse, Position = new(960, 540) });
        App.Input.Send(new(InputKind.PointerUp) { Pointer = Engine.Input.Mouse, Position = new(960, 540) });
        Frames(5);
        Assert.Equal(["かもめ", "tap", "かもめ"], happened);
        isSaving = false;
        Frames();
        Assert.Equal(["かもめ", "tap", "かもめ", "tap"], happened);
        // Such a tap may also lead into the field.
        R3.ObservableSubscribeExtensions.Subscribe(button.Taps, _ => field.Focus());
        Frames(5);
        App.Input.Send(new(InputKind.PointerDown) { Pointer = Engine.Input.Mouse, Position = new(960, 540) });
        App.Input.Send(new(InputKind.PointerUp) { Pointer = Engine.Input.Mouse, Position = new(960, 540) });
        Frames();
        Assert.True(field.IsFocused);
        // The field is 90 high at the top edge, so y = 1035 is its middle. A press and release
        // within one frame must be enough to focus it.
        field.Blur();
        App.Input.Send(new(InputKind.PointerDown) { Position = new(960, 1035) });
        App.Input.Send(new(InputKind.PointerUp) { Position = new(960, 1035) });
        Frames();
        Assert.True(field.IsFocused);
    }
}
