using QV.Social;
using R3;
using static QV.QVConstants.App.Profile;

namespace QV.Options.ManagerBusinessCard;

/// <summary>One profile card, in card units. A later slot lies in front of an earlier one.</summary>
/// <param name="isOwn">The card is the player's own, so its art follows his collection.</param>
public sealed class ProfileCardController(bool isOwn = true) : SceneView
{
    public static readonly Vector2 Size = new(PROFILE_DEFAULT_SCALE_X, PROFILE_DEFAULT_SCALE_Y);

    public readonly UserProfileView UserProfileView = new();
    public readonly CardDesignEditGestureComponent Gestures = new();
    readonly ImageLoader background = Picture("Background");
    /// <summary>
    /// The index in this array is the layer number, and also the index in the slot lists.
    /// </summary>
    readonly ManagerCardView[] cards =
    [
        .. Enumerable.Range(0, ManagerBusinessCardModel.MAX_CARD).Select(i => new ManagerCardView(i, isOwn)),
    ];
    readonly Label copyRightHideProfile = UserProfileView.MakeCopyRight();
    /// <summary>
    /// Off outside the design editor, so the card ignores touches on the other panels and in
    /// screenshots.
    /// </summary>
    readonly CanvasGroup taps = new() { TakesHits = false };
    string? shownBackground;

    /// <summary>
    /// Keeps its value when SetEditMode clears the target, so it tells the last selected layer, not
    /// whether one is selected.
    /// </summary>
    public int CurrentSelectLayer { get; private set; }

    /// <summary>The layers whose cards are tapped in edit mode.</summary>
    public Observable<int> CardTaps => cards.Select(static card => card.Button.Taps.Select(_ => card.LayerNum)).Merge();

    /// <summary>Every picture has come, or has failed.</summary>
    public bool IsLoaded => !Object.GetAllBelow<ImageLoader>(includeInactive: true).Any(static picture => picture.IsBusy);

    /// <summary>A place for a card, enlarged about its middle.</summary>
    public static SceneObject Root(string name, float scale, params INode[] card)
    {
        var scaled = Group("Scaled", card);
        scaled.Rect.LocalScale = new(scale, scale, 1);
        // The outer object takes the enlarged size, because scaling the inner group does not
        // change its layout size. With a scale of 2 both sides double, which matches the size
        // captured for sharing.
        return Sized(name, Size * scale, scaled);
    }

    /// <summary>A card without a background item shows the bay.</summary>
    public static string BackgroundPath(int id) => id < 1 ? SocialKit.PlacePath("bay_morning") : AssetDataLoad.GetCardBusinessImagePath(id);

    /// <summary>
    /// Later children lie in front: the cards cover the background, and the profile block covers
    /// the cards. The mask cuts off what is moved past the edge, while the mount stays outside it.
    /// The touch area gives gestures something to hit where no card lies.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
                "ProfileCard",
                Image("Mount", Parts.Panel(9, 1)).At(Fill, -6, -6),
                Group(
                        "CardArea",
                        [Make("Touch", new HitArea()).At(Fill), background.At(Fill), .. cards, UserProfileView, copyRightHideProfile]
                    )
                    .With(new RectMask())
                    .With(taps)
                    .With(Gestures)
            )
            .At(Center, 0, 0, Size.X, Size.Y);

    public void InitializeView(ProfileUserInfo user, ProfileCardInfo card, IReadOnlyList<DesignCardInfo> slots)
    {
        UserProfileView.Initialize(user, card);
        SetUserProfileViewActive(card.IsShowProfile);
        LoadManagerBg(card.ManagerCardBgId);
        UpdateDesignCardListView(slots);
    }

    /// <summary>
    /// Hands over the last path by reference, so Replace can compare it with the new one.
    /// </summary>
    public void LoadManagerBg(int id) => background.Replace(ref shownBackground, BackgroundPath(id));

    public void UpdateDesignCardListView(IReadOnlyList<DesignCardInfo> slots)
    {
        // Zip stops at the shorter list, so pass MAX_CARD slots; with fewer, the remaining cards
        // would keep their old content.
        foreach (var (card, slot) in cards.Zip(slots))
            card.InitializeView(slot);
        // The faces in the profile block follow the slot order, so a swap must refresh them too.
        UserProfileView.ShowCharacters([.. slots.Select(slot => slot.ArtName(isOwn))]);
    }

    /// <summary>
    /// Makes a new array, so changes to it take effect only through UpdateDesignCardListView.
    /// </summary>
    public DesignCardInfo[] GetCurrentDesignCardInfoList() => [.. cards.Select(static card => card.GetCurrentDesignCardInfo())];

    public void SetUserProfileViewActive(bool isActive) => UserProfileView.Object.IsActive = isActive;

    public void SetCurrentEditCardLayer(int layer)
    {
        // The old frame goes off before the new one comes on; in the reverse order, selecting the
        // same layer again would leave it without a frame.
        Gestures.Target?.SetEditMode(false);
        CurrentSelectLayer = layer;
        Gestures.Target = cards[layer];
        cards[layer].SetEditMode(true);
    }

    public void SetEditMode(bool isOn)
    {
        taps.TakesHits = isOn;
        CardDesignEditGestureComponent.SetEditMode(isOn);
        // Runs for both values, so no frame stays visible on the top panel and the editor starts
        // without a target.
        Gestures.Target?.SetEditMode(false);
        Gestures.Target = null;
    }

    /// <summary>Adds the copyright line, which only screenshots carry.</summary>
    public void SetSSMode(bool isShowProfile)
    {
        // One line belongs to the profile block and would vanish with it, so a card that hides the
        // block shows the other.
        UserProfileView.CopyRight.Object.IsActive = isShowProfile;
        copyRightHideProfile.Object.IsActive = !isShowProfile;
    }
}
