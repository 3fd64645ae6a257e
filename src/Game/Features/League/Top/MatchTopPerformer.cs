namespace Performances;

/// <summary>The opening of the league's top: its parts come in one after another.</summary>
public sealed class MatchTopPerformer : PerformerBase
{
    const float Gap = 0.07f;

    /// <summary>They are invisible, and take no taps, until the opening runs.</summary>
    public required IReadOnlyList<SceneObject> Parts { get; init; }

    protected override void OnCreated()
    {
        foreach (var part in Parts)
            part.Add(new CanvasGroup { Alpha = 0, TakesHits = false });
    }

    public Task Run()
    {
        foreach (var part in Parts)
            part.Get<CanvasGroup>()!.TakesHits = true;
        return Enter.Rows(Parts, Lifetime, Gap);
    }
}
