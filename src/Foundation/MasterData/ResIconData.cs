namespace QV.Common.ResIcon;

/// <summary>One reward to show.</summary>
public sealed record ResIconData(int RewardType, int ResId, int Amount = 0, bool IsImageThumb = false)
{
    /// <summary>Pictures that are there already.</summary>
    public Sprite? CardFrameSprite { get; private set; }
    public Sprite? RewardItemSprite { get; private set; }

    public void SetSprite(Sprite itemSprite, Sprite? frameSprite)
    {
        RewardItemSprite = itemSprite;
        CardFrameSprite = frameSprite;
    }
}
