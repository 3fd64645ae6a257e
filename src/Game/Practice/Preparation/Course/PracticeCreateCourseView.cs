/*
 * Builds the two cards, each a button with a plate, a title, five menu icons and a text, and plays
 * their entry. UpdateDispState(true) fills the icons from the master tables, enables the animator
 * and fires its trigger; the animator then drives ShowEntry, which moves the cards and raises the
 * shared alpha. UpdateDispState(false) only hides the cards and blocks their taps.
 */
namespace QV.Practice;

/// <summary>The two ways to a course, as large cards over the empty locker room.</summary>
public sealed class PracticeCreateCourseView : SceneView
{
    /// <summary>
    /// The animator's transition and PlayAnim must use the same text, so both take it from here.
    /// </summary>
    const string Trigger = "PlacticeCreateCourse";
    const float Seconds = 0.5f;
    /// <summary>
    /// Distance of each card's centre from the middle: the centres lie 762 apart, which leaves a
    /// gap of 60 between cards 702 wide.
    /// </summary>
    const float CardX = 381;
    const float CardY = 36;

    public readonly QVButton CreateMenuBtn = Area("CreateMenu", Parts.Panel(48, 3));
    public readonly QVButton RecommendMenuBtn = Area("RecommendMenu", Parts.Panel(48, 3));
    readonly PracticeMenuIcon[] ownMenus = [new(), new(), new(), new(), new()];
    readonly PracticeMenuIcon[] recommendedMenus = [new(), new(), new(), new(), new()];
    readonly CanvasGroup viewController = new();
    PracticeAnimationPlayer inoutAnimPlayer = null!;

    protected override SceneObject Build()
    {
        var animator = new Animator().Add("Rest").On(Trigger, "In").Add("In", Seconds, ShowEntry, tag: "Finish").Then("Rest");
        inoutAnimPlayer = new(animator);
        UpdateDispState(false);
        return Group(
                "CreateCourse",
                Card(CreateMenuBtn, "PRACTICE_CREATE_COURSE", "edit", ownMenus, Parts.Band, Tone.Paper, Tone.Paper),
                Card(RecommendMenuBtn, "PRACTICE_RECOMMEND", "star", recommendedMenus, Parts.Plate, Tone.Lemon, Tone.Ink)
            )
            .With(viewController)
            .With(animator);
    }

    /// <param name="key">The first part of the keys of its title and its text.</param>
    static QVButton Card(QVButton card, string key, string icon, PracticeMenuIcon[] menus, Sprite plate, Color plateColor, Color ink)
    {
        // The five icons stand side by side in an arc: x runs from -252 to 252 in steps of 126,
        // and y is -12 for the middle one, -21 for its neighbours and -48 at the ends.
        card.Object.ReplaceChildren([
            Image("Plate", plate, plateColor).At(Top, 0, 36, 636, 114),
            Icon("Icon", icon, ink, ink).At(TopLeft, 78, 60, 66, 66),
            Line("Title", Text($"{key}_TITLE"), Face.Head, ink, TextAlign.Center).At(Top, 36, 54, 450, 78),
            .. menus.Select(static (menu, i) => menu.At(Center, (i - 2) * 126, -12 - 9 * (i - 2) * (i - 2), 126, 126)),
            Label("Text", Text($"{key}_DESCRIPTION"), Face.Body, align: TextAlign.Center).At(Bottom, 0, 36, 630, 96),
        ]);
        return card.At(Center, 0, 0, 702, 492);
    }

    /// <summary>The cards come from both sides and swing into their places.</summary>
    void ShowEntry(float part)
    {
        // Falls from 1 to 0, so a card starts at 801 from the middle and ends at 381. OutBack
        // overshoots, which makes it negative for a moment and carries the cards a little past
        // their places.
        float left = 1 - Ease.OutBack.At(part);
        // Full after a third of the entry.
        viewController.Alpha = Math.Min(part * 3, 1);
        foreach (var (card, side) in (ReadOnlySpan<(QVButton, int)>)[(CreateMenuBtn, -1), (RecommendMenuBtn, 1)])
        {
            card.Rect.AnchoredPosition = new(side * (CardX + 420 * left), CardY);
            card.Transform.Turn = -side * 8 * left;
        }
    }

    public void UpdateDispState(bool updateState)
    {
        // Zero even when showing, since ShowEntry raises it from there.
        viewController.Alpha = 0;
        viewController.TakesHits = updateState;
        if (!updateState)
            return;
        ShowSamples();
        inoutAnimPlayer.UpdateAnimatorEnable(true);
        inoutAnimPlayer.PlayAnim(Trigger, () => inoutAnimPlayer.UpdateAnimatorEnable(false));
    }

    /// <summary>One card shows a menu of each type, the other the longest of the recommended courses.</summary>
    void ShowSamples()
    {
        var tables = DatabaseManager.Instance;
        var types = tables.PracticeMenuMasterTable.Rows.DistinctBy(static menu => menu.MenuType).OrderBy(static menu => menu.MenuType);
        var course = tables
            .PracticeCourseRecommendMasterTable.Rows.Select(static row => PracticeCampaign.MenusOf(PracticeRules.MenusOf(row)))
            .MaxBy(static menus => menus.Count);
        // Zip ends with the shorter side, so icons without a partner are left as they are, and
        // without any recommended course that card gets no samples.
        foreach (var (icon, menu) in ownMenus.Zip(types).Concat(recommendedMenus.Zip(course ?? [])))
            icon.Show(menu);
    }
}
