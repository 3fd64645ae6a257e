/*
 * Lays out the entry scene of the friend features: the guide figure with a speech box, and a
 * column with the player's own id and four menu buttons. Build only places the controls.
 * FriendTopPresenter fills the id and the speech, loads the figure and binds the taps.
 */
using QV.Anim2D;
using QV.Social;

namespace QV.FriendTop;

public sealed class FriendTopView : SceneView
{
    public readonly QVButton AddFollow = Button("AddFollow", Text("FOLLOW_ADD_SCENE_BUTTON"), "plus", Kind.Go, 42);
    public readonly QVButton FollowList = Button("FollowList", Text("FOLLOW_LIST_SCENE_BUTTON"), "person", textSize: 42);
    public readonly QVButton FollowerList = Button("FollowerList", Text("FOLLOWER_LIST_SCENE_BUTTON"), "friends", textSize: 42);
    public readonly QVButton RemoveFollower = Button("RemoveFollower", Text("FOLLOWER_REMOVE_SCENE_BUTTON"), "trash", textSize: 42);
    public readonly Anim2DCharacterController Figure = new();
    public readonly CharaSpeechDialogView Serif = new();
    public readonly Label ManagerId = Line("ManagerId", "", Face.Head, align: TextAlign.Right);

    protected override SceneObject Build()
    {
        Figure.SetSize(0.98f);
        var id = Panel(
            "Id",
            Line("Title", Text("FRIEND_PROFILE_MANAGER_ID"), Face.Lead, Tone.Deep).At(Left, 42, 0, 270, 48),
            ManagerId.At(Right, 48, 0, 450, 72)
        );
        // With gaps of 21 the column is 114 + 4 × 129 + 4 × 21 = 714 high. Centred in the 756
        // below, it leaves 21 free at each end.
        var menu = Down(
            21,
            id.WithSize(840, 114),
            AddFollow.WithSize(840, 129),
            FollowList.WithSize(840, 129),
            FollowerList.WithSize(840, 129),
            RemoveFollower.WithSize(840, 129)
        );
        // The figure is left touchable here, since the presenter reacts to a press on it. Menu and
        // speech box stand in front.
        return Page(
                "FriendTop",
                Figure.At(BottomLeft, 180, -658, 560, 1400),
                Front(menu.Aligned(0.5f).At(Right, 30, 0, 840, 756), Serif.At(BottomLeft, 18, -132, 840, 192))
            )
            .AtPlace("bay_morning");
    }
}
