using QV.Chara;

namespace QV.Shaders;

/// <summary>How far the hem and the two sleeves are blown out, and how long that takes.</summary>
public sealed record VTFData(int id, float duration, Vector3 vtfPositionMain, Vector3 vtfPositionL, Vector3 vtfPositionR)
{
    /// <summary>The wind from the front.</summary>
    public static readonly VTFData Gust = new(1, 0.25f, new(0, 0.03f, -0.07f), new(0, 0.01f, -0.02f), new(0, 0.01f, -0.02f));
}

/// <summary>Blows three regions of a shirt out while a clip of a timeline asks for it.</summary>
public sealed class VTFController : Component, IFrame
{
    /// <summary>Position and radius of the regions on a body at rest: the back of the hem, the left and the right sleeve.</summary>
    static readonly Vector4 Hem = new(0, 0.95f, -0.14f, 0.2f);
    static readonly Vector4 Sleeve = new(0.27f, 1.24f, -0.07f, 0.09f);
    float elapsed;
    float duration;
    bool isResetting;

    public ModelView? Renderer { get; init; }
    public VTFData Data { get; init; } = VTFData.Gust;
    public float ResetDuration { get; init; } = 0.1f;

    public void SetCaptain(bool inIsCaptain)
    {
        if (Renderer == null)
            return;
        var keywords = (Renderer.Material ??= new()).Keywords;
        keywords.Remove(inIsCaptain ? "_CAP_OFF" : "_CAP_ON");
        keywords.Add(inIsCaptain ? "_CAP_ON" : "_CAP_OFF");
    }

    public void StartSimulation()
    {
        elapsed = 0;
        duration = Data.duration;
        isResetting = false;
    }

    public void ResetSimulation()
    {
        elapsed = 0;
        duration = ResetDuration;
        isResetting = true;
    }

    public void Bind(Director director, ISet<Track>? bindingSources) =>
        this.BindTrack(director, static name => name.Contains("VTF"), bindingSources);

    public void Frame()
    {
        if (elapsed >= duration)
            return;
        elapsed += Time.Delta;
        float share = Math.Min(elapsed / duration, 1);
        Show(isResetting ? 1 - share : share);
    }

    void Show(float share)
    {
        if (Renderer == null)
            return;
        var material = Renderer.Material ??= new();
        material[ShaderHashes.VTFTexMain] = Hem;
        material[ShaderHashes.VTFTexL] = Sleeve;
        material[ShaderHashes.VTFTexR] = Sleeve with { X = -Sleeve.X };
        material[ShaderHashes.VTFPositionMain] = new(Data.vtfPositionMain * share, 1);
        material[ShaderHashes.VTFPositionL] = new(Data.vtfPositionL * share, 1);
        material[ShaderHashes.VTFPositionR] = new(Data.vtfPositionR * share, 1);
    }

    protected override void OnDestroyed() => Renderer?.Material = null;
}
