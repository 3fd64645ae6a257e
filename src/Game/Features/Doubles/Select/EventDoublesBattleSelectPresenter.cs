/*
 * Runs the screen where the player picks a deck and an opponent for the event. Preload asks the
 * server for opponents, chooses the deck page, loads the pictures and fills the view. While a star
 * period lasts, Frame keeps its countdown current and RenewAfterStar fetches new opponents when it
 * ends. The model's IsStar, set with each accepted answer, steers all of this. Tapping an opponent
 * checks the deck and goes on to the confirmation.
 */
using QV.EventDoublesCardDeck;
using QV.Match.Lobby;
using QV.MatchBattleSelect;
using QV.Temporary;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>The choice of deck and opponent for a two-on-two match.</summary>
public class EventDoublesBattleSelectPresenter(EventDoublesBattleSelectView view) : MatchBattleSelectPresenterBase(view)
{
    readonly EventDoublesBattleSelectModel model = new();

    protected override IEnumerable<int> Starters => DoublesDeck.All.SelectMany(static deck => deck.StartingCards);
    protected override IEnumerable<string> Pictures =>
        [
            AssetDataLoad.GetEventDoublesBalloonStarplayerImagePath(),
            .. EventDoublesNpcNameController.PlatePaths,
            AssetDataLoad.GetEventDoublesBossLevelImagePath(),
            AssetDataLoad.GetEventDoublesLogoEventBattleImagePath(),
            AssetDataLoad.GetEventDoublesStarPlayerBackgroundImagePath(),
        ];

    protected override async Task Preload()
    {
        // The player may come back from the league.
        TemporaryVariable.Match.MatchType = Api.MatchType.EVENT_DOUBLES;
        // The list is empty, not null, if the event check fails or the server refuses, so the
        // steps below need no special case.
        var targets = DoublesEvent.Watch(this) ? await EventDoublesBattleSelectAPI() ?? [] : [];
        int kept = TemporaryVariable.EventDoubles.CurrentDeckNo;
        // The page that was already selected wins, then the deck last taken to a confirmation,
        // then the main deck. In both of the first two, -1 means none.
        Swipe.PageChangeNotAnimation(
            SelectPage != -1 ? SelectPage
            : kept != -1 ? kept
            : DoublesDeck.MainNumber
        );
        await PreloadAsset(PreloadImagePathList(targets));
        await UpdateView(targets);
        OnTap(view.Opponents.Tapped, CheckFillStartingMember);
        OnTap(view.FormationButton, () => Go(SceneConstants.EVENT_DOUBLES_CARD_DECK, new CardDeckArgs(Swipe.CurrentPage)));
        // Started last, because its loop ends at once unless an answer has already set IsStar.
        Run(RenewAfterStar);
    }

    /// <summary>The offered opponents; null after a refusal, of which the player has been told.</summary>
    async Task<LeagueTargetVO[]?> EventDoublesBattleSelectAPI()
    {
        var answer = await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleSelect(Lifetime, CallOptions.NoLoading);
        if (answer.Value is not { } offer)
            return null;
        // Must be stored before the opponents are shown, since the model derives each row's type
        // from IsStar.
        model.SetTimeData(offer.star_target_remain_time, ProxyBase.NowServerTime);
        return offer.battle_targets;
    }

    protected override async Task UpdateView(IReadOnlyList<LeagueTargetVO> targetList)
    {
        var targets = ByGrade(targetList);
        // The rows take their icons from the model, so these are loaded before the rows are made.
        await model.MatchUserCardIconPreload(SceneAssetManager!, targets, Lifetime);
        view.Opponents.Show(targets.Select(model.RowOf));
        view.SetStarActive(model.IsStar);
    }

    /// <summary>
    /// Runs on every frame, but the view rewrites the text only when the minute changes. Once the
    /// time is up, the seconds stay at 0 until a new answer changes IsStar.
    /// </summary>
    public override void Frame()
    {
        base.Frame();
        if (model.IsStar)
            view.SetRemainTimeText(EventDoublesBattleSelectModel.StarSeconds(ProxyBase.NowServerTime));
    }

    async Task RenewAfterStar(CancellationToken token)
    {
        // Each accepted answer sets IsStar anew, so the loop goes on if another star period
        // follows and ends otherwise.
        while (model.IsStar)
        {
            await DoublesEvent.WatchStar(token);
            // After a refusal the old opponents stay. The confirmation leads back from them, and the screen asks again.
            if (await EventDoublesBattleSelectAPI() is not { } targets)
                return;
            await UpdateView(targets);
        }
    }

    Task CheckFillStartingMember(OpponentRow row)
    {
        int deck = Swipe.CurrentPage;
        if (!DoublesDeck.Of(deck).CanPlay)
            return ShowPlayerWarningDialog(isEventDoubles: true);
        // Remembered only after the deck has passed the check, so a deck that cannot play does not
        // become the page to return to.
        TemporaryVariable.EventDoubles.CurrentDeckNo = deck;
        return ToBattleConfirm(deck, isEventDoubles: true, new DoublesConfirmArgs(row.Target, Assist, (ENpcType)row.NpcType));
    }
}
