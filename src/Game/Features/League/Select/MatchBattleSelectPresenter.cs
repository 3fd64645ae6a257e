using QV.League;
using QV.Loading;
using QV.Match.Lobby;
using QV.Temporary;

namespace QV.MatchBattleSelect;

/// <summary>The choice of deck and opponent for a league match.</summary>
public class MatchBattleSelectPresenter(MatchBattleSelectView view) : MatchBattleSelectPresenterBase(view)
{
    const string RefreshKey = QVConstants.MatchBattleSelect.MATCH_BATTLE_SELECT_REFRESH_KEY;
    MatchBattleSelectModel model = null!;

    static int RefreshSeconds => 60 * Tables.LeagueSetting(QVConstants.MatchBattleSelect.REFRESH_BATTLE_TARGETS_INTERBAL, 5);
    static MatchBattleSelectProxy Proxy => MatchBattleSelectProxy.Instance;

    protected override async Task Preload()
    {
        var targets = DemandOrLeave(await Proxy.MatchBattleSelect(Lifetime, CallOptions.NoLoading | CallOptions.OwnErrors));
        var user = ProxyBase.User!;
        model = new(LeagueStanding.Of(Tables, user.LeagueClassId, user.LeaguePoint));
        await PreloadAsset(PreloadImagePathList(targets));

        int page = SelectPage != -1 ? SelectPage : TemporaryVariable.Match.CurrentDeckNo;
        Swipe.PageChangeNotAnimation(UserProxy.IsTutorial || page == -1 ? user.MainDeckNumber : page);
        On(
            model.EndCountDownObservable,
            () =>
            {
                view.UpdateButton.IsWaiting = false;
            }
        );
        StartCountdown();
        view.Standing.Show(model.Standing);
        await UpdateView(targets);
        LobbyFlow.NextTutorial();

        OnTap(view.Chosen, CheckFillStartingMember);
        OnTap(view.UpdateButton.Button, Refresh);
        OnTap(view.FormationTaps, _ => Go(SceneConstants.CARD_DECK, new CardDeckArgs(Swipe.CurrentPage)));
    }

    protected override IReadOnlyList<string> PreloadImagePathList(IReadOnlyList<LeagueTargetVO> targetList)
    {
        var preloader = new CardSmallIconPreloader(SceneAssetManager!);
        foreach (int cardId in ProxyBase.Data!.Deck.Values.SelectMany(static deck => deck.StartingMemberCardIdList))
            preloader.AppendIconImage(cardId);
        if (Assist?.captain_card_info is { } card)
            preloader.AppendIconImage(card.card_id, isUseUserCard: false, card.image_type);
        foreach (var target in targetList)
            preloader.AppendIconImage(target.captain_card_id, isUseUserCard: false, target.captain_card_image_type);
        preloader.AppendImage(LeagueClassInfo.GetPath(model.Standing.ClassId));
        return preloader.PreloadPaths;
    }

    protected override async Task UpdateView(IReadOnlyList<LeagueTargetVO> targetList)
    {
        var targets = ByGrade(targetList);
        await model.MatchUserCardIconPreload(SceneAssetManager!, targets, Lifetime);
        view.ShowOpponents([.. targets.Select(model.RowOf)], model.Standing);
    }

    Task CheckFillStartingMember(OpponentRow row)
    {
        int deck = Swipe.CurrentPage;
        if (!DeckUtility.IsFillStartingMember(deck))
            return ShowPlayerWarningDialog(isEventDoubles: false);
        LobbyFlow.NextTutorial();
        return ToBattleConfirm(
            deck,
            isEventDoubles: false,
            new MatchBattleConfirmArgs(row.Target, Assist, model.Standing.IsClassUp, row.NpcType)
        );
    }

    void StartCountdown()
    {
        view.UpdateButton.IsWaiting = true;
        model.SetCountdownTimer(RefreshInterval.RefreshRemainCount(RefreshSeconds, RefreshKey));
    }

    async Task Refresh()
    {
        const string renew = "MATCH_BATTLE_SELECT_RENEW_DIALOG";
        string title = Text($"{renew}_TITLE");
        if (RefreshInterval.RefreshRemainCount(RefreshSeconds, RefreshKey) is > 0 and var left)
        {
            await Dialogs.Tell(title, Text("MATCH_SELECT_WAIT_DIALOG_BODY", left), Lifetime, Text("MATCH_SELECT_WAIT_DIALOG_OK"));
            return;
        }
        if (
            !await Dialogs.Confirm(title, Text($"{renew}_BODY", RefreshSeconds), Lifetime, Text($"{renew}_OK"), Text($"{renew}_NO"))
            || await Proxy.MatchBattleSelectRefresh(Lifetime) is not { IsOk: true } answer
        )
            return;
        RefreshInterval.Start(RefreshKey);
        StartCountdown();
        // The server has dropped the old opponents, so the new ones show before their icons are preloaded.
        view.ShowOpponents([.. ByGrade(answer.Value).Select(model.RowOf)], model.Standing);
        await UpdateView(answer.Value);
    }

    protected override void OnDestroyed()
    {
        model?.Release();
        base.OnDestroyed();
    }
}
