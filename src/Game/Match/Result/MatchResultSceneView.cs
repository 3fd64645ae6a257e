using Performances;

namespace QV.MatchResult;

/// <summary>What all phases of the result share: the ground, the outcome with the score, and a place for their own views.</summary>
public sealed class MatchResultSceneView : SceneView
{
    /// <summary>Above the canvases of the match.</summary>
    public const int Order = 62;

    static readonly KeyClip Opening = new(
        """
        Shade alpha 0 0 | .25 1
        Sash scaleY 0 0 | .35 1 OutCubic
        Judge scale 0 2.8 | .15 2.8 | .4 .92 InCubic | .6 1 OutBack
        Judge alpha 0 0 | .15 0 | .25 1
        Score x 0 160 | .35 160 | .65 0 OutCubic
        Score alpha 0 0 | .35 0 | .55 1
        event .4 Land
        """
    );

    readonly Image ground = Image("Ground", Parts.Ground);
    readonly Image sash = Image("Sash", Parts.Plate);
    readonly Label judge = Shout("Judge", "", new Face(132, FontWeight.Black, Leans: true));
    readonly Label score = Shout("Score", "", Face.Score);
    readonly CanvasParticles confetti = Confetti.Rain();
    readonly SceneObject outcome = Group("Outcome");
    readonly SceneObject performerParent = Group("Phases");

    /// <summary>The middle of the window, in which the phases lay themselves out.</summary>
    public static SceneObject Stage(string name, params ReadOnlySpan<INode> parts) => Group(name, parts).At(Center, 0, 0, 1920, 1080);

    protected override SceneObject Build()
    {
        sash.Transform.Turn = 7.5f;
        judge.Wraps = false;
        judge.Align = TextAlign.Center;
        score.Wraps = false;
        outcome
            .AddChild(Group("Shade", Image("Tint", null, Tone.Ink.Fade(0.2f)).At(Fill), ground.At(Fill)))
            .AddChild(sash.At(Center, 0, 300, 4200, 160))
            .AddChild(Stage("Head", judge.At(Center, -660, 425, 500, 160), score.At(TopLeft, 590, 66, 420, 120)));
        // Notices slide in where the score stands.
        outcome.With(new NoticeHold()).IsActive = false;
        var sky = Group("Sky", confetti).With(new Canvas { Order = Order + 5, TakesHits = false });
        return Group("MatchResult", outcome, performerParent, sky).With(new Canvas { Order = Order });
    }

    /// <summary>Adds the view of a phase, hidden, with its presenter.</summary>
    public TPresenter Place<TView, TPresenter>(TView view, Func<TView, TPresenter> present)
        where TView : SceneView
        where TPresenter : Component
    {
        var root = view.Open();
        root.IsActive = false;
        var presenter = root.Add(present(view));
        performerParent.AddChild(root);
        return presenter;
    }

    /// <param name="hasReplay">The match shows through, out of focus, in place of the ground.</param>
    public void ShowOutcome(MatchResultTypeState state, (int User, int Rival) goals, bool hasReplay)
    {
        outcome.IsActive = true;
        ground.Object.IsActive = !hasReplay;
        if (hasReplay)
            outcome.With(new SoftGround());
        score.Text = $"{goals.User} - {goals.Rival}";
        SetJudge(state);
        Opening.On(this, _ => Celebrate(state)).Play(Lifetime).Forget();
    }

    void SetJudge(MatchResultTypeState state) =>
        (judge.Text, judge.LowerColor, sash.Color) = state switch
        {
            MatchResultTypeState.Win => (Text("MATCH_RESULT_WIN"), Tone.Lemon, Tone.Main),
            MatchResultTypeState.Lose => (Text("MATCH_RESULT_LOSE"), Color.Parse("#9AA8C8"), Tone.Muted),
            _ => (Text("MATCH_RESULT_DRAW"), Tone.Second, Tone.Deep),
        };

    void Celebrate(MatchResultTypeState state)
    {
        if (state == MatchResultTypeState.Win)
            confetti.Play();
    }

    public void HideOutcome() => outcome.IsActive = false;

    /// <summary>Keeps the match out of focus while the panels over it are read.</summary>
    sealed class SoftGround : Component
    {
        protected override void OnEnabled() => App.Current.Drawing.World.IsSoft = true;

        protected override void OnDisabled() => App.Current.Drawing.World.IsSoft = false;
    }
}
