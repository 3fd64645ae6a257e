using QV.MatchBattleConfirm;
using QV.MatchBattleSelect;
using QV.Temporary;

namespace QV.Tools;

/// <summary>Tells a screen before a match to request its arguments itself.</summary>
public sealed record LeagueSampleArgs : SceneArgs;

/// <summary>An assist and an opponent that the server offers, for screens that are opened directly.</summary>
public static class LeagueSamples
{
    public static bool AreWanted => SceneTransitioner.Instance.Args is LeagueSampleArgs;

    public static async Task<AssistResponseVO> Assist(CancellationToken token) =>
        (await MatchAssistSelectProxy.Instance.MatchAssistSelectRequest(token)).Demand()[0];

    /// <summary>The strongest opponent, with names of the maximum length.</summary>
    public static async Task<LeagueTargetVO> Opponent(CancellationToken token)
    {
        var rival = (await MatchBattleSelectProxy.Instance.MatchBattleSelect(token)).Demand().MaxBy(static target => target.target_grade)!;
        rival.user_name = "向こう岸から来た十一人目の男";
        rival.deck_name = "向こう岸イレブン引く六と愉快な控えの選手たち";
        return rival;
    }
}

public sealed class SampleBattleSelect(MatchBattleSelectView view) : MatchBattleSelectPresenter(view)
{
    protected override async Task Initialize()
    {
        TemporaryVariable.Match.MatchType = Api.MatchType.LEAGUE;
        KeepArgs(this, new MatchBattleSelectArgs(await LeagueSamples.Assist(Lifetime)));
        await base.Initialize();
    }
}

/// <summary>Also chooses the main deck, as the opponent selection does.</summary>
public sealed class SampleBattleConfirm(MatchBattleConfirmView view) : MatchBattleConfirmPresenter(view)
{
    protected override async Task Initialize()
    {
        var opponent = LeagueSamples.Opponent(Lifetime);
        var helper = LeagueSamples.Assist(Lifetime);
        var rival = await opponent;
        var assist = await helper;
        var user = ProxyBase.User!;
        TemporaryVariable.Match.MatchType = Api.MatchType.LEAGUE;
        TemporaryVariable.Match.CurrentDeckNo = user.MainDeckNumber;
        KeepArgs(this, new MatchBattleConfirmArgs(rival, assist, Tables.IsClassUpBattle(user.LeagueClassId, user.LeaguePoint)));
        await base.Initialize();
    }
}
