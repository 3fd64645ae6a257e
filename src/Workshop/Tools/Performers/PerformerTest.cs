using QV.AssetBundle;
using QV.Match;

namespace QV.Tools;

/// <summary>One display of the match screen, with buttons for its operations.</summary>
public sealed class PerformerTestView<T>(T performer, INode place, params string[] captions) : SceneView
    where T : ClipPerformer
{
    public PerformerTestView(T performer, params string[] captions)
        : this(performer, performer, captions) { }

    readonly QVButton[] btnTest = [.. captions.Select(static caption => Button(caption, caption))];

    public T Performer => performer;
    public IReadOnlyList<QVButton> Buttons => btnTest;

    protected override SceneObject Build() =>
        Group(
            "PerformerTest",
            Image("Ground", Parts.Ground).At(Fill),
            place,
            Group(
                    "Controls",
                    Band("Title", typeof(T).Name.Replace("Performer", "Test")).At(TopLeft, 84, 30, h: 66),
                    Across(24, [.. btnTest.Select(static button => button.WithSize(270, 84))]).Aligned(1).At(TopRight, 84, 18, 1200, 96)
                )
                .With(new Canvas { Order = CanvasOrder.Bars })
        );
}

/// <summary>Connects each button with an operation of the display.</summary>
public abstract class PerformerTest<T>(PerformerTestView<T> view) : QVSceneBase
    where T : ClipPerformer
{
    protected T Performer => view.Performer;

    /// <summary>The operations in the order of the buttons, with the log message for their end.</summary>
    protected abstract (Func<Task> Run, string Done)[] Operations { get; }

    protected override async Task Initialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        Performer.Initialize(SoundPlayer);
        foreach (var (button, operation) in view.Buttons.Zip(Operations))
            OnTap(button, () => Play(operation.Run, operation.Done).Forget());
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }

    /// <summary>A button can be tapped during the previous operation, because a match does that too.</summary>
    static async Task Play(Func<Task> run, string done)
    {
        await run();
        if (done != "")
            App.Current.Log.Info(done);
    }
}
