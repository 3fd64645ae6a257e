/*
 * Asks the player for an OK or a cancel and returns the answer as a bool.
 */
namespace QV.CardEnhance;

public sealed class EnhanceConfirmDialog() : FrameDialog(nameof(EnhanceConfirmDialog))
{
    /// <summary>
    /// OK is entry 0 of the button list, so the order of the buttons decides the meaning; any other
    /// result counts as no.
    /// </summary>
    public async Task<bool> Confirm(CancellationToken token) =>
        await Ask(
            Text("CARD_ENHANCE_DIALOG_TITLE"),
            Text("CARD_ENHANCE_DIALOG_DESCRIPTION"),
            [Text("DIALOG_OK"), Text("DIALOG_CANCEL")],
            token
        ) == 0;
}
