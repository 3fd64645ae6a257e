/*
 * Lists the recommended courses and lets the player mark one. The selection lives only in the
 * model: a tap changes it there and redraws the list, and the cells read it through a function. On
 * a decision the model writes the course into PracticeTmpCourseData.Recommend, from which the
 * caller takes it.
 */
namespace QV.Practice;

/// <summary>Offers the ready-made courses, of which one or none is selected. The tutorial offers only its own, already selected.</summary>
public sealed class PracticeRecommendCourseDialogPresenter : FrameDialog
{
    readonly PracticeSkipSupportItemView supportItemView = new();
    readonly ListView<PracticeCourseRecommendMaster> scrollView;
    readonly PracticeRecommendCourseDialogModel model = new();

    public PracticeRecommendCourseDialogPresenter()
        : base(nameof(PracticeRecommendCourseDialogPresenter), DialogSize.Large)
    {
        // The cells get a function and not a number, because the selection changes after they are
        // made.
        scrollView = List("Courses", () => new PracticeRecommendCourseCellView(() => model.SelectCourseId), new(1410, 132));
        Buttons[0].Object.Name = "DecideCourse";
    }

    protected override IReadOnlyList<INode> Content()
    {
        On(scrollView.Tapped, Select);
        return [supportItemView.At(TopRight, 48, -60), scrollView.At(Fill)];
    }

    /// <summary>True when the player has decided; the selected course, if any, is the recommended one then.</summary>
    public async Task<bool> ShowDialog(CancellationToken token)
    {
        var tutorial = PracticeTutorialController.Instance;
        // Resets the selection of an earlier opening, and has to come before the list is shown,
        // since the cells read it while drawing.
        model.SetTutorialCourse(tutorial.IsTutorial);
        tutorial.StartDialogTutorial(this);
        bool isDecided = await AskFor(
            false,
            () =>
            {
                Show(Text("PRACTICE_RECOMMEND_TITLE"), "", [Text("DIALOG_DECISION"), Text("DIALOG_CANCEL")], () => Answer(true), Hide);
                supportItemView.Initialize();
                scrollView.Show(PracticeRecommendCourseDialogModel.MoldingRecommendCourseList());
            },
            token
        );
        if (!isDecided)
            return false;
        // Reached only after a decision, so a cancelled dialog neither moves the tutorial on nor
        // touches the recommended course.
        tutorial.NextTutorialStep();
        // Without a selection the id is 0, no course is found and Recommend stays as it was; the
        // caller has to empty it before opening the dialog.
        model.ApplyPracticeCourse();
        return true;
    }

    void Select(PracticeCourseRecommendMaster course)
    {
        // A tap can change two rows, the one that loses the mark and the one that gains it, so the
        // list is redrawn as a whole, but keeps its scroll position.
        model.Select(course.Id);
        scrollView.Refresh(isResetScrollBar: false);
    }
}

sealed class PracticeRecommendCourseCellView(Func<int> selectCourseId) : Cell<PracticeCourseRecommendMaster>, IFirstChoice, IChosen
{
    /// <summary>
    /// While nothing is selected this holds for each cell; after a selection only IsChosen holds,
    /// and only for the matching row.
    /// </summary>
    bool IFirstChoice.IsFirstChoice => selectCourseId() == 0;
    bool IChosen.IsChosen => Row.Id == selectCourseId();

    readonly Label nameText = Line("Name", "", Face.Lead);
    readonly Label descriptionText = Line("Text", "", Face.Note, Tone.Muted);
    readonly PracticeMenuIcon[] menuCellViewList = [new(), new(), new(), new(), new()];
    readonly ApCostView cost = new();
    readonly MarkImage isSelectImage = Icon("Selected", "check", Tone.Ink);
    readonly QVButton selectBtn = Area("Course", Parts.Panel(24, 1));

    public override QVButton MainButton => selectBtn;

    protected override SceneObject Build()
    {
        selectBtn.SetAnimationEnable(false);
        selectBtn.Object.ReplaceChildren([
            Image("Ring", Parts.Ring, Tone.Muted).At(Left, 24, 0, 60, 60),
            isSelectImage.At(Left, 36, 0, 36, 36),
            nameText.At(TopLeft, 105, 21, 468, 45),
            descriptionText.At(BottomLeft, 105, 24, 468, 33),
            Across(0, [.. menuCellViewList.Select(static icon => icon.WithSize(102, 102))]).Aligned(0).At(Left, 582, 0, 510),
            cost.At(Right, 12),
        ]);
        return Group("CourseCell", selectBtn.At(Fill));
    }

    /// <summary>
    /// Resolves the course's ids to menus and takes both the cost and the icons from them. A course
    /// of three menus passes null to the last two icons, so that they keep nothing from a row shown
    /// before.
    /// </summary>
    protected override void Show(PracticeCourseRecommendMaster course)
    {
        var menus = PracticeCampaign.MenusOf(PracticeRules.MenusOf(course));
        bool isSelected = course.Id == selectCourseId();
        nameText.Text = course.Name;
        descriptionText.Text = course.Description;
        cost.Cost = menus.Sum(PracticeCampaign.CostOf);
        isSelectImage.Object.IsActive = isSelected;
        selectBtn.Object.Get<Image>()!.Color = isSelected ? Tone.Lemon : Tone.Paper;
        for (int i = 0; i < menuCellViewList.Length; i++)
            menuCellViewList[i].Show(menus.ElementAtOrDefault(i));
    }
}
