using QV.Chara;
using QV.CutScene;
using PlayType = QV.QVConstants.App.VoiceSerif.PlayType;

namespace QV.CustomMarker;

/// <summary>A marker that carries a line, which is chosen and loaded before the cut plays.</summary>
public abstract record BaseMatchMarker
{
    public CharacterVoiceMaster? VoiceMaster { get; protected set; }

    public void Silence() => VoiceMaster = null;

    /// <param name="members">The cut motion's members by slot name.</param>
    public abstract Task LoadVoiceAsset(CutScenePlayer player, IReadOnlyDictionary<string, ICutSceneMember> members);
}

public sealed record MatchVoiceMarker(MatchVoicePattern PlayVoicePattern, PlayType PlayType) : BaseMatchMarker
{
    /// <summary>The variant of an intro line.</summary>
    public MatchVoiceGeneralType GeneralType { get; init; }
    public bool IsVoicePlay => VoiceMaster != null;
    public ICutSceneMember? Speaker { get; private set; }
    public CharaHead? PlayVoiceCharaHead { get; private set; }

    public override async Task LoadVoiceAsset(CutScenePlayer player, IReadOnlyDictionary<string, ICutSceneMember> members)
    {
        if (player.SoundPlayer is not { } sound || player.Voices.Choose(this, members) is not var (speaker, line))
            return;
        VoiceMaster = line;
        Speaker = speaker;
        PlayVoiceCharaHead = player.GeneratorManager.GetCharaHeadInstance(speaker);
        await sound.LoadAsyncVoice(line.FileName);
    }
}
