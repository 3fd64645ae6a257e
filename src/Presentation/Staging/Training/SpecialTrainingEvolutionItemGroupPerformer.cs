namespace Performances;

/// <summary>The used items, which fly from the lower edge to the middle of the screen.</summary>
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

    /// <summary>Ends when the last item has arrived, or at once if there is none.</summary>
    public Task Run() => Task.WhenAll(performers.Select(static item => item.Run()));
}
