namespace QV.UI;

/// <summary>
/// Enter taps the yellow button of the open dialog, or its only one, where a click would reach it. Without a dialog it leads on where a
/// tap anywhere does, or taps what a guide points at, or else the screen's own yellow button.
/// </summary>
public sealed class EnterKey(Func<SceneObject?> pointedAt) : Component, ILateFrame
{
    /// <summary>Seconds until a dialog or scene has arrived. Who reads on quickly with Enter must not answer a question unseen.</summary>
    const double Arrival = 0.4;
    DialogBase? shown;
    double shownAt;

    /// <summary>When a scene was last covered or busy.</summary>
    double blockedAt;

    public void LateFrame()
    {
        var dialog = DialogManager.Instance.CurrentShowDialog;
        if (dialog != shown)
        {
            shown = dialog;
            shownAt = Time.RealNow;
        }
        var input = App.Current.Input;
        if (input.Pointers.IsBlocked)
            blockedAt = Time.RealNow;
        if (!input.WentDown(Key.Enter) || KeyMark.Instance.IsShown || input.Pointers.IsBlocked || Time.RealNow - shownAt <= Arrival)
            return;
        // A guide's line can lie over a dialog.
        if (((dialog == null ? null : ButtonOf(dialog)) ?? Reach.Plane) is { } button)
            button.Click();
        else if (pointedAt().Alive() is { } target && KeyMark.Instance.PressOpen(target))
            input.Take(Key.Enter);
        else if (dialog == null && Time.RealNow - blockedAt > Arrival && KeyMark.Instance.PressNextStep())
            input.Take(Key.Enter);
        else if (dialog == null)
            TapNowhere();
    }

    /// <summary>A match and its results go on with a tap anywhere; this one meets no button.</summary>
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
