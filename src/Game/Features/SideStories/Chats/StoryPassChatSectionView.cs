/*
 * Adds a side panel with the group's title, heads and member count to the episode list of the base
 * view. It also holds the two release dialogs, of which the section presenter picks one by the
 * number of members. The presenter fills the panel once, before it releases and lists the stories.
 */
using static QV.QVConstants.Story.PassChat;

namespace QV.Story;

public sealed class StoryPassChatSectionView() : StoryEpisodeSelectView("StoryPassChatSection")
{
    const float HeadSize = 198;

    /// <summary>
    /// Both dialogs are also returned by Side, which makes them part of the screen.
    /// </summary>
    public readonly StoryPassChatReleaseDialog ReleaseDialog = new();
    public readonly StoryPassChatReleaseLargeDialog LargeReleaseDialog = new();

    readonly Label title = Line("Title", "", new Face(36, FontWeight.ExtraBold), align: TextAlign.Center);
    readonly Label memberNum = Line("MemberNum", "", Face.Head, Tone.Deep, TextAlign.Right);
    readonly Label dots = Line("Dots", "…", Face.Title, Tone.Muted, TextAlign.Center);
    readonly SceneObject heads = Grid(2, new(HeadSize), 6);

    protected override float HeadRoom => 72;

    protected override INode[] Side() =>
        [
            Tag("Description", Text("STORY_PASSCHAT_SECTION_SCENE_DESCRIPTION"), Tone.Ink).At(TopLeft, PageWidth - ListWidth + 6, 6, h: 51),
            Panel(
                    "Members",
                    title.At(Top, 0, 30, 480, 60),
                    Well("Heads", heads.At(Fill, 18, 12), dots.At(BottomRight, 6, 6, 54, 54)).At(Top, 0, 108, 480, 432),
                    memberNum.At(Bottom, -45, 21, 120, 72),
                    Line("Member", Text("STORY_PASSCHAT_MEMBER_TEXT"), Face.Lead, Tone.Muted).At(Bottom, 48, 27, 48, 42)
                )
                .At(TopLeft, 0, 6, SideWidth - 12, 648),
            ReleaseDialog,
            LargeReleaseDialog,
        ];

    /// <summary>
    /// The number is that of the sprites. The presenter gets them from IconsOf, which drops
    /// repeated ids and ids without an icon, so it can be lower than the length of the group's
    /// member list.
    /// </summary>
    public void SetSpriteIconAndTitle(IReadOnlyList<Sprite> sprites, string groupTitle)
    {
        title.Text = groupTitle;
        memberNum.Text = $"{sprites.Count}";
        dots.Object.IsActive = sprites.Count > PASSCHAT_SECTION_DOT_NUM;
        heads.InstantiateSDIconList(sprites.Take(PASSCHAT_SECTION_DOT_NUM), HeadSize);
    }
}
