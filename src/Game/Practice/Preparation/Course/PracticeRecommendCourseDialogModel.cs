namespace QV.Practice;

/// <summary>The ready-made courses that are offered now, and which of them is selected.</summary>
sealed class PracticeRecommendCourseDialogModel
{
    /// <summary>0 while none is selected.</summary>
    public int SelectCourseId { get; private set; }

    /// <summary>The tutorial's only course is selected from the beginning.</summary>
    public void SetTutorialCourse(bool isTutorial) => SelectCourseId = isTutorial ? PracticeRules.TutorialCourse : 0;

    public static IReadOnlyList<PracticeCourseRecommendMaster> MoldingRecommendCourseList() =>
        DatabaseManager.Instance.RecommendedCourses(PracticeTutorialController.Instance.IsTutorial, ProxyBase.NowServerTime);

    /// <summary>A second tap takes the selection back.</summary>
    public void Select(int courseId) => SelectCourseId = courseId == SelectCourseId ? 0 : courseId;

    /// <summary>Makes the selected course the recommended one. Without a selection that stays empty.</summary>
    public void ApplyPracticeCourse()
    {
        if (DatabaseManager.Instance.PracticeCourseRecommendMasterTable.FindById(SelectCourseId) is { } course)
            PracticeTmpCourseData.Instance.Recommend.SetAll([.. PracticeRules.MenusOf(course)]);
    }
}
