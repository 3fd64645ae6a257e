using QV.Temporary;

namespace QV.Match.Lobby;

/// <summary>The two-on-two event that the player is in, and the way home when it ends.</summary>
public static class DoublesEvent
{
    /// <summary>Links from news and missions choose no event: they mean the one that is on now.</summary>
    public static int Id
    {
        get
        {
            var memory = TemporaryVariable.EventDoubles;
            if (memory.EventId == 0)
                memory.EventId =
                    QVConstants
                        .StoryEvent.GetCheckOpenAndCloseDyaMasterList()
                        .FirstOrDefault(static row => (EventKind)row.EventType == EventKind.Doubles)
                        ?.Id
                    ?? 0;
            return memory.EventId;
        }
    }

    public static EventMaster? Master => DatabaseManager.Instance.EventMasterTable.FindById(Id);

    public static EventPhase Phase => Master is { } row ? EventRules.PhaseOf(row, ProxyBase.NowServerTime) : EventPhase.None;

    /// <summary>No dialog, help, request or change of screen is under way that a notice would interrupt.</summary>
    public static bool IsScreenCalm =>
        App.Current.IsSettled
        && QVSystemScene.GetInstance() is { IsTransition: false, IsTutorialRunning: false, GetBackButtonVisible: true }
        && !DialogManager.Instance.IsShow
        && !ProxyBase.IsLeaving;

    /// <summary>Leads home from this screen as soon as the event ends. False when it has ended already.</summary>
    /// <param name="showsResults">The screen can also be opened while the places are counted, and until the event closes.</param>
    public static bool Watch(Component screen, bool showsResults = false)
    {
        var shown = Master;
        var last = Period.Read(showsResults && Phase != EventPhase.Open ? shown?.CloseAt : shown?.EndAt);
        bool isOn = showsResults ? Phase != EventPhase.None : Phase == EventPhase.Open;
        screen.Run(async token =>
        {
            await Wait.Until(() => (!isOn || ProxyBase.NowServerTime > last) && screen.IsRunning && IsScreenCalm, token);
            await TellEnd(token);
        });
        return isOn;
    }

    /// <summary>The offered opponents are stars whose time is over, or ends within this many seconds.</summary>
    public static bool HasStarLeft(int within = 0) =>
        ProxyBase.NowServerTime.AddSeconds(within) >= TemporaryVariable.EventDoubles.StarUntil;

    /// <summary>Ends when the star opponents have left and the player has read the notice.</summary>
    public static async Task WatchStar(CancellationToken token)
    {
        await Wait.Until(static () => HasStarLeft() && IsScreenCalm, token);
        await TellStarLeft(token);
    }

    public static Task TellStarLeft(CancellationToken token) =>
        Dialogs.Tell(Text("EVENT_DOUBLES_SELECT_REMAIN_DIALOG_TITLE"), Text("EVENT_DOUBLES_SELECT_REMAIN_DIALOG_DESCRIPTION"), token);

    /// <summary>Gives a player without an event deck a first pair. A refusal is not shown: the next visit tries again.</summary>
    public static async Task FormFirstDeck(CancellationToken token)
    {
        if (DeckUtility.IsEventDoublesDeckInfo(1) || ProxyBase.IsLeaving)
            return;
        await EventDoublesDeckProxy.Instance.EventDoublesDeckEdit(
            new()
            {
                number = 1,
                name = "デッキ１",
                starting_card_ids = FirstPair(ProxyBase.Data!),
                bench_card_ids = new int[QVConstants.Match.InGame.EVENT_TEAM_BENCH_MAX],
            },
            token,
            CallOptions.OwnErrors | CallOptions.NoLoading
        );
    }

    /// <summary>Two cards of different characters, and starters of the main deck if it has any.</summary>
    public static int[] FirstPair(UserGetDO player)
    {
        var starters = DeckUtility.GetDeckInfo(player.UserData!.MainDeckNumber)?.StartingMemberCardIdList ?? [];
        return
        [
            .. player
                .Card.Values.Where(static card => card.VO.is_storage == 0)
                .OrderBy(card => starters.Contains(card.CardId) ? starters.IndexOf(card.CardId) : starters.Count)
                .DistinctBy(static card => card.MstCard?.CharacterId)
                .Select(static card => card.CardId)
                .Concat([0, 0])
                .Take(QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX),
        ];
    }

    public static async Task TellEnd(CancellationToken token)
    {
        await Dialogs.Tell(Text("EVENT_DOUBLES_END_TITLE"), Text("EVENT_DOUBLES_END_BODY"), token, Text("EVENT_DOUBLES_END_BUTTON"));
        await Go(SceneConstants.HOME);
    }
}
