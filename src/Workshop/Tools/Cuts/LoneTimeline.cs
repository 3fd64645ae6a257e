/*
 * Runs a timeline built in code through TimelineSequenceElement instead of the cut-scene player.
 * Play registers a template under the resource path where ResourceTimelineLoader looks, and the
 * template calls Make to build the camera, the places and the hopping ball. The element then loads
 * it by name, is bound to the stadium and a resting ball, and plays until it is done. Nothing
 * happens unless the rehearsal has a stadium in a scene and the ball model loads.
 */
using QV.CutScene;
using QV.Timeline;

namespace QV.Tools;

/// <summary>Shows the helpers for timelines without the cut-scene player: a ball jumps at the place of the goal, another one lies still.</summary>
static class LoneTimeline
{
    const string Name = "Hop";

    public static async Task Play(DebugCutScenePlayer rehearsal)
    {
        var generator = rehearsal.Player.GeneratorManager;
        // Also remembers the scene that holds the stadium, so that it can be put back there at the
        // end.
        if (generator.StadiumObject is not { Scene: { } home } stadium)
            return;
        if (await generator.ResourceLoader.LoadBallModelAsync(AssetDataLoad.GetBallTemplatesPath(50)) is not { } ball)
            return;
        // Must come before element.Load, which finds the template only by this path and name. Make
        // runs when the template is instantiated, with the stadium and ball captured here.
        UResources.Register($"{ResourceTimelineLoader.FILE_ROOT}/{Name}", () => new Template(Name, () => Make(stadium, ball)));
        rehearsal.Player.Stop();
        new ResourceModelLoader().Load(CutScenePlayer.BALL_MODEL_NAME);
        var resting = ball.Make();
        var element = new TimelineSequenceElement(new ResourceTimelineLoader());
        // The wait ends early when the rehearsal's lifetime is cancelled, and the clean-up has to
        // happen then too.
        try
        {
            element.Load(Name, immediatelyShow: false);
            element.BindStadium(stadium);
            element.BindBall(resting);
            element.Play();
            await Wait.Until(() => element.IsTimelineDone, rehearsal.Lifetime);
        }
        finally
        {
            element.Dispose();
            resting.Destroy();
            // The stadium belongs to the rehearsal, not to this timeline, so it goes back to its
            // scene unless it was destroyed during the wait.
            if (!stadium.IsDestroyed)
                home.Add(stadium);
        }
    }

    static SceneObject Make(SceneObject stadium, Template ball)
    {
        SceneObject eye = new("Camera", new Camera3D());
        SceneObject ground = new("offset_background");
        SceneObject store = new("offset_ball");
        SceneObject hopper = new("Hopper");
        var director = new Director();
        var templates = new SceneTemplateChange();
        var root = new SceneObject(Name, director, templates, new Goal_ctrl(stadium, store, hopper))
            .AddChild(eye)
            .AddChild(ground)
            .AddChild(store)
            .AddChild(hopper);
        eye.Transform.Look(new(2, 1.2f, 10), new(0, 0.8f, 15));
        // The track takes the name of the object it is bound to, as does the one for the ball
        // below.
        director.Timeline.Add(new(ground.Name) { Binding = ground });
        // The height is 0.11 plus the absolute sine of four times the time: 0.11 at 0, 1.11 at
        // about 0.39 and 0.11 again at about 0.79. The absolute value turns the wave into hops
        // that never go below 0.11.
        director
            .Timeline.Add(new(store.Name) { Binding = store })
            .Append(
                new CallClip { Frame = time => hopper.Transform.LocalPosition = new(0, 0.11f + MathF.Abs(MathF.Sin((float)time * 4)), 15) },
                3
            );
        templates.SetTemplates(background: null, ball, charas: [], playOverLoad: false);
        store.Transform.LocalPosition = new(0.6f, 0.11f, 14.6f);
        return root;
    }
}
