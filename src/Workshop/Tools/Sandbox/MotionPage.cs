/*
 * Compares easing curves on gauges and plays an entrance of rows together with a hopping mascot
 * and a rising number. Build creates the views and stores gauges and rows in lists, which Play
 * then animates. The nested Player component starts Play when the scene starts and again on the
 * button. It passes a fresh token for each run, so that a restart ends the run before it.
 */
namespace QV.Tools;

/// <summary>The usual motions: objects move along the slant of their shapes, the echo follows, and the ball comes last.</summary>
sealed class MotionPage : SceneView
{
    static readonly (string Name, Ease Ease)[] Eases =
    [
        ("Linear", Ease.Linear),
        ("OutCubic", Ease.OutCubic),
        ("InOutSine", Ease.InOutSine),
        ("OutBack", Ease.OutBack),
        ("OutElastic", Ease.OutElastic),
        ("OutBounce", Ease.OutBounce),
    ];

    /// <summary>
    /// Filled in the order of Eases, because Play uses one index for both.
    /// </summary>
    readonly List<Gauge> gauges = [];
    readonly QVButton again = Button("Again", "もう一度", "refresh", Kind.Go);
    readonly Label number = Label("Number", "0", Face.Score);
    readonly Image mascot = Image("Mascot", Parts.Mascot());
    readonly List<SceneObject> rows = [];

    protected override SceneObject Build()
    {
        var eases = Panel("Eases", Band("Name", "はやさ").At(TopLeft, -18, -27, h: 60));
        for (int i = 0; i < Eases.Length; i++)
        {
            var gauge = Gauge(Eases[i].Name);
            gauges.Add(gauge);
            eases.AddChild(Label("Ease", Eases[i].Name, Face.Small, Tone.Muted).At(TopLeft, 48, 66 + i * 84, 180, 36));
            eases.AddChild(gauge.At(TopLeft, 222, 69 + i * 84, 594, 30));
        }
        eases.AddChild(again.At(BottomLeft, 48, 60, 330, 96));
        eases.AddChild(number.At(BottomRight, 60, 54, 400, 108));
        number.Align = TextAlign.Right;
        var list = Panel("Rows", Band("Name", "登場").At(TopLeft, -18, -27, h: 60));
        string[] results = ["砂浜ダッシュ", "三角パス", "壁うちシュート", "声出しランニング"];
        for (int i = 0; i < results.Length; i++)
        {
            // The gain falls by 60 per row: +320, +260, +200, +140. Rows are 102 high at a step of
            // 120, which leaves gaps of 18.
            var row = Row(
                "Row",
                Tone.Main,
                Label("Text", results[i], Face.Lead).At(Left, 66),
                Label("Gain", $"+{320 - i * 60}", Face.Title, Tone.Deep).At(Right, 36)
            );
            rows.Add(row.At(TopLeft, 48, 60 + i * 120, 756, 102));
            list.AddChild(row);
        }
        list.AddChild(Image("Sun", Parts.Dot, Tone.Second).At(BottomRight, 60, 24, 264, 264));
        list.AddChild(mascot.At(BottomRight, 72, 30, 240, 240));
        var root = Group("Motion", eases.At(TopLeft, 60, 174, 900, 846), list.At(TopLeft, 1008, 174, 852, 846));
        root.Add(new Player { Play = Play });
        OnTap(again, () => root.Get<Player>()!.Restart());
        return root;
    }

    async Task Play(CancellationToken token)
    {
        for (int i = 0; i < gauges.Count; i++)
        {
            gauges[i].Value = 0;
            // The gauges start together and last equally long, so just the curve differs. Curves
            // that overshoot, such as OutBack, pass 0.85 before they settle there.
            Tweens.Value(0, 0.85f, 1.6f, Follow(gauges[i]), Eases[i].Ease).Start();
        }
        Tweens.Value(0, 1280, 1.2f, v => number.Text = $"{v:n0}", Ease.OutCubic).Start();
        // A run that was cut short may have left the mascot tilted.
        mascot.Object.Transform.Turn = 0;
        // Join runs a step along with the one appended before it: 0.3 seconds up while turning to
        // 12, then 0.3 seconds down while turning back.
        var hop = Tween
            .Sequence()
            .Append(mascot.MoveBy(new(0, 90), 0.3f, Ease.OutQuad))
            .Join(mascot.TurnTo(12, 0.3f))
            .Append(mascot.MoveBy(new(0, -90), 0.3f, Ease.InQuad))
            .Join(mascot.TurnTo(0, 0.3f));
        await Task.WhenAll(Enter.Rows(rows, token), hop.Play(token));
    }

    /// <summary>
    /// Binds the gauge as a parameter. A lambda in the loop that used gauges[i] would read i after
    /// the loop had ended, when it is past the last gauge.
    /// </summary>
    static Action<float> Follow(Gauge gauge) => value => gauge.Value = value;

    sealed class Player : Component
    {
        CancellationTokenSource? run;
        public required Func<CancellationToken, Task> Play { get; init; }

        protected override void OnStarted() => Restart();

        /// <summary>
        /// Nobody awaits the run, so its task is let go with Forget.
        /// </summary>
        public void Restart() => Play(Flows.Restart(ref run, Lifetime)).Forget();
    }
}
