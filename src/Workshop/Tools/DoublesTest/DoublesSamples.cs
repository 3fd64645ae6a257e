/*
 * Prepares the state and arguments that the event's screens need when they are opened directly.
 * Teams sets the match type and deck number in the shared TemporaryVariable, saves an automatic
 * formation if deck 1 cannot be played, and fetches an assist and an opponent. The two scenes
 * extend the real presenters: each awaits Teams, keeps the arguments, and only then runs the base
 * Initialize.
 */
using QV.EventDoublesBattleConfirm;
using QV.EventDoublesBattleSelect;
using QV.EventDoublesCardDeck;
using QV.Temporary;
using static QV.QVConstants.EventDoubles;

namespace QV.Tools;

/// <summary>A deck, an assist and an opponent that the server accepts, for event screens that are opened directly.</summary>
public static class DoublesSamples
{
    /// <summary>Fills the first deck if it is incomplete, and chooses the strongest opponent.</summary>
    public static async Task<DoublesConfirmArgs> Teams(CancellationToken token)
    {
        TemporaryVariable.Match.MatchType = Api.MatchType.EVENT_DOUBLES;
        TemporaryVariable.EventDoubles.CurrentDeckNo = 1;
        if (DoublesDeck.Of(1) is { CanPlay: false } deck)
        {
            var formation = DoublesAutoFormation.Of(ProxyBase.Data!.Card.Values);
            (await formation.AutoCardDeck(deck, QVConstants.App.CardDeck.AutoFormationType.All).Save(token)).Demand();
        }
        // Not awaited yet, so that the assist can load while the opponents are fetched.
        var assist = LeagueSamples.Assist(token);
        var offer = (await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleSelect(token)).Demand();
        new EventDoublesBattleSelectModel().SetTimeData(offer.star_target_remain_time, ProxyBase.NowServerTime);
        // Star time above 0 gives StarExtra, and 0 or less gives Extra. The opponent is the last
        // target in the list, which must not be empty.
        var type = offer.star_target_remain_time > 0 ? ENpcType.StarExtra : ENpcType.Extra;
        return new(offer.battle_targets[^1], await assist, type);
    }
}

public sealed class SampleDoublesSelect(EventDoublesBattleSelectView view) : EventDoublesBattleSelectPresenter(view)
{
    protected override async Task Initialize()
    {
        KeepArgs(this, new MatchBattleSelectArgs((await DoublesSamples.Teams(Lifetime)).Assist));
        await base.Initialize();
    }
}

public sealed class SampleDoublesConfirm(EventDoublesBattleConfirmView view) : EventDoublesBattleConfirmPresenter(view)
{
    protected override async Task Initialize()
    {
        KeepArgs(this, await DoublesSamples.Teams(Lifetime));
        await base.Initialize();
    }
}
