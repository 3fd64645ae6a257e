/*
 * Keeps one model per picture id and routes script commands to it. The create methods look the id
 * up, make a model and its presenter when there is none, and then let the model apply the command;
 * later commands only look the id up. Loaded pictures are cached by path, apart from the models.
 * Layers take two steps: PrepareLayer records a name with its order, and CreateLayer then builds
 * it.
 */
namespace QV.ADV;

/// <summary>The pictures of the stage by id, and its named layers. Pictures of all kinds share the ids, and none is ever removed.</summary>
public sealed class GraphicObjectModel(GraphicObjectPresenter presenter, Anim2dCharacterPresenter characters)
{
    /// <summary>
    /// Order by layer name; PrepareLayer keeps both the names and the orders unique.
    /// </summary>
    readonly Dictionary<string, int> layers = [];
    readonly Dictionary<string, SpriteModel> spriteModels = [];
    readonly Dictionary<string, Sprite> pictures = [];

    public SpriteModel? GetSpriteModel(string id) => spriteModels.GetValueOrDefault(id);

    /// <summary>Loads each picture once; a load that failed is tried again.</summary>
    public async Task<Sprite?> LoadAsyncSprite(string path, CancellationToken lifetime)
    {
        if (!pictures.TryGetValue(path, out var picture) && (picture = await StageResources.Picture(path, lifetime)) != null)
            pictures[path] = picture;
        return picture;
    }

    /// <summary>Reserves the id for a character.</summary>
    public void Prepare(CommandData command) => spriteModels.TryAdd(command.RequiredId, new CharacterModel(command.RequiredId));

    public void PrepareLayer(string layerName, int order)
    {
        if (layers.ContainsKey(layerName))
            throw new ScenarioException($"2Dのレイヤーの名前が重複して指定されました。必ずユニークな名前を付けて下さい。layer:{layerName}");
        // Both checks come before the write, so a rejected layer leaves the table unchanged: with
        // "a" at order 3, preparing "b" at 3 throws and "b" stays unknown.
        if (layers.ContainsValue(order))
            throw new ScenarioException($"2Dのレイヤーのorderが重複して指定されました。必ず重複の内容に指定して下さい。order:{layerName}");
        layers[layerName] = order;
    }

    /// <summary>
    /// A name that was not prepared is passed over without an error.
    /// </summary>
    public void CreateLayer(string layerName)
    {
        if (layers.TryGetValue(layerName, out int order))
            presenter.CreateLayer(layerName, order);
    }

    /// <summary>
    /// The create function runs only for an id that is not in use. If an id was first made as a
    /// background, a later CreateSprite with it updates that background and makes no new presenter.
    /// </summary>
    SpriteModel Take(CommandData command, Func<string, SpritePresenter> create)
    {
        string id = command.RequiredId;
        return GetSpriteModel(id) ?? (spriteModels[id] = new(id) { Presenter = create(id) });
    }

    /// <summary>Without a picture nothing is created or changed.</summary>
    public Task CreateSprite(CommandData command, Sprite? picture) =>
        picture == null ? Task.CompletedTask : Take(command, presenter.CreateSprite).UpdateSprite(command, picture);

    /// <summary>
    /// Unlike CreateSprite, this goes on without a picture, so the id is taken even when the
    /// picture is null.
    /// </summary>
    public Task CreateEffectSprite(CommandData command, Sprite? picture) =>
        Take(command, presenter.CreateEffectSprite).UpdateSprite(command, picture);

    public Task CreateBackGround(CommandData command, Sprite? picture) =>
        Take(command, presenter.CreateBackground).UpdateSprite(command, picture);

    public Task CreateEffectBackGround(CommandData command, Sprite? picture) =>
        Take(command, presenter.CreateEffectBackground).UpdateSprite(command, picture);

    public Task SetComicIcon(CommandData command, Sprite? picture) =>
        Take(command, presenter.CreateSprite).UpdateComicIcon(command, picture, characters);

    public Task CreateCharacter(CommandData command, Sprite? picture)
    {
        // Makes sure a model exists when the script did not reserve the id; an existing entry, of
        // whatever kind, stays.
        Prepare(command);
        // Fails when the id already belongs to a plain SpriteModel, as one made by CreateSprite
        // does.
        if (Character(command.RequiredId) is not { } character)
            throw command.Fault("names a picture that is no character");
        // A reserved character has no presenter until now; a second creation keeps the first one.
        character.Presenter ??= presenter.CreateCharacter(character.ID);
        return character.UpdateSprite(command, picture);
    }

    /// <summary>Without a picture the current one stays.</summary>
    public Task UpdateSprite(CommandData command, Sprite? picture) =>
        GetSpriteModel(command.RequiredId) is { } model ? model.UpdateSprite(command, picture ?? model.Sprite) : Task.CompletedTask;

    public Task UpdateScale(CommandData command) => Existing(command, "2dScale").UpdateScale(command);

    public Task UpdatePosition(CommandData command) => Existing(command, "2dPosition").UpdatePosition(command);

    /// <summary>
    /// For scale and position an unknown id is a script error, whereas Display and UpdateSprite
    /// ignore it. A missing id is looked up as an empty one and so meets the same fault.
    /// </summary>
    SpriteModel Existing(CommandData command, string keyword) =>
        GetSpriteModel(command.IdOrEmpty) ?? throw command.Fault($"{keyword}で作成されていないIDが指定されました。");

    public Task Show(CommandData command) => Display(command, isShown: true);

    public Task Hide(CommandData command) => Display(command, isShown: false);

    Task Display(CommandData command, bool isShown) =>
        GetSpriteModel(command.RequiredId)?.DisplayAnimation(isShown, command.DurationOrZero) ?? Task.CompletedTask;

    /// <summary>
    /// Gives null both for an unknown id and for a picture that is no character, so face, emoticon
    /// and darkness commands do nothing in either case.
    /// </summary>
    CharacterModel? Character(string id) => GetSpriteModel(id) as CharacterModel;

    public void UpdateFace(CommandData command, Sprite? picture) => Character(command.RequiredId)?.UpdateFace(picture);

    public void SetEmoticon(CommandData command, Sprite? picture) => Character(command.RequiredId)?.SetEmoticon(command, picture);

    public void SetDarkness(string id, float darkness) => Character(id)?.SetDarkness(darkness);

    /// <summary>
    /// Clears the models but keeps them in the table, so their ids stay taken and are reused by
    /// later create commands.
    /// </summary>
    public void ClearModel()
    {
        foreach (var model in spriteModels.Values)
            model.ClearModel();
    }
}
