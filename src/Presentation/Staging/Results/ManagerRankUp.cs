/*
 * Stages a rank change on a medal, with two rows for the changed limits and a character who speaks
 * at the end. Initialize writes the numbers, picks the character and a random voice line, and
 * starts loading both before any motion. Begin then plays the Opening clip and lets the speaker
 * say the line kept in voiceMaster. Without automatic play the caller runs Begin itself, after
 * Initialize, because the line is chosen there.
 */
using QV.Anim2D;
using QV.Sound;

namespace Performances;

/// <summary>Shows the manager's new rank and limits, with a line of the favourite character. For matches and practice.</summary>
public sealed class ManagerRankUp() : ResultPerformer("ManagerRankUp", Tone.Main)
{
    const string Cue = "Se_UI_MatchResult_ManagerRankUp";

    /// <summary>
    /// The new rank drops from scale 3 and lands at .85, when the wave spreads and Burst fires;
    /// shifting the landing means shifting all three. The old rank has faded by .8, just before.
    /// The follower row repeats the motion of the Ap row .12 later.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        TitleBand x 0 -1800 | .35 0 OutCubic
        TitleText scale 0 3 | .1 3 | .35 .94 InCubic | .5 1 OutBack
        TitleText alpha 0 0 | .1 0 | .2 1
        OldRank scale 0 1 | .5 1 | .8 .6 InCubic
        OldRank alpha 0 1 | .6 1 | .8 0
        NewRank scale 0 3 | .65 3 | .85 .92 InCubic | 1.05 1 OutBack
        NewRank alpha 0 0 | .65 0 | .75 1
        Wave scale 0 1 | .85 1 | 1.5 3.2 OutCubic
        Wave alpha 0 0 | .84 0 | .85 1 | 1.5 0
        event .85 Burst
        Ap x 0 -200 | 1 -200 | 1.3 0 OutCubic
        Ap alpha 0 0 | 1 0 | 1.2 1
        Follower x 0 -200 | 1.12 -200 | 1.42 0 OutCubic
        Follower alpha 0 0 | 1.12 0 | 1.32 1
        """
    );

    readonly Label oldRank = Rank("OldRank", Tone.Paper);
    readonly Label newRank = Rank("NewRank", Tone.Lemon);
    readonly ChangeRow ap = new("Ap", Text("MATCH_RESULT_AP_LIMIT"));
    readonly ChangeRow follower = new("Follower", Text("MATCH_RESULT_FOLLOWER_LIMIT"));
    readonly ResultSpeaker speaker = new(order: 71);
    /// <summary>
    /// Chosen in Initialize and used in Begin, so that the voice can load while the opening plays.
    /// </summary>
    CharacterVoiceMaster? voiceMaster;

    protected override Vector2 Focus => new(-180, 30);

    /// <summary>
    /// Both ranks share this place and size, so one number gives way to the other on the spot. A
    /// long number shrinks to fit instead of wrapping.
    /// </summary>
    static Label Rank(string name, Color color)
    {
        var label = Shout(name, "", new Face(190, FontWeight.Black, Leans: true), color);
        label.Align = TextAlign.Center;
        label.Wraps = false;
        label.Fit = TextFit.Shrink;
        return label.At(Center, 0, -22, 340, 240);
    }

    protected override IReadOnlyList<INode> Scenery()
    {
        var medal = Group(
            "Medal",
            Image("Wave", Parts.Ring, Gold).At(Fill),
            Image("Rim", Parts.Dot, Gold).At(Fill),
            Image("Disc", Parts.Dot, Tone.Deep).At(Fill, 14, 14),
            Label("Caption", Text("MATCH_RESULT_FOLLOW_DIALOG_RANK"), Face.Title, Tone.Paper).At(Top, 0, 54),
            oldRank,
            newRank
        );
        // Only the medal takes its place from Focus here. The headline and the rows carry their
        // own x values, so they have to be changed along with it.
        return
        [
            medal.At(Center, Focus.X, Focus.Y, 400, 400),
            Headline(Text("MATCH_RESULT_RANK_UP"), Tone.Main, 960).At(Center, -180, 360),
            ap.At(Center, -180, -254, 860, 84),
            follower.At(Center, -198, -354, 860, 84),
            speaker.At(Center, 630, -130, 520, 820),
        ];
    }

    /// <summary>Ends when the opening animation has played, or at once if <paramref name="isAutoPlay"/> is false.</summary>
    public Task Initialize(
        int oldRank,
        int newRank,
        int oldAP,
        int newAP,
        int oldFollower,
        int newFollower,
        ISoundPlayer? soundPlayer,
        bool isAutoPlay
    )
    {
        UseSound(soundPlayer);
        // The parameters hide the labels of the same name, hence "this".
        this.oldRank.Text = $"{oldRank}";
        this.newRank.Text = $"{newRank}";
        ap.Show(oldAP, newAP);
        follower.Show(oldFollower, newFollower);
        // Falls back to CHINAMI when there is no user or the favourite's id is 0 or less; an id of
        // 7 would be used as it is.
        int character = ProxyBase.User is { FavoriteCharacterId: > 0 and var favorite } ? favorite : QVConstants.Anim2D.CHINAMI;
        voiceMaster = new RankupVoiceDataReader(character).GetRandomValue();
        if (voiceMaster is { HasVoice: true })
            soundPlayer?.LoadVoice(voiceMaster.FileName);
        // Not awaited, so neither the opening nor the caller waits for the character to load.
        speaker.Load(character).Forget();
        return isAutoPlay ? Begin() : Task.CompletedTask;
    }

    public async Task Begin()
    {
        await Play(Opening, Cue);
        // Runs even if the line has no voice or is null; HasVoice decides only about loading the
        // sound.
        speaker.Say(voiceMaster, SoundPlayer);
    }

    /// <summary>
    /// The name becomes the node's name, by which Opening moves the row, so it must stay "Ap" or
    /// "Follower" as in the clip.
    /// </summary>
    sealed class ChangeRow(string name, string title) : SceneView
    {
        readonly Label before = Line("Before", "", Face.Title, Tone.Muted, TextAlign.Right);
        readonly Label after = Line("After", "", Face.Hero, Tone.Good);

        protected override SceneObject Build() =>
            Group(
                name,
                Image("Plate", Parts.Plate).At(Fill),
                Line("Name", title, Face.Lead).At(Left, 60, 0, 360, 60),
                before.At(Left, 430, 0, 130, 60),
                Icon("Arrow", "right", Tone.Muted).At(Left, 590, 0, 42, 42),
                after.At(Left, 660, 0, 160, 72)
            );

        public void Show(int from, int to)
        {
            before.Text = $"{from}";
            after.Text = $"{to}";
        }
    }
}
