namespace QV.Tools;

/// <summary>
/// A switch and a slider for one parameter of a figure. While the switch is on, the slider sets the parameter instead of the motion.
/// </summary>
public sealed class Anim2DSampleParameterSlider(FigureParameter parameterType, string name, float reach) : SceneView
{
    readonly Toggle availableToggle = Choice("Available", name);
    readonly Slider parameterSlider = Slider("Value", 0, -reach, reach);

    public FigureParameter ParameterType => parameterType;
    public bool IsAvailable => availableToggle.IsOn;
    public float SlideValue => parameterSlider.Value;

    protected override SceneObject Build() =>
        Group($"{parameterType}", availableToggle.At(Top, 0, 0, 318, 60), parameterSlider.At(Bottom, 0, 0, 318));

    public void OnInit()
    {
        availableToggle.IsOn = false;
        parameterSlider.Value = 0;
    }
}

public sealed class Anim2DSampleParameterController : SceneView
{
    const float Turn = 25;

    public IReadOnlyList<Anim2DSampleParameterSlider> Sliders { get; } =
    [
        new(FigureParameter.AngleX, "顔 左右", Turn),
        new(FigureParameter.AngleY, "顔 上下", Turn),
        new(FigureParameter.Tilt, "顔 かたむき", Turn),
        new(FigureParameter.EyeX, "目 左右", 1),
        new(FigureParameter.EyeY, "目 上下", 1),
    ];

    protected override SceneObject Build() =>
        Panel("Parameters", Down(6, [.. Sliders.Select(static slider => slider.WithSize(318, 129))]).At(Fill, 27, 24));

    public void OnInit()
    {
        foreach (var slider in Sliders)
            slider.OnInit();
    }
}

/// <summary>Writes the values of the active sliders after the figure's motions.</summary>
public sealed class Anim2DSampleParameterLateUpdate(Figure model, IReadOnlyList<Anim2DSampleParameterSlider> parameters)
    : Component,
        ILateFrame
{
    public void LateFrame()
    {
        foreach (var slider in parameters)
            if (slider.IsAvailable)
                model.Pose[slider.ParameterType] = slider.SlideValue;
    }
}
