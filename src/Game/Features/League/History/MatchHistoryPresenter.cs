/*
 * Loads the league history, then that of an open event, preloads the captain icons of the league
 * rows and only then fills the view. ShowTab switches between the two lists and stores the tab in
 * the scene's arguments, from which Initialize reads it on the way back. Taps on a league row open
 * the dialog, those on an event row go through a hook to another screen.
 */
using QV.Loading;
using QV.Match.Lobby;

namespace QV.MatchHistory;

/// <summary>The player's last league matches and, while a two-on-two event is open, those of the event.</summary>
public sealed class MatchHistoryPresenter(MatchHistoryView view) : LobbySceneBase
{
    const int MostMatches = 100;

    protected override async Task Initialize()
    {
        // After a failure, of which the player has been told, the screen stays open without rows.
        if (await MatchHistoryProxy.Instance.MatchHistory(1, MostMatches, Lifetime) is not { Value: { } league })
            return;
        // An id of 0 stands for no open event of this kind.
        int eventId =
            QVConstants
                .StoryEvent.GetCheckOpenAndCloseDyaMasterList()
                .FirstOrDefault(static row => (EventKind)row.EventType == EventKind.Doubles)
                ?.Id
            ?? 0;
        // Null without an event and also when its history has no value; the league list is then
        // shown alone.
        var eventMatches = eventId == 0 ? null : (await EventHistoryProxy.Instance.EventHistory(eventId, Lifetime)).Value;

        var preloader = new CardSmallIconPreloader(SceneAssetManager!);
        foreach (var match in league.battle_history_list)
            preloader.AppendIconImage(match.captain_card_id, isUseUserCard: false);
        await PreloadAsset(preloader.PreloadPaths);

        // Without event matches the stored tab is ignored, because ShowTab(1) would pass a null
        // list to the view.
        int first = eventMatches == null ? 0 : ArgsAs<MatchHistoryArgs>().Tab;
        // The toggle is set and the list shown by hand before the subscription below, which serves
        // later choices.
        view.Kinds.GetToggles()[first].IsOn = true;
        ShowTab(first);
        view.Kinds.Object.IsActive = eventMatches != null;
        On(view.Kinds.Chosen, ShowTab);
        OnTap(view.LeagueMatches.Tapped, match => view.TargetDialog.Tell(match, Lifetime));
        OnTap(view.EventMatches.Tapped, ShowEventOpponent);

        void ShowTab(int tab)
        {
            // The cards of an event opponent lead to another screen, and back.
            KeepArgs(this, new MatchHistoryArgs(tab));
            if (tab == 0)
                view.Show(view.LeagueMatches, league.battle_history_list, league.total_win_count);
            else
                view.Show(view.EventMatches, eventMatches!, EventWins(eventId));
        }
    }

    /// <summary>
    /// Zero as long as the player has no record for this event.
    /// </summary>
    static int EventWins(int eventId) => ProxyBase.Data!.EventDoubles.Values.FirstOrDefault(row => row.EventId == eventId)?.WinCount ?? 0;

    async Task ShowEventOpponent(EventHistoryDataVO match)
    {
        // A tap does nothing if the opponent's master row is missing or no hook is set.
        if (
            Tables.EventDoublesNpcMasterTable.FindById(match.event_npc_id) is { } npc
            && LobbyHooks.Instance.ShowDoublesOpponent is { } show
        )
            await show(match.battle_target, npc.NpcType, Lifetime);
    }
}
