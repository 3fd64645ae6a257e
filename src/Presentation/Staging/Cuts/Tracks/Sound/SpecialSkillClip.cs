using QV.CutScene;
using static QV.QVConstants.Se.SpecialSkillCueInfo;

namespace QV.Timeline;

/// <summary>Plays the sound at the beginning of a character's special technique.</summary>
public sealed class SpecialSkillClip : TimelineClip
{
    /// <summary>The cut scene's main character; the player sets it.</summary>
    public int CharacterId { get; set; }

    protected override void OnStart(Director director)
    {
        if (CharacterId == 0 || director.Object.GetAbove<CutScenePlayer>()?.SoundPlayer is not { } sound)
            return;
        string sheet = $"{SPECIAL_SKILL_CUESHEET}{CharacterId:D4}";
        sound.LoadSe(sheet).Forget();
        sound.PlaySe(sheet, SPECIAL_SKILL_CUENAME);
    }
}
