using QV.Card;

namespace QV.PlayerCardDetails;

/// <summary>The large picture of a card in its frame. The list's small picture stands in while the large one is painted.</summary>
public sealed class CardPortrait() : CardWidget("CardImage", new(504, 720))
{
    readonly ImageLoader small = Picture("Small");
    readonly ImageLoader large = Picture("Large");
    readonly Image frame = Image("Frame");
    readonly Image rarity = Image("Rarity", Parts.Rarity(1));
    readonly TextPlate position = Tag("Position", "", Tone.Main);
    string shown = "";

    /// <summary>Tells the player that a tap enlarges the picture.</summary>
    public bool HasZoomMark { get; init; } = true;

    protected override SceneObject Build()
    {
        var zoom = Group(
            "Zoom",
            Image("Disc", Parts.Dot, Tone.Ink.Fade(0.6f)).At(Fill),
            Icon("Icon", "search", Tone.Paper, Tone.Paper).At(Fill, 14, 14)
        );
        Lay(
            Image("Shadow", CardLook.Shadow).At(Fill, 1, 1),
            small.At(Fill, 2, 2),
            large.At(Fill, 2, 2),
            frame.At(Fill),
            rarity.At(TopLeft, -12, -12),
            position.At(BottomLeft, 24, 24, 102, 54),
            zoom.At(BottomRight, 27, 27, 66, 66)
        );
        zoom.IsActive = HasZoomMark;
        Button.SetAnimationEnable(false);
        return base.Build();
    }

    /// <summary>Ends when the small picture is shown. The large one replaces it later.</summary>
    public Task Show(CardMaster card, int imageType)
    {
        var look = CardLook.Of(card);
        frame.Sprite = look.Frame;
        rarity.Sprite = look.Rarity;
        position.Text = look.Position.Code;
        position.Color = look.Position.Color.ToColor();
        rarity.Rect.Size = look.Rarity.Size * 1.6f;
        ShowLarge(AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(imageType))).Forget();
        return small.LoadImage(AssetDataLoad.GetCardLargeImagePath(card.GetResourceName(imageType), isLargeSmall: true));
    }

    async Task ShowLarge(string path)
    {
        if (path == shown)
            return;
        shown = path;
        large.Image!.Alpha = 0;
        large.Release();
        await large.LoadImage(path);
        if (shown == path && large.Image is { } image && !large.LoadFail)
            image.Alpha = 1;
    }
}
