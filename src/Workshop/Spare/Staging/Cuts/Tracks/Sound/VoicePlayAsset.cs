using QV.CutScene;

namespace QV.Timeline;

/// <summary>A line of the cheered player. Voice and lips continue to the end of the line, even if the clip ends.</summary>
public sealed class VoicePlayAsset(string cueSheet, string cueName, string selector = "", string label = "") : TimelineClip
{
    protected override void OnStart(Director director)
    {
        if (director.Object.GetAbove<CutScenePlayer>() is { IsStopPlaySpecialSkillVoice: false, CheerMember: not null } player)
            player.Run(token => SpecialSkillVoicePlay(player, player.CheerMember, token));
    }

    async Task SpecialSkillVoicePlay(CutScenePlayer player, ICutSceneMember member, CancellationToken token)
    {
        if (player.GeneratorManager.GetCharaHeadInstance(member) is not { } head || player.SoundPlayer is not { } sound)
            return;
        await sound.LoadAsyncVoice(cueSheet);
        token.ThrowIfCancellationRequested();
        sound.PlayVoice(cueSheet, cueName, selector, label);
        player.Lips.Follow(sound, head);
    }
}
