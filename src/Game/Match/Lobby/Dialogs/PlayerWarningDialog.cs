/*
 * Puts up a notice with a single OK button, whose body text depends on whether the deck belongs to
 * the doubles event or not.
 */
namespace QV.MatchBattleSelect;

/// <summary>Tells that the deck which shows lacks starters.</summary>
public sealed class PlayerWarningDialog() : FrameDialog(nameof(PlayerWarningDialog), buttons: 1)
{
    public Task Tell(bool isEventDoubles, CancellationToken token) =>
        Ask(
            Text("CHARACTER_LACK_DIALOG_TITLE"),
            Text(isEventDoubles ? "EVENT_DOUBLES_CARD_DECK_WARNING_DIALOG_BODY" : "CHARACTER_LACK_DIALOG_DESCRIPTION"),
            [Text("DIALOG_OK")],
            token
        );
}
