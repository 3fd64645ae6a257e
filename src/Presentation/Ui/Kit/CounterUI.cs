/*
 * Lays out the buttons and the number in one row, but keeps no count itself. A click only reaches
 * the screen through the observables; the screen works out the new number and hands it back with
 * SetCountText, then blocks buttons at the limits with the mask methods.
 */
using R3;

namespace QV.UI;

/// <summary>A number that the player changes with the buttons for minus, plus and the maximum. The screen that uses it checks the limits.</summary>
public sealed class CounterUI(string name = "Counter") : SceneView
{
    readonly QVButton minus = Stepper("Minus", "minus");
    readonly QVButton plus = Stepper("Plus", "plus");
    readonly QVButton most = Button("Max", "MAX", kind: Kind.On);
    readonly Label count = Label("Count", "0", Face.Title);

    protected override SceneObject Build()
    {
        count.Align = TextAlign.Center;
        return Sized(
            name,
            new(420, 72),
            minus.At(Left, 0, 0, 66, 66),
            count.At(Left, 72, 0, 126, 66),
            plus.At(Left, 204, 0, 66, 66),
            most.At(Right, 0, 0, 132, 60)
        );
    }

    public Observable<Unit> OnPlusBtnClickAsObservable() => plus.OnClickAsObservable();

    public Observable<Unit> OnMinusBtnClickAsObservable() => minus.OnClickAsObservable();

    public Observable<Unit> OnMaxBtnClickAsObservable() => most.OnClickAsObservable();

    public void SetCountText(int value, Color? color = null)
    {
        count.Text = $"{value}";
        // Without a colour the label keeps its last one, so a warning colour stays until another
        // is passed.
        count.Color = color ?? count.Color;
    }

    /// <summary>
    /// A mask is the reverse of interactable: true blocks the button.
    /// </summary>
    public void SetPlusButtonMask(bool isMask) => plus.IsInteractable = !isMask;

    public void SetMinusButtonMask(bool isMask) => minus.IsInteractable = !isMask;

    public void SetMaxButtonMask(bool isMask) => most.IsInteractable = !isMask;
}
