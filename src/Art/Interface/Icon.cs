/*
 * Turns the text resource icons.txt into vector pictures and paints them. Each line there holds a
 * name and its layers; Load splits the lines, and Parse merges the layers in order into two paths.
 * The dictionary is built once, when the type is initialised, and later drawing shares its paths,
 * so callers must not dispose them. Pen.Icon looks up a name and fills both paths, scaled from the
 * grid.
 */
using System.Globalization;

namespace Art.Interface;

/// <summary>A small picture in two colours. The second one is that of the ball, which nearly every icon contains.</summary>
public sealed record Icon(SKPath Main, SKPath Ball)
{
    /// <summary>Icons are drawn on squares of this size.</summary>
    public const float Grid = 48;

    /// <summary>All icons by name.</summary>
    public static readonly IReadOnlyDictionary<string, Icon> All = Load();

    /// <summary>
    /// A repeated name makes ToDictionary throw, so names must be unique.
    /// </summary>
    static Dictionary<string, Icon> Load()
    {
        using var reader = new StreamReader(Look.Open("icons.txt"));
        return reader
            .ReadToEnd()
            .Split('\n')
            .Where(static line => line.Length > 0 && line[0] != '#')
            .Select(static line => line.TrimEnd('\r').Split(": ", 2))
            .ToDictionary(static part => part[0], static part => Parse(part[1]));
    }

    static Icon Parse(string layers)
    {
        SKPath main = new();
        SKPath ball = new();
        foreach (var layer in layers.Split(" | "))
        {
            string head = layer[..layer.IndexOf(' ')];
            string shape = layer[(layer.IndexOf(' ') + 1)..];
            // The digits after the sign are a stroke width: "+4" strokes the outline 4 wide, a
            // bare "+" fills it.
            float width = head.Length > 1 ? Number(head[1..]) : 0;
            var path = Outline(Read(shape), width, isSoft: head[0] == '+');
            // Order matters: a layer with any sign but * or + cuts only from the main layers
            // before it, and never from the ball.
            if (head[0] == '*')
                ball = ball.Op(path, SKPathOp.Union);
            else
                main = main.Op(path, head[0] == '+' ? SKPathOp.Union : SKPathOp.Difference);
        }
        return new(main, ball);
    }

    static SKPath Read(string shape)
    {
        var word = shape.Split(' ');
        float At(int i) => Number(word[i]);
        return word[0] switch
        {
            "circle" => Shape.Circle(At(1), At(2), At(3)),
            "rect" => Shape.Round(Shape.Box(At(1), At(2), At(3), At(4)), At(5)),
            _ => Shape.Svg(shape),
        };
    }

    /// <summary>Converts a stroke to a filled path. Filled shapes are slightly enlarged and get round corners.</summary>
    static SKPath Outline(SKPath path, float width, bool isSoft)
    {
        if (width == 0 && !isSoft)
            return path;
        // Without a width, the 3 wide stroke around the fill adds 1.5 on each side.
        using var paint = new SKPaint
        {
            Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill,
            StrokeWidth = width > 0 ? width : 3,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        return paint.GetFillPath(path)!.Simplify();
    }

    static float Number(string s) => float.Parse(s, CultureInfo.InvariantCulture);
}

public sealed partial class Pen
{
    /// <summary>Draws an icon centred at a point.</summary>
    public void Icon(string name, float cx, float cy, float size, Coat main, SKColor ball)
    {
        var icon = Interface.Icon.All[name];
        // At size 24 the scale is 0.5, so the grid's middle (24, 24) lands on (cx, cy).
        At(
            cx - size / 2,
            cy - size / 2,
            size / Interface.Icon.Grid,
            () =>
            {
                Fill(icon.Main, main);
                Fill(icon.Ball, ball);
            }
        );
    }
}
