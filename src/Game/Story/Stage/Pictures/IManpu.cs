namespace QV.ADV;

/// <summary>A comic icon that follows a character while he moves, grows or fades. Positions are in stage units.</summary>
public interface IManpu
{
    void OnSetManpPositions(Vector2 beforePosition, Vector2 afterPosition);
    void OnSetManpScales(float scaleValue);

    /// <summary>Keeps the current scale during the next change.</summary>
    void OnSetManpNptScalesValue();
    void OnSetManpAlpha(float afterAlpha);
    void OnUpdateManp(float t);

    /// <summary>Jumps to the end of the change.</summary>
    void OnSetManp();
    void OnUpdateAlpha(float t);
}
