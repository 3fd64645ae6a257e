/*
 * SetIconList fills the grid and folds the strip to one row; the toggle then flips isDown and
 * tweens the strip to the size that FullSize works out from it. The toggle and the count appear
 * only when the faces do not fit in one row.
 */
namespace QV.PassChat;

/// <summary>The members of the open conversation: one row of faces that drops down when there are more.</summary>
public sealed class PassChatMemberIconList : SceneView
{
    const float IconSize = 69;
    const float Rim = 12;
    const float ToggleRoom = 72;
    const float DurationShowOrHideMemberList = 0.1f;
    const int RowMemberAmount = 7;

    readonly MemberIconGrid grid = new(IconSize) { Columns = RowMemberAmount };
    readonly QVButton showMemberToggle = Round("AllMembers", "down");
    readonly Label amountText = Line("Amount", "", Face.Ruby, Tone.Paper, TextAlign.Center);
    Tween? showMemberListAnimation;
    bool isDown;

    /// <summary>
    /// With nine members and the list folded, the width is seven pitches + 24 + 72 and the height
    /// 69 + 24 = 93. Dropping down adds only the height of the hidden rows.
    /// </summary>
    Vector2 FullSize =>
        new(
            Math.Min(grid.Count, RowMemberAmount) * grid.Pitch + 2 * Rim + (grid.IsOverRow ? ToggleRoom : 0),
            IconSize + 2 * Rim + (isDown ? grid.HiddenHeight : 0)
        );

    protected override SceneObject Build()
    {
        OnTap(showMemberToggle, () => ShowOrHideList(!isDown));
        return Group(
            "MemberStrip",
            Image("Plate", Parts.Panel(24, 0), Tone.Ink).At(Fill),
            grid.At(Fill, Rim, Rim),
            showMemberToggle.At(TopRight, 18, 9, 54, 54),
            amountText.At(TopRight, 6, 66, 78, 27)
        );
    }

    /// <summary>Lines without a speaker have the id 0, which has no face and does not count.</summary>
    public void SetIconList(IEnumerable<int> ids)
    {
        grid.Show([.. ids.Where(static id => id != 0)]);
        amountText.Text = Text("PASSCHAT_MEMBER_COUNT", grid.Count);
        showMemberToggle.Object.IsActive = amountText.Object.IsActive = grid.IsOverRow;
        ShowOrHideList(false);
        // Jumps to the end of the tween that ShowOrHideList has just started, so that a new
        // conversation opens at its final size instead of sliding there.
        showMemberListAnimation!.Complete();
    }

    void ShowOrHideList(bool isOn)
    {
        isDown = isOn;
        showMemberToggle.Body!.Icon.Mark = Parts.Icon(isOn ? "up" : "down");
        showMemberListAnimation?.Kill();
        showMemberListAnimation = this.SizeTo(FullSize, DurationShowOrHideMemberList).Start();
    }
}
