namespace QV.Shell;

/// <summary>Asks for a review. The desktop game is in no store, so it only thanks the player.</summary>
public sealed class MyStoreReview : Singleton<MyStoreReview>
{
    public bool IsShowReview => DatabaseManager.Instance.Setting("STORE_REVIEW_FLAG_ANDROID", 0) > 0;

    public void TransitionToStore() => Toasts.Show(Text("STORE_REVIEW_THANKS"), "star");
}
