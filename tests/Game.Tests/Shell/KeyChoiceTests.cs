using QV;

namespace Game.Tests.Shell;

/// <summary>
/// Each case is a small map, with a / between its lines. A letter is an object, as large as the part of the map that it spans. R, S and T,
/// with i and j on them, are rows of a list; y is a yellow button, f a first and x a last choice, c chosen, o and p loose, b leads back and d
/// deletes something.
/// </summary>
public sealed class KeyChoiceTests : GameTest
{
    const float Cell = 100;

    static List<KeySpot> Read(string map)
    {
        var lines = map.Split('/');
        var cells = lines
            .SelectMany((line, y) => line.Select((letter, x) => (letter, x, y: lines.Length - 1 - y)))
            .ToLookup(static cell => cell.letter);
        Rect BoxOf(string letters)
        {
            var own = letters.SelectMany(letter => cells[letter]).ToArray();
            var low = new Vector2(own.Min(static cell => cell.x), own.Min(static cell => cell.y));
            var high = new Vector2(own.Max(static cell => cell.x) + 1, own.Max(static cell => cell.y) + 1);
            return Rect.Between(low * Cell + Vector2.One, high * Cell - Vector2.One);
        }
        return
        [
            .. cells
                .Select(static same => same.Key)
                .Where(char.IsLetter)
                .Select(letter => new KeySpot(SceneObject.Flat($"{letter}"), BoxOf($"{letter}"))
                {
                    List = "RSTij".Contains(letter) ? BoxOf("RST") : null,
                    IsNextStep = letter == 'y',
                    IsFirstChoice = letter == 'f',
                    IsLastChoice = letter == 'x',
                    IsLoose = letter is 'o' or 'p',
                    IsChosen = letter == 'c',
                    LeadsBack = letter == 'b',
                    IsDangerous = letter == 'd',
                }),
        ];
    }

    static Vector2 WayOf(char arrow) =>
        new("← →".IndexOf(arrow) is >= 0 and var x ? x - 1 : 0, "↓ ↑".IndexOf(arrow) is >= 0 and var y ? y - 1 : 0);

    [Theory]
    [InlineData("A B C", "A→B B→C C→- B←A A↓-")]
    // What lies straight ahead comes before what is nearer but to the side.
    [InlineData("A  /  B/C  ", "A↓C")]
    // The mark does not jump from the end of a row to another edge of the window.
    [InlineData("A    /     /    B", "A→- A↓B")]
    // Up and down lead from row to row, and the keys to the side to the small button on a row.
    [InlineData("RRRiR/SSSjS/TTTTT", "R↓S S↓T T↑S S↑R R→i i←R i↓j")]
    [InlineData("A RRR/  SSS/  TTT", "T←A")]
    // What lies about in no rows is reached from each other.
    [InlineData("o    /     /    p", "p←o o→p")]
    [InlineData("AxB", "A→B")]
    [InlineData("Ax", "A→x")]
    [InlineData("AAAA/B  y", "A↓y")]
    public void An_arrow_leads_to_the_nearest_object_in_its_direction(string map, string steps)
    {
        var spots = Read(map);
        foreach (string step in steps.Split(' '))
        {
            var from = spots.Find(spot => spot.Node.Name == step[..1])!;
            Assert.Equal(step, step[..2] + (KeyChoice.Next(from, WayOf(step[1]), spots)?.Node.Name ?? "-"));
        }
    }

    [Theory]
    [InlineData("A B/ y ", "y")]
    [InlineData("y yy", "y")]
    [InlineData("A f B", "f")]
    [InlineData("A B C", "A")]
    [InlineData("A c B", "c")]
    [InlineData("b d x", "b")]
    [InlineData("RRR/SSS/TTT", "R")]
    [InlineData("f  /  y", "y")]
    [InlineData("f  /  y", "f", true)]
    // After a step back it begins where it was, unless something there deletes.
    [InlineData("A B/y  ", "B", false, 250, 150)]
    [InlineData("A d", "A", false, 250, 50)]
    public void The_mark_begins_on_what_the_player_needs_next(string map, string first, bool isInDialog = false, float x = -1, float y = -1)
    {
        Vector2? last = x < 0 ? null : new(x, y);
        var middle = new Vector2(map.Split('/')[0].Length, map.Split('/').Length) * Cell / 2;
        Assert.Equal(first, KeyChoice.First(Read(map), last, middle, isInDialog)?.Node.Name);
    }

    [Theory]
    [InlineData("RRRiR/SSSSS/TTTjT", "R↓T T↑R i↓j")]
    [InlineData("A B C/D E", "C↓E A↓D E↑B")]
    public void Home_and_End_stay_in_their_column(string map, string steps)
    {
        var spots = Read(map);
        foreach (string step in steps.Split(' '))
        {
            var from = spots.Find(spot => spot.Node.Name == step[..1])!;
            Assert.Equal(step, step[..2] + KeyChoice.Outermost(from.Box.Center, WayOf(step[1]), spots)?.Node.Name);
        }
    }

    [Fact]
    public void Tab_goes_on_in_reading_order_and_round()
    {
        var spots = Read("A B/C D");
        string order = "";
        for (var at = spots[2]; order.Length < 5; at = KeyChoice.Step(at.Node, 1, spots))
            order += at.Node.Name;
        Assert.Equal("CDABC", order);
    }
}
