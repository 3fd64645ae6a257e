namespace QV.Common.ResIcon;

/// <summary>A reward with everything that its icon needs.</summary>
public sealed record ResIconData(int RewardType, int ResId, int Amount = 0, bool IsImageThumb = false)
{
    /// <summary>The pictures that have already been loaded.</summary>
    public Sprite? CardFrameSprite { get; private set; }
    public Sprite? RewardItemSprite { get; private set; }

    public void SetSprite(Sprite itemSprite, Sprite? frameSprite)
    {
        RewardItemSprite = itemSprite;
        CardFrameSprite = frameSprite;
    }
}
