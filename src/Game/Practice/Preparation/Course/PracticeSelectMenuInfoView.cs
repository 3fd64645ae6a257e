/*
 * Shows the chosen menus in five places, with their total cost and the texts of their bonus.
 * SetViewContents hands each place its menu and state, and nothing here changes the course. A tap
 * only sends the index of its place through OnSelectMenuAction; the owner edits the course and
 * calls SetViewContents again.
 */
using R3;

namespace QV.Practice;

/// <summary>The five places of the course, with its cost and its bonus.</summary>
sealed class PracticeSelectMenuInfoView : SceneView
{
    readonly PracticeSelectMenuItem[] selectMenuList = [new(0), new(1), new(2), new(3), new(4)];
    readonly ApCostView cost = new();
    readonly PracticeMenuBonusView bonusView = new();

    /// <summary>The index of a tapped place.</summary>
    public Observable<int> OnSelectMenuAction => selectMenuList.Select(static (item, i) => item.SelectBtn.Taps.Select(_ => i)).Merge();

    protected override SceneObject Build() =>
        Sized(
            "Course",
            new(1452, 150),
            Ground("Plate", Parts.Panel(24, 0), Tone.Pale).At(Fill),
            Across(6, selectMenuList).At(Left, 12, 0, 954),
            cost.At(TopRight, 84, 15),
            bonusView.At(BottomRight, 30, 18)
        );

    /// <summary>
    /// The menus come without gaps, so entry i belongs to place i. With three menus and a
    /// maxSetting of 4, places 0 to 2 show menus, place 3 its number 4, and place 4 the lock.
    /// </summary>
    public void SetViewContents(IReadOnlyList<PracticeMenuMaster> menus, int maxSetting)
    {
        // An empty list means no bonus and switches off both the label and the lights.
        var bonus = PracticeMenuBonus.GetCategoryBornusDescription(menus.Select(static menu => menu.Id));
        cost.Cost = menus.Sum(PracticeCampaign.CostOf);
        bonusView.SetDisplayContents(bonus);
        for (int i = 0; i < selectMenuList.Length; i++)
            selectMenuList[i].SetViewContents(menus.ElementAtOrDefault(i), isUnlocked: i < maxSetting, isCategoryBonus: bonus.Count > 0);
    }

    /// <summary>Stops the flashing of the bonus while nobody sees it.</summary>
    public void Rest() => bonusView.SetDisplayContents([]);
}

/// <summary>One place of the course: a menu, empty or locked. With a bonus a light pulses behind its menu.</summary>
sealed class PracticeSelectMenuItem(int index) : SceneView
{
    /// <summary>
    /// Seconds for one direction; out and back together take two.
    /// </summary>
    const float DURATION_CATTEGORY_BONUS_EFFECT = 1;
    const float CATTEGORY_BONUS_EFFECT_SCALE = 1.3f;

    readonly PracticeMenuIcon icon = new();
    readonly Label menuName = Line("Name", "", Face.Ruby, align: TextAlign.Center);
    readonly Label number = Label("Number", $"{index + 1}", Face.Number, Tone.Muted, TextAlign.Center);
    readonly MarkImage iconLockImg = Icon("Lock", "lock", Tone.Muted);
    readonly Image bonusEffect = Image("BonusEffect", Parts.Panel(30, 0), Tone.Lemon);

    public QVButton SelectBtn { get; } = Area($"Place{index + 1}");

    protected override SceneObject Build()
    {
        SelectBtn.SetSeType(QVConstants.App.Se.SystemSeType.ButtonDecision);
        // Ordered from back to front, so the light stays behind the frame and the icon covers
        // both.
        SelectBtn.Object.ReplaceChildren([
            bonusEffect.At(Center, 0, 15, 102, 102),
            Image("Frame", Parts.Panel(24, 0)).At(Center, 0, 15, 90, 90),
            number.At(Center, 0, 15, 60, 48),
            iconLockImg.At(Center, 0, 15, 48, 48),
            icon.At(Center, 0, 15, 108, 108),
            menuName.At(Bottom, 0, 3, 183, 27),
        ]);
        return Sized("Place", new(186, 144), SelectBtn.At(Fill));
    }

    /// <summary>
    /// Starts the endless pulse whether or not there is a bonus, as SetViewContents alone decides
    /// if the light is visible. Alpha and scale are reset first, because an earlier pulse may have
    /// stopped halfway and the new one would swing from there.
    /// </summary>
    protected override void OnEnabled()
    {
        bonusEffect.Alpha = 1;
        bonusEffect.Rect.LocalScale = Vector3.One;
        Tween
            .Sequence()
            .Append(bonusEffect.FadeTo(0, DURATION_CATTEGORY_BONUS_EFFECT))
            .Join(bonusEffect.ScaleTo(CATTEGORY_BONUS_EFFECT_SCALE, DURATION_CATTEGORY_BONUS_EFFECT))
            .Loop(-1, Repeat.BackAndForth)
            .Play(Showtime)
            .Forget();
    }

    public void SetViewContents(PracticeMenuMaster? menu, bool isUnlocked, bool isCategoryBonus)
    {
        icon.Show(menu);
        menuName.Text = menu?.Name ?? "";
        // Only a place with a menu can be tapped, so the index that is sent belongs to a menu that
        // can be removed.
        SelectBtn.SetButtonEnable(menu != null);
        bonusEffect.Object.IsActive = menu != null && isCategoryBonus;
        // Exactly one of menu, number and lock is visible; a menu takes precedence even in a place
        // beyond the unlocked ones.
        number.Object.IsActive = menu == null && isUnlocked;
        iconLockImg.Object.IsActive = menu == null && !isUnlocked;
    }
}
