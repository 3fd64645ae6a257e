namespace Engine;

/// <summary>The parameter values of a facial expression.</summary>
public sealed record FigureExpression(string Name, IReadOnlyList<(FigureParameter Parameter, float Value)> Values)
{
    public void AddTo(FigurePose pose, float weight = 1)
    {
        for (int i = 0; i < Values.Count; i++)
            pose[Values[i].Parameter] += Values[i].Value * weight;
    }
}

/// <summary>Parameter values over time.</summary>
public sealed record FigureMotion(string Name, float Seconds, bool Loops, IReadOnlyList<FigureTrack> Tracks)
{
    /// <summary>Adds the motion to a pose. It does not close eyes that are already shut any further.</summary>
    public void AddTo(FigurePose pose, float time, float weight = 1)
    {
        time = Loops ? time % Seconds : Math.Clamp(time, 0, Seconds);
        for (int i = 0; i < Tracks.Count; i++)
        {
            var parameter = Tracks[i].Parameter;
            float value = Tracks[i].At(time) * weight;
            pose[parameter] = parameter is FigureParameter.ShutL or FigureParameter.ShutR
                ? Math.Max(pose[parameter], value)
                : pose[parameter] + value;
        }
    }
}

public sealed record FigureTrack(FigureParameter Parameter, (float Time, float Value)[] Keys)
{
    public float At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (next == 0 || next == Keys.Length)
            return Keys[Math.Max(next - 1, 0)].Value;
        var from = Keys[next - 1];
        var to = Keys[next];
        float share = (time - from.Time) / (to.Time - from.Time);
        return float.Lerp(from.Value, to.Value, share * share * (3 - 2 * share));
    }
}

/// <summary>The expressions and motions of a figure, in the order of their text.</summary>
public sealed class FigureMoves
{
    public IReadOnlyList<FigureExpression> Expressions { get; private init; } = [];
    public IReadOnlyList<FigureMotion> Motions { get; private init; } = [];

    public FigureExpression? Expression(string name) => Expressions.FirstOrDefault(expression => expression.Name == name);

    public FigureMotion? Motion(string name) => Motions.FirstOrDefault(motion => motion.Name == name);

    /// <summary>
    /// Reads "expressions" (name, then "Parameter value" pairs) and "motions" (name, seconds, "loop" or "hold", then a cell
    /// for each parameter with its "time:value" keys). Fails with <see cref="FormatException"/>.
    /// </summary>
    public static FigureMoves Read(string text)
    {
        var sections = SectionText.Read(text);
        return new()
        {
            Expressions =
            [
                .. sections.GetValueOrDefault("expressions", []).Select(static row => new FigureExpression(row[0], Values(row[1]))),
            ],
            Motions =
            [
                .. sections
                    .GetValueOrDefault("motions", [])
                    .Select(static row => new FigureMotion(row[0], Seconds(row), row[2] == "loop", [.. row[3..].Select(Track)])),
            ],
        };
    }

    static float Seconds(string[] row) =>
        SectionText.Number(row[1]) is > 0 and var seconds ? seconds : throw new FormatException($"The motion '{row[0]}' has no length");

    /// <summary>Reads a cell such as "Smile .9, BrowY .15".</summary>
    public static (FigureParameter, float)[] Values(string cell) =>
        [
            .. cell.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
                .Select(static pair => pair.Split(' '))
                .Select(static pair => (Parameter(pair[0]), SectionText.Number(pair[1]))),
        ];

    static FigureTrack Track(string cell)
    {
        var words = cell.Split(' ');
        return new(
            Parameter(words[0]),
            [
                .. words[1..]
                    .Select(static key => key.Split(':'))
                    .Select(static key => (SectionText.Number(key[0]), SectionText.Number(key[1]))),
            ]
        );
    }

    static FigureParameter Parameter(string name) =>
        Enum.TryParse<FigureParameter>(name, out var parameter)
            ? parameter
            : throw new FormatException($"Figures have no parameter '{name}'");
}
