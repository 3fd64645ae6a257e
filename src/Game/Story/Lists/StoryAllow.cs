namespace QV.Story;

/// <summary>Makes the button on its object scroll a list sideways by one item.</summary>
/// <param name="way">The item's width; below 0 the list scrolls to the left.</param>
public sealed class StoryAllow(ScrollView list, float way) : Component
{
    const float Duration = 0.2f;

    protected override void OnCreated() => OnTap(Object.Get<QVButton>()!, Move);

    Task Move()
    {
        list.Stop();
        float from = list.NormalizedPosition.X;
        float to = Math.Clamp(from + way / Math.Max(list.Room.X, 1), 0, 1);
        return Tweens.Value(from, to, Duration, x => list.NormalizedPosition = new(x, 1), Ease.OutQuart).Play(Lifetime);
    }
}
