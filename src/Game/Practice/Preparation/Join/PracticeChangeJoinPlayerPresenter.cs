namespace QV.Practice;

/// <summary>Changes the joined characters during a run. Every edit goes into the run's own set at once, so there is no cancelling.</summary>
public sealed class PracticeChangeJoinPlayerPresenter : PracticeJoinDialog
{
    public PracticeChangeJoinPlayerPresenter()
        : base(nameof(PracticeChangeJoinPlayerPresenter), buttons: 1) => Buttons[0].Object.Name = "DecideJoined";

    protected override int[] Joined
    {
        get => PracticeTmpIngameDeck.Instance.GetJoinCharaNumSlotList();
        set => PracticeTmpIngameDeck.Instance.SetJoinCharaId(value[0], value[1], value[2]);
    }

    /// <summary>Ends when the player confirms; the drill then has to be set up anew.</summary>
    /// <param name="motivationOf">A character's motivation, from 0 to 100, by his id.</param>
    public Task ShowDialog(Func<int, int> motivationOf, CancellationToken token) =>
        AskFor(
            true,
            () => Show(PracticeTmpIngameDeck.Instance.GetUseDeckCharaList(), motivationOf, [Text("DIALOG_DECISION")], () => Answer(true)),
            token
        );
}
