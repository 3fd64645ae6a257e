namespace QV;

/// <summary>What lies over every screen: bars, menu, tutorial, common dialogs, and the cover between scenes.</summary>
public sealed class QVSystemView : SceneView
{
    public readonly SlideMenu SlideMenu = new();
    public readonly HomeFooter Footer = new();
    public readonly CommonBackButton BackButton = new();

    /// <summary>The column of event logos beside the open menu. <see cref="Shell.ShellHooks.MakeEventLogos"/> fills it.</summary>
    public readonly SceneObject EventLogos = EventLogoColumn.Create(new(420, 150), 18);
    public readonly TouchShutter Shutter = new();
    public readonly TransitionCanvas Transition = new();
    public readonly NowLoadingCanvas NowLoading = new();
    public readonly NewsView News = new();
    public TutorialManager Tutorial { get; }

    public QVSystemView() => Tutorial = new(Shutter);

    protected override SceneObject Build()
    {
        // The bars have a canvas of their own, so that changes of the screen below do not redraw them.
        var bars = Group("Bars", Footer, BackButton, SlideMenu, EventLogos.At(BottomLeft, 48, 180, 420, 486))
            .With(new Canvas { Order = CanvasOrder.Bars });
        var lessons = Group("TutorialManager", Shutter).With(new Canvas { Order = CanvasOrder.Tutorial }).With(Tutorial);
        var dialogs = Group("Dialogs").With(new Canvas { Order = CanvasOrder.SystemDialogs }).With(new DialogContainer(News));
        return Group("System", bars, dialogs, lessons, Transition, NowLoading).With(new Performances.ManagedUpdateManager());
    }
}
