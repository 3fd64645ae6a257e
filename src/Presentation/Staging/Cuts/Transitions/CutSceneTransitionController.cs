using QV.Sound;
using R3;

namespace QV.Timeline;

/// <summary>Covers the screen between cuts. Colours, direction and sound tell how the play stands.</summary>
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

    /// <summary>A little short of the full cover, because the next cut takes a frame or two to start.</summary>
    const float CoverSeconds = 0.27f;

    /// <summary>The selector labels of all types but the silent white-out.</summary>
    static readonly string[] Labels = ["normal", "draw", "aboutTowin", "abouToLose"];

    static readonly KeyClip Wipe = new(
        """
        Lead x 0 -3300 | .22 0 OutCubic | .42 0 | .7 3300 InCubic
        Second x .04 -3300 | .26 0 OutCubic | .38 0 | .66 3300 InCubic
        Field x .08 -3300 | .3 0 OutCubic | .34 0 | .62 3300 InCubic
        Ball x .08 -1500 | .28 -60 OutCubic | .36 60 | .6 1500 InCubic
        Ball turn .08 0 | .6 -540
        event .31 Switch
        """
    );
    static readonly KeyClip Fade = new(
        """
        White alpha 0 0 | .25 1 InQuad | .35 1 | .8 0 OutQuad
        event .28 Switch
        """
    );

    readonly CutSceneAnimatorController[] animations =
    [
        new(TransitionType.Equilibrium_A, Bands(-12, Tone.Paper, Tone.Second, Tone.Main), Wipe),
        new(TransitionType.Equilibrium_B, Bands(168, Tone.Paper, Tone.Main, Tone.Deep), Wipe),
        new(TransitionType.Advantageous, Bands(18, Tone.Paper, Color.Parse("#FFF3A6"), Tone.Lemon), Wipe),
        new(TransitionType.DisAdvantageous, Bands(198, Color.Parse("#E5384F"), Color.Parse("#5B2A86"), Tone.Ink), Wipe),
        new(TransitionType.WhiteOut, Group("Cover", Image("White", color: Color.White).At(Fill)), Fade),
    ];

    ISoundPlayer? soundPlayer;
    double coveredAt;

    /// <summary>Three fields of colour, large enough to cover the screen at any angle.</summary>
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

        static Image Band(string name, Color color) => Image(name, color: color).At(Center, 0, 0, 3200, 2600);
    }

    protected override SceneObject Build() => Group("Transition", [.. animations]).With(new Canvas { Order = 500, TakesHits = false });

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
        animations[index].Animator.SetTrigger("Play");
        coveredAt = Time.RealNow + CoverSeconds;
    }

    /// <summary>Ends when the latest transition covers the screen; in the next frame when none is on its way.</summary>
    public Task WhenCovered(CancellationToken token) => Wait.Until(() => Time.RealNow >= coveredAt, token);

    /// <summary>Reports each moment at which a transition covers the whole screen.</summary>
    public Observable<TransitionType> OnSwitchingScreenAsObservable() =>
        animations.Select(static animation => animation.OnSwitchingScreenAsObservable()).Merge();
}
