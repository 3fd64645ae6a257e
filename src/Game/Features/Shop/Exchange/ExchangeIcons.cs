/*
 * Shows the two kinds of icon on the exchange screens, one for the currency and one for the goods.
 * Each builds its alternatives on top of each other, and Show activates the one that fits the
 * data. Pictures load in the background, so Show returns before they have arrived.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.Exchange;

/// <summary>The icon of what an exchange is paid with.</summary>
sealed class ExchangeCurrencyIcon : SceneView
{
    readonly ImageLoader item = Picture("Item");
    readonly MarkImage eventPoint = Icon("EventPoint", "flag", Tone.Deep, Tone.Lemon);

    protected override SceneObject Build() => Group("Currency", item.At(Fill), eventPoint.At(Fill, 3, 3));

    public void Show(ExchangeCurrency currency)
    {
        item.Object.IsActive = !currency.IsEventItem;
        eventPoint.Object.IsActive = currency.IsEventItem;
        if (!currency.IsEventItem)
            item.LoadImage(currency.IconPath).Forget();
    }
}

/// <summary>The icon of a line: its reward, or the picture of its set.</summary>
sealed class ExchangeGoodsIcon : SceneView
{
    readonly RewardResIcon reward = new();
    readonly ImageLoader set = Picture("Set");
    readonly QVButton setButton = new();

    /// <summary>
    /// Show never leaves both the reward and the set active, so the merged stream carries the taps
    /// of whichever is visible.
    /// </summary>
    public Observable<Unit> Taps => reward.IconButtonOnClickAsObservable().Merge(setButton.Taps);

    protected override SceneObject Build()
    {
        // The picture has to accept hits for the button laid on it to be tapped.
        set.Image!.TakesHits = true;
        return Group("Goods", reward, set.With(setButton));
    }

    /// <param name="hidesOne">An amount of 1 goes without saying.</param>
    public void Show(ExchangeItemCellData row, bool hidesOne = false)
    {
        var icon = hidesOne && row.Icon.Amount == 1 ? row.Icon with { Amount = 0 } : row.Icon;
        reward.Object.IsActive = !row.IsMulti;
        // A set without a picture path shows neither part, since the reward is already hidden for
        // sets.
        set.Object.IsActive = row.IsMulti && row.Line.ImagePath != "";
        // A reward with a number is drawn a quarter taller than wide: at a width of 114 it takes
        // 142.5, which fits the 144 that the list cell gives. With the amount at 0 it is square.
        if (set.Object.IsActive)
            set.At(Center, 0, 0, Rect.Width, Rect.Width).LoadImage(row.Line.ImagePath).Forget();
        else if (!row.IsMulti)
            reward.At(Center, 0, 0, Rect.Width, Rect.Width * (icon.Amount > 0 ? 1.25f : 1)).SetData(icon);
    }
}
