using Performances;
using R3;

namespace QV.MatchResultHighTouch;

/// <summary>The message window of the high touch. It types a line; a tap anywhere shows it whole, the next one ends it.</summary>
public sealed class HighTouchTextController : SceneView
{
    static readonly KeyClip Bobbing = new("Indicator y 0 0 | .5 -18 | 1 0");

    readonly QVButton button = Area("Message");
    readonly Label textArea = Label("Text", "", new Face(42), align: TextAlign.Left, fit: TextFit.Shrink);
    readonly MarkImage autoImage = Icon("Indicator", "down", Tone.Main);

    protected override SceneObject Build()
    {
        textArea.LineSpacing = 12;
        button.IsAutoAnimationScale = false;
        var root = Group(
            "Text",
            Panel("Sheet", textArea.At(Fill, 96, 36), autoImage.At(BottomRight, 42, 42, 48, 48)).At(Bottom, 0, 42, 1400, 222),
            button.At(Fill)
        );
        return root.With(new Animator().Add("Bob", Bobbing, root, loops: true));
    }

    public void ClearText()
    {
        textArea.Text = "";
        autoImage.Object.IsActive = false;
    }

    /// <summary>Ends when the player has read the line.</summary>
    /// <param name="interval">Seconds for each letter.</param>
    public async Task Initialize(string word, float interval)
    {
        textArea.Text = word;
        textArea.MaxVisible = 0;
        autoImage.Object.IsActive = false;
        var typing = Tweens.Value(0, word.Length, word.Length * interval, count => textArea.MaxVisible = (int)count, Ease.Linear);
        using (button.Taps.Subscribe(_ => typing.Complete()))
            await typing.Play(Lifetime);
        autoImage.Object.IsActive = word != "";
        await button.Taps.Next(Lifetime);
    }
}
