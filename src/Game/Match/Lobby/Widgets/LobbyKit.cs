namespace QV.Match.Lobby;

/// <summary>Makers and colours that the screens before a match share.</summary>
public static class LobbyKit
{
    /// <summary>The colours of leading zeros: on paper, on ink, and on a well, where they only keep the width.</summary>
    public const string PaleZeros = "#CECECE",
        NavyZeros = "#3A4F89",
        WhiteZeros = "#FFFFFF";

    public const string StadiumPath = "Image/ADV/Background/stadium_png";

    public static string CaptainIconPath => AssetDataLoad.GetSkillIconPath(QVConstants.App.Skill.SkillType.CAPTAIN);

    /// <summary>Empty for a skill that the tables lack.</summary>
    public static string SkillIconPath(int skillId) =>
        DatabaseManager.Instance.CardSkillMasterTable.FindById(skillId) is { } skill ? AssetDataLoad.GetSkillIconPath(skill.IconType) : "";

    /// <summary>A line for a text that a player wrote: it is shown without markup.</summary>
    public static Label NameLine(string name, Face face, Color? color = null, TextAlign? align = null)
    {
        var label = Line(name, "", face, color, align);
        label.HasMarkup = false;
        return label;
    }

    public static Label Caption(string textKey, Color? color = null, TextAlign? align = null) =>
        Line("Title", Text(textKey), Face.Note, color ?? Tone.Muted, align);

    /// <summary>Lets taps through to what lies behind the part.</summary>
    public static SceneObject Untouchable(INode part) => Placement.Group("Untouchable", part).With(new CanvasGroup { TakesHits = false });

    /// <summary>The parts of a page that lie in front of its <see cref="CaptainFigure"/>s.</summary>
    public static SceneObject Front(params ReadOnlySpan<INode> parts) =>
        Placement.Group("Front", parts).With(new Canvas { Order = CaptainFigure.Order + 1 });

    /// <summary>Replaces the ground of a page by the stadium. A wide window cuts only the floor: the score board stays below the header.</summary>
    public static SceneObject InStadium(this SceneObject page) => page.OnPicture(Image("Picture", StadiumPath).At(Edge.Top));
}
