using System.Numerics;
using Performances.Drills;

namespace Client.Tests;

/// <summary>Measures how close the players of a drill come to each other, and how long one hides another's face.</summary>
sealed class DrillSight
{
    /// <summary>
    /// Measures in the figure's units: the distance of the anchors beside the head, the head's centre and size, and the area of eyes and
    /// mouth.
    /// </summary>
    const float AnchorWidth = 250;
    const float HeadHeight = 61;
    const float HeadWidth = 125;
    const float HairHeight = 145;
    const float ChinDepth = 105;
    const float TrunkRadius = 55;
    const float FaceX = 34;
    const float FaceHeight = 30;
    const float FaceRadius = 48;

    /// <summary>The covered part of a face from which it counts as hidden.</summary>
    const float HiddenShare = .5f;

    readonly Dictionary<(int Front, int Back), double> since = [];
    readonly double start = Time.Now;

    /// <summary>
    /// The smallest distance of two players' feet, as a share of a figure's width. Depth is weighted by how well it separates them.
    /// </summary>
    public (float Distance, double At, string Who) Closest { get; private set; } = (float.MaxValue, 0, "");

    /// <summary>The longest time for which a face was continuously hidden.</summary>
    public (double Seconds, double At, string Who) Hidden { get; private set; }

    public double Now => Time.Now - start;

    readonly record struct Figure(Vector2 Up, Vector2 Head, Vector2 Face, Vector2 Neck, Vector2 Hips, float Unit, int Place);

    public void Look(PracticeBase drill)
    {
        var figures = drill.Players.Select(player => FigureOf(drill, player)).ToArray();
        for (int a = 0; a < figures.Length; a++)
        for (int b = 0; b < figures.Length; b++)
        {
            if (a == b)
                continue;
            if (a < b)
                Near(drill, a, b);
            if (figures[a].Place > figures[b].Place && Covered(figures[a], figures[b]) >= HiddenShare)
            {
                double from = since.TryGetValue((a, b), out double seen) ? seen : since[(a, b)] = Now;
                if (Now - from > Hidden.Seconds)
                    Hidden = (Now - from, from, $"{Role(drill, a)} before {Role(drill, b)}");
            }
            else
                since.Remove((a, b));
        }
    }

    void Near(PracticeBase drill, int a, int b)
    {
        const float width = 1.8f;
        const float depth = 2.2f;
        var gap = drill.Players[a].Position - drill.Players[b].Position;
        float distance = new Vector2(gap.X / width, gap.Z / depth).Length();
        if (distance < Closest.Distance)
            Closest = (distance, Now, $"{Role(drill, a)} and {Role(drill, b)}");
    }

    static string Role(PracticeBase drill, int slot) => $"{drill.Cast.ToList().IndexOf(drill.Players[slot])}";

    static Figure FigureOf(PracticeBase drill, Player player)
    {
        Vector2 Seen(string bone) => drill.Camera.ToScreen(player.PointOf(bone));
        Vector2 neck = Seen("head");
        Vector2 front = Seen("emoticon_front");
        Vector2 back = Seen("emoticon_back");
        Vector2 along = (front - back) / AnchorWidth;
        Vector2 up = new Vector2(-along.Y, along.X) * player.Side;
        return new(
            up,
            neck + up * HeadHeight,
            neck + along * FaceX + up * FaceHeight,
            neck,
            Seen("hips"),
            along.Length(),
            player.Object.Parent!.Place
        );
    }

    /// <summary>The part of the back figure's face that the front figure covers.</summary>
    static float Covered(Figure front, Figure back)
    {
        const int steps = 5;
        int all = 0;
        int covered = 0;
        for (int x = -steps; x <= steps; x++)
        for (int y = -steps; y <= steps; y++)
        {
            var offset = new Vector2(x, y) / steps;
            if (offset.LengthSquared() > 1)
                continue;
            all++;
            var point = back.Face + offset * FaceRadius * back.Unit;
            var trunk = front.Hips - front.Neck;
            var way = point - front.Neck;
            float along = Math.Clamp(Vector2.Dot(way, trunk) / trunk.LengthSquared(), 0, 1.6f);
            if (IsInHead(front, point - front.Head) || Vector2.Distance(way, along * trunk) < TrunkRadius * front.Unit)
                covered++;
        }
        return (float)covered / all;
    }

    static bool IsInHead(Figure front, Vector2 way)
    {
        float up = Vector2.Dot(way, front.Up) / front.Up.LengthSquared();
        float side = (way.X * front.Up.Y - way.Y * front.Up.X) / front.Up.LengthSquared();
        return new Vector2(side / HeadWidth, up / (up > 0 ? HairHeight : ChinDepth)).Length() < 1;
    }
}
