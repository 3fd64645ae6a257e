using QV.CutScene;
using static QV.QVConstants.Se.SpecialSkillCueInfo;

namespace QV.Timeline;

/// <summary>Plays the sound with which a character begins his special technique.</summary>
public sealed class SpecialSkillClip : TimelineClip
{
    /// <summary>The player sets it to the cut scene's main character.</summary>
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
