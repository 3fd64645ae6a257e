/*
 * Keeps one minimap, made by the first LoadMinimap, and the loads of its data sets by name. An
 * opening awaits its set, fills the minimap and slides it in: on the stage the character moves
 * aside at the same time, while the bench is opened beforehand. A closing stops the rings and
 * slides the minimap out, and the stage character returns to the position that the opening stored.
 * Arrow and highlight commands find players by name in the set that is shown.
 */
namespace QV.ADV;

/// <summary>Slides the tactical minimap in beside a character of the stage or of the bench, and points out its players.</summary>
public sealed class MiniMapPresenter(Anim2dCharacterPresenter characters, AdvBenchPresenter bench) : SceneView
{
    const float MinimapScale = 0.9f;
    const float AfterAnim2dX = -1.05f;

    static readonly Vector2 BeforeMinimapPosition = new(1400, 95);
    static readonly Vector2 AfterMinimapPosition = new(130, 95);

    readonly SceneObject miniMapParent = Group("MiniMapParent");
    /// <summary>
    /// Holds tasks and not results, so that an opening can await a load that Prepare began. A set
    /// is loaded once however many commands name it, and one that came back null stays null.
    /// </summary>
    readonly Dictionary<string, Task<AdvMinimapDataAsset?>> dataSets = [];
    /// <summary>
    /// Where the stage character stood when the minimap opened; the closing moves him back there.
    /// </summary>
    Vector2 beforeAnim2dPosition;

    /// <summary>Null unless the script opens a minimap.</summary>
    public AdvMinimap? Minimap { get; private set; }
    public bool IsShown => miniMapParent.IsActive;

    protected override SceneObject Build()
    {
        miniMapParent.IsActive = false;
        return Group("MiniMap", miniMapParent.At(Center, 246, 6, 1, 1));
    }

    /// <summary>Makes the one minimap of the scene, and starts loading a data set for it.</summary>
    public void LoadMinimap(string dataName)
    {
        if (Minimap == null)
        {
            miniMapParent.AddChild((Minimap = new()).Open());
            Minimap.Transform.LocalScale = new(MinimapScale);
        }
        // An empty name makes the minimap but loads nothing.
        if (dataName != "" && !dataSets.ContainsKey(dataName))
            dataSets[dataName] = AdvMinimapDataAsset.Load(AssetDataLoad.GetAdvMinimapDataNameAssetPath(dataName), Lifetime);
    }

    public async Task OnUpdateMiniMapOpen(string id, string dataName, float duration)
    {
        // The character is looked up first, so an unknown id ends the opening before a data set is
        // awaited or filled in.
        if (characters.GetA2DModel(id) is not { } core || await SetData(dataName) is not { } minimap)
            return;
        var start = beforeAnim2dPosition = core.Position;
        // Only X changes, so the character keeps his height.
        await Task.WhenAll(SlideIn(minimap, duration), Move(core, start with { X = AfterAnim2dX }, duration));
    }

    /// <summary>Without its character the minimap stays.</summary>
    public Task OnUpdateMiniMapClose(string id, float duration)
    {
        // Comes before the check, so the rings stop even when the minimap stays.
        Minimap?.OnKillSafeCharaAnimation();
        return Minimap != null && characters.GetA2DModel(id) is { } core
            ? Task.WhenAll(SlideOut(Minimap, duration), Move(core, beforeAnim2dPosition, duration))
            : Task.CompletedTask;
    }

    public async Task OnUpdateBenchMiniMapOpen(string id, string dataName, float duration, float scale, float posX)
    {
        // The bench opens even when the data set turns out to be missing; then only the minimap is
        // left out.
        await bench.OnUpdateBenchOn(id, duration, scale, posX);
        if (await SetData(dataName) is { } minimap)
            await SlideIn(minimap, duration);
    }

    public async Task OnUpdateBenchMiniMapClose(string id, float duration)
    {
        Minimap?.OnKillSafeCharaAnimation();
        // The opening in reverse: the minimap leaves before the bench does.
        if (Minimap != null)
            await SlideOut(Minimap, duration);
        await bench.OnUpdateBenchOff(id, duration);
    }

    public Task OnUpdateMinimMapArrowOn(string[] names, float duration) => FadeArrows(names, 0, 1, duration);

    public Task OnUpdateMinimMapArrowOff(string[] names, float duration) => FadeArrows(names, 1, 0, duration);

    /// <summary>The rings pulse until the next closing, arrow or highlight command.</summary>
    public void OnUpdateMinimMapChara(string[] names)
    {
        // Stopping all rings first makes the new names replace the former highlight instead of
        // adding to it.
        Minimap?.OnKillSafeCharaAnimation();
        Find(names).ForEach(static actor => actor.OnSelectAnimation());
    }

    /// <summary>
    /// The fade runs between fixed ends and does not read an arrow's present alpha: from 0 to 1, a
    /// t of 0.25 gives 0.25 whatever the data set's default was. Without names it is over at once,
    /// but names that match no player still take the full duration.
    /// </summary>
    Task FadeArrows(string[] names, float from, float to, float duration)
    {
        Minimap?.OnKillSafeCharaAnimation();
        var actors = Find(names);
        return names.Length == 0
            ? Task.CompletedTask
            : Timed.Run(duration, t => actors.ForEach(actor => actor.OnArrowView(float.Lerp(from, to, t))), Lifetime);
    }

    /// <summary>
    /// A name without an icon gives null, as does each name while there is no minimap, and OfType
    /// drops the nulls.
    /// </summary>
    List<AdvMinimapCharaActor> Find(string[] names) =>
        [.. names.Select(name => Minimap?.GetCharaArrowView(name)).OfType<AdvMinimapCharaActor>()];

    /// <summary>Null when there is no such data set.</summary>
    async Task<AdvMinimap?> SetData(string dataName)
    {
        if (dataName == "")
            return null;
        // The body of a subroutine is not prepared.
        LoadMinimap(dataName);
        // LoadMinimap has just ensured both the entry and the minimap, so the lookup here and the
        // access below cannot miss.
        if (await dataSets[dataName] is not { } data)
            return null;
        Minimap!.SetMinimapData(data);
        return Minimap;
    }

    Task SlideIn(AdvMinimap minimap, float duration)
    {
        miniMapParent.IsActive = true;
        // Halfway, at a t of 0.5, the minimap lies at x 765 with an alpha of 0.5.
        return Timed.Run(duration, t => Place(minimap, Vector2.Lerp(BeforeMinimapPosition, AfterMinimapPosition, t), t), Lifetime);
    }

    async Task SlideOut(AdvMinimap minimap, float duration)
    {
        // Starts from where the minimap lies now, while the alpha runs from 1 down to 0.
        var start = minimap.Rect.AnchoredPosition;
        await Timed.Run(duration, t => Place(minimap, Vector2.Lerp(start, BeforeMinimapPosition, t), 1 - t), Lifetime);
        // Must wait for the slide, since an inactive parent would hide the minimap at once.
        // IsShown turns false here.
        miniMapParent.IsActive = false;
    }

    static void Place(AdvMinimap minimap, Vector2 position, float alpha)
    {
        minimap.Rect.AnchoredPosition = position;
        minimap.SetAlpha(alpha);
    }

    /// <summary>
    /// Tied to the character's lifetime and not to this view's, because each step writes to the
    /// character.
    /// </summary>
    static Task Move(A2DModelCore core, Vector2 to, float duration)
    {
        var from = core.Position;
        return Timed.Run(duration, t => core.Position = Vector2.Lerp(from, to, t), core.Lifetime);
    }
}
