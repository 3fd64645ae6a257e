/*
 * Tries out the story cut-in frame with pictures that are drawn here instead of loaded. OnStarted
 * paints three textures and connects the buttons; Begin picks one of them at random, and Report
 * logs when an opening or closing is over. The textures belong to this scene, which releases them
 * when it is destroyed.
 */
using QV.ADV;
using R3;

namespace QV.Tools;

/// <summary>Opens and closes the frame for a cut in a story, with one of three test pictures.</summary>
public sealed class ADVCutInTestPresenter : SceneView
{
    readonly ADVCutInPerformer performer = new();
    readonly QVButton btnBegin = Button("Begin", "Begin");
    readonly QVButton btnEnd = Button("End", "End");
    Texture[] testTex = [];

    protected override SceneObject Build() =>
        Group(
            "ADVCutInTest",
            Image("Ground", Parts.Ground).At(Fill),
            Band("Title", "ADVCutInTest").At(TopLeft, 84, 30, h: 66),
            performer,
            Across(24, btnBegin, btnEnd).At(Bottom, 0, 48, h: 96).With(new Canvas { Order = CanvasOrder.Panels })
        );

    protected override void OnStarted()
    {
        // Painted before the buttons are connected, because Begin needs at least one texture to
        // choose from.
        testTex = [.. Enumerable.Range(1, 3).Select(Paint)];
        OnTap(btnBegin, Begin);
        OnTap(btnEnd, () => Report(performer.End(), "End Comp"));
    }

    /// <summary>
    /// Makes a 960 by 540 target and a flat picture whose canvas draws into it instead of onto the
    /// screen. The picture takes no hits, so it cannot catch taps meant for the buttons.
    /// </summary>
    Texture Paint(int school)
    {
        var texture = App.Current.Drawing.Renderer.CreateTarget(960, 540);
        var picture = SceneObject.Flat("TestPicture", new Canvas { Target = texture, TakesHits = false });
        Object.Scene!.Add(picture.AddChild(Image("Pennant", Parts.Pennant(school)).At(Center, 0, 0, 744, 672)));
        return texture;
    }

    Task Begin()
    {
        int index = App.Current.Random.Next(testTex.Length);
        App.Current.Log.Info($"{index}");
        return Report(performer.Begin(testTex[index]), "Begin Comp");
    }

    /// <summary>
    /// Waits for the first value, or for the end of a sequence without one. If Lifetime is
    /// cancelled first, the wait throws and the line is not logged.
    /// </summary>
    async Task Report(Observable<Unit> completion, string line)
    {
        await completion.FirstOrDefaultAsync(cancellationToken: Lifetime);
        App.Current.Log.Info(line);
    }

    protected override void OnDestroyed() => testTex.Foreach(App.Current.Drawing.Renderer.Release);
}
