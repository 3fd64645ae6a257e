namespace QV.Home;

/// <summary>A dialog of filter groups. "OK" stores the selection; "Reset" sets its groups to "all" and leaves the dialog open.</summary>
public abstract class FilterGroupDialog(string name, DialogSize size) : FrameDialog(name, size, buttons: 3)
{
    protected abstract IReadOnlyList<BaseFilterGroup> Groups { get; }
    protected virtual string Heading => Text("COMMON_FILTER");

    /// <summary>Returns true when the player has confirmed a selection.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        bool isDecided = await AskFor(false, () => ShowChoices(Heading, () => Answer(true), ResetSetting), token);
        if (isDecided)
            Groups.Foreach(static group => group.SaveFilterSetting());
        OnChosen();
        return isDecided;
    }

    /// <summary>Called when the dialog has closed, confirmed or not. Override it to restore the stored selection after a cancellation.</summary>
    protected virtual void OnChosen() { }

    void ResetSetting() => Groups.Foreach(static group => group.Reset());
}
