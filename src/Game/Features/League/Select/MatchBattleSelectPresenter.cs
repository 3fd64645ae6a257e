/*
 * Loads the league opponents, shows them and leads to the confirmation of the match. Preload
 * fetches the targets, makes the model and the refresh, fills the view and connects the taps last,
 * because the handlers use both fields. New opponents arrive through Refresh, and both ways end in
 * UpdateView, which preloads card icons before it builds the rows. The deck is whichever page the
 * swipe stands on at the tap.
 */
using QV.League;
using QV.Match.Lobby;
using QV.MatchBattleConfirm;
using QV.Temporary;

namespace QV.MatchBattleSelect;

/// <summary>The choice of deck and opponent for a league match.</summary>
public class MatchBattleSelectPresenter(MatchBattleSelectView view) : MatchBattleSelectPresenterBase(view)
{
    const string RenewKey = "MATCH_BATTLE_SELECT_RENEW_DIALOG_";
    static readonly RefreshTexts RefreshTexts = new(
        RenewKey + "TITLE",
        "MATCH_SELECT_WAIT_DIALOG_BODY",
        "MATCH_SELECT_WAIT_DIALOG_OK",
        RenewKey + "BODY",
        RenewKey + "OK",
        RenewKey + "NO"
    );
    MatchBattleSelectModel model = null!;
    ListRefresh refresh = null!;

    protected override IEnumerable<int> Starters => ProxyBase.Data!.Deck.Values.SelectMany(static deck => deck.StartingMemberCardIdList);
    /// <summary>
    /// Reads the model, so it must not be enumerated before Preload has made it.
    /// </summary>
    protected override IEnumerable<string> Pictures => [LeagueClassInfo.GetPath(model.Standing.ClassId)];

    static MatchBattleSelectProxy Proxy => MatchBattleSelectProxy.Instance;

    protected override async Task Preload()
    {
        var targets = DemandOrLeave(await Proxy.MatchBattleSelect(Lifetime, CallOptions.NoLoading | CallOptions.OwnErrors));
        var user = ProxyBase.User!;
        model = new(LeagueStanding.Of(Tables, user.LeagueClassId, user.LeaguePoint));
        await PreloadAsset(PreloadImagePathList(targets));

        // A page of -1 means that none is chosen: SelectPage comes first, then the deck number
        // kept between scenes, then the player's main deck. The tutorial takes the main deck in
        // any case.
        int page = SelectPage != -1 ? SelectPage : TemporaryVariable.Match.CurrentDeckNo;
        Swipe.PageChangeNotAnimation(UserProxy.IsTutorial || page == -1 ? user.MainDeckNumber : page);
        // The setting is multiplied by 60, so a value of 5 gives an interval of 300.
        int interval = 60 * Tables.LeagueSetting(QVConstants.MatchBattleSelect.REFRESH_BATTLE_TARGETS_INTERBAL, 5);
        refresh = new(view.UpdateButton, model, QVConstants.MatchBattleSelect.MATCH_BATTLE_SELECT_REFRESH_KEY, interval, RefreshTexts);
        view.Standing.Show(model.Standing);
        await UpdateView(targets);
        LobbyFlow.NextTutorial();

        OnTap(view.Chosen, CheckFillStartingMember);
        OnTap(view.UpdateButton.Button, Refresh);
        OnTap(view.FormationButton, () => Go(SceneConstants.CARD_DECK, new CardDeckArgs(Swipe.CurrentPage)));
    }

    protected override async Task UpdateView(IReadOnlyList<LeagueTargetVO> targetList)
    {
        var opponents = ByGrade(targetList);
        await model.MatchUserCardIconPreload(SceneAssetManager!, opponents, Lifetime);
        ShowOpponents(opponents);
    }

    void ShowOpponents(IEnumerable<LeagueTargetVO> opponents) => view.ShowOpponents([.. opponents.Select(model.RowOf)], model.Standing);

    Task CheckFillStartingMember(OpponentRow row)
    {
        // Read once, so that the deck that is checked is also the one taken to the confirmation.
        int deck = Swipe.CurrentPage;
        if (!DeckUtility.IsFillStartingMember(deck))
            return ShowPlayerWarningDialog(isEventDoubles: false);
        // Reached only with a full starting lineup; the warning above returns first, and the
        // tutorial does not move on.
        LobbyFlow.NextTutorial();
        return ToBattleConfirm(
            deck,
            isEventDoubles: false,
            new MatchBattleConfirmArgs(row.Target, Assist, model.Standing.IsClassUp, row.NpcType)
        );
    }

    async Task Refresh()
    {
        // Without a new list the opponents on screen stay as they are.
        if (await refresh.Ask(() => Proxy.MatchBattleSelectRefresh(Lifetime), Lifetime) is not { } targets)
            return;
        // The server has dropped the old opponents, so the new ones show before their icons are preloaded.
        ShowOpponents(ByGrade(targets));
        // Builds the rows a second time, because RowOf picks up the card icons at the moment it
        // runs and they are preloaded only here.
        await UpdateView(targets);
    }

    protected override void OnDestroyed()
    {
        // The model is still null when the scene is destroyed before Preload has made it.
        model?.Release();
        base.OnDestroyed();
    }
}
