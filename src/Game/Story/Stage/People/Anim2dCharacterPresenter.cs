using QV.Anim2D;
using QV.Story;
using static QV.ADV.EAdvAnim2DLayer;

namespace QV.ADV;

/// <summary>Owns the characters on the stage, by their script ids. A command for an id that is not there does nothing.</summary>
public sealed partial class Anim2dCharacterPresenter(AdvAnim2DFadeController layers, GraphicObjectPresenter graphics) : Component
{
    /// <summary>In stage units: from a character to the middle of a head that his raised elbow would just touch.</summary>
    const float ArmReach = 1.15f;

    /// <summary>Sorting walks this table in its order, in which a new entry takes the place of the one removed last.</summary>
    readonly Dictionary<string, A2DModelCore> characters = [];
    readonly Dictionary<string, Anim2DShakePerformer> performers = [];

    /// <summary>The asset of each character: a figure that is on the stage must not be unloaded.</summary>
    readonly Dictionary<string, string> heldAssets = [];

    public IReadOnlyCollection<A2DModelCore> All => characters.Values;

    public A2DModelCore? GetA2DModel(string id) => characters.GetValueOrDefault(id);

    /// <summary>Replaces the character under the id, whose layer the new one inherits. Nobody is placed when the figure is missing.</summary>
    public async Task OnCreate(string id, int charaMasterId, int costumeType, EAdvAnim2DLayer layer)
    {
        string path = AssetDataLoad.FormatAnim2dPath(charaMasterId, costumeType);
        bool isPainted = StoryDataController.Instance.IsLocalAnim2D && PaintedFigure.CanMake(charaMasterId, costumeType);
        var source = isPainted
            ? await PaintedFigure.Make(charaMasterId, costumeType, Lifetime)
            : await AdvSceneController.Instance!.LoadAssetAsyncLoadAssetAsync<FigureSource>(path, Lifetime);
        layer = GetA2DModel(id)?.Anim2DLayer ?? layer;
        OnUnLoad(id);
        if (source == null)
            return;
        var core = new A2DModelCore(id, charaMasterId, source, this) { SortingOrder = characters.Count };
        core.Open();
        if (isPainted)
            core.Object.Add(new PaintedFigure.Owner(source));
        layers.SetLayer(core, layer);
        characters[id] = core;
        heldAssets[id] = path;
    }

    public void OnUnLoad(string id)
    {
        heldAssets.Remove(id);
        if (characters.Remove(id, out var core))
            core.Object.Destroy();
    }

    public void UnLoadAnim2dModel()
    {
        foreach (string id in characters.Keys.ToArray())
            OnUnLoad(id);
    }

    public void OnUnloadAssetBundle(int charaMasterId, int costumeType)
    {
        string path = AssetDataLoad.FormatAnim2dPath(charaMasterId, costumeType);
        if (!heldAssets.ContainsValue(path))
            AdvSceneController.Instance!.UnloadAssets(path);
    }

    /// <summary>An unknown motion ends the command before anything changes; an absent look target ends it before the move.</summary>
    public async Task OnUpdate(string id, Anim2dChange change, Anim2dCharacterModel model)
    {
        if (GetA2DModel(id) is not { } core || (change.Animation != "" && !core.PlayMotion(change.Animation)))
            return;
        if (change.Animation != "")
            core.IsCrowded = InView.Any(other => IsWithinReach(core, other));
        if (change.Face != "")
        {
            core.SetFace(change.Face);
            core.MouthValue = model.MouthValue;
        }
        var look = Anim2dLookAtGenerator.GetLookAtParameter(change.LookAtType);
        if (change.CharaID != "")
        {
            if (GetA2DModel(change.CharaID) is not { } target)
                return;
            look = Anim2dLookAtGenerator.GetLookAtCharaIdParameter(core, target);
        }
        var icons = PrepareIcons(core, change);
        var move = Move(core, change, look);
        await Timed.Run(() => model.Delay, static _ => { }, core.Lifetime);
        double latest = Time.Now + QVConstants.ADV.AutoModeWaitTime;
        await Timed.Run(
            () => model.Duration,
            t =>
            {
                move(t);
                icons.ForEach(icon => icon.Alive()?.OnUpdateManp(t));
            },
            core.Lifetime
        );
        icons.ForEach(static icon => icon.Alive()?.OnSetManp());
        if (!change.IsMob && IsHeld())
            await Wait.While(IsHeld, core.Lifetime);

        // In auto mode the story must not run away from a gesture.
        bool IsHeld() =>
            AdvSceneController.Instance is { IsMenuAutoMode: true }
            && core is { A2DDeformModel.IsRunning: true, Motioncontroller.IsPlaying: true }
            && Time.Now < latest;
    }

    /// <summary>Gestures use the arm on the right of the picture, or on the left when the character is mirrored.</summary>
    static bool IsWithinReach(A2DModelCore core, A2DModelCore other) =>
        (other.Position.X - core.Position.X) / core.Rect.LocalScale.X is > 0 and < ArmReach;

    /// <summary>The way from the character's present state to the one asked for.</summary>
    static Action<float> Move(A2DModelCore core, Anim2dChange change, (FigureParameter Parameter, float Value)[] look)
    {
        var position = core.Position;
        var scale = core.Rect.LocalScale;
        var rotation = core.Rect.LocalRotation;
        var endScale = (change.Scale is { } size ? new Vector3(size) : scale) * new Vector3(change.Inversion ? -1 : 1, 1, 1);
        var endRotation = change.Angle is { } angle ? Angles.ToRotation(new(0, 0, angle)) : rotation;
        float[] angles = [.. look.Select(each => core.GetA2DParametersValue(each.Parameter))];
        return t =>
        {
            // Without a position the character is left alone: a shake or a fade may be moving him.
            if (change.Position is { } end)
                core.Position = Vector2.Lerp(position, end, t);
            core.Rect.LocalScale = Vector3.Lerp(scale, endScale, t);
            core.Rect.LocalRotation = Quaternion.Lerp(rotation, endRotation, t);
            foreach (var (i, (parameter, value)) in look.Index())
                core.SetA2DParameter(parameter, float.Lerp(change.IsMob ? core.GetA2DParametersValue(parameter) : angles[i], value, t));
        };
    }

    List<IManpu> IconsOf(A2DModelCore core) => [.. core.ManpSpriteIDs.Select(graphics.GetComicIconParticle).OfType<IManpu>()];

    List<IManpu> PrepareIcons(A2DModelCore core, Anim2dChange change)
    {
        var icons = IconsOf(core);
        foreach (var icon in icons)
        {
            if (change.Position is { } position)
                icon.OnSetManpPositions(core.Position, position);
            icon.OnSetManpNptScalesValue();
            if (change.Scale is { } scale)
                icon.OnSetManpScales(scale);
            icon.OnSetManpAlpha((change.Color ?? AdvAnim2DFadeController.GetLayerColor(core.Anim2DLayer)).A);
        }
        return icons;
    }

    /// <param name="color">The tint at the visible end of the fade.</param>
    public async Task OnFade(string id, bool isIn, Vector2? position, Color color, Anim2dCharacterModel model)
    {
        if (GetA2DModel(id) is not { } core)
            return;
        var layer = isIn
            ? (model.IsSpeaker ? FadeInSpeakerAnim2D : FadeInAnim2D)
            : (core.Anim2DLayer == SpeakerAnim2D ? FadeOutSpeakerAnim2D : FadeOutAnim2D);
        var start = core.Position;
        var clear = AdvConfig.GetDefaultFadeOutColor();
        var icons = isIn ? [] : IconsOf(core);
        icons.ForEach(static icon => icon.OnSetManpAlpha(0));
        layers.SetLayer(core, layer);
        await Timed.Run(
            () => model.Duration,
            t =>
            {
                if (position is { } end)
                    core.Position = Vector2.Lerp(start, end, t);
                layers.SetFade(isIn ? clear : color, isIn ? color : clear, t, layer);
                icons.ForEach(icon => icon.Alive()?.OnUpdateAlpha(t));
            },
            Lifetime
        );
        layers.OnCompleteFade(core);
    }

    /// <summary>A shake id stays with the character whom it shook first.</summary>
    public void OnShake(string shakeId, string id, ShakeData data, Anim2DShakePerformer.EShakeType type)
    {
        if (GetA2DModel(id) is { } core)
            (performers[shakeId] = performers.GetValueOrDefault(shakeId).Alive() ?? core.Object.Add<Anim2DShakePerformer>()).Play(
                data,
                type
            );
    }

    public void OnShakeStop(string shakeId, float duration, float delay) => performers.GetValueOrDefault(shakeId)?.Stop(duration, delay);
}
