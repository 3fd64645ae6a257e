using QV.Anim2D;
using QV.Sound;
using QV.Story;

namespace QV.ADV;

/// <summary>Mouths: moved by the voice of a line, or by themselves while a message without voice is shown.</summary>
public sealed partial class Anim2dCharacterPresenter : ILipsyncInfoter
{
    string[] speakers = [];
    float? silentLevel;

    public bool IsPlayingVoice { get; set; }
    public float LipSyncValue { get; set; }

    /// <summary>Multiplies the level of the voice before the test for silence.</summary>
    public float LipSyncThresholdValue { get; set; } = 1;

    protected override void OnCreated() =>
        SoundExSequencerExtension.SetEventCallback(static mark => AdvSceneController.Instance?.AudioCallbackTag = mark.eventTag);

    /// <summary>Names those whose mouths follow the voice, in place of moving by themselves.</summary>
    public void SetLipSyncParameter(bool isPlayer, params string[] ids)
    {
        IsPlayingVoice = isPlayer;
        speakers = ids;
        foreach (var core in ids.Select(GetA2DModel).TakeWhile(static core => core != null))
            StopAutoMouth(core!);
    }

    public float GetLipSyncHeight(string id)
    {
        if (
            Array.IndexOf(speakers, id) < 0
            || StoryDataController.Instance.IsAdvLog
            || RIVudadAroduvo.Instance is not { IsLipsync: true }
            || AdvSceneController.Instance?.AudioCallbackTag == QVConstants.ADV.AudioSoundCallbackStopTag
        )
            return -1;
        float level = A2DLipSync.GetMouthInfo() * LipSyncThresholdValue;
        return
            StoryDataController.Instance.LocalVoiceJudgeValue >= 1
            && level <= (silentLevel ??= DatabaseManager.Instance.Setting(QVConstants.ADV.ADV_VOICE_JUDGMENT_VALUE, 0f))
            ? 0
            : level;
    }

    /// <summary>A message starts: automatic mouths may move.</summary>
    public void OnSetLipsync()
    {
        foreach (var core in All)
            core.IsCheckLipSync = true;
    }

    public void StopAutoMouth()
    {
        foreach (var core in All)
            if (!core.IsCutInAutoMouth)
                StopAutoMouth(core);
    }

    static void StopAutoMouth(A2DModelCore core)
    {
        core.AutoMouthTimeScale = 0;
        core.IsCheckLipSync = false;
    }
}
