namespace Performances.Drills;

/// <summary>Shows the field and the characters, and stages no drill: its result follows at once.</summary>
public sealed class BackgroundPractice : PracticeBase
{
    protected override FieldLayout Lay() => new("ground", MenuName.Common);

    protected override Task PlayPracticeAnimation() => Task.CompletedTask;
}
