/*
 * Draws one row of the chat group list as a tappable panel. Build lays the parts out once, and
 * Show fills them from the row it is given. Show sets every changing part each time, so nothing of
 * an earlier row remains when a cell is filled again.
 */
using static QV.QVConstants.Story.PassChat;

namespace QV.Story;

/// <param name="Group">What the section screen is handed.</param>
public sealed record StoryPassChatScrollCellData(StoryPassChatSectionArgs Group, IReadOnlyList<Sprite> IconSpriteList, bool IsNew);

/// <summary>A group of chat stories: title, member count and heads. It is named "Group" and the group's id.</summary>
public sealed class StoryPassChatScrollCell : StoryUIBase<StoryPassChatScrollCellData>
{
    public static readonly Vector2 Size = new(870, 204);

    readonly Label title = Line("Title", "", new Face(36, FontWeight.ExtraBold));
    readonly Label memberNum = Line("MemberNum", "", Face.Title, Tone.Deep, TextAlign.Right);
    readonly Label dots = Line("Dots", "…", Face.Title, Tone.Muted);
    readonly SceneObject heads = Across(-9).Aligned(0);

    protected override SceneObject Build() =>
        Kit.Row(
                "Group",
                Tone.Main,
                Icon("Chat", "chat").At(TopLeft, 66, 24, 54, 54),
                title.At(TopLeft, 132, 24, 570, 54),
                memberNum.At(TopRight, 66, 21, 84, 60),
                Line("Member", Text("STORY_PASSCHAT_MEMBER_TEXT"), Face.Small, Tone.Muted).At(TopRight, 24, 39, 36, 36),
                Well("Heads", heads.At(Fill, 12), dots.At(Right, 3, 0, 45, 60)).At(BottomRight, 18, 18, 798, 99),
                NewBadge.At(TopLeft, 12, -3)
            )
            .With(MainButton);

    /// <summary>
    /// The number counts the whole icon list, while the heads stop at PASSCHAT_DOT_NUM. The dots
    /// appear only from one icon more than that, so a group of exactly that size shows all its
    /// heads and no dots.
    /// </summary>
    protected override void Show(StoryPassChatScrollCellData row)
    {
        Object.Name = $"Group{row.Group.GroupId}";
        title.Text = row.Group.Title;
        memberNum.Text = $"{row.IconSpriteList.Count}";
        dots.Object.IsActive = row.IconSpriteList.Count > PASSCHAT_DOT_NUM;
        heads.InstantiateSDIconList(row.IconSpriteList.Take(PASSCHAT_DOT_NUM), 81);
        SetNewBadgeImg(row.IsNew);
    }
}
