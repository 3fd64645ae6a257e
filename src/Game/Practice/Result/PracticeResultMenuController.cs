namespace QV.Practice;

/// <summary>The menus of the finished course in a row. They appear one after another.</summary>
sealed class PracticeResultMenuController(IReadOnlyList<PracticeMenuResultElement> practiceResultList) : SceneView
{
    readonly PracticeResultMenuElement[] resultMenuElementList =
    [
        .. practiceResultList.Select((menu, i) => new PracticeResultMenuElement(menu, hasArrow: i + 1 < practiceResultList.Count)),
    ];

    protected override SceneObject Build() => Across(0, resultMenuElementList);

    public Tween ShowElementsSequence()
    {
        var show = Tween.Sequence();
        foreach (var menu in resultMenuElementList)
            show.Append(menu.GetShowAnimation());
        return show;
    }
}
