namespace QV;

/// <summary>Writes several texts into several labels at once.</summary>
public sealed class SetMultipleLabels(params Label?[] texts) : Component
{
    /// <summary>Labels without a text become empty. Texts without a label are ignored.</summary>
    public void SetTexts(params IReadOnlyList<string> data)
    {
        if (texts.Length < data.Count)
            return;
        for (int i = 0; i < texts.Length; i++)
            if (texts[i].Alive() is { } label)
                label.Text = i < data.Count ? data[i] : "";
    }

    public void SetTextActive(bool isActive)
    {
        foreach (var text in texts)
            if (text.Alive() is { } label)
                label.Object.IsActive = isActive;
    }
}
