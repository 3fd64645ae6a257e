namespace QV.Shell;

/// <summary>Asks for a review. The desktop game is in no store, so a short thank-you stands in for the prompt.</summary>
public sealed class MyStoreReview : Singleton<MyStoreReview>
{
    public bool IsShowReview =>
        int.TryParse(
            DatabaseManager.Instance.CommonSettingMasterTable.FindBySettingKey("STORE_REVIEW_FLAG_ANDROID")?.SettingValue,
            out int flag
        )
        && flag > 0;

    public void TransitionToStore() => Toasts.Show(Text("STORE_REVIEW_THANKS"), "star");
}
