/*
 * Draws one skill badge with the side's colour, the icon, the name and the added value. An
 * InitializeSkillView overload fills it, after which Begin slides it in and End slides it out. Two
 * of the overloads only work out the arguments and pass them to the one that writes to the labels.
 * SkillShelf creates the badges, staggers their Begin and destroys them once End has finished.
 */
using QV.Match.Skill;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The badge of a skill in force: icon, name and what it adds.</summary>
public sealed class MatchSkillView() : ClipPerformer("Skill")
{
    /// <summary>
    /// SkillShelf lays its grid out from this size plus a gap of 6 and 9, giving steps of 510 and
    /// 81, so a change here moves the badges in the lists too.
    /// </summary>
    public static readonly Vector2 Size = new(504, 72);

    /// <summary>
    /// The badge comes in from -90 and, in Closing, goes on to 90, so it crosses its place in one
    /// direction.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        . x 0 -90 | .24 0 OutBack
        . alpha 0 0 | .12 1
        Glare alpha 0 1 | .1 1 | .4 0
        Value scale 0 1 | .14 1 | .24 1.35 OutQuad | .4 1 InQuad
        """
    );
    static readonly KeyClip Closing = new(
        """
        . x 0 0 | .18 90 InCubic
        . alpha 0 1 | .18 0
        """
    );

    readonly Image teamBackGround = Image("Side");
    readonly ImageLoader skillIconImage = Picture("Icon");
    readonly Label skillNameText = Line("Name", "", Leaning(27), Tone.Paper);
    readonly Label skillEffectValueText = Shout("Value", "", Face.Number, Tone.Lemon);

    protected override Phase[] Phases => [new("Begin", Opening), new("End", Closing, Hidden)];

    protected override SceneObject Stage()
    {
        skillEffectValueText.Align = TextAlign.Right;
        skillEffectValueText.Wraps = false;
        return Group(
            "Badge",
            Image("Sheet", Parts.Toast).At(Fill),
            teamBackGround.At(Left, 0, 0, 96, Size.Y),
            skillIconImage.At(Left, 18, 0, 60, 60),
            skillNameText.At(Left, 102, 0, 246, 60),
            skillEffectValueText.At(Right, 24, 0, 132, 60),
            Image("Glare", Parts.Plate).At(Fill)
        );
    }

    /// <summary>
    /// The value is the total over the given members, so the same skill can show a different number
    /// for another line-up.
    /// </summary>
    public void InitializeSkillView(SkillActivation activation, IReadOnlyList<BasePlayerData> members) =>
        InitializeSkillView(
            activation.CardSkill.Master,
            activation.GetTotalStatusValue(members),
            activation.CardSkill.BasePlayerData.TeamId == BasePlayerData.UserTeamId,
            activation.CardSkill.IsAssist
        );

    /// <summary>
    /// An assist shows a general name instead of its own, and a missing master gives an empty name
    /// and loads no icon. A value of 0 hides the number.
    /// </summary>
    public void InitializeSkillView(CardSkillMaster? skillMaster, int effectValue, bool isUserTeam, bool isAssist)
    {
        teamBackGround.Sprite = SideLook.Of(isUserTeam).Plate;
        skillNameText.Text = isAssist ? Text("ASSIST_SKILL_NAME") : skillMaster?.Name ?? "";
        skillEffectValueText.Text = $"+{effectValue:N0}";
        skillEffectValueText.Object.IsActive = effectValue != 0;
        if (skillMaster != null)
            skillIconImage.LoadImage(AssetDataLoad.GetSkillIconPath(skillMaster.IconType)).Forget();
    }

    /// <summary>Shows the skill's own value at a level; "+0" where the tables have none.</summary>
    public void InitializeSkillView(int skillId, int level, bool isUserTeam)
    {
        var tables = DatabaseManager.Instance;
        var skill = tables.CardSkillMasterTable.FindById(skillId);
        // Only the first effect of the skill counts. An unknown skill id, or a level without
        // effects, fails the pattern and gives 0.
        int value = skill != null && SkillEffect.Create(tables, skill, level) is [var effect, ..] ? effect.Master.EffectValue : 0;
        InitializeSkillView(skill, value, isUserTeam, isAssist: false);
        // Has to follow the call above, which hides the number when the value is 0; here "+0" is
        // meant to be seen.
        skillEffectValueText.Object.IsActive = true;
    }

    public Task Begin() => Play("Begin");

    public Task End() => Close("End");
}
