/*
 * Turns a press on one of the five characters of the set into a SelectInfo for the join dialog.
 * The touch events lie on a grip that fills the cell; while a drag lasts, only the icon follows
 * the pointer. The cell changes no join numbers itself: the dialog works them out and calls
 * SetViewContent with the result.
 */
using R3;

namespace QV.Practice;

/// <param name="Idx">The join position of a drop; -1 for a tap.</param>
/// <param name="Id">The slot of the set.</param>
readonly record struct SelectInfo(int Idx, int Id);

/// <summary>
/// MotivationIcon is null where the dialog shows no motivation.
/// </summary>
sealed record PracticeOrgPlayerCellData(CharacterMaster Character, Sprite? MotivationIcon);

/// <summary>One character of the set in a join dialog. He can be tapped, or dragged onto a join position.</summary>
sealed class PracticeOrgPlayerCellView(int slot) : SceneView
{
    readonly PracticeSelectPlayerSetIconCellView iconView = new();
    readonly Image plate = Image("Plate", Parts.Panel(24, 0));
    readonly Image motivationIconImg = Image("Motivation");
    readonly Label charaName = Line("Name", "", Face.Small, align: TextAlign.Center);
    readonly HitArea grip = Make($"SetSlot{slot}", new HitArea());
    readonly PracticeOprationTouchEvent tapEvent = new();
    readonly Subject<SelectInfo> onSelectBtn = new();

    public int IdentityId => slot;
    public Observable<SelectInfo> OnSelectBtn => onSelectBtn;

    protected override SceneObject Build()
    {
        // Serves both the layout and the return after a cancelled drag, so the icon comes back to
        // where it began.
        var origin = new Vector2(0, 18);
        On(tapEvent.OnDragAction, Follow);
        On(tapEvent.OnDragCancelAction, () => iconView.Rect.AnchoredPosition = origin);
        On(tapEvent.OnTouchReleaseAction, Release);
        return Sized(
            "OrgPlayer",
            new(246, 165),
            plate.At(Fill),
            charaName.At(Bottom, 0, 6, 222, 33),
            iconView.At(Center, origin.X, origin.Y, 117, 117),
            motivationIconImg.At(TopRight, 12, 12, 54, 54),
            grip.At(Fill).With(tapEvent)
        );
    }

    public void SetViewContent(PracticeOrgPlayerCellData? data, bool isJoined)
    {
        iconView.Show(data?.Character.Id ?? 0);
        charaName.Text = data?.Character.FullName ?? "";
        // An empty slot takes no hits, so it can be neither tapped nor dragged.
        grip.TakesHits = data != null;
        plate.Color = isJoined ? Tone.Lemon : Tone.Mist;
        motivationIconImg.Sprite = data?.MotivationIcon;
        motivationIconImg.IsEnabled = data?.MotivationIcon != null;
    }

    void Follow(Vector2 pointer)
    {
        // The icon is anchored to the centre of the cell, so the pointer is turned into local
        // coordinates and measured from there.
        if (tapEvent.IsDrag && !PracticeTutorialController.Instance.IsTutorial)
            iconView.Rect.AnchoredPosition = Screen.ToLocal(pointer, Object) - Rect.Area.Center;
    }

    void Release(Vector2 pointer)
    {
        // For slot 3, a tap sends (-1, 3) and a drop on the second position sends (1, 3). A drop
        // elsewhere gives null and sends nothing, so null and -1 must stay distinct.
        int? idx = tapEvent.IsDrag ? PositionAt(pointer)?.Idx : PracticeSelectJoinPlayerModel.INVALID_IDX;
        if (idx == null)
            return;
        UiHooks.Click();
        onSelectBtn.OnNext(new(idx.Value, slot));
    }

    /// <summary>
    /// Null when nothing lies under the pointer or no join position encloses it.
    /// </summary>
    static PracticeJoinCharaCellView? PositionAt(Vector2 pointer) => Screen.ObjectAt(pointer)?.GetAbove<PracticeJoinCharaCellView>();
}
