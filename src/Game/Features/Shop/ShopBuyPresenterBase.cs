namespace QV.Shop;

/// <summary>What the screens of the medal shop and the exchange share.</summary>
public abstract class ShopBuyPresenterBase : MenuSceneBase
{
    /// <summary>The answer's value, or none after the player was told of the failure.</summary>
    protected async Task<T?> ValueOf<T>(Answer<T> answer)
        where T : class
    {
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, Lifetime);
        return answer.Value;
    }
}
