namespace Performances;

/// <summary>The spent items, which fly from the foot of the screen into its middle.</summary>
public sealed class SpecialTrainingEvolutionItemGroupPerformer : SceneView
{
    static readonly Vector2 From = new(0, -470);
    static readonly Vector2 To = new(0, 30);

    readonly List<SpecialTrainingEvolutionItemPerformer> performers = [];

    protected override SceneObject Build() => Group("Items");

    public void Initialize(IEnumerable<Sprite> listSprite)
    {
        performers.AddRange(listSprite.Select(static sprite => new SpecialTrainingEvolutionItemPerformer(sprite, From, To)));
        Open().ReplaceChildren(performers);
    }

    /// <summary>Ends when the slowest item has arrived; without items at once.</summary>
    public Task Run() => Task.WhenAll(performers.Select(static item => item.Run()));
}
