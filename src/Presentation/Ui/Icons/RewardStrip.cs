using QV.Common.ResIcon;

namespace QV.UI;

/// <summary>
/// Rewards side by side. They are centred if they fit, otherwise the strip scrolls. It needs a height of 162, or 234 with names, and 42
/// more for the scroll bar.
/// </summary>
/// <param name="amountFormat">Null for the icons' own.</param>
public sealed class RewardStrip(string name = "Rewards", bool hasNames = false, string? amountFormat = null) : UIComponentBase, ILayout
{
    const float Spacing = 15;
    readonly SceneObject row = Across(Spacing);
    ScrollView scroll = null!;

    protected override SceneObject Build() => (scroll = Scroll(name, row, isHorizontal: true)).Object;

    public void Show(IEnumerable<ResIconData> rewards)
    {
        row.ReplaceChildren(rewards.Select(Entry));
        Open();
        Arrange();
        scroll.NormalizedPosition = Vector2.Zero;
    }

    INode Entry(ResIconData reward)
    {
        var icon = new RewardResIcon().WithSize(120, 150);
        icon.SetData(reward);
        if (amountFormat != null)
            icon.SetAmountText(string.Format(amountFormat, reward.Amount));
        if (!hasNames)
            return icon;
        string words = QVConstants.App.Reward.GetName((RewardType)reward.RewardType, reward.ResId) ?? "";
        return Down(9, icon, Label("Name", words, Face.Note, align: TextAlign.Top, fit: TextFit.Shrink).WithSize(174, 60));
    }

    Vector2 ILayout.PreferredSize => Vector2.Zero;

    public void Arrange()
    {
        float needed = row.Get<RowLayout>()!.PreferredSize.X + 2 * Spacing;
        row.Rect.Width = Math.Max(needed, Rect.Width);
        scroll.IsLocked = needed <= Rect.Width;
    }
}
