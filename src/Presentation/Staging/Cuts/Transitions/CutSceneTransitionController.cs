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

    /// <summary>
    /// Until the next cut may begin: from then on the screen is covered, for long enough that it has its first picture.
    /// </summary>
    const float WipeSeconds = 0.12f;
    const float FadeSeconds = 0.27f;

    /// <summary>The selector labels of all types but the silent white-out.</summary>
    static readonly string[] Labels = ["normal", "draw", "aboutTowin", "abouToLose"];

    /// <summary>A quick sweep. Nothing of the match is hidden for longer than the change of cuts takes.</summary>
    static readonly KeyClip Wipe = new(
        """
        Lead x 0 -2800 | .14 0 | .25 0 | .41 2800
        Second x .02 -2800 | .16 0 | .23 0 | .39 2800
        Field x .04 -2800 | .18 0 | .21 0 | .37 2800
        Ball x .03 -1500 | .38 1500
        Ball turn .03 0 | .38 -540
        event .16 Switch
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
        coveredAt = Time.RealNow + (index < Labels.Length ? WipeSeconds : FadeSeconds);
    }

    /// <summary>Ends when the latest transition covers the screen; in the next frame when none is on its way.</summary>
    public Task WhenCovered(CancellationToken token) => Wait.Until(() => Time.RealNow >= coveredAt, token);

    /// <summary>Reports each moment at which a transition covers the whole screen.</summary>
    public Observable<TransitionType> OnSwitchingScreenAsObservable() =>
        animations.Select(static animation => animation.OnSwitchingScreenAsObservable()).Merge();
}
