using QV.Loading;
using QV.Match.Lobby;
using QV.Temporary;

namespace QV.MatchBattleSelect;

/// <summary>The opponent selection of league and event: arguments, deck pager, and the way to the confirmation.</summary>
public abstract class MatchBattleSelectPresenterBase(MatchBattleSelectViewBase view) : LobbySceneBase
{
    protected AssistResponseVO? Assist { get; private set; }

    /// <summary>The deck that the arguments ask for, or -1.</summary>
    protected int SelectPage { get; private set; } = -1;

    protected SwipeController Swipe => view.SwipeController;

    /// <summary>Fetches and shows the opponents, and turns the pager to the wanted page.</summary>
    protected abstract Task Preload();

    /// <summary>The starters of the player's decks.</summary>
    protected abstract IEnumerable<int> Starters { get; }

    /// <summary>What the screen shows besides cards.</summary>
    protected abstract IEnumerable<string> Pictures { get; }

    protected abstract Task UpdateView(IReadOnlyList<LeagueTargetVO> targetList);

    protected override async Task Initialize()
    {
        (Assist, SelectPage) = ArgsAs<MatchBattleSelectArgs>();
        On(Swipe.Pages, view.ShowPage);
        await Preload();
        view.SetTeamInfo(Assist);
        foreach (var (i, toggle) in view.DeckNumberToggles.Index())
            On(toggle.Changes, () => ChangeToggle(i + 1));
        OnTap(view.LeftButton, () => Swipe.PageChange(Swipe.CurrentPage - 1));
        OnTap(view.RightButton, () => Swipe.PageChange(Swipe.CurrentPage + 1));
        OnTap(view.AssistTaps, _ => GoBack());
    }

    protected IReadOnlyList<string> PreloadImagePathList(IReadOnlyList<LeagueTargetVO> targetList)
    {
        var preloader = new CardSmallIconPreloader(SceneAssetManager!);
        foreach (int cardId in Starters)
            preloader.AppendIconImage(cardId);
        if (Assist?.captain_card_info is { } card)
            preloader.AppendIconImage(card.card_id, isUseUserCard: false, card.image_type);
        foreach (var target in targetList)
            preloader.AppendIconImage(target.captain_card_id, isUseUserCard: false, target.captain_card_image_type);
        preloader.AppendImage(Pictures);
        return preloader.PreloadPaths;
    }

    void ChangeToggle(int page)
    {
        if (Swipe.IsAnimation)
        {
            view.ShowPage(Swipe.CurrentPage);
            return;
        }
        Swipe.PageChange(page);
        UiHooks.Click();
    }

    /// <summary>The strongest first; equal grades keep the server's order.</summary>
    protected static LeagueTargetVO[] ByGrade(IEnumerable<LeagueTargetVO> targets) =>
        [.. targets.OrderByDescending(static target => target.target_grade)];

    protected static Task ToBattleConfirm(int deckNumber, bool isEventDoubles, SceneArgs args)
    {
        TemporaryVariable.Match.CurrentDeckNo = deckNumber;
        return Go(isEventDoubles ? SceneConstants.EVENT_DOUBLES_BATTLE_CONFIRM : SceneConstants.MATCH_BATTLE_CONFIRM, args);
    }

    protected Task ShowPlayerWarningDialog(bool isEventDoubles) => view.WarningDialog.Tell(isEventDoubles, Lifetime);
}
