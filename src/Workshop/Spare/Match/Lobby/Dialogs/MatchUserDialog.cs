/*
 * Shows an opponent's team and, if the player confirms, starts the league match. Offer opens the
 * dialog through ShowOpponent and waits for the answer. Start gives that answer only if the player
 * has enough MP, and then Offer hands deck, assist and opponent to LobbyFlow.
 */
using QV.Match.Lobby;

namespace QV.MatchBattleSelect;

/// <summary>An opponent's details, with a button that starts the league match against him.</summary>
public sealed class MatchUserDialog() : FrameDialog(nameof(MatchUserDialog), DialogSize.Large)
{
    const int MatchConsumeMp = 1;

    readonly OpponentSheet sheet = new(
        new("MATCH_USER_DIALOG_RANK", "MATCH_USER_DIALOG_TOTAL", "MATCH_USER_DIALOG_BENCH", StatusValues.DialogKeys),
        isPowerDark: true
    );
    readonly CommonPlayerInfoView commonPlayerInfo = new();
    LeagueTargetVO targetParameter = new();

    protected override float? ContentHeight => 552;

    protected override IReadOnlyList<INode> Content() => [sheet.At(Top), new MatchSkipSwitch().At(Bottom, 0, 12).With(commonPlayerInfo)];

    /// <summary>
    /// Subscribes once, for every opponent shown later: the handler reads targetParameter only when
    /// a card is held.
    /// </summary>
    protected override void OnCreated() =>
        OnTap(sheet.Starters.Held, slot => LobbyFlow.ShowOtherCard(targetParameter.starting_cards[slot], isEventDoubles: false));

    /// <summary>Ends when the player has closed the dialog or started the match.</summary>
    public async Task Offer(LeagueTargetVO target, AssistResponseVO assist, UDeckDO deck, bool isClassUp, CancellationToken token)
    {
        if (await AskFor(false, () => ShowOpponent(target), token))
            await LobbyFlow.StartMatch(
                LobbyFlow.LeagueArgs(deck, assist, target, MatchConsumeMp, isClassUp),
                LobbyFlow.VoiceOf(deck.CaptainCardId),
                token
            );
    }

    void ShowOpponent(LeagueTargetVO target)
    {
        // Stores the opponent for the card handler and fills the sheet with it in one step.
        sheet.Show(targetParameter = target);
        Show(Text("MATCH_USER_DIALOG_TITLE"), "", [Text("MATCH_BATTLE_CONFIRM_START"), Text("DIALOG_CLOSE")], Start, Hide);
    }

    void Start()
    {
        // Without a user the comparison with null is false, so this also leads to the notice about
        // missing MP. No answer is given in that case, and Offer goes on waiting.
        if (ProxyBase.User?.NowMp >= MatchConsumeMp)
            Answer(true);
        else
            commonPlayerInfo.ShowDialog(isMp: true, Lifetime, Text("MATCH_MP_LACK_DIALOG_TITLE")).Forget();
    }
}
