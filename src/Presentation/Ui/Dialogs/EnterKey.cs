namespace QV.UI;

/// <summary>
/// Enter taps the yellow button of the open dialog, or its only one, where a click would reach it. Without a dialog it leads on where a
/// tap anywhere does.
/// </summary>
public sealed class EnterKey : Component, ILateFrame
{
    /// <summary>Seconds until a dialog has arrived. Who reads on quickly with Enter must not answer a question unseen.</summary>
    const double Arrival = 0.4;
    DialogBase? shown;
    double shownAt;
    bool wasWriting;

    public void LateFrame()
    {
        var dialog = DialogManager.Instance.CurrentShowDialog;
        if (dialog != shown)
        {
            shown = dialog;
            shownAt = Time.RealNow;
        }
        // The Enter that ends the writing is the field's own.
        bool isFieldsKey = wasWriting || InputField.IsWriting;
        wasWriting = InputField.IsWriting;
        if (!isFieldsKey && App.Current.Input.WentDown(Key.Enter) && Time.RealNow - shownAt > Arrival)
            (dialog == null ? Plane() : ButtonOf(dialog))?.Click();
    }

    /// <summary>What covers a screen that goes on with a tap anywhere: the title, a guide's line, a bonus.</summary>
    static Button? Plane() =>
        Screen.ObjectAt(Screen.Size / 2)?.GetAbove<Button>() is { Object.Name: "TapPlane" or "TouchPlane" or "TapScreen" } plane
        && IsInReach(plane)
            ? plane
            : null;

    static Button? ButtonOf(DialogBase dialog)
    {
        var next = dialog.Object.GetAllBelow<QVButton>().FirstOrDefault(static button => button is { Kind: Kind.Go, CanReact: true });
        Button[] answers = [.. dialog.Buttons.Where(static button => button.Object.IsActiveInTree)];
        return (next ?? (answers is [var only and not QVButton { Kind: Kind.Danger }] ? only : null)) is { } found && IsInReach(found)
            ? found
            : null;
    }

    static bool IsInReach(Button button)
    {
        if (App.Current.Input.Pointers.IsBlocked)
            return false;
        var centre = button.Transform.ToWorld(new(button.Rect.Area.Center, 0));
        for (var hit = Screen.ObjectAt(Screen.FromWorld(centre, button.Object)); hit != null; hit = hit.Parent)
            if (hit == button.Object)
                return true;
        return false;
    }
}
