namespace QV.Home;

/// <summary>A dialog of filter groups. OK saves what they show; "reset" turns them all to "all" and leaves the dialog open.</summary>
public abstract class FilterGroupDialog(string name, DialogSize size) : FrameDialog(name, size, buttons: 3)
{
    protected abstract IReadOnlyList<BaseFilterGroup> Groups { get; }
    protected virtual string Heading => Text("COMMON_FILTER");

    /// <summary>True when the player has decided on a selection.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        string[] labels = [Text("DIALOG_OK"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")];
        bool isDecided = await AskFor(false, () => Show(Heading, "", labels, () => Answer(true), ResetSetting, Hide), token);
        if (isDecided)
            Groups.Foreach(static group => group.SaveFilterSetting());
        OnChosen();
        return isDecided;
    }

    /// <summary>The dialog has closed, with a decision or without. Where a cancelled selection is given up, the saved one is loaded here.</summary>
    protected virtual void OnChosen() { }

    void ResetSetting() => Groups.Foreach(static group => group.Reset());
}
