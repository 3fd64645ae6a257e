using QV.Sound;

namespace QV.ADV;

/// <summary>What the stage's commands are built with, once for each script.</summary>
/// <param name="VoiceCueSheet">The sheet of voice commands that name none; empty when the story is read without voices.</param>
public sealed record AdvScriptContext(
    TextAreaController Messages,
    TextAreaPresenter Windows,
    ISoundPlayer SoundPlayer,
    string VoiceCueSheet
);

/// <summary>What the story scene and its message windows need of the stage: its people, pictures and sound.</summary>
public interface IAdvStage
{
    /// <summary>The load path of the figure that a command puts on stage; null for every other command.</summary>
    string? FigureOf(CommandData command);

    void Register(IScriptCommandManager registry, AdvScriptContext context);

    /// <summary>A line starts: mouths may move.</summary>
    void OnSetLipsync();

    /// <summary>The line is fully shown.</summary>
    void StopAutoMouth();

    void StopVoice(float fadeOut);

    /// <summary>Stops the voice that is playing and plays this one.</summary>
    void ReplayVoice(string cueSheet, string cueName, bool isLipsync);
}
