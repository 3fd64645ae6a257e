/*
 * Shows the player's medals beside an icon, with a caution below and one button to close. Tell
 * refreshes the medal view and the caution before it opens the dialog.
 */
namespace QV.UI;

/// <summary>How many medals the player has, of each kind.</summary>
public sealed class ShopHaveMedalDialog() : FrameDialog(nameof(ShopHaveMedalDialog), DialogSize.Medium, buttons: 1)
{
    readonly MedalDetailView medals = new();
    readonly Label caution = Line("Caution", "", Face.Small, Tone.Muted, TextAlign.Center);

    protected override float? ContentHeight => 294;

    protected override IReadOnlyList<INode> Content() =>
        [
            Well("Medals", Icon("Icon", "medal").At(Left, 72, 0, 132, 132), medals.At(Right, 60)).At(Top, 0, 6, 810, 210),
            caution.At(Bottom, 0, 15, h: 42),
        ];

    /// <summary>
    /// The caution label is created empty, so its text appears only through this method.
    /// </summary>
    public Task Tell(CancellationToken token)
    {
        medals.SetValue();
        caution.Text = Text("SHOP_HAVE_MEDAL_CAUTION");
        return Ask(Text("SUPPORT_HAVE_MEDAL_DIALOG_TITLE"), "", [Text("SUPPORT_HAVE_MEDAL_DIALOG_BUTTON")], token);
    }
}
