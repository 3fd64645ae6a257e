/*
 * Watches the pointer in Frame and starts a short burst at the spot where it goes down. OnInit
 * makes a canvas that outlives the bursts; Sparkle adds a group to it for each touch, so bursts
 * can overlap, and the group goes when its tween ends.
 */
namespace QV.UI;

/// <summary>The sparkle wherever the player touches the screen: a ring that opens, and five small sails flying off.</summary>
public sealed class TapEffect : QVSingletonComponent<TapEffect>, IFrame
{
    const float Seconds = 0.45f;
    SceneObject room = null!;

    /// <summary>Called once, when the game starts.</summary>
    public static void Initialize() => _ = Instance;

    protected override void OnInit()
    {
        // Takes no hits, so that taps reach what lies below the effect.
        room = SceneObject.Flat("TapEffect", new Canvas { Order = CanvasOrder.Touches, TakesHits = false });
        Object.AddChild(room);
    }

    public void Frame()
    {
        if (App.Current.Input.PointerWentDown)
            Sparkle(Screen.ToLocal(App.Current.Input.Position, room));
    }

    void Sparkle(Vector2 at)
    {
        var ring = Image("Ring", Parts.Ring, Tone.Paper);
        var spark = Placement.Group("Tap", ring.At(Edge.Center, 0, 0, 90, 90)).At(Edge.Center, at.X, at.Y, 1, 1);
        var fade = spark.Add(new CanvasGroup());
        ring.Transform.LocalScale = new(0.3f, 0.3f, 1);
        var all = Tween.Sequence().Append(ring.ScaleTo(1.2f, Seconds, Ease.OutCubic)).Join(fade.FadeTo(0, Seconds, Ease.InQuad));
        for (int i = 0; i < Art.Interface.Look.Schools.Count; i++)
        {
            // Steps of 72 degrees make a full circle for five; the first flies straight up at 90,
            // the next at 162.
            float turn = (i * 72 + 90) * MathF.PI / 180;
            var bit = Image("Bit", Parts.Sliver, Art.Interface.Look.Schools[i].Main.ToColor());
            spark.AddChild(bit.At(Edge.Center, 0, 0, 18, 24));
            all.Join(bit.MoveTo(new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * 66, Seconds, Ease.OutCubic));
        }
        room.AddChild(spark);
        // Destroying the group takes its ring and bits with it.
        all.RealTime().OnComplete(spark.Destroy).Start();
    }
}
