/*
 * Lays out the friend list scene and draws the state of a FriendListModel into it. Build places
 * the list, the bar with refresh and sort, and the foot with the relation count. Show is called by
 * FriendListPresenter after each change and sets texts, visible buttons and rows from the model's
 * mode and the dialog's sort order. The view decides nothing about relations; its public controls
 * are there for the presenter to bind.
 */
using QV.Social;
using static QV.FriendSceneInfo;

namespace QV.FriendList;

public sealed class FriendListView : SceneView
{
    static readonly Color Grey = new(125 / 255f, 125 / 255f, 125 / 255f);

    public readonly ListView<FriendPlayerInfinityCellData> Players = List(
        "Players",
        static () => new FriendListPlayerInfo(),
        new(1746, 174)
    );
    public readonly SortUnit Sort = new(447);
    public readonly QVButton UpdateButton = Button("Update", Text("FRIEND_LIST_UPDATE"), "refresh", textSize: 27);
    public readonly FriendListSortDialog SortDialog = new();
    readonly Label followTitle = Line("CountTitle", "", Face.Lead, Tone.Deep);
    readonly Label followNum = Line("Count", "", Face.Title, align: TextAlign.Right);
    readonly QVButtonChangeColor updateTint;

    /// <summary>
    /// Made here because it needs the body of UpdateButton, which the field initializers have
    /// already created.
    /// </summary>
    public FriendListView() => updateTint = new(UpdateButton.Body!.Top);

    protected override SceneObject Build()
    {
        // Above the hills, whose towns would show through the letters.
        Players.EmptyText!.Rect.AnchoredPosition += new Vector2(0, 141);
        var info = Line("Text", Text("FRIEND_LIST_TAP_CHECK_FRIEND"), Face.Body, Tone.Paper, TextAlign.Center);
        return Page(
                "FriendList",
                Players.At(Fill),
                Group("Bar", UpdateButton.At(Left, 0, 0, 222, 78), Sort.At(Right)).At(TopRight, 0, -105, 678, 78),
                Foot(
                    Panel("Relations", followTitle.At(Left, 36, 0, 204, 48), followNum.At(Right, 36, 0, 210, 60)).At(Left, 0, 0, 492, 96),
                    Ground("Info", Parts.Glass, Color.White, info.At(Fill, 36)).At(Left, 516, 0, 744, 66)
                ),
                SortDialog
            )
            .AtPlace("bay_morning")
            .With(updateTint);
    }

    /// <summary>
    /// SortDialog must have loaded its order before this, since its type is looked up in
    /// FriendSortTypeDictionary.
    /// </summary>
    public void Show(FriendListModel model, bool hasFailed)
    {
        var texts = TextsOf(model.Mode);
        followTitle.Text = Text(texts.FriendFollowNumTitle);
        // After a failed first request the count is unknown and reads "--". Otherwise 12 relations
        // of at most 50 read "12 / 50", the second part in smaller type.
        followNum.Text = $"{(hasFailed ? "--" : model.FollowRelationNum)}<size=27> / {model.FollowRelationMaxNum}</size>";
        Sort.SetSortText(Text(FriendSortTypeDictionary[SortDialog.Sort.Type]));
        Sort.SetSortToggle(SortDialog.Sort.IsAscending);
        // Hidden for the result of an id search; the refresh button below is there for
        // FavoriteFriend alone.
        Sort.Object.IsActive = model.Mode != FriendSceneState.IdSearch;
        UpdateButton.Object.IsActive = model.Mode == FriendSceneState.FavoriteFriend;
        // Tells a failed request apart from a list that is really empty.
        Players.WhenEmpty = Text(hasFailed ? "FRIEND_LIST_FAILED" : texts.FriendEmptyLabel);
        // Keeps the place in the list, so following someone far down does not throw the player
        // back to the top.
        Players.Show(model.Rows, keepsPlace: true);
    }

    /// <summary>The button is grey during the refresh interval, but still takes taps.</summary>
    public void SetUpdateButtonActive(bool isActive) => updateTint.SetButtonColor(isActive ? Color.White : Grey);
}
