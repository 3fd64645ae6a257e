/*
 * Lays out and fills the profile block for one of four card edges. Build picks an upright or a
 * flat arrangement from the layout, and InitializeView then writes the player's data and hides the
 * parts that the card switches off. ShowCharacters fills the row of faces separately, as these
 * follow the card slots. PicturesOf lists the same pictures in advance, so that a caller can load
 * them before the block is shown.
 */
using static QV.QVConstants.App.Profile;

namespace QV.Options.ManagerBusinessCard;

/// <summary>The profile block at one edge of the card. It wears no school's colours: every viewer sees the same card.</summary>
public sealed class UserProfileInfoView(ProfileLayoutType layout) : SceneView
{
    const float SideWidth = 312;
    const float BandHeight = 150;
    const float LabelWidth = 225;

    readonly Label playerName = Written("Name", Face.Number, Tone.Paper);
    readonly Label comment = Written("Comment", Face.Note, Tone.Paper, wraps: true);
    readonly Label rank = Value("Rank");
    readonly Label league = Value("League");
    readonly Label managerId = Value("ManagerId");
    readonly ImageLoader trophy = Picture("Trophy");
    readonly TitlePicture label = new(LabelWidth);
    readonly ImageLoader[] faces = [.. Enumerable.Range(0, ManagerBusinessCardModel.MAX_CARD).Select(static i => Picture($"Face{i}"))];
    /// <summary>
    /// Created in Build along with the characters group, so InitializeView must not run before it.
    /// </summary>
    SceneObject achieve = null!;
    SceneObject characters = null!;

    static Label Value(string name) => Line(name, "", Face.Tag, Tone.Paper, TextAlign.Right);

    /// <summary>
    /// Puts the caption at the left and insets the value by the caption's width, so the two do not
    /// overlap. The returned group becomes the value's parent, which InitializeView uses to hide
    /// both together.
    /// </summary>
    static SceneObject Entry(string key, Label value, float captionWidth)
    {
        value.At(Fill).Rect.Insets = (captionWidth, 0, 0, 0);
        return Group(key, Line("Caption", Text(key), Face.Ruby, Tone.Lemon).At(Left, 0, 0, captionWidth, 30), value);
    }

    protected override SceneObject Build()
    {
        achieve = Group("Achieve", trophy.At(Left, 0, 0, 45, 45), label.At(Right, 0, 0, LabelWidth, 45));
        bool isSide = layout is ProfileLayoutType.Left or ProfileLayoutType.Right;
        // Five faces with gaps of 3 must fit their box: 5 x 52 + 12 = 272 of 276 at a side, and 5
        // x 40 + 12 = 212 of 216 in a band.
        var (faceWidth, faceHeight) = isSide ? (52, 74) : (40, 57);
        characters = Across(3, [.. faces.Select(face => face.WithSize(faceWidth, faceHeight))]).Aligned(0);
        var heading = Line("Heading", Text("PROFILE_INFO_PROFILE"), new(18, FontWeight.Black, Leans: true), Tone.Lemon);
        SceneObject rankEntry = Entry("PROFILE_INFO_RANK_LABEL", rank, 57);
        SceneObject leagueEntry = Entry("PROFILE_INFO_LEAGUE_LABEL", league, 63);
        SceneObject idEntry = Entry("PROFILE_INFO_MANAGER_ID_LABEL", managerId, 132);
        // Each part with its box from the block's top left: at a side, and along the top or bottom.
        (INode Part, Vector4 Side, Vector4 Band)[] boxes =
        [
            (heading, new(18, 21, 276, 27), new(21, 12, 276, 27)),
            (playerName, new(18, 48, 276, 48), new(21, 36, 276, 48)),
            (achieve, new(18, 105, 276, 45), new(21, 90, 276, 45)),
            (rankEntry, new(18, 171, 276, 36), new(327, 12, 117, 33)),
            (leagueEntry, new(18, 210, 276, 36), new(474, 12, 225, 33)),
            (idEntry, new(18, 249, 276, 36), new(327, 45, 372, 33)),
            (comment, new(18, 297, 276, 126), new(327, 81, 384, 60)),
            (characters, new(18, 435, 276, 74), new(726, 57, 216, 57)),
        ];
        // The glass is the first child, so it lies behind the parts added below.
        var block = Group($"Profile{layout}", Image("Glass", color: Tone.Ink.Fade(0.8f)).At(Fill));
        foreach (var (part, side, band) in boxes)
        {
            // The boxes are kept within the block: the comment ends at 297 + 126 = 423 at a side,
            // above the faces at 435, and at 81 + 60 = 141 in a band 150 high.
            var box = isSide ? side : band;
            block.AddChild(part.At(TopLeft, box.X, box.Y, box.Z, box.W));
        }
        // The inner edge faces the middle of the card and carries the yellow line. A layout other
        // than the three named falls to the bottom.
        var (edge, inner) = layout switch
        {
            ProfileLayoutType.Right => (Right, Left),
            ProfileLayoutType.Left => (Left, Right),
            ProfileLayoutType.Top => (Top, Bottom),
            _ => (Bottom, Top),
        };
        block.AddChild(Image("Line", color: Tone.Lemon).At(inner, 0, 0, isSide ? 4 : 0, isSide ? 0 : 4));
        // A zero stands for the full length of the edge: a block at the right is 312 wide and as
        // high as the card.
        return block.At(edge, 0, 0, isSide ? SideWidth : 0, isSide ? 0 : BandHeight);
    }

    public void InitializeView(ProfileUserInfo user, ProfileCardInfo card)
    {
        playerName.Text = user.Name;
        comment.Text = card.Comment;
        managerId.Text = user.ManagerId;
        // The rank arrives as text. A number gets group separators, such as 12,345 for 12345, and
        // text that is no number leaves the field empty.
        rank.Text = int.TryParse(user.Rank, out int number) ? $"{number:#,0}" : "";
        // An id that the table does not have gives an empty name.
        league.Text = DatabaseManager.Instance.LeagueClassMasterTable.FindById(user.LeagueClassId)?.Name ?? "";
        Show(trophy, TrophyPath(user));
        label.ShowLabel(user.UserTitleLabelId, user.UserTitleLabelNumber);
        // The parent is the group from Entry, so the caption disappears with its value.
        rank.Object.Parent!.IsActive = card.IsShowRank;
        league.Object.Parent!.IsActive = card.IsShowClassId;
        managerId.Object.Parent!.IsActive = card.IsShowManagerId;
        achieve.IsActive = card.IsShowTitle;
        comment.Object.IsActive = card.IsShowComment;
        characters.IsActive = card.IsShowChara;
    }

    /// <param name="artNames">For each slot the name of its art, or none.</param>
    public void ShowCharacters(IEnumerable<string?> artNames)
    {
        // Faces and slots are paired by index. A slot without art hides its face.
        foreach (var (face, art) in faces.Zip(artNames))
            Show(face, FacePath(art));
    }

    /// <summary>The paths of all pictures that the block shows.</summary>
    public static IEnumerable<string?> PicturesOf(ProfileUserInfo user, IEnumerable<string?> artNames) =>
        [
            TrophyPath(user),
            QVConstants.Images.UserTitle.GetUserLabelImageName(user.UserTitleLabelId, user.UserTitleLabelNumber),
            .. artNames.Select(FacePath),
        ];

    /// <summary>
    /// The id 0 means no trophy. Both InitializeView and PicturesOf use this path, so the picture
    /// loaded in advance is the one shown.
    /// </summary>
    static string? TrophyPath(ProfileUserInfo user) =>
        user.UserTitleTrophyId == 0 ? null : AssetDataLoad.GetTrophyIconPath(user.UserTitleTrophyId);

    static string? FacePath(string? art) => art == null ? null : AssetDataLoad.GetCardSmallImagePath(art);

    static void Show(ImageLoader picture, string? path)
    {
        // Without a path the image is hidden rather than cleared, so an earlier picture cannot
        // show through.
        picture.Object.IsActive = path != null;
        if (path != null)
            picture.LoadImage(path).Forget();
    }
}
