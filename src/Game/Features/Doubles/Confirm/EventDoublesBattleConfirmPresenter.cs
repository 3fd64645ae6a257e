using QV.Match.Lobby;
using QV.MatchBattleConfirm;
using QV.Temporary;

namespace QV.EventDoublesBattleConfirm;

public class EventDoublesBattleConfirmPresenter(EventDoublesBattleConfirmView view) : MatchBattleConfirmPresenterBase(view)
{
    EventDoublesBattleConfirmModel model = null!;

    protected override MatchBattleConfirmModelBase? CreateModel() =>
        ArgsAs<DoublesConfirmArgs>() is ({ } target, { } assist, var npcType)
        && DeckUtility.GetEventDoublesDeckInfo(TemporaryVariable.EventDoubles.CurrentDeckNo) is { } deck
            ? model = new(target, assist, npcType, deck)
            : null;

    protected override Task InitializeView()
    {
        // The player may come back from the league.
        TemporaryVariable.Match.MatchType = Api.MatchType.EVENT_DOUBLES;
        DoublesEvent.Watch(this);
        if (model.NpcType > QVConstants.EventDoubles.ENpcType.Star)
            Run(LeaveAfterStar);
        return view.Show(model);
    }

    /// <summary>The server refuses a match against a star who has left. The selection fetches new opponents.</summary>
    async Task LeaveAfterStar(CancellationToken token)
    {
        await DoublesEvent.WatchStar(token);
        await GoBack();
    }
}
