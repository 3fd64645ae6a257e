/*
 * Draws one deck as a page: name, total power, bench marks, the starters and the assist's card.
 * Build lays the parts out once, and SetTeamInfo fills them and can be called again with another
 * deck or assist. Both arguments may be null, and the page then shows empty places instead of
 * keeping old contents.
 */
using QV.Card;
using QV.Match.Lobby;
using QV.MatchBattleConfirm;
using static QV.QVConstants.Match.InGame;

namespace QV.MatchBattleSelect;

/// <summary>One page of the deck pager: a deck, and the assist who would join it.</summary>
public sealed class TeamInfo(int number, int starters = TEAM_MEMBER_MAX, int benchPlaces = TEAM_BENCH_MAX) : SceneView
{
    public const float Width = 870;
    public const float Height = 480;

    readonly Label teamName = Written("Name", Face.Title);
    readonly PowerPlate power = new("TEAM_ORGANIZATION_OVERALL_TITLE", "D8", isDark: true);
    readonly BenchPips bench = new("TEAM_ORGANIZATION_BENCH_TITLE", benchPlaces);
    /// <summary>
    /// The number of icons is fixed here, and SetTeamInfo reads one starter from the deck for each
    /// of them.
    /// </summary>
    readonly CardImageSmallController[] charaIconList =
    [
        .. Enumerable.Range(0, starters).Select(static _ => new CardImageSmallController()),
    ];

    /// <summary>
    /// Public because the selection view merges the taps on this icon from all pages.
    /// </summary>
    public CardImageSmallController AssistIcon { get; } = new($"Assist{number}");

    protected override SceneObject Build() =>
        Group(
            $"Team{number}",
            Ground(
                    "Sheet",
                    Parts.Panel(32, 1),
                    Tone.Paper,
                    teamName.At(TopLeft, 36, 15, 780, 60),
                    Untouchable(Across(12, [.. charaIconList.Select(static icon => icon.WithSize(138, 197))])).At(Top, 0, 81, h: 197),
                    power.At(BottomLeft, 30, 96, 480, 72),
                    bench.At(BottomLeft, 30, 21, 480, 66),
                    Ground(
                            "Assist",
                            Parts.Panel(21, 0),
                            Tone.Pale,
                            Icon("Icon", "friends", Tone.Deep).At(Left, 57, 21, 54, 54),
                            Line("Title", Text("BATTLE_SELECT_ASSIST"), Face.Tag, Tone.Deep, TextAlign.Center).At(Left, 12, -30, 144, 36),
                            AssistIcon.At(Right, 30, 0, 94, 135)
                        )
                        .At(BottomRight, 30, 21, 294, 147)
                )
                .At(Fill, 9, 6)
        );

    /// <param name="deck">None shows an empty page.</param>
    public void SetTeamInfo(DisplayDeckInfo? deck, AssistResponseVO? assist)
    {
        var helper = assist?.captain_card_info;
        teamName.Text = deck?.Name ?? $"{Text("BATTLE_SELECT_TEAM")}{number}";
        // The assist's power counts only with a deck: 1000 and 200 show 1200, but no deck shows 0
        // even with an assist.
        power.Show(deck == null ? 0 : deck.Power + (helper?.Power ?? 0));
        bench.Show(deck?.BenchMemberCardIdList ?? []);
        foreach (var (i, icon) in charaIconList.Index())
        {
            // The deck's list needs an entry for each icon, since a shorter one would throw here.
            // A missing deck gives id 0.
            var card = CardMaster.GetUserCardDO(deck?.StartingMemberCardIdList[i] ?? 0);
            ShowCard(icon, card?.CardId ?? 0, card?.CardLevel ?? 0, card?.ImageType ?? 0);
            // CaptainNumber counts from 1, so 1 marks the icon at index 0. An empty place gets no
            // mark.
            icon.ShowCaptainMark(card != null && deck?.CaptainNumber == i + 1);
        }
        ShowCard(AssistIcon, helper?.card_id ?? 0, helper?.card_level ?? 0, helper?.image_type ?? 0);
    }

    static void ShowCard(CardImageSmallController icon, int cardId, int level, int imageType)
    {
        icon.InitWithLevel(cardId, level, imageType);
        icon.SetSubDeckStoryEventIcon(cardId);
    }
}
