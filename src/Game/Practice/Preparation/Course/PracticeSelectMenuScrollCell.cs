/*
 * Draws one row of the menu list and reports taps on it as the row's menu id through the two
 * subjects of selectBtnEvent. Build wires the taps once and Show fills in a row; the handlers read
 * Row at the moment of the tap, so they report the menu that is shown then. Frame polls
 * isSelectMenu and dims only the main button, since the info button stands outside the grey group
 * and still answers while the course is full.
 */
namespace QV.Practice;

/// <summary>A menu that can be added to the course. It is grey while the course is full.</summary>
sealed class PracticeSelectMenuScrollCell(PracticeMediateSelectBtnEvent selectBtnEvent, Func<bool> isSelectMenu, Func<bool> isCourseEmpty)
    : Cell<PracticeMenuCellData>,
        IFrame,
        IFirstChoice
{
    bool IFirstChoice.IsFirstChoice => isCourseEmpty();

    readonly PracticeMenuIcon icon = new();
    readonly Label practiceMenuTitle = Line("Name", "", new Face(27, FontWeight.ExtraBold));
    readonly Label desApPointText = Line("Ap", "", Face.Number);
    readonly Label timeLimitText = Line("Limit", "", Face.Ruby, Tone.Coral, TextAlign.Right);
    readonly QVButton tapButton = Area("Menu", Parts.Panel(24, 1));
    readonly QVButton infoButton = Round("MenuInfo", "info");
    readonly CanvasGroup grey = new();

    protected override SceneObject Build()
    {
        OnTap(tapButton, () => selectBtnEvent.OnSelectAction.OnNext(Row.MenuMaster.Id));
        OnTap(infoButton, () => selectBtnEvent.OnInfoTapAction.OnNext(Row.MenuMaster.Id));
        tapButton.Object.ReplaceChildren([
            icon.At(Left, 9, 0, 99, 99),
            practiceMenuTitle.At(TopLeft, 117, 12, 333, 39),
            desApPointText.At(BottomLeft, 117, 12, 108, 45),
            timeLimitText.At(BottomRight, 69, 18, 171, 27),
        ]);
        return Group("MenuCell", tapButton.At(Fill).With(grey), infoButton.At(BottomRight, 12, 9, 51, 51));
    }

    protected override void Show(PracticeMenuCellData row)
    {
        icon.Show(row.MenuMaster);
        practiceMenuTitle.Text = row.MenuMaster.Name;
        timeLimitText.Text = row.TimeLimit;
        desApPointText.Text = $"<size=65%>AP </size>{row.ApPoint}";
        // An AP value below the master's cost gets the Good tone, for example 8 against a cost of
        // 10; an equal or higher one stays Deep.
        desApPointText.Color = row.ApPoint < row.MenuMaster.ApCost ? Tone.Good : Tone.Deep;
    }

    public void Frame()
    {
        bool isOpen = isSelectMenu();
        // TakesHits doubles as the memory of the last state, so both values are written only when
        // the answer changes and must change together.
        if (grey.TakesHits != isOpen)
        {
            grey.TakesHits = isOpen;
            grey.Alpha = isOpen ? 1 : 0.45f;
        }
    }
}
