using R3;

namespace QV.Option.Settings;

/// <summary>The choices of one setting, side by side. At most one is on.</summary>
public sealed class SettingToggleView(params string[] textKeys) : SceneView
{
    readonly Toggle[] toggles = MakeToggles(textKeys, new());

    /// <summary>The index that the player has tapped, when it was not on before.</summary>
    public Observable<int> Chosen => toggles.Select(static (toggle, i) => toggle.Changes.Where(static isOn => isOn).Select(_ => i)).Merge();

    static Toggle[] MakeToggles(string[] keys, ToggleGroup group) => [.. keys.Select((key, i) => Choice($"Choice{i}", Text(key), group))];

    protected override SceneObject Build()
    {
        foreach (var toggle in toggles)
            On(toggle.Taps, UiHooks.Click);
        return Across(6, [.. toggles.Select(static toggle => toggle.WithSize(228, 81))]).Aligned(1);
    }

    /// <summary>Shows a choice without reporting it; with any other index none is on.</summary>
    public void SetTabView(int index)
    {
        for (int i = 0; i < toggles.Length; i++)
            toggles[i].SetSilently(i == index);
    }
}
