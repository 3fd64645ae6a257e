namespace QV.Match.Lobby;

/// <summary>Makers and colours that the screens before a match share.</summary>
public static class LobbyKit
{
    /// <summary>The colour of leading zeros on paper.</summary>
    public const string PaleZeros = "#CECECE";

    /// <summary>The colour of leading zeros on ink.</summary>
    public const string NavyZeros = "#3A4F89";

    /// <summary>The colour of leading zeros on a well, where they only keep the width.</summary>
    public const string WhiteZeros = "#FFFFFF";

    public const string StadiumPath = "Image/ADV/Background/stadium_png";

    public static string CaptainIconPath => AssetDataLoad.GetSkillIconPath(QVConstants.App.Skill.SkillType.CAPTAIN);

    /// <summary>Empty for a skill that the tables lack.</summary>
    public static string SkillIconPath(int skillId) =>
        DatabaseManager.Instance.CardSkillMasterTable.FindById(skillId) is { } skill ? AssetDataLoad.GetSkillIconPath(skill.IconType) : "";

    /// <summary>Replaces the ground of a page by the stadium. A wide window cuts only the floor: the score board stays below the header.</summary>
    public static SceneObject InStadium(this SceneObject page) => page.OnPicture(Image("Picture", StadiumPath).At(Edge.Top));
}
