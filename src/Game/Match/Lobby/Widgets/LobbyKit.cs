using QV.CardDeck;

namespace QV.Match.Lobby;

/// <summary>Makers and colours that the screens before a match share.</summary>
public static class LobbyKit
{
    /// <summary>The colour of leading zeros on paper.</summary>
    public const string PaleZeros = CardDeckMessage.PARAM_ZERO_COLOR_CODE;

    /// <summary>The colour of leading zeros on ink.</summary>
    public const string NavyZeros = CardDeckMessage.PARAM_ZERO_ALL_VALUE_COLOR_CODE;

    /// <summary>The colour of leading zeros on a well, where they only keep the width.</summary>
    public const string WhiteZeros = CardDeckMessage.PARAM_COLOR_COD_WHITE;

    public const string StadiumPath = "Image/ADV/Background/stadium_png";

    public static string CaptainIconPath => AssetDataLoad.GetSkillIconPath(QVConstants.App.Skill.SkillType.CAPTAIN);

    /// <summary>Empty for a skill that the tables lack.</summary>
    public static string SkillIconPath(int skillId) =>
        DatabaseManager.Instance.CardSkillMasterTable.FindById(skillId) is { } skill ? AssetDataLoad.GetSkillIconPath(skill.IconType) : "";

    /// <summary>Replaces the ground of a page by the stadium. A wide window cuts only the floor: the score board stays below the header.</summary>
    public static SceneObject InStadium(this SceneObject page) => page.OnPicture(Image("Picture", StadiumPath).At(Edge.Top));
}
