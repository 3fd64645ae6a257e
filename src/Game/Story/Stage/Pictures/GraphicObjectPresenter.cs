/*
 * Creates the stage's presenters, attaches each under one of four root groups, and keeps tables
 * for finding them again. Plain and effect pictures pass through CreateIcon, which also registers
 * them as comic icons; backgrounds go into the sprite table and a list of their own, while
 * CreateCharacter only attaches its presenter and enters it in no table. Layers are groups inside
 * the picture root, inserted by ascending order.
 */
namespace QV.ADV;

/// <summary>Makes the pictures of the stage under their roots, and finds them and the comic icons by id.</summary>
public sealed class GraphicObjectPresenter
{
    readonly Dictionary<string, SpritePresenter> spritePresenters = [];
    readonly Dictionary<string, IManpu> icons = [];
    readonly List<SpritePresenter> backgrounds = [];
    readonly List<int> layerOrders = [];

    public SceneObject BackgroundRoot { get; } = Placement.Group("Backgrounds").With(new OutCanvasScaler());
    public SceneObject EffectBackgroundRoot { get; } = Placement.Group("EffectBackgrounds").With(new OutCanvasScaler());
    public SceneObject GraphicsRoot { get; } = Placement.Group("Pictures");
    public SceneObject EffectGraphicsRoot { get; } = Placement.Group("EffectPictures");

    public void CreateLayer(string layerName, int order)
    {
        // Counting the orders that are not above the new one gives the index after its equals:
        // with 0, 5 and 10 present, another 5 goes to index 2. The list must get the same index as
        // the child, or later places would be wrong.
        int place = layerOrders.Count(other => other <= order);
        layerOrders.Insert(place, order);
        GraphicsRoot.AddChild(Placement.Group(layerName), place);
    }

    public SpritePresenter CreateSprite(string id) => CreateIcon(id, GraphicsRoot);

    public SpritePresenter CreateEffectSprite(string id) => CreateIcon(id, EffectGraphicsRoot);

    public SpritePresenter CreateEffectBackground(string id) => CreateIcon(id, EffectBackgroundRoot);

    public SpritePresenter CreateBackground(string id)
    {
        var presenter = spritePresenters[id] = Create(id, BackgroundRoot, new SpritePresenter());
        backgrounds.Add(presenter);
        return presenter;
    }

    public CharacterPresenter CreateCharacter(string id) => Create(id, GraphicsRoot, new CharacterPresenter());

    SpritePresenter CreateIcon(string id, SceneObject root)
    {
        // A repeated id replaces the entry here, but the icon table keeps its first presenter
        // until RemoveComicIconPresenter is called for that id.
        var presenter = spritePresenters[id] = Create(id, root, new SpritePresenter());
        SetComicIconParticle(id, presenter);
        return presenter;
    }

    static T Create<T>(string id, SceneObject root, T presenter)
        where T : SpritePresenter
    {
        root.AddChild(Make(id, presenter));
        return presenter;
    }

    public SpritePresenter? GetSpritePresenter(string presenterID) => spritePresenters.GetValueOrDefault(presenterID).Alive();

    /// <summary>The first background that is fully opaque.</summary>
    public SpritePresenter? GetZoomBackGround() => backgrounds.Find(static background => background.Image.Alpha >= 1);

    public IManpu? GetComicIconParticle(string key) => icons.GetValueOrDefault(key).Alive();

    /// <summary>The first icon registered under an id stays.</summary>
    public void SetComicIconParticle(string id, IManpu iManpu) => icons.TryAdd(id, iManpu);

    public void RemoveComicIconPresenter(string key) => icons.Remove(key);
}
