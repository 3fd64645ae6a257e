/*
 * Offers the sort types as toggles, one of them on. Choose selects the current type and opens the
 * dialog, a changed toggle runs Select, and the decision answers with chosen. The last action
 * handed to ShowChoices goes back to Get without answering.
 */
namespace QV.Home.Setting;

public sealed class HomeSettingSortDialog() : FrameDialog(nameof(HomeSettingSortDialog), DialogSize.Medium, buttons: 3)
{
    static readonly HomeSettingSortType[] Types = Enum.GetValues<HomeSettingSortType>();
    /// <summary>
    /// Types comes in the order of the enum values, which start at 0 without gaps, so a type's
    /// number is also its toggle's index.
    /// </summary>
    readonly Toggle[] toggles = [.. Types.Select(static type => Choice($"Sort{type}", HomeSettingSortCardUnit.NameOf(type)))];
    HomeSettingSortType chosen;

    protected override float? ContentHeight => 276;

    protected override IReadOnlyList<INode> Content()
    {
        foreach (var type in Types)
        {
            On(toggles[(int)type].Changes, () => Select(type));
            On(toggles[(int)type].Taps, UiHooks.Click);
        }
        return [Grid(4, new(243, 72), 12, toggles).At(Center, h: 240)];
    }

    /// <summary>Gives the current type back when the player does not decide.</summary>
    public Task<HomeSettingSortType> Choose(HomeSettingSortType current, CancellationToken token)
    {
        Select(current);
        return AskFor(current, () => ShowChoices(Text("COMMON_SORT"), () => Answer(chosen), () => Select(default)), token);
    }

    /// <summary>
    /// Sets the toggles silently, because their Changes lead back here. Switching off the chosen
    /// one turns it on again, so one stays selected.
    /// </summary>
    void Select(HomeSettingSortType type)
    {
        chosen = type;
        foreach (var other in Types)
            toggles[(int)other].SetSilently(other == type);
    }
}
