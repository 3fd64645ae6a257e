/*
 * Shows the basic motions of PerformerBase in a grid, one tile with a mascot for each entry of a
 * table. An entry pairs a starting state with the motion that leads out of it. Build registers the
 * pictures with Rehearsal in table order, and Play later matches picture and motion by that index.
 * Rehearsal plays by itself after its first frame, and the two buttons replay the motions or fade
 * the whole group out.
 */
using Performances;

namespace QV.Tools;

/// <summary>The motions that performers consist of, one after another.</summary>
sealed class PerformerPage : SceneView
{
    /// <summary>
    /// Thirteen motions in five columns make three rows, which fill the grid exactly: 5 * 336 + 4 *
    /// 24 = 1776 wide and 3 * 252 + 2 * 24 = 804 high. A sixteenth motion would need a fourth row.
    /// </summary>
    const int Columns = 5;
    readonly QVButton again = Button("Again", "もう一度", "refresh", Kind.Go);
    readonly QVButton leave = Button("Leave", "退場");

    protected override SceneObject Build()
    {
        var rehearsal = new Rehearsal();
        var tiles = Grid(
                Columns,
                new(336, 252),
                24,
                [
                    .. Rehearsal.Motions.Select(motion =>
                        Well(
                            motion.Name,
                            rehearsal.Add(Image("Actor", Parts.Mascot())).At(Center, 0, 24, 132, 132),
                            Label("Name", motion.Name, Face.Small, align: TextAlign.Center).At(Bottom, 0, 15, 312, 36)
                        )
                    ),
                ]
            )
            .With(rehearsal.Group)
            .With(rehearsal);
        OnTap(again, rehearsal.Play);
        OnTap(leave, rehearsal.Leave);
        return Group(
            "Performer",
            tiles.At(Top, 0, 156, 1776, 804),
            Across(24, again.WithSize(330, 84), leave.WithSize(240, 84)).At(BottomLeft, 72, 12, 600, 84)
        );
    }

    sealed class Rehearsal : PerformerBase
    {
        const float Seconds = 0.6f;
        /// <summary>
        /// Step between the starts of neighbouring tiles. It is shorter than a motion, so
        /// neighbours overlap: the fade at index 10 waits 1.5 seconds, and the colour at index 11
        /// waits 1.65.
        /// </summary>
        const float Delay = 0.15f;
        /// <summary>
        /// Sideways motions start this far from the middle. The vertical one starts at -37.5 and
        /// ends at 24, the height at which Build places the picture.
        /// </summary>
        const float Way = 75;
        /// <summary>
        /// Counted from the call of Leave, so the fade takes place within this time.
        /// </summary>
        const float PauseAfterLeaving = 2;

        /// <summary>The name of each motion, the initial state of its picture, and the motion itself.</summary>
        public static readonly (string Name, Action<Image> Begin, Func<Image, int, Tween> Go)[] Motions =
        [
            (nameof(GoScale), static it => it.Transform.LocalScale = FixedScaleOne(0.4f), static (it, i) => GoScale(it, To(1f), i)),
            (nameof(GoScaleX), static it => it.Transform.LocalScale = FixedScaleX(it, 0.2f), static (it, i) => GoScaleX(it, To(1f), i)),
            (nameof(GoScaleY), static it => it.Transform.LocalScale = FixedScaleY(it, 0.2f), static (it, i) => GoScaleY(it, To(1f), i)),
            (
                nameof(GoMove),
                static it => it.Transform.LocalPosition = FixedPositionX(it, Way),
                static (it, i) => GoMove(it, To(it.Transform.Position - new Vector3(Way, 0, 0)) with { Delay = Delay * i })
            ),
            (
                nameof(GoLocalMove),
                static it => it.Transform.LocalPosition = FixedPositionX(it, -Way),
                static (it, i) => GoLocalMove(it, To(FixedPositionX(it, 0)), i)
            ),
            (
                nameof(GoLocalMoveX),
                static it => it.Transform.LocalPosition = FixedPositionX(it, -Way),
                static (it, i) => GoLocalMoveX(it, To(0f), i)
            ),
            (
                nameof(GoLocalMoveY),
                static it => it.Transform.LocalPosition = FixedPositionY(it, -Way / 2),
                static (it, i) => GoLocalMoveY(it, To(24f), i)
            ),
            (
                nameof(GoLocalRotateX),
                static it => it.Transform.LocalAngles = FixedRotationX(it, 80),
                static (it, i) => GoLocalRotateX(it, To(0f), i)
            ),
            (
                nameof(GoLocalRotateY),
                static it => it.Transform.LocalAngles = FixedRotationY(it, 80),
                static (it, i) => GoLocalRotateY(it, To(0f), i)
            ),
            (
                nameof(GoLocalRotateZ),
                static it => it.Transform.LocalAngles = FixedRotationZ(it, 120),
                static (it, i) => GoLocalRotateZ(it, To(0f), i)
            ),
            (nameof(GoSpriteFade), static it => it.Alpha = 0, static (it, i) => GoSpriteFade(it, To(1f) with { Delay = Delay * i })),
            (
                nameof(GoColor),
                static it => it.Color = Tone.Coral,
                static (it, i) => GoColor(it, To(Color.White) with { Delay = Delay * i })
            ),
            (
                nameof(GoFillAmount),
                static it =>
                {
                    // The picture is set to fill from below and emptied, so it stays invisible
                    // until its motion raises the amount to 1.
                    it.FillWay = FillWay.FromBottom;
                    it.FillAmount = 0;
                },
                static (it, i) => GoFillAmount(it, To(1f) with { Delay = Delay * i })
            ),
        ];

        /// <summary>
        /// Position in this list equals the index in Motions, so pictures must be added in table
        /// order and one per entry.
        /// </summary>
        readonly List<Image> actors = [];
        /// <summary>
        /// The running motions, kept so that Play can stop them; empty before the first run.
        /// </summary>
        Tween[] motions = [];

        public CanvasGroup Group { get; } = new();

        /// <summary>
        /// Gives a motion the common duration and delay. Entries that use a with expression replace
        /// the delay by their own multiple of the index.
        /// </summary>
        static Do<T> To<T>(T value) => new(value, Seconds, Delay);

        /// <summary>
        /// Returns the picture so that Build can register it and place it in one expression.
        /// </summary>
        public Image Add(Image actor)
        {
            actors.Add(actor);
            return actor;
        }

        protected override void OnStarted() =>
            Run(async token =>
            {
                // The tiles get their places at the end of their first frame.
                await Engine.Wait.Frame(token);
                Play();
            });

        /// <summary>
        /// Old motions are stopped first, or they would go on writing over the starting states set
        /// below.
        /// </summary>
        public void Play()
        {
            KillSequence(motions);
            KillSequence();
            Group.Alpha = groupFixedFade;
            MainSequence = GoFade(Group, groupStartFade).Start();
            // This loop has to finish before the motions are created: GoMove works out its target
            // from the picture's current position, which its starting state has just moved.
            foreach (var (actor, motion) in actors.Zip(Motions))
                motion.Begin(actor);
            motions = [.. actors.Select(static (actor, i) => Motions[i].Go(actor, i).Start())];
        }

        /// <summary>
        /// Fades the group as a whole and then has Play bring it back, so the page doesn't stay
        /// empty.
        /// </summary>
        public void Leave()
        {
            KillSequence();
            MainSequence = GoFade(Group, groupEndFade).Start();
            Wait(PauseAfterLeaving, Play);
        }
    }
}
