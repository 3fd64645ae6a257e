/*
 * Opens four dialogs from a menu, without going through the screens of a match. The view owns the
 * buttons and three of the dialogs, and the presenter ties each button to its dialog. Opponent and
 * assist come from LeagueSamples at each tap, while the deck is the user's main one.
 */
using QV.MatchBattleSelect;

namespace QV.Tools;

/// <summary>The dialogs before a match that no screen of the league opens, a button for each.</summary>
public sealed class LeagueTestView : SceneView
{
    public readonly QVButton MpCheck = Button("MpCheck", "消費MP");
    public readonly QVButton Opponent = Button("Opponent", "相手の詳細");
    public readonly QVButton Comparison = Button("Comparison", "チームの比較");
    public readonly QVButton Records = Button("Records", "データの見本");
    /// <summary>
    /// This dialog and the next two are passed to Page and reused for each tap, whereas the records
    /// dialog is created anew whenever its button is tapped.
    /// </summary>
    public readonly MpCheckDialog MpCheckDialog = new();
    public readonly MatchUserDialog UserDialog = new();
    public readonly MatchUserInfoDialog InfoDialog = new();

    protected override SceneObject Build() =>
        Page("LeagueTest", Grid(3, new(420, 105), 24, MpCheck, Opponent, Comparison, Records), MpCheckDialog, UserDialog, InfoDialog);
}

public sealed class LeagueTestPresenter(LeagueTestView view) : MenuSceneBase
{
    /// <summary>
    /// Looked up at each use, so a change of main deck counts at the next tap. It needs a signed-in
    /// user whose main deck exists.
    /// </summary>
    static UDeckDO Deck => DeckUtility.GetDeckInfo(ProxyBase.User!.MainDeckNumber)!;

    /// <summary>
    /// Only connects the buttons, so it has nothing to await; requests start with a tap.
    /// </summary>
    protected override Task Initialize()
    {
        OnTap(view.MpCheck, CheckMp);
        OnTap(
            view.Opponent,
            async () =>
                await view.UserDialog.Offer(
                    await LeagueSamples.Opponent(Lifetime),
                    await LeagueSamples.Assist(Lifetime),
                    Deck,
                    false,
                    Lifetime
                )
        );
        // Arguments are evaluated from left to right, so the assist is requested only after the
        // opponent has arrived.
        OnTap(
            view.Comparison,
            async () =>
                await view.InfoDialog.Tell(await LeagueSamples.Opponent(Lifetime), Deck, await LeagueSamples.Assist(Lifetime), Lifetime)
        );
        OnTap(
            view.Records,
            () => Dialogs.Open(new LeagueRecordsDialog(), dialog => dialog.Ask(view.Records.Text, "", [Text("DIALOG_CLOSE")], Lifetime))
        );
        return Task.CompletedTask;
    }

    /// <summary>
    /// A null answer ends without a toast. Otherwise Mode is read once the choice is complete, not
    /// before the dialog opens.
    /// </summary>
    async Task CheckMp()
    {
        if (await view.MpCheckDialog.Choose(Lifetime) != null)
            Toasts.Show($"{view.MpCheckDialog.Mode}", "spirit");
    }
}
