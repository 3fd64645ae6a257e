/*
 * Writes a new goal count into the board's label and into a larger stamp, then plays one clip that
 * drops the stamp onto the board. The clip's only event fires at the impact, starts the stars and
 * notifies subscribers of OnSettableNum. The caller owns the board's label; the subject belongs to
 * this view and is disposed with it.
 */
using R3;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>Stamps a side's new goal count onto the score board.</summary>
/// <param name="score">The board's own number, which lies under the stamp.</param>
public sealed class MatchUserPointPerformer(Label score) : ClipPerformer("Point", MatchLayers.Points)
{
    /// <summary>
    /// The stamp reaches scale 1 and height 0 at .22, and the ring and the event share that time,
    /// so a change to the landing has to move them together.
    /// </summary>
    static readonly KeyClip Stamping = new(
        """
        Stamp scale 0 3 | .22 1 InCubic | .32 1.2 OutQuad | .5 1 InOutSine
        Stamp y 0 -150 | .22 0 InCubic
        Stamp alpha 0 0 | .08 1 | .9 1 | 1.3 0
        Ring scale .22 .5 | .7 2.6 OutCubic
        Ring alpha 0 0 | .21 0 | .22 1 | .7 0
        event .22 Landed
        """
    );

    readonly Label number = Label("Number", "", Face.Score, align: TextAlign.Center);
    readonly CanvasParticles stars = Stars(16, 900, 64);
    readonly Subject<Unit> onSettableNum = new();

    /// <summary>Reports the moment at which the new number lands.</summary>
    public Observable<Unit> OnSettableNum => onSettableNum;

    protected override Phase[] Phases => [new("Run", Stamping, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "Gain",
            Image("Ring", Parts.Ring, Tone.Lemon).At(Center, 0, 0, 150, 150),
            Ground("Stamp", Parts.Plate, Tone.Lemon, number.At(Fill, -30, -30)),
            stars
        );

    public Task Run(int point)
    {
        SoundPlayer.PlayMatchSe("Se_UI_Match_ScoreCount");
        score.Text = number.Text = $"{point}";
        return Play("Run", NearlyDone);
    }

    /// <summary>
    /// The name is not examined because Stamping holds one event; a second event in the clip would
    /// also set off the stars and the notification.
    /// </summary>
    protected override void OnClipEvent(string name)
    {
        stars.Play();
        onSettableNum.OnNext(Unit.Default);
    }

    protected override void OnDestroyed() => onSettableNum.Dispose();
}
