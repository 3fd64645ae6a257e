/*
 * Rebuilds a text panel in every frame from the game and the input object it is given, without
 * changing either. RhythmTest adds it when input is polled, and passes it the same input object
 * that its tap zones read.
 */
using QV.DorAzuv;

namespace QV.Tools;

/// <summary>Shows the state of the input and of the next note in each frame.</summary>
sealed class RhythmProbe(DorAzuvManager game, IInput input) : SceneView, IFrame
{
    readonly Label text = Label("Text", "", Face.Small, Tone.Paper, TextAlign.TopLeft);

    protected override SceneObject Build() => Ground("Probe", Parts.Panel(18, 0), Tone.Ink.Fade(0.8f), text.At(Fill, 18, 12));

    public void Frame() => text.Text = $"{Song()}\n{Pointer()}\n{NextNote()}";

    string Song() =>
        $"{game.MixMusicPlayer.GetCueName()} {game.MixMusicPlayer.TimeCurrent.CurrentValue:F0} ms{(game.MixMusicPlayer.IsPlayEnd ? ", over" : "")}";

    /// <summary>
    /// For touch input, the absence of a stationary touch is reported first; other input goes
    /// straight to the held test for pointer 0.
    /// </summary>
    string Pointer() =>
        input is TouchInput && input.GetOneTouchByPhase(TouchPhase.Stationary) == null ? "no touch"
        : input.IsInputting(0) ? $"held at {input.GetInputWorldPosition(0):F0}"
        : "up";

    string NextNote() =>
        game.Timeline.GetHeadNoJudgeNotes() is { } note
            ? $"{note.Type}{(game.Timeline.JudgeArea.IsInJudgedRange(note.DistanceToLine) ? ", in reach" : "")}\n"
                + $"tail {Vector3.Distance(note.GetTailPosition(), game.Timeline.JudgeArea.Position):F0} from the line"
            : "no note";
}
