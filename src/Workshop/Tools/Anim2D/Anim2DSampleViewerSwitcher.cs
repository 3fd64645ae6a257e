/*
 * One page with two modes for the same painted figures: a viewer for one of them, and a benchmark
 * that piles up copies of the first. The scene paints the sources, hands them to both parts and
 * keeps them until it ends. Show decides which part is active, and the handlers of the two mode
 * buttons also clear the figures of the part that is left, so that they do not weigh on the other.
 */
using QV.Anim2D;

namespace QV.Tools;

public sealed class Anim2DSampleViewerView : SceneView
{
    public readonly Anim2DSampleMovelViewerController ViewController = new();
    public readonly Anim2DSampleModelSpawner ModelSpawner = new();
    public readonly Anim2dSampleFpsCounter FpsCounter = new();
    public readonly QVButton ModelViewer = Button("ModelViewer", "ビューア", "person");
    public readonly QVButton BenchMark = Button("BenchMark", "ベンチマーク", "friends");
    public readonly QVButton Parameter = Button("Parameter", "パラメーター", "settings");
    public readonly QVButton Animation = Button("Animation", "タイムライン", "film");

    protected override SceneObject Build() =>
        Page(
            "Anim2DSampleModelViewer",
            ViewController,
            ModelSpawner,
            Foot(
                    Across(
                            12,
                            ModelViewer.WithSize(222, 84),
                            BenchMark.WithSize(276, 84),
                            Parameter.WithSize(276, 84),
                            Animation.WithSize(276, 84),
                            FpsCounter.WithSize(162, 84)
                        )
                        .Aligned(0)
                )
                .With(new Canvas { Order = Anim2DSampleModelSpawner.Most + 1 })
        );
}

/// <summary>Tests drawn figures without a story: one with all details, or many at once.</summary>
public sealed class Anim2DSampleViewerSwitcher(Anim2DSampleViewerView view) : ToolScene("2Dモデルビューア")
{
    /// <summary>
    /// The first pair is also the figure that the benchmark copies.
    /// </summary>
    static readonly (int Character, int Costume)[] models = [(1, 2), (16, 2), (30, 1)];
    /// <summary>
    /// Stays empty until all figures are painted, so OnDestroyed can run through it at any time.
    /// </summary>
    FigureSource[] anim2DTemplates = [];

    Anim2DSampleParameterController Parameters => view.ViewController.ModelParameterController;

    protected override async Task Initialize()
    {
        await base.Initialize();
        // Painting the figures takes a moment, in which the benchmark's part must not lie over the viewer.
        Show(isViewer: true);
        // The figures are painted side by side, but WhenAll returns them in the order of the
        // pairs: index 0 is character 1 in costume 2.
        anim2DTemplates = await Task.WhenAll(models.Select(model => PaintedFigure.Make(model.Character, model.Costume, Lifetime)));
        view.ViewController.Anim2DTemplates = anim2DTemplates;
        view.ModelSpawner.ModelTemplate = anim2DTemplates[0];
        // Opens the first template at once, so both parts must have their sources before. The
        // buttons are connected after that for the same reason.
        OnModelViewer();
        OnTap(view.ModelViewer, OnModelViewer);
        OnTap(view.BenchMark, OnAsyncBenchMark);
        OnTap(view.Parameter, OnParameter);
        OnTap(view.Animation, view.ViewController.AnimationClipController.OnAnimationAreaActive);
    }

    void OnModelViewer()
    {
        Show(isViewer: true);
        view.ModelSpawner.OnHide();
        view.ViewController.OnInit();
        Parameters.OnInit();
    }

    void OnAsyncBenchMark()
    {
        Show(isViewer: false);
        view.ViewController.OnHide();
        // Also empties the crowd when the benchmark is tapped while it is already open, so that
        // the count starts again at 0 with no copies left.
        view.ModelSpawner.OnHide();
        view.ModelSpawner.OnInit();
    }

    void Show(bool isViewer)
    {
        view.ViewController.Object.IsActive = isViewer;
        view.ModelSpawner.Object.IsActive = !isViewer;
        // Both buttons act on panels of the viewer, so they are locked during the benchmark.
        view.Parameter.IsInteractable = view.Animation.IsInteractable = isViewer;
    }

    void OnParameter()
    {
        Parameters.Object.IsActive = !Parameters.Object.IsActive;
        // Resets on closing as well as on opening. A switch left on in the hidden panel would go
        // on overriding the motion.
        Parameters.OnInit();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Viewer and benchmark share the sources, so neither disposes them when it is hidden.
        foreach (var template in anim2DTemplates)
            template.Dispose();
    }
}
