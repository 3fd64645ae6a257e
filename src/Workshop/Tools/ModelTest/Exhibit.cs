/*
 * Gives a test page its shared machinery: an orbiting camera, a clock, name tags pinned to places
 * in the world, buttons, and loaders for characters and the ball. Open stores the view and the
 * loaders, awaits the page's Arrange and only then sets Clock to 0, from which point Frame
 * advances it and calls Move. Tag, Offer and the loading methods need what Open has stored, so
 * pages call them from Arrange or later.
 */
using QV.Chara;
using QV.Match.Loader;
using Tarnwick;

namespace QV.Tools;

/// <summary>One page of the model test: objects in the world, a camera that can be turned around them, buttons and name tags.</summary>
public abstract class Exhibit : Component, IFrame, ILateFrame
{
    readonly List<(Label Tag, Vector3 Place)> tags = [];
    Vector3 middle;
    Vector2 angles;
    float distance;

    public Camera3D Camera { get; } = new() { Background = Color.Parse("#C5D8EE") };
    protected ModelTestView View { get; private set; } = null!;
    protected IModelResourceLoader Loader { get; private set; } = null!;
    protected SceneAssetManager Assets { get; private set; } = null!;

    /// <summary>Seconds since everything was loaded.</summary>
    protected float Clock { get; private set; } = -1;

    /// <summary>
    /// If Arrange throws, Clock stays at -1 and Frame keeps skipping Move, so Move may rely on what
    /// Arrange sets up.
    /// </summary>
    public async Task Open(ModelTestView view, IModelResourceLoader loader, SceneAssetManager assets)
    {
        View = view;
        Loader = loader;
        Assets = assets;
        Object.AddChild(new SceneObject("Camera", Camera));
        await Arrange();
        Clock = 0;
    }

    protected abstract Task Arrange();

    protected virtual void Move() { }

    /// <param name="point">Pixels from the window's bottom left.</param>
    public virtual void Tap(Vector2 point) { }

    public void Frame()
    {
        if (Clock < 0)
            return;
        Clock += Time.Delta;
        Move();
    }

    /// <summary>
    /// Works even while Arrange is still loading. With a smaller camera target the point is scaled
    /// up to the window: 216 rows in a window of 1080 give 5. A place that ToScreen can't map
    /// leaves its tag where it was.
    /// </summary>
    public void LateFrame()
    {
        float scale = Camera.Target is { } small ? Screen.Height / (float)small.Height : 1;
        foreach (var (tag, place) in tags)
            if (Camera.ToScreen(place) is { } point)
                tag.Rect.AnchoredPosition = Screen.ToLocal(point * scale, View.Stage);
    }

    /// <param name="turn">Degrees around the middle, and above the ground.</param>
    protected void Watch(Vector3 at, float from, Vector2 turn, float fieldOfView)
    {
        middle = at;
        distance = from;
        angles = turn;
        Camera.FieldOfView = fieldOfView;
        Orbit(default, 1);
    }

    /// <summary>
    /// Turn adds to the angles and zoom multiplies the distance, so a zoom of 2 at 40 stops at 60.
    /// At angles of 0 the camera sits on the +Z side of the middle. The limit of 80 degrees stays
    /// short of looking straight down, where the upright direction is undefined.
    /// </summary>
    public void Orbit(Vector2 turn, float zoom)
    {
        angles = new(angles.X + turn.X, Math.Clamp(angles.Y + turn.Y, 0, 80));
        distance = Math.Clamp(distance * zoom, 1, 60);
        var way = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(-angles.Y, angles.X, 0)));
        Camera.Transform.Look(middle + way * distance, middle);
    }

    protected void Tag(string text, Vector3 place)
    {
        // Pages get here after awaits; the throw keeps one whose Lifetime has ended meanwhile from
        // adding labels to the view's stage.
        Lifetime.ThrowIfCancellationRequested();
        var tag = Shout("Tag", text, Face.Small);
        tag.Align = TextAlign.Center;
        View.Stage.AddChild(tag.At(Edge.Center, 0, 0, 420, 36));
        tags.Add((tag, place));
    }

    /// <summary>
    /// Without act the caller has to attach its own handler to the returned button.
    /// </summary>
    protected QVButton Offer(string text, Action? act = null)
    {
        Lifetime.ThrowIfCancellationRequested();
        var button = Button(text, text, textSize: 24);
        if (act != null)
            OnTap(button, act);
        View.Buttons.AddChild(button.WithSize(240, 72));
        return button;
    }

    /// <summary>Loads the files of many characters in two batches. Single loads would each wait a frame.</summary>
    protected async Task Preload(IEnumerable<(int Id, int Kit, bool IsKeeper)> people)
    {
        List<string> templates = [];
        List<string> costumes = [];
        foreach (var (id, kit, isKeeper) in people)
        {
            var character = DatabaseManager.Instance.CharacterMasterTable.FindById(id)!;
            templates.Add(AssetDataLoad.GetCharacterHeadTemplatesPath(id));
            templates.Add(AssetDataLoad.GetCharacterCosTemplatesPath(character.ShapeCode, character.SizeCode, isKeeper));
            // Kit 1 is the default costume number itself and kit 2 the next one. Person uses the
            // same sum, and the two must stay alike for the preloaded costumes to be the ones
            // worn.
            costumes.Add(AssetDataLoad.GetCharacterMotionTemplatesPath(id, character.DefaultCostume_3dId + kit - 1, isKeeper));
        }
        await Task.WhenAll(Loader.Preload<Template>(templates), Loader.Preload<Costume.CharacterCostumeData>(costumes));
    }

    /// <param name="kit">1 for home, 2 for away.</param>
    /// <param name="isKeeper">Null uses the character's own position.</param>
    protected async Task<CharaBody> Person(
        int id,
        Vector3 place,
        float turn = 0,
        int kit = 1,
        bool? isKeeper = null,
        bool isCaptain = false
    )
    {
        const int Goalkeeper = 4;
        var character = DatabaseManager.Instance.CharacterMasterTable.FindById(id)!;
        int costume = character.DefaultCostume_3dId + kit - 1;
        var made = await CharacterUtilities.GenerateCharacterModel(
            Object,
            id,
            costume,
            isKeeper ?? character.Position == Goalkeeper,
            isCaptain,
            Loader
        );
        made!.Transform.LocalPosition = place;
        made.Transform.LocalAngles = new(0, turn, 0);
        var body = made.Get<CharaBody>()!;
        // The last argument differs by id, 1.11 for id 3, to keep the bodies from idling in step.
        body.Animator.Play("idle", 0, id * 0.37f);
        return body;
    }

    protected async Task<SceneObject> Ball()
    {
        var template = await Loader.LoadBallModelAsync(AssetDataLoad.GetBallTemplatesPath(50));
        Lifetime.ThrowIfCancellationRequested();
        return template!.Make(Object);
    }
}
