using R3;

namespace QV.UI;

/// <summary>One tab of a <see cref="FocusFrontTabView"/> and its page. The chosen tab is in front of the others.</summary>
sealed class FocusFrontTabToggle
{
    readonly SceneObject page;
    int tabId;

    public FocusFrontTabToggle(Toggle toggle, SceneObject page)
    {
        Toggle = toggle;
        this.page = page;
        page.IsActive = toggle.IsOn;
        toggle.Changes.Subscribe(SwitchTabObject);
    }

    public Toggle Toggle { get; }
    public Observable<(int TabId, bool IsOn)> OnValueChangedAsObservable => Toggle.Changes.Select(isOn => (tabId, isOn));

    void SwitchTabObject(bool isOn)
    {
        page.IsActive = isOn;
        Toggle.Object.Place = isOn ? Toggle.Object.Parent!.Children.Count : 0;
    }

    public void SelectTab() => Toggle.IsOn = true;

    public void ResetIndex(int index) => tabId = index;

    public void Destroy()
    {
        Toggle.Object.Destroy();
        page.Destroy();
    }
}
