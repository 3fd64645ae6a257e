using QV.Sound;
using R3;

namespace QV.Timeline;

/// <summary>Covers the screen between cuts. Colour, direction and sound depend on how the play stands.</summary>
public sealed class CutSceneTransitionController : SceneView
{
    public enum TransitionType
    {
        Equilibrium_A,
        Equilibrium_B,
        Advantageous,
        DisAdvantageous,
        WhiteOut,
    }

    const string Sheet = QVConstants.Se.Match.SE_UI_MATCH_CUESHEET;
    const string Cue = "Se_UI_Match_Transition";
    const string Selector = "se_UI_match_transition";

    /// <summary>The most frames between the covered screen and the start of the next cut, which the waiting code needs.</summary>
    const int LongestPause = 3;

    /// <summary>The selector labels of all types but the silent white-out.</summary>
    static readonly string[] Labels = ["normal", "draw", "aboutTowin", "abouToLose"];

    /// <summary>A quick transition that hides nothing of the match longer than the change of cuts takes.</summary>
    static readonly CutSceneAnimatorController.Clips Wipe = new(
        Close: new(
            """
            Lead x 0 -3400 | .14 0
            Second x .02 -3400 | .16 0
            Field x .04 -3400 | .18 0
            Ball x .03 -1500 | .18 0
            Ball turn .03 0 | .18 -270
            event .14 Switch
            """
        ),
        Closed: new("Ball turn 0 -270 | .24 -630"),
        Open: new(
            """
            Field x 0 0 | .16 3400
            Second x .02 0 | .18 3400
            Lead x .04 0 | .2 3400
            Ball x 0 0 | .17 1500
            Ball turn 0 -270 | .17 -540
            """
        )
    );
    static readonly CutSceneAnimatorController.Clips Fade = new(
        Close: new(
            """
            White alpha 0 0 | .25 1 InQuad | .3 1
            event .28 Switch
            """
        ),
        Closed: new(""),
        Open: new("White alpha 0 1 | .05 1 | .5 0 OutQuad")
    );

    readonly CutSceneAnimatorController[] animations;
    int loads;
    long latestLoad;
    ISoundPlayer? soundPlayer;

    public CutSceneTransitionController()
    {
        animations =
        [
            Make(TransitionType.Equilibrium_A, Bands(-12, Tone.Paper, Tone.Second, Tone.Main), Wipe),
            Make(TransitionType.Equilibrium_B, Bands(168, Tone.Paper, Tone.Main, Tone.Deep), Wipe),
            Make(TransitionType.Advantageous, Bands(18, Tone.Paper, Color.Parse("#FFF3A6"), Tone.Lemon), Wipe),
            Make(TransitionType.DisAdvantageous, Bands(198, Color.Parse("#E5384F"), Color.Parse("#5B2A86"), Tone.Ink), Wipe),
            Make(TransitionType.WhiteOut, Group("Cover", Image("White", color: Color.White).At(Fill)), Fade),
        ];

        CutSceneAnimatorController Make(TransitionType type, SceneObject cover, CutSceneAnimatorController.Clips clips) =>
            new(type, cover, clips, StaysClosed);
    }

    /// <summary>Three coloured areas, large enough to cover the screen at any angle.</summary>
    static SceneObject Bands(float degrees, Color lead, Color second, Color field)
    {
        var cover = Group(
            "Cover",
            Band("Lead", lead),
            Band("Second", second),
            Band("Field", field),
            Image("Ball", Parts.Ball).At(Center, 0, 0, 180, 180)
        );
        cover.Transform.Turn = degrees;
        return cover;

        static Image Band(string name, Color color) => Image(name, color: color).At(Center, 0, 0, 4400, 2600);
    }

    protected override SceneObject Build() =>
        Group("Transition", [.. animations]).With(new Canvas { Order = CanvasOrder.CutTransition, TakesHits = false });

    public void SetSoundPlayer(ISoundPlayer? player)
    {
        soundPlayer = player;
        player?.LoadSe(Sheet).Forget();
    }

    public void Show(TransitionType transitionType)
    {
        int index = (int)(Enum.IsDefined(transitionType) ? transitionType : TransitionType.WhiteOut);
        if (index < Labels.Length && soundPlayer != null)
        {
            soundPlayer.LoadSe(Sheet).Forget();
            soundPlayer.PlaySe(Sheet, Cue, new Dictionary<string, string> { [Selector] = Labels[index] });
        }
        animations[index].Play();
    }

    /// <summary>Keeps a transition closed while a cut loads. If it opened, the previous cut would be visible again.</summary>
    /// <returns>Dispose it when the cut has begun, or when it will not begin.</returns>
    public IDisposable AwaitCut()
    {
        loads++;
        latestLoad = Time.Frame;
        return Disposable.Create(() => loads--);
    }

    bool StaysClosed(long covered) => loads > 0 || (latestLoad < covered && Time.Frame < covered + LongestPause);

    /// <summary>Ends when the latest transition covers the screen, or in the next frame if none is running.</summary>
    public Task WhenCovered(CancellationToken token) => Wait.Until(() => !animations.Any(static animation => animation.IsClosing), token);

    /// <summary>Fires whenever a transition covers the whole screen.</summary>
    public Observable<TransitionType> OnSwitchingScreenAsObservable() =>
        animations.Select(static animation => animation.OnSwitchingScreenAsObservable()).Merge();
}
