namespace QV.Shop;

/// <summary>A tab of the shop. Only the tab that turns off plays the sound, so that a switch within a group sounds once.</summary>
sealed class ShopTabToggle(string name, string text, ToggleGroup group, bool isOn = false) : SceneView
{
    readonly Image onPlate = Image("On", Parts.Band);
    readonly Image offPlate = Image("Off", Parts.Plate, Tone.Mist);
    readonly Label tabText = Line("Text", text, Face.Number, align: TextAlign.Center);

    public Toggle Toggle { get; } = new() { Group = group };

    protected override SceneObject Build()
    {
        Toggle.SetSilently(isOn);
        Dress(isOn);
        On(Toggle.Changes, OnChangeStatus);
        return Group(name, offPlate.At(Fill), onPlate.At(Fill), tabText.At(Fill, 30)).With(new HitArea()).With(Toggle);
    }

    void OnChangeStatus(bool isChosen)
    {
        if (!isChosen)
            UiHooks.Click();
        Dress(isChosen);
    }

    void Dress(bool isChosen)
    {
        onPlate.Object.IsActive = isChosen;
        offPlate.Object.IsActive = !isChosen;
        tabText.Color = isChosen ? Tone.Paper : Tone.Muted;
    }
}
