/*
 * Shows a full-window notice over the league page: Initialize hands over the sound, then
 * UpdateTitleAnimation plays the opening, waits for a tap and closes. Its task ends only after the
 * closing, so the caller can await it before showing the next thing.
 */
using Performances;
using QV.Sound;

namespace QV.ADV;

/// <summary>The notice that the league points suffice for a class-up battle. A tap closes it.</summary>
public sealed class ClassUpOccursPresenter() : ResultPerformer("ClassUpOccurs", Color.Parse("#E5384F"))
{
    const string Cue = "Se_UI_MatchResult_ClassUpBattleOccurrence";

    /// <summary>
    /// The Burst event falls at .45, the moment the title text has shrunk from 3 to .94.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        Cup scale 0 0 | .4 1 OutBack
        TitleBand x 0 2400 | .3 0 OutCubic
        TitleText scale 0 3 | .2 3 | .45 .94 InCubic | .6 1 OutBack
        TitleText alpha 0 0 | .2 0 | .3 1
        event .45 Burst
        Hint alpha 0 0 | .5 0 | .7 1
        """
    );

    protected override IReadOnlyList<INode> Scenery() =>
        [
            Icon("Cup", "trophy", Gold, Tone.Paper).At(Center, 0, 220, 280, 280),
            Headline(Text("MATCH_RESULT_CLASS_UP_OCCURS"), Tone.Coral, 1300).At(Center, 0, -40),
            Shout("Hint", Text("MATCH_RESULT_CLASS_UP_HINT")).At(Center, 0, -240),
        ];

    public void Initialize(ISoundPlayer? soundPlayer) => UseSound(soundPlayer);

    public async Task UpdateTitleAnimation()
    {
        // Not awaited, so the wait for the tap begins at once and not after the clip.
        Play(Opening, Cue).Forget();
        await WaitForTap();
        await End();
    }
}
