using Art.Backgrounds;
using QV.Anim2D;

namespace QV.Home;

/// <summary>
/// One card of the carousel: its picture, or its character as a moving figure in front of the card's place. It holds only the
/// side that is shown, and only while it is in focus, since each side is a picture of the whole screen.
/// </summary>
public sealed class HomeCharacterCard(HomePlace place) : SceneView
{
    const int Anim2D = 1;
    const int FigureOrder = 1;
    const int BaseHeightCharaId = 1;
    const float FigureSize = 0.98f;
    const float BaseRawImageAnchorY = -466;

    /// <summary>Raises the figure in a window that is nearly as high as wide, where the sky above it would be too large.</summary>
    const float HighWindowShift = 120;
    static readonly Dictionary<string, (Hour Hour, Color Light)> Hours = new()
    {
        ["morning"] = (Hour.Day, Color.White),
        ["noon"] = (Hour.Day, Color.White),
        ["evening"] = (Hour.Dusk, Color.Parse("#FFDCC4")),
        ["night"] = (Hour.Night, Color.Parse("#B8C2EE")),
        ["midnight"] = (Hour.Night, Color.Parse("#B8C2EE")),
    };

    readonly ImageLoader picture = Picture("Picture");
    readonly ImageLoader background = Picture("Background");
    readonly Image schoolGround = Image("Ground");
    readonly CanvasGroupCrossFade crossFade = new() { Deactivates = true };

    /// <summary>How far two centimetres of height move the figure in <see cref="Anim2dCharaHeightSetUp"/>.</summary>
    public float PerHeightAnchorDistance { get; init; } = 10;

    public HomePlace Place { get; set; } = place;
    public Anim2DCharacterController Figure { get; } = new(FigureOrder) { LooksAtPointer = true };
    public bool IsAnim2D { get; private set; }
    public int CharacterId => Place.Card.CharacterId;
    public string CharacterName => DatabaseManager.Instance.CharacterMasterTable.FindById(CharacterId)?.FullName ?? "--";

    /// <summary>The card has no place of its own: he stands on the school's ground, at the present hour.</summary>
    bool IsAtSchool => Place.Card.BgName.IsStringNullOrAnyString("null");

    protected override SceneObject Build()
    {
        Figure.SetSize(FigureSize);
        Figure.SetLipSyncParameter(isPlayer: true);
        CanvasGroup pictureSide = new();
        CanvasGroup figureSide = new() { Alpha = 0, TakesHits = false };
        crossFade.AddCanvasGroup(pictureSide);
        crossFade.AddCanvasGroup(figureSide);
        picture.Object.AddChild(Make("Sides", new FadingSides(picture.Image!)).At(Fill));
        schoolGround.Object.IsActive = IsAtSchool;
        background.Object.IsActive = !IsAtSchool;
        var person = Group("Person", Figure.At(Bottom, 0, BaseRawImageAnchorY, 560, 1400));
        return Group(
                "HomeCard",
                // In a wide window the picture loses its foot, not the faces. It leaves room at the sides before the speech would
                // cover a mouth.
                Group("PictureSide", picture.At(Top, 0, 0, 1920, 1080))
                    .With(new LandscapeLayoutAdjuster())
                    .With(new CanvasBackgroundImageSizeAdjuster(picture))
                    .With(pictureSide),
                Group(
                        "FigureSide",
                        schoolGround.At(Fill),
                        Group("Place", background.At(Center, 0, 0, 1920, 1080)).With(new CanvasBackgroundImageSizeAdjuster(background)),
                        // The person stands in the middle of the lower edge in windows of every shape.
                        person
                    )
                    .With(new NavyBackAdjuster { ShiftObjects = [person], Offset = HighWindowShift })
                    .With(figureSide)
            )
            .With(crossFade);
    }

    /// <summary>
    /// Moves the figure of a tall character down and that of a small one up, so that all heads are equally high. Home leaves the
    /// heights as they are.
    /// </summary>
    public void Anim2dCharaHeightSetUp(int charaId)
    {
        var people = DatabaseManager.Instance.CharacterMasterTable;
        if (people.FindById(charaId) is { } character && people.FindById(BaseHeightCharaId) is { } usual)
            Figure.Rect.AnchoredPosition = new(
                Figure.Rect.AnchoredPosition.X,
                BaseRawImageAnchorY + PerHeightAnchorDistance * (usual.Height - character.Height) / 2
            );
    }

    /// <summary>Loads one side and shows it. It also ends when a picture cannot be had.</summary>
    public async Task ChangeCardType(bool isAnim2D, bool isImmediate)
    {
        await (isAnim2D ? LoadFigureSide() : picture.LoadImage(Place.Card.GetCardNameStillA(CardMaster.GetUserCardDO(Place.Card.Id))));
        Lifetime.ThrowIfCancellationRequested();
        IsAnim2D = isAnim2D;
        if (isImmediate)
            crossFade.In(isAnim2D ? Anim2D : 0, true);
        else
            crossFade.FadeIn(isAnim2D ? Anim2D : 0, true);
        await Wait.While(() => crossFade.IsFading, Lifetime);
        if (isAnim2D)
            Release(picture);
        else
            ReleaseFigureSide();
    }

    Task LoadFigureSide()
    {
        string timeZone = HomeVoiceDataReader.TimeZoneOf(ServerClock.Instance.Now);
        var (hour, light) = Hours[timeZone];
        if (IsAtSchool)
        {
            schoolGround.Sprite = Parts.Whole($"home {hour}", (pen, r) => pen.SchoolGround(r, hour));
            Figure.Light = light;
        }
        return Task.WhenAll(
            IsAtSchool ? Task.CompletedTask : background.LoadImage(AssetDataLoad.GetCardAnim2DBackgroundImagePath(Place.Card.BgName)),
            Figure.ShowOrFirst(CharacterId, Place.CostumeType)
        );
    }

    /// <summary>Gives back all that the card has loaded.</summary>
    public void Release()
    {
        Release(picture);
        ReleaseFigureSide();
    }

    void ReleaseFigureSide()
    {
        Release(background);
        Figure.OnDestroyAnim2DModel();
    }

    static void Release(ImageLoader loader)
    {
        loader.Image!.Sprite = null;
        loader.Release();
    }

    /// <param name="point">In screen pixels.</param>
    public bool HasFigureAt(Vector2 point) => IsAnim2D && Figure.Rect.Contains(Screen.ToLocal(point, Figure.Object));
}
