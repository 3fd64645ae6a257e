namespace QV.UI;

/// <summary>An amount with a button to buy more. The screen sets both.</summary>
public sealed class PointView(string name, string icon) : SceneView
{
    readonly Counter counter = Counter("Amount", icon);
    readonly QVButton buy = Round("Buy", "plus", Kind.Go);
    Action? onBuy;

    protected override SceneObject Build()
    {
        OnTap(buy, () => onBuy?.Invoke());
        return Sized(name, new(243, 60), counter.At(Left), buy.At(Right, 0, 0, 60, 60));
    }

    public void SetValue(int value) => counter.Value = value;

    /// <summary>Replaces what the button does.</summary>
    public void SetBuyAction(Action action) => onBuy = action;
}
