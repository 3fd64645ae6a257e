/*
 * Lays out the total power of both teams above one row for each of StatusValues.DialogKeys. The
 * keys, the value labels and the marks share one index, so a row is found by its position alone.
 * The parts are created once with the view; Show only overwrites their texts and signs and can be
 * called again for other teams.
 */
using QV.Match.Lobby;

namespace QV.MatchBattleConfirm;

/// <summary>Power and statuses of both teams, the player's at the left, with a mark on each side of a difference.</summary>
public sealed class StatusComparisonView : SceneView
{
    const string StatusZeros = "#1E4176";
    /// <summary>
    /// Row i starts at 123 + i * 54, the third one at 231. Four rows end at 339, within the 366
    /// that the confirmation page gives this view.
    /// </summary>
    const float RowHeight = 54;

    readonly Label userPower = Line("UserPower", "", Face.Head, Tone.Lemon, TextAlign.Right);
    readonly Label rivalPower = Line("RivalPower", "", Face.Head, Tone.Lemon);
    /// <summary>
    /// Right-aligned here and left-aligned for the rival, so that both numbers end at the title
    /// between them.
    /// </summary>
    readonly Label[] userValues = Values(TextAlign.Right);
    readonly Label[] rivalValues = Values(TextAlign.Left);

    public IReadOnlyList<CompareMark> UserMarks { get; } = Marks();
    public IReadOnlyList<CompareMark> RivalMarks { get; } = Marks();

    static Label[] Values(TextAlign align) => [.. StatusValues.DialogKeys.Select(_ => Line("Value", "", Face.Number, Tone.Paper, align))];

    /// <summary>
    /// The spread creates the marks at once. Build places the same objects that Show changes later;
    /// a lazy sequence would create new ones at each pass.
    /// </summary>
    static CompareMark[] Marks() => [.. StatusValues.DialogKeys.Select(static _ => new CompareMark())];

    static Label Title(string key) => Line("Title", Text(key), Face.Tag, Tone.Paper, TextAlign.Center);

    protected override SceneObject Build() =>
        Ground(
            "Comparison",
            Parts.Panel(),
            Tone.Ink,
            [
                Group(
                        "Power",
                        userPower.At(Left, 24, 0, 297, 72),
                        Title("MATCH_USER_DIALOG_TOTAL").At(Center, 0, 0, 120, 36),
                        rivalPower.At(Right, 24, 0, 297, 72)
                    )
                    .At(Top, 0, 27, h: 72),
                Image("Rule", Parts.Bar, Tone.Paper.Fade(0.2f)).At(Top, 0, 108, 708, 3),
                .. StatusValues.DialogKeys.Select(
                    (key, i) =>
                        Group(
                                key,
                                UserMarks[i].At(Left, 72),
                                userValues[i].At(Left, 126, 0, 156, 48),
                                Title(key).At(Center, 0, 0, 180, 36),
                                rivalValues[i].At(Right, 126, 0, 156, 48),
                                RivalMarks[i].At(Right, 72)
                            )
                            .At(Top, 0, 123 + i * RowHeight, h: RowHeight)
                ),
            ]
        );

    /// <summary>
    /// Zip stops at the shorter list of statuses. Neither may be dropped or reordered alone, and
    /// there must be a key for each pair, or the index leaves the arrays.
    /// </summary>
    public void Show(MatchBattleConfirmModelBase teams)
    {
        userPower.SetDigitalText(teams.UserPower, "D8", LobbyKit.NavyZeros);
        rivalPower.SetDigitalText(teams.Rival.power, "D8", LobbyKit.NavyZeros);
        foreach (var (i, (user, rival)) in teams.UserStatuses.Zip(teams.Rival.Statuses).Index())
        {
            userValues[i].SetDigitalText(user, "D5", StatusZeros);
            rivalValues[i].SetDigitalText(rival, "D5", StatusZeros);
            // The mark gets the whole difference: 1200 against 1000 gives 200 here and -200 for
            // the rival, a tie gives 0 on both sides.
            UserMarks[i].Sign = user - rival;
            RivalMarks[i].Sign = rival - user;
        }
    }
}
