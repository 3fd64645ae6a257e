/*
 * Celebrates a goal with a tilted band that carries the spelled word, the scorer's card and his
 * name, and can run a list of skills beside it. Run first dresses the stage for the scoring side
 * and then starts the clip, whose event sets off confetti for the user's side only. The skill list
 * is a display of its own, with its own run and its own hiding.
 */
using Performances;
using QV.Card;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>Shouts a goal across the screen, with the scorer and in his side's colours.</summary>
public sealed class GoalPerformer() : ClipPerformer("GoalPerformer", MatchLayers.Goal)
{
    /// <summary>
    /// The letters G0 to G3 start .07 apart, at .12, .19, .26 and .33, and G4 comes last, larger,
    /// and lands at .6 together with the Burst event. From 1.85 on, everything sweeps out, and the
    /// last key is at 2.2.
    /// </summary>
    static readonly KeyClip Shouting = new(
        """
        Flash alpha 0 .75 | .25 0
        Edge scaleY 0 0 | .16 1 OutCubic | 1.95 1 | 2.2 0 InCubic
        Colour scaleY .05 0 | .24 1 OutCubic | 1.9 1 | 2.15 0 InCubic
        Streaks alpha .1 0 | .3 1 | 1.85 1 | 2 0
        Beams scale .3 0 | .7 1 OutCubic | 1.85 1 | 2.1 0 InCubic
        G0 scale .12 3.4 | .28 1 InCubic | .36 1.1 | .46 1
        G1 scale .19 3.4 | .35 1 InCubic | .43 1.1 | .53 1
        G2 scale .26 3.4 | .42 1 InCubic | .5 1.1 | .6 1
        G3 scale .33 3.4 | .49 1 InCubic | .57 1.1 | .67 1
        G4 scale .42 4.4 | .6 1 InCubic | .7 1.2 | .84 1
        G0 alpha .12 0 | .2 1
        G1 alpha .19 0 | .27 1
        G2 alpha .26 0 | .34 1
        G3 alpha .33 0 | .41 1
        G4 alpha .42 0 | .5 1
        G x 0 -20 | 1.85 30 | 2.15 2200 InCubic
        Scorer x .1 -1200 | .45 0 OutBack | 1.9 20 | 2.2 2600 InCubic
        Name x .45 -160 | .75 0 OutCubic | 1.85 0 | 2.15 2200 InCubic
        Name alpha .45 0 | .6 1
        event .6 Burst
        """
    );

    readonly MatchSkillListPerformer skillListPerformer = new();
    readonly CardImageSmallController card = new("Scorer");
    readonly Label scorerName = Line("FullName", "", Face.Title, Tone.Paper, TextAlign.Center);
    readonly Image colour = Ribbon("Colour", Tone.Main, 330);
    readonly Image edge = Ribbon("Edge", Tone.Lemon, 366);
    readonly Rays beams = Rays.Around("Beams", Tone.Lemon, 900);
    readonly CanvasParticles confetti = Confetti.Burst();
    /// <summary>
    /// Its five characters are the nodes G0 to G4 of the clip, so a word of another length needs
    /// other lines there.
    /// </summary>
    readonly SceneObject word = Spelled("G", "GOAL!", 264, Color.White, Tone.Lemon);
    /// <summary>
    /// Carries the side from Run to the clip event, which comes later and knows only its name.
    /// </summary>
    bool isCelebrated;

    protected override Phase[] Phases => [new("Run", Shouting, Hidden)];

    /// <summary>True from the middle of the animation on.</summary>
    public bool IsPlayingAnimation => HasPlayed("Run", 0.5f);

    /// <summary>True once a skill list has closed.</summary>
    public bool IsPlayingSkillAnimation { get; private set; }

    public bool IsSkillListShown => skillListPerformer.IsShown;

    /// <summary>
    /// Placed beside the stage and not in it, because the stage is inactive while this display is
    /// hidden, and the list may have to show then.
    /// </summary>
    protected override INode[] Beside() => [skillListPerformer];

    protected override SceneObject Stage() =>
        Group(
            "Goal",
            Image("Flash").At(Fill),
            beams,
            Group(
                    "Band",
                    edge,
                    colour,
                    Streaks.Within(310, Color.White.Fade(0.5f)),
                    card.At(Center, -570, 15, 315, 450).Turned(3),
                    word.Shifted(180, 12),
                    Ground("Name", Parts.Toast, Color.White, scorerName.At(Fill, 36)).At(Center, -120, -180, 480, 78)
                )
                .Shifted(0, 45)
                .Turned(5),
            confetti
        );

    public Task Run(BasePlayerData? scorer, bool isUserSide)
    {
        isCelebrated = beams.Object.IsActive = isUserSide;
        colour.Color = SideLook.Of(isUserSide).Main;
        edge.Color = isUserSide ? Tone.Lemon : Tone.Ink;
        // The parent of the label is the name plate, so without a scorer both the card and the
        // whole plate disappear, not just the text.
        card.Object.IsActive = scorerName.Object.Parent!.IsActive = scorer != null;
        foreach (var letter in word.Children)
            letter.Get<Label>()!.LowerColor = isUserSide ? Tone.Lemon : Tone.Line;
        if (scorer != null)
        {
            card.ShowMember(scorer);
            scorerName.Text = scorer.FullName();
        }
        // Ends a burst left over from an earlier goal, which would otherwise run on into this one,
        // even into a goal of the rival.
        confetti.IsPlaying = false;
        SoundPlayer.PlayMatchSe("Se_UI_Match_GoalDisplay");
        return Play("Run");
    }

    protected override void OnClipEvent(string name)
    {
        // The clip fires its event for either side, so the choice is made here.
        if (isCelebrated)
            confetti.Play();
    }

    /// <summary>Switched off, the animation holds its pose.</summary>
    public void SetAnimationEnable(bool enable) => Anim.IsEnabled = enable;

    public async Task SkillRun()
    {
        await skillListPerformer.Run();
        IsPlayingSkillAnimation = true;
    }

    /// <summary>
    /// The base class hides only this display's own stage; the skill list has to be told
    /// separately.
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        skillListPerformer.Hide();
    }
}
