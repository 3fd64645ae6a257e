/*
 * Presents one opponent on a sheet with fixed places, filled from a single LeagueTargetVO. The
 * parts are made once as fields, Build places them, and Show only passes new values on, so that a
 * later call replaces what an earlier one showed.
 */
using QV.Common;
using static QV.Match.Lobby.LobbyKit;

namespace QV.Match.Lobby;

/// <summary>All about one opponent, as the content of a large dialog. Natural size 1260 x 480.</summary>
/// <param name="isPowerDark">The overall power stands on a navy plate.</param>
public sealed class OpponentSheet(OpponentSheet.Captions captions, bool isPowerDark) : SceneView
{
    /// <summary>The keys of the texts.</summary>
    public sealed record Captions(string Rank, string Overall, string Bench, IReadOnlyList<string> Statuses);

    readonly Label userName = Written("Name", Face.Title);
    readonly Label rank = Line("Rank", "", Face.Number, Tone.Deep);
    readonly GradeMark grade = new();
    readonly PowerPlate power = new(captions.Overall, "D8", isPowerDark);
    readonly StatusValues statuses = new(captions.Statuses, 810, WhiteZeros);
    readonly BenchPips bench = new(captions.Bench);
    readonly SkillDataView skill = new() { IsHigh = true };

    public StarterRow Starters { get; } = new("Starter", 144);

    /// <summary>
    /// Two columns of 810 and 420 leave a gap of 30 in the width of 1260. The middle row spans 150
    /// to 360 and the bottom row 390 to 462, which leaves the same 30 between them.
    /// </summary>
    protected override SceneObject Build() =>
        Sized(
            "Opponent",
            new(1260, 480),
            grade.At(TopLeft),
            Caption(captions.Rank).At(TopLeft, 129, 12, 72, 36),
            rank.At(TopLeft, 204, 6, 120, 45),
            userName.At(TopLeft, 129, 48, 660, 60),
            power.At(TopRight, 0, 27, 420, 78),
            Starters.At(TopLeft, 0, 150, 810, 210),
            skill.At(TopRight, 0, 150, 420, 210),
            statuses.At(BottomLeft, 0, 18),
            bench.At(BottomRight, 0, 18, 420, 72)
        );

    public void Show(LeagueTargetVO target)
    {
        userName.Text = target.user_name;
        rank.Text = $"{target.user_rank}";
        grade.Show(target.target_grade);
        power.Show(target.power);
        // The captain is matched by card id; if no starter has that id, no card gets the mark.
        Starters.Show(target.starting_cards, target.captain_card_id);
        skill.ShowCaptainSkill(target.CaptainCard);
        statuses.Show(target.Statuses);
        bench.Show(target.bench_cards.Select(static card => card.card_id));
    }
}
