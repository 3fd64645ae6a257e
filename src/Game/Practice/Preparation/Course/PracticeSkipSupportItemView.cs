/*
 * Keeps a yes-or-no choice in the local preferences as 1 or 0 and shows it as a labelled switch. A
 * change of the toggle is stored at once. Build does not read the stored value, so Initialize has
 * to be called to bring it into the toggle.
 */
namespace QV.Practice;

/// <summary>The switch that lets a course start at once, with the support items of the last one.</summary>
public sealed class PracticeSkipSupportItemView : SceneView
{
    const string Key = QVConstants.Practice.SKIP_SUPPORT_ITEM_TEMPLATE_KEY;

    readonly Toggle skipSupportItemToggle = Switch("SkipSupportItem");

    /// <summary>
    /// Only a stored 1 counts as on; any other number reads as off.
    /// </summary>
    public static bool GetSkipSupportItem() => LocalPrefs.Instance.Get<int>(Key) == 1;

    static void SetSkipSupportItem(bool set) => LocalPrefs.Instance.Set(Key, set ? 1 : 0);

    protected override SceneObject Build()
    {
        On(skipSupportItemToggle.Changes, SetSkipSupportItem);
        On(skipSupportItemToggle.Taps, UiHooks.Click);
        return Sized(
            "Skip",
            new(540, 54),
            Line("Text", Text("PRACTICE_SKIP_SUPPORT_ITEM"), Face.Small, align: TextAlign.Right).At(Right, 129, 0, 408, 42),
            skipSupportItemToggle.At(Right)
        );
    }

    public void Initialize() => skipSupportItemToggle.SetSilently(GetSkipSupportItem());
}
