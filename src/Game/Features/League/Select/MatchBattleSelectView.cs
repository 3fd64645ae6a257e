/*
 * Lays out the opponent choice with the league standing, the deck pages and the refresh button.
 * The ordinary list and the class-up panel take turns in the same screen, and ShowOpponents
 * decides which is active. Their taps are merged into Chosen, so the presenter need not know which
 * of them was used.
 */
using QV.CardDeck;
using QV.League;
using QV.MatchBattleConfirm;
using R3;

namespace QV.MatchBattleSelect;

public sealed class MatchBattleSelectView()
    : MatchBattleSelectViewBase(
        [.. Enumerable.Range(1, CardDeckMessage.DECK_PAGE_MAX_PAGE).Select(static number => new TeamInfo(number))],
        static () => new MatchUserInfo()
    )
{
    public readonly RefreshButton UpdateButton = new();
    public readonly LeagueStandingView Standing = new(
        "BATTLE_SELECT",
        174,
        static points => $"{points.ToStringThousandSeparator()}<size=20> Pt</size>"
    );

    readonly ClassUpPanel classUpObject = new();

    /// <summary>The opponent whose match button is tapped.</summary>
    public Observable<OpponentRow> Chosen => Opponents.Tapped.Merge(classUpObject.Tapped);

    protected override SceneObject Build() =>
        SelectPage("MatchBattleSelect", Standing, classUpObject.At(Right, 0, -3, 906, 750), Foot(UpdateButton.At(Left, 828, 0, 420, 105)));

    public override void SetTeamInfo(AssistResponseVO? assist)
    {
        // Pages count from 0 and decks from 1, so page 0 shows deck 1. A deck that is not found
        // gives its page null.
        foreach (var (i, page) in TeamInfoList.Index())
            page.SetTeamInfo(DeckUtility.GetDeckInfo(i + 1) is { } deck ? new DisplayDeckInfo(deck) : null, assist);
    }

    /// <summary>When a class-up battle is due, the last opponent alone is shown.</summary>
    public void ShowOpponents(IReadOnlyList<OpponentRow> rows, LeagueStanding standing)
    {
        // An empty list falls back to the ordinary view, which also keeps rows[^1] below from
        // failing.
        bool isClassUp = standing.IsClassUp && rows.Count > 0;
        classUpObject.Object.IsActive = isClassUp;
        NormalObject.IsActive = !isClassUp;
        if (isClassUp)
            classUpObject.Show(rows[^1], standing.ClassId);
        else
            Opponents.Show(rows);
    }
}
