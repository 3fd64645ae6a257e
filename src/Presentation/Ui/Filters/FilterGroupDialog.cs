namespace QV.Home;

/// <summary>A dialog of filter groups. OK saves what they show; "reset" turns them all to "all" and leaves the dialog open.</summary>
public abstract class FilterGroupDialog(string name, DialogSize size) : FrameDialog(name, size, buttons: 3)
{
    protected abstract IReadOnlyList<BaseFilterGroup> Groups { get; }
    protected virtual string Heading => Text("COMMON_FILTER");

    /// <summary>True when the player has decided on a selection.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        bool isDecided = await AskFor(false, () => ShowChoices(Heading, () => Answer(true), ResetSetting), token);
        if (isDecided)
            Groups.Foreach(static group => group.SaveFilterSetting());
        OnChosen();
        return isDecided;
    }

    /// <summary>The dialog has closed, with a decision or without. Where a cancelled selection is given up, the saved one is loaded here.</summary>
    protected virtual void OnChosen() { }

    /// <summary>A group that does not show keeps its selection.</summary>
    void ResetSetting() => Groups.Where(static group => group.Object.IsActive).Foreach(static group => group.Reset());
}
