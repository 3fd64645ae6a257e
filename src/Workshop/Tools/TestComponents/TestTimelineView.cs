/*
 * Loops a six-second timeline whose two tracks move one ball, with a button that starts it over.
 * Build first registers the ball template and the timeline under the paths of TestTimeline, then
 * creates that component and hands it the director. Each track is known by its name, and its clip
 * moves whatever object is bound to the track.
 */
namespace QV.Tools;

/// <summary>Two tracks of a timeline that move a ball: one sideways, one up and down.</summary>
public sealed class TestTimelineView : SceneView
{
    const double Seconds = 6;
    readonly SceneObject stage = Group("Stage");
    readonly QVButton again = Button("Again", "もう一度", "refresh");
    readonly Director director = new() { Wrap = Wrap.Loop };

    protected override SceneObject Build()
    {
        UResources.Register(
            TestTimeline.TemplatePath,
            static () => new Template("Ziradudevo_01_l", static () => Image("Ball", Parts.Ball).At(Center, 0, 0, 132, 132).Object)
        );
        UResources.Register(TestTimeline.TimelinePath, MakeTimeline);
        stage.Add(new TestTimeline { ClipDirector = director });
        OnTap(
            again,
            () =>
            {
                // Play follows Stop so that a tap in mid-loop begins a new run.
                director.Stop();
                director.Play();
            }
        );
        return ToolKit
            .ToolPage(
                "TimelineTest",
                "名前で結びついた二つの出力が、一つのボールを動かす",
                Well("Field", stage).At(Fill).Below(0, 132),
                again.At(Bottom, 0, 0, 360, 96)
            )
            .With(director);
    }

    static TimelineAsset MakeTimeline()
    {
        var timeline = new TimelineAsset();
        Add("offset_chara01", static (rect, time) => rect.AnchoredPosition = rect.AnchoredPosition with { X = 600 * MathF.Sin(time) });
        // Time runs from 0 to Tau, so Y bounces six times a loop between -120 and 100, while X
        // sways once. Each track keeps the other's coordinate.
        Add(
            "offset_chara02",
            static (rect, time) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = 220 * MathF.Abs(MathF.Sin(3 * time)) - 120 }
        );
        return timeline;

        void Add(string name, Action<RectTransform, float> move)
        {
            var track = timeline.Add(new(name));
            // Binding is read on every frame call, because no object is bound yet when the clip is
            // made.
            track.Append(
                new CallClip { Frame = time => move(((SceneObject)track.Binding!).Rect, (float)(time / Seconds * Math.Tau)) },
                Seconds
            );
        }
    }
}
