namespace QV.UI;

/// <summary>The red badge for news: it shows a number, or an exclamation mark. Hidden while there is nothing new.</summary>
public sealed class BadgeView : Image, ILayout
{
    int count;
    Tween? motion;

    public required Label Label { get; init; }

    /// <summary>The number; 0 hides the badge, a negative value shows "!".</summary>
    public int Count
    {
        get => count;
        set
        {
            bool isNews = value != 0 && value != count;
            count = value;
            Object.IsActive = value != 0;
            Label.Text =
                value < 0 ? "!"
                : value > 99 ? "99+"
                : $"{value}";
            if (isNews && IsRunning)
                Hop();
        }
    }

    /// <summary>Shows the number, or "!" if it is 0.</summary>
    public void SetActive(bool active, int num) =>
        Count =
            !active ? 0
            : num == 0 ? -1
            : num;

    public override Vector2 PreferredSize => new(42);

    void Hop()
    {
        motion?.Kill();
        Object.Transform.LocalScale = new(0.6f, 0.6f, 1);
        motion = this.ScaleTo(1, 0.25f, Ease.OutBack).RealTime().Start();
    }

    public void Arrange()
    {
        float height = Rect.Height;
        Label.Size = MathF.Round(height * 0.58f);
        Rect.Width = height + MathF.Max(0, MathF.Ceiling(Label.PreferredWidth - height * 0.55f));
        Label.Rect.Size = Rect.Size;
    }
}
