using QV.CutScene;

namespace QV.ADV;

/// <summary>Stands in for the stadium in a story's cuts: a lit floor, and motes that rise from it.</summary>
sealed class CutBackgroundEffect : SceneView, IFrame, IStadiumControlEmit
{
    static readonly Color Dark = Color.Parse("#0D2250"),
        Light = Color.Parse("#58B4F0");
    static readonly ParticleKind Motes = new(SparkShape.Glow, 160, 3, Light, Color.White)
    {
        Loops = true,
        Room = new(22, 20, 34),
        Speed = new(0, 2, 0),
        Size = 0.12f,
        LastSize = 0.04f,
    };

    readonly Backdrop floor = new(BackdropPattern.Grid);
    float age;

    protected override SceneObject Build()
    {
        floor.Show(Dark, Light, 0);
        return new("BackgroundEffect", floor, new Particles(Motes) { Age = Motes.Life });
    }

    /// <summary>The floor gives way to a cut's own backdrop.</summary>
    public void OnChangeStadiumObject(IReadOnlyList<string> targetObjects, bool isActive) => floor.IsEnabled = isActive;

    public void Frame() => floor.Show(Dark, Light, age += Time.Delta);
}
