namespace QV.UI;

/// <summary>The icon of the relation to another player: none, followed, follower or mutual.</summary>
public sealed class FriendIconDataView : SceneView
{
    readonly ImageLoader icon = Picture("FriendIcon");

    protected override SceneObject Build() => Group("Friend", icon.At(Fill));

    public void Init(int friendStatus)
    {
        if (AssetDataLoad.GetFriendIconPath(friendStatus) is { Length: > 0 } path)
            icon.LoadImage(path).Forget();
        else
            icon.SetSpriteDirectly(null);
    }
}
