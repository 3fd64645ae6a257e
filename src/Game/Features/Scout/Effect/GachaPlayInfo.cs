namespace Performances;

/// <summary>One card for <see cref="GachaPerformer"/>. A missing picture is left out.</summary>
/// <param name="CharaComment">Said before the card shows; may be empty.</param>
public sealed record GachaPlayInfo(int Rarity, string CharaComment, SchoolName SchoolName)
{
    public string Title { get; init; } = "";
    public CharacterVoiceMaster? Voice { get; init; }

    /// <summary>The illustration, as large as the screen.</summary>
    public Sprite? CardSprite { get; init; }

    /// <summary>The person of the illustration on a clear ground.</summary>
    public Sprite? FigureSprite { get; init; }

    /// <summary>The standing cut that goes into the frame.</summary>
    public Sprite? PortraitSprite { get; init; }

    /// <summary>The frame for rarity and school.</summary>
    public Sprite? SchoolNameSprite { get; init; }
    public Sprite? CardWind { get; init; }
    public Sprite? AttributeSprite { get; init; }
    public Sprite? NameSmallSprite { get; init; }
    public Sprite? NameBigSprite { get; init; }

    /// <summary>The flag in the corridor.</summary>
    public Sprite? BannerTexture { get; init; }
}
