using static QV.QVConstants.App.Profile;

namespace QV.Options.ManagerBusinessCard;

/// <summary>The four variants of the profile block, of which one shows.</summary>
public sealed class UserProfileView : SceneView
{
    /// <summary>Where the copyright line stands, counted inwards from a corner.</summary>
    static readonly Dictionary<ProfileLayoutType, (Edge Corner, float X, float Y)> CopyRightPositions = new()
    {
        [ProfileLayoutType.Right] = (BottomRight, 105, 7.5f),
        [ProfileLayoutType.Top] = (TopRight, 55, 25),
        [ProfileLayoutType.Bottom] = (BottomRight, 55, 5),
        [ProfileLayoutType.Left] = (BottomLeft, 390, 7.5f),
    };

    public readonly Label CopyRight = MakeCopyRight();
    readonly UserProfileInfoView[] variants =
    [
        .. Enum.GetValues<ProfileLayoutType>().Select(static layout => new UserProfileInfoView(layout)),
    ];

    /// <summary>Hidden, except in a screenshot.</summary>
    public static Label MakeCopyRight()
    {
        var label = Shout("CopyRight", Text("PROFILE_INFO_COPYRIGHT"), Face.Ruby).At(BottomRight, 15, 7.5f, 132, 27);
        label.Object.IsActive = false;
        return label;
    }

    protected override SceneObject Build() => Group("UserProfile", [.. variants, CopyRight]);

    public void Initialize(ProfileUserInfo user, ProfileCardInfo card)
    {
        var layout = Enum.IsDefined((ProfileLayoutType)card.LayoutType) ? (ProfileLayoutType)card.LayoutType : ProfileLayoutType.Right;
        foreach (var (i, variant) in variants.Index())
        {
            // The index stands for the layout, which holds only while the enum's values run from 0
            // without gaps.
            variant.Object.IsActive = i == (int)layout;
            variant.InitializeView(user, card);
        }
        var (corner, x, y) = CopyRightPositions[layout];
        CopyRight.At(corner, x, y, 132, 27);
    }

    public void ShowCharacters(IReadOnlyList<string?> artNames) => variants.Foreach(variant => variant.ShowCharacters(artNames));
}
