/*
 * Draws one team's column in a comparison: captain, name, figures, four rates with marks, and
 * skills. ShowTeam fills the heading, with or without a rank. The static ShowRates turns one
 * SuccessRates into rows and gives each column its own half, so both columns have to be filled
 * together. Captain and Skills are public and are filled by the owner.
 */
using QV.Card;
using QV.Common;
using QV.Match.Lobby;
using static QV.Match.Lobby.LobbyKit;

namespace QV.MatchBattleSelect;

/// <summary>One side of a comparison of two teams: its leader, its chances and its skills. It is 702 wide.</summary>
public sealed class RatesColumn(string titleKey, Color color, int skills = 1) : SceneView
{
    /// <summary>
    /// The order must match the rows built in ShowRates, and the last entry must be the tension,
    /// which is written without a percent sign.
    /// </summary>
    static readonly string[] Rates = ["SHOT_SUCCESS_RATE", "CUT_SUCCESS_RATE", "SAVE_SUCCESS_RATE", "TENSION_VARIABLE"];

    public readonly CardImageSmallController Captain = new();
    public readonly SkillDataView[] Skills = [.. Enumerable.Range(0, skills).Select(static _ => new SkillDataView())];
    readonly Label userName = Written("Name", Face.Lead);
    readonly Label figures = Line("Figures", "", Face.Tag, Tone.Muted);
    readonly Label[] values = [.. Rates.Select(static _ => Line("Value", "", Face.Number, align: TextAlign.Right))];
    readonly CompareMark[] marks = [.. Rates.Select(static _ => new CompareMark())];

    /// <summary>
    /// The rows start at 165 and are 60 apart, so the fourth ends at 345 + 54 = 399, just above the
    /// skills at 411. Several skills are 108 apart and 102 high, while a single one can take 132.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            titleKey,
            [
                Captain.At(TopLeft, 6, 0, 105, 150),
                Tag("Side", Text(titleKey), color).At(TopLeft, 132, 6),
                userName.At(TopLeft, 132, 51, 360, 48),
                figures.At(TopLeft, 132, 105, 360, 36),
                .. Rates.Select(
                    (key, i) =>
                        Well(
                                key,
                                Line("Title", Text($"USER_INFO_DIALOG_{key}"), Face.Small).At(Left, 24, 0, 270, 36),
                                values[i].At(Right, 84, 0, 180, 48),
                                marks[i].At(Right, 24)
                            )
                            .At(Top, 0, 165 + i * 60, h: 54)
                ),
                .. Skills.Select((skill, i) => skill.At(Top, 0, 411 + i * 108, h: skills == 1 ? 132 : 102)),
            ]
        );

    public void ShowTeam(string name, int rank, int power)
    {
        userName.Text = name;
        figures.Text = $"{Text("USER_INFO_DIALOG_RANK")} {rank}　{Text("USER_INFO_DIALOG_TOTAL")} {power}";
    }

    public void ShowTeam(string name, int power)
    {
        userName.Text = name;
        // Writes the padded number first, because the next line reads the finished text back and
        // puts the title before it.
        figures.SetDigitalText(power, "D9", PaleZeros);
        figures.Text = $"{Text("USER_INFO_DIALOG_TOTAL")} {figures.Text}";
    }

    public static void ShowRates(RatesColumn user, RatesColumn rival, SuccessRates rates)
    {
        // The second row, the cuts, is what the other side's shots leave over. With shots of 40
        // for the player and 70 for the opponent, the player cuts 30 and the opponent 60.
        var shoot = rates.ShootSuccessRate;
        (float User, float Rival)[] rows =
        [
            shoot,
            (MathF.Round(100 - shoot.Rival), MathF.Round(100 - shoot.User)),
            rates.SaveSuccessRate,
            rates.TensionFluctuationRate,
        ];
        // Equal values count for the opponent.
        user.ShowRates(rows.Select(static row => (row.User, row.User > row.Rival)));
        rival.ShowRates(rows.Select(static row => (row.Rival, row.User <= row.Rival)));
    }

    /// <summary>
    /// Three rates in percent, then the change of tension. For very different teams the rates exceed 0 and 100, and are limited to that
    /// range.
    /// </summary>
    void ShowRates(IEnumerable<(float Value, bool IsHigher)> rows)
    {
        foreach (var (i, (value, isHigher)) in rows.Index())
        {
            // Only the text is rounded and limited; the marks compare the values before that. With
            // 50.4 against 49.6 both sides show 50%, yet the marks differ.
            int whole = (int)MathF.Round(value);
            if (i == values.Length - 1)
                values[i].SetDigitalText(whole, "D5", PaleZeros);
            else
                values[i].Text = $"{Math.Clamp(whole, 0, 100)}%";
            marks[i].Sign = isHigher ? 1 : -1;
        }
    }
}
