namespace QV.Practice;

/// <summary>The points that the course brought each of the five schools. All count up together.</summary>
sealed class PracticeSchoolPointController(IEnumerable<PracticeResultSchoolPointData> dataList) : SceneView
{
    readonly PracticeResultSchoolPointElement[] schoolPointElementList =
    [
        .. from data in dataList where data.School is >= 1 and <= 5 select new PracticeResultSchoolPointElement(data),
    ];

    protected override SceneObject Build() => Down(9, schoolPointElementList);

    public Tween ShowElementsSequence()
    {
        var show = Tween.Sequence();
        foreach (var school in schoolPointElementList)
            show.Insert(0, school.GetSchoolGetPointAnimation());
        return show;
    }
}
