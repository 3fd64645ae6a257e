/*
 * Looks up the bonus for a set of menu ids, turns it into texts and flashes them on a label. No
 * bonus gives an empty list, which hides the label and stops the flashing.
 */
namespace QV.Practice;

/// <summary>The texts of the bonus that a course earns by its mix of menu types: its title, then its effect.</summary>
public static class PracticeMenuBonus
{
    public static List<string> GetCategoryBornusDescription(IEnumerable<int> menuIdList) =>
        GetCategoryBornusDescriptionByMaster(DatabaseManager.Instance.CategoryBonus(menuIdList));

    public static List<string> GetCategoryBornusDescriptionByMaster(PracticeCategoryBonusMaster? bonus) =>
        bonus == null ? [] : [bonus.Title, bonus.Description + Text("PRACTICE_CATEGORY_BONUS_LABEL")];
}

/// <summary>Shows the texts of a bonus in turn, each fading in and out.</summary>
public sealed class PracticeMenuBonusView : SceneView
{
    /// <summary>
    /// Seconds for one fade, so each text takes two seconds to come and go.
    /// </summary>
    const float FLASH_DURATION = 1;

    readonly Label bonusStateText = Line("Bonus", "", Face.Tag, align: TextAlign.Center);
    readonly CanvasGroup bonusStateView = new() { Alpha = 0, TakesHits = false };
    CancellationTokenSource? flashing;

    protected override SceneObject Build() =>
        Sized("BonusLabel", new(420, 42), Image("Plate", Parts.Plate, Tone.Lemon).At(Fill), bonusStateText.At(Fill, 21))
            .With(bonusStateView);

    public void SetDisplayContents(IReadOnlyList<string> bonusStateList)
    {
        // The running loop has to stop first, or it would go on changing the alpha that is set
        // next.
        Flows.Stop(ref flashing);
        bonusStateView.Alpha = bonusStateList.Count > 0 ? 1 : 0;
        if (bonusStateList.Count == 0)
            return;
        Flash(bonusStateList, Flows.Restart(ref flashing, Lifetime)).Forget();
    }

    /// <summary>
    /// Needs at least one text and ends only through the token. The text changes while it is
    /// invisible: with two texts, next = 1 shows the second and next = 2 the first again.
    /// </summary>
    async Task Flash(IReadOnlyList<string> texts, CancellationToken token)
    {
        bonusStateText.Text = texts[0];
        for (int next = 1; ; next++)
        {
            await bonusStateView.FadeTo(0, FLASH_DURATION, Ease.Linear).Play(token);
            bonusStateText.Text = texts[next % texts.Count];
            await bonusStateView.FadeTo(1, FLASH_DURATION, Ease.Linear).Play(token);
        }
    }
}
