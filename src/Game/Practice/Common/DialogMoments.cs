namespace QV.Practice;

/// <summary>Acts once, at the end of a dialog's next way in or out.</summary>
static class DialogMoments
{
    public static void WhenShown(this AnimationDialogBase dialog, Action act)
    {
        dialog.ShowCompleted += Once;
        void Once()
        {
            dialog.ShowCompleted -= Once;
            act();
        }
    }

    public static void WhenHidden(this AnimationDialogBase dialog, Action act)
    {
        dialog.HideCompleted += Once;
        void Once()
        {
            dialog.HideCompleted -= Once;
            act();
        }
    }
}
