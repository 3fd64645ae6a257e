/*
 * Fills the panel with a menu's icon, name and number, and sizes name and panel anew at each
 * SetViewContents, which replaces the widths given at layout.
 */
namespace QV.Practice;

/// <summary>The menu that is due, and its place in the course. The panel is as wide as the menu's name needs.</summary>
sealed class PracticeOprationProgressDataView : SceneView
{
    const float MENU_TITLE_NUM = 4;
    const float MENU_FONT_SIZE = 36;
    const float MENU_BASE_SIZE = 300;

    readonly PracticeMenuIcon menuIcon = new();
    readonly Label menuTitle = Line("MenuTitle", "", Face.Tag, Tone.Main);
    readonly Label menuName = Line("MenuName", "", new Face(MENU_FONT_SIZE, FontWeight.Black, Leans: true));
    readonly Label menuNum = Line("MenuNum", "", Face.Title, Tone.Deep, TextAlign.Center);

    protected override SceneObject Build() =>
        Panel(
            "Progress",
            menuIcon.At(Left, 15, 0, 102, 102),
            menuTitle.At(TopLeft, 135, 18, 240, 36),
            menuName.At(BottomLeft, 132, 18, 300, 54),
            menuNum.At(Right, 24, 0, 114, 60)
        );

    /// <param name="number">Counts from 1.</param>
    public void SetViewContents(PracticeMenuMaster menu, int number, int count)
    {
        menuTitle.Text = Text("PRACTICE_MENU_INFO_TITLE") + number;
        menuNum.Text = $"{number}/{count}";
        menuName.Text = menu.Name;
        // Each character counts as one font size, and a short name as four characters: 2
        // characters give 144, 6 give 216.
        float nameWidth = Math.Max(menu.Name.Length, MENU_TITLE_NUM) * MENU_FONT_SIZE;
        menuName.Rect.Width = nameWidth + 18;
        // The extra 300 makes room for the icon and the number. For a name width of 216 the panel
        // is 516 wide, the name ends at 366 and the number begins at 378.
        Rect.Width = nameWidth + MENU_BASE_SIZE;
        menuIcon.Show(menu);
    }
}
