/*
 * Turns a grade into a word, a burst of sparks and, for Perfect and Good, a wave, all built around
 * one point. Show starts the matching performers and keeps no state of its own.
 */
using Performances;

namespace QV.DorAzuv;

/// <summary>Answers a grade at the judge line, with its word and its sparks.</summary>
public sealed class ShowJudgeResultController : SceneView
{
    readonly JudgeResult resultPerformer = new();
    readonly TimingTapEffectPerformer wave = new();
    readonly CanvasParticles perfect = RhythmParts.Burst("Perfect", 16, 950, 78, Tone.Paper, Tone.Lemon);
    readonly CanvasParticles good = RhythmParts.Burst("Good", 9, 700, 60, Tone.Paper, RhythmParts.GoodColor.ToColor());
    readonly CanvasParticles miss = RhythmParts.Burst("Miss", 4, 300, 42, Tone.Off);

    /// <summary>
    /// The wave and the bursts share the centre, while the word stands 144 away from it, clear of
    /// the ring.
    /// </summary>
    protected override SceneObject Build() => DorAzuvView.Point("Results", wave, perfect, good, miss, resultPerformer.At(Center, 0, 144));

    /// <summary>A Bad and a note that passed unhit look the same.</summary>
    public void Show(Judge result)
    {
        // A grade without a case here shows nothing.
        switch (result)
        {
            case Judge.Perfect:
                resultPerformer.Perfect();
                perfect.Play();
                wave.Run();
                break;
            case Judge.Good:
                resultPerformer.Good();
                good.Play();
                wave.Run();
                break;
            case Judge.Bad:
                resultPerformer.Miss();
                miss.Play();
                break;
        }
    }
}
