namespace QV.PassChat;

public enum ExpandOffsetType
{
    Top,
    Bottom,
    LeftRight,
}

/// <summary>A rectangle that reaches into the margins, and its side that does so in the wide and in the upright layout.</summary>
public sealed record ExpandElement(RectTransform Rect, ExpandOffsetType LandScaleType, ExpandOffsetType PortraitType)
{
    public (float Left, float Bottom, float Right, float Top) Original { get; } = Rect.Insets;
}

/// <summary>Widens parts of the chat window into the margins that a very wide window leaves.</summary>
public sealed class ExpandRectTransformOffsetUnit(params ExpandElement[] elementList)
{
    public float ExpandValue { get; set; }

    public Tween PlayAnimation(bool isPortrait, float duration)
    {
        var sequence = Tween.Sequence();
        foreach (var element in elementList)
        {
            var growth = (isPortrait ? element.PortraitType : element.LandScaleType) switch
            {
                ExpandOffsetType.Top => Vector4.UnitW,
                ExpandOffsetType.Bottom => Vector4.UnitY,
                _ => Vector4.UnitX + Vector4.UnitZ,
            };
            var from = Pack(element.Rect.Insets);
            var to = Pack(element.Original) - growth * ExpandValue;
            sequence.Insert(0, Tweens.Value(0, 1, duration, t => element.Rect.Insets = Unpack(Vector4.Lerp(from, to, t))));
        }
        return sequence;
    }

    static Vector4 Pack((float Left, float Bottom, float Right, float Top) insets) =>
        new(insets.Left, insets.Bottom, insets.Right, insets.Top);

    static (float, float, float, float) Unpack(Vector4 insets) => (insets.X, insets.Y, insets.Z, insets.W);
}
