/*
 * Plays a small timeline built in code, on the stadium of a rehearsal that has already loaded one.
 * Play registers a template under the resource path of timelines, loads it by name through a
 * TimelineSequenceElement and waits until it is done. Make is the template's factory: it builds
 * the camera, the hopping object and the director when the template is used.
 */
using QV.CutScene;
using QV.Timeline;

namespace QV.Tools;

/// <summary>Shows the helpers for timelines that play without the cut-scene player: a ball hops where the goal stood.</summary>
static class LoneTimeline
{
    const string Name = "Hop";

    public static async Task Play(DebugCutScenePlayer rehearsal)
    {
        var generator = rehearsal.Player.GeneratorManager;
        // Without a stadium there is no goal to replace, so nothing is registered or stopped.
        if (generator.StadiumObject is not { } stadium)
            return;
        var ball = await generator.ResourceLoader.LoadBallModelAsync(AssetDataLoad.GetBallTemplatesPath(50));
        // Has to come before element.Load, which asks for the same Name.
        UResources.Register($"{ResourceTimelineLoader.FILE_ROOT}/{Name}", () => new Template(Name, () => Make(stadium, ball)));
        rehearsal.Player.Stop();
        new ResourceModelLoader().Load(CutScenePlayer.BALL_MODEL_NAME);
        using var element = new TimelineSequenceElement(new ResourceTimelineLoader());
        element.Load(Name, immediatelyShow: false);
        element.Play();
        // The element is disposed on leaving the method, so the wait keeps it alive while the
        // timeline plays.
        await Wait.Until(() => element.IsTimelineDone, rehearsal.Lifetime);
    }

    static SceneObject Make(SceneObject stadium, Template? ball)
    {
        SceneObject eye = new("Camera", new Camera3D()),
            store = new("offset_ball"),
            hopper = new("Hopper");
        var director = new Director();
        var templates = new SceneTemplateChange();
        var root = new SceneObject(Name, director, templates, new Goal_ctrl(stadium, store, hopper))
            .AddChild(eye)
            .AddChild(store)
            .AddChild(hopper);
        eye.Transform.Look(new(2, 1.2f, 10), new(0, 0.8f, 15));
        // The absolute sine keeps the height between 0.11 and 1.11. The hopper is down whenever
        // time * 4 is a multiple of pi, about every 0.79 of time.
        director
            .Timeline.Add(new(store.Name) { Binding = store })
            .Append(
                new CallClip { Frame = time => hopper.Transform.LocalPosition = new(0, 0.11f + MathF.Abs(MathF.Sin((float)time * 4)), 15) },
                3
            );
        templates.SetTemplates(background: null, ball, charas: [], playOverLoad: false);
        return root;
    }
}
