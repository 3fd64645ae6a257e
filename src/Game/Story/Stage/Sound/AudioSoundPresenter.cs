using QV.Sound;

namespace QV.ADV;

/// <summary>Plays the music, effects and voices of a story. All three stop with it.</summary>
public sealed partial class AudioSoundPresenter : Component
{
    ISoundPlayer? soundPlayer;

    ISoundPlayer Player => soundPlayer ?? throw new InvalidOperationException("The story stage has no sound player yet");

    public void SetSoundPlayer(ISoundPlayer player) => soundPlayer = player;

    public void OnStopVoice(float duration) => Player.StopVoice(duration);

    public void OnLogDialogStopVoice() => Player.StopVoice(0);

    /// <summary>Plays a line again, whose sheet is loaded already.</summary>
    public void OnLogDialogPlayVoice(string cueSheet, string cueName, bool isLipsync)
    {
        RIVudadAroduvo.Instance?.IsLipsync = isLipsync;
        Player.PlayVoice(cueSheet, cueName == cueSheet ? "" : cueName);
    }

    protected override void OnDestroyed()
    {
        soundPlayer?.StopBgm();
        soundPlayer?.StopSe();
        soundPlayer?.StopVoice();
    }
}
