using QV.Tutorial;

namespace QV.UI;

/// <summary>
/// Enter taps the yellow button of the open dialog, or its only one, if a click could reach it. Without a dialog it taps the screen where a
/// tap anywhere continues, or the object that a tutorial points at, or else the screen's own yellow button. A dialog or menu screen without
/// one gets the keyboard's mark.
/// </summary>
public sealed class EnterKey(TutorialManager guide) : Component, ILateFrame
{
    /// <summary>
    /// Seconds for which a new dialog, guide, scene or choice ignores the key, so that a player who reads on quickly does not answer a question
    /// unseen.
    /// </summary>
    public const double Arrival = 0.4;
    DialogBase? shown;
    bool wasGuided;

    /// <summary>When the open dialog or guide appeared.</summary>
    double shownAt;

    /// <summary>The last time at which the screen was covered.</summary>
    double coveredAt;

    public void LateFrame()
    {
        var dialog = DialogManager.Instance.CurrentShowDialog;
        bool isGuided = guide.IsPlaying;
        if (dialog != shown || (isGuided && !wasGuided))
            shownAt = Time.RealNow;
        shown = dialog;
        wasGuided = isGuided;
        var input = App.Current.Input;
        if (PracticeSceneFadeManager.Instance.IsFading)
            coveredAt = Time.RealNow;
        if (!input.WentDown(Key.Enter) || KeyMark.Instance.IsShown || Time.RealNow - shownAt <= Arrival)
            return;
        if (guide.TapTarget())
            return;
        // A tutorial's message can lie over a dialog.
        if (((dialog == null || KeyMark.Instance.IsChoiceMissing ? null : ButtonOf(dialog)) ?? Reach.Plane) is { } button)
            button.Click();
        else if (guide.CurrentTarget.Alive() is { } target && KeyMark.Instance.PressOpen(target))
            input.Take(Key.Enter);
        else if (
            Time.RealNow - Math.Max(coveredAt, KeyMark.Instance.StartedAt) > Arrival
            && ((dialog == null && KeyMark.Instance.PressNextStep()) || KeyMark.Instance.MarkChoice())
        )
            input.Take(Key.Enter);
        else if (dialog == null)
            TapNowhere();
    }

    /// <summary>Sends a tap that hits no button, for screens that continue at a tap anywhere, such as matches and results.</summary>
    static void TapNowhere()
    {
        foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp])
            App.Current.Input.Send(new(kind) { Pointer = Engine.Input.Keyboard, Position = new(-9999) });
    }

    static Button? ButtonOf(DialogBase dialog)
    {
        var next = dialog.Object.GetAllBelow<QVButton>().FirstOrDefault(static button => button is { Kind: Kind.Go, CanReact: true });
        Button[] answers = [.. dialog.Buttons.Where(static button => button.Object.IsActiveInTree)];
        return
            (next ?? (answers is [var only and not QVButton { Kind: Kind.Danger }] ? only : null)) is { } found
            && Reach.PointOf(found.Object) != null
            ? found
            : null;
    }
}
