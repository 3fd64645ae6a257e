using QV.Anim2D;

namespace QV.ADV;

/// <summary>
/// One character on the stage. At position (0, 0) and scale 1 he stands in the middle and shows from the waist up. His look
/// direction and face parts are written after the motions, and win over them.
/// </summary>
public sealed class A2DModelCore(string characterID, int charaMasterId, FigureSource source, ILipsyncInfoter lipSync)
    : SceneView,
        ILateFrame
{
    /// <summary>The time scale at which automatic mouths and blinks have their natural pace.</summary>
    const float NaturalTimeScale = 10;

    /// <summary>The neck of somebody of middle height, and how much higher it is for each centimetre, in canvas units.</summary>
    const float NeckHeight = 6;
    const float MiddleHeight = 173;
    const float PerCentimetre = 3;

    /// <summary>Lifts an open hand, in degrees: lower, the message window would cut it off from its arm.</summary>
    const float PalmLift = 24;

    readonly Dictionary<FigureParameter, float> held = [];
    readonly List<string> manpSpriteIDs = [];

    public Figure A2DDeformModel { get; } = Make("Figure", new Figure(source) { Zoom = 1.15f, TakesHits = false });
    public FigurePlayer Motioncontroller => A2DDeformModel.Motions;
    public FigureFace FaceExpressionController => A2DDeformModel.Face;
    public FigureBlink EyeBlinkController => A2DDeformModel.Blink;
    public FigureMouth MouthController => A2DDeformModel.Mouth;
    public A2DCharacterPerformer CharacterPerformer { get; } = new();
    public string CharacterID => characterID;
    public int CharaMasterId => charaMasterId;
    public EAdvAnim2DLayer Anim2DLayer { get; internal set; }
    public IReadOnlyList<string> ManpSpriteIDs => manpSpriteIDs;

    /// <summary>Within a layer, higher orders stand in front.</summary>
    public int SortingOrder
    {
        get;
        set
        {
            field = value;
            Tree?.Parent?.Get<AdvCamera>()?.Sort();
        }
    }

    /// <summary>In stage units.</summary>
    public Vector2 Position
    {
        get => Rect.AnchoredPosition / AdvCamera.CanvasUnits;
        set => Rect.AnchoredPosition = value * AdvCamera.CanvasUnits;
    }

    /// <summary>The pace of the automatic mouth; at 0 it is off.</summary>
    public float AutoMouthTimeScale { get; set; }

    /// <summary>The automatic mouth shows only while a message lets it; otherwise the mouth is left to the voice.</summary>
    public bool IsCheckLipSync { get; set; }

    /// <summary>The automatic mouth waits until a cut-in has brought the character in.</summary>
    public bool IsCutInAutoMouth { get; set; }

    /// <summary>How far a face opens the mouth. It shows while another's voice plays; in silence mouths close.</summary>
    public float MouthValue { get; set; }

    /// <summary>Somebody stands so near that a raised arm would hide his face, so gestures keep the hand low.</summary>
    public bool IsCrowded { get; set; }

    protected override SceneObject Build()
    {
        ShowHeight(true);
        return SceneObject.Flat(characterID, CharacterPerformer).AddChild(A2DDeformModel);
    }

    /// <summary>Tall people reach higher on the stage; a close-up shows every head at the same height.</summary>
    public void ShowHeight(bool isShown)
    {
        float height = DatabaseManager.Instance.CharacterMasterTable.FindById(charaMasterId)?.Height ?? MiddleHeight;
        A2DDeformModel.Rect.AnchoredPosition = new(0, NeckHeight + (isShown ? height - MiddleHeight : 0) * PerCentimetre);
    }

    public void SetManpSpriteID(string spriteID)
    {
        if (!manpSpriteIDs.Contains(spriteID))
            manpSpriteIDs.Add(spriteID);
    }

    /// <summary>Shows the first expression whose name contains this one.</summary>
    public void SetFace(string faceName)
    {
        if (!A2DDeformModel.ShowFace(faceName))
            App.Current.Log.WarnOnce($"Figures have no expression '{faceName}'");
    }

    /// <summary>Plays a motion of the motion table once; false when the table has none of this name for the character.</summary>
    public bool PlayMotion(string name)
    {
        var row = DatabaseManager
            .Instance.CAnim2dCharacterMotionMasterTable.FindByCharacterId(charaMasterId)
            .FirstOrDefault(motion => motion.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (row == null || !A2DDeformModel.PlayAnimationClip(row.AnimationPath))
            App.Current.Log.WarnOnce($"The character {charaMasterId} has no motion '{name}'");
        return row != null;
    }

    public void SetEyeBlink(bool isOn, float mean, float deviation, float timeScale)
    {
        var blink = EyeBlinkController;
        float speed = timeScale / NaturalTimeScale;
        // The blink's speed also shortens its pauses, which are meant in seconds.
        blink.IsOn = isOn && speed > 0;
        blink.Speed = speed;
        blink.Interval = mean * speed;
        blink.Deviation = deviation * speed;
    }

    public float GetA2DParametersValue(FigureParameter parameter) => held.GetValueOrDefault(parameter, A2DDeformModel.Pose[parameter]);

    public void SetA2DParameter(FigureParameter parameter, float value) => held[parameter] = value;

    /// <summary>A parameter that figures lack changes nothing.</summary>
    public void SetA2DParameter(string name, float value)
    {
        if (Anim2DParameters.Find(name) is { } parameter)
            SetA2DParameter(parameter, value);
    }

    public void LateFrame()
    {
        A2DDeformModel.Color = (Object.GetAbove<AdvRenderTexture>()?.GetColor() ?? Color.White) with { A = 1 };
        UpdateLipSync();
        foreach (var (parameter, value) in held)
            A2DDeformModel.Pose[parameter] = value;
        if (IsCrowded)
        {
            SwapArm(FigureParameter.Nape, FigureParameter.Chest);
            SwapArm(FigureParameter.Up, FigureParameter.Palm);
        }
        if (A2DDeformModel.Pose[FigureParameter.Palm] > 0.5f)
            A2DDeformModel.Pose[FigureParameter.ArmUp] += PalmLift;
    }

    void SwapArm(FigureParameter raised, FigureParameter low)
    {
        A2DDeformModel.Pose[low] = Math.Max(A2DDeformModel.Pose[low], A2DDeformModel.Pose[raised]);
        A2DDeformModel.Pose[raised] = 0;
    }

    void UpdateLipSync()
    {
        var mouth = MouthController;
        mouth.IsAuto = AutoMouthTimeScale > 0 && IsCheckLipSync && !IsCutInAutoMouth;
        mouth.Speed = AutoMouthTimeScale / NaturalTimeScale;
        if (mouth.IsAuto || !lipSync.IsPlayingVoice)
            MouthValue = 0;
        if (!mouth.IsAuto)
            mouth.Open(
                lipSync.IsPlayingVoice && lipSync.GetLipSyncHeight(characterID) is >= 0 and var height
                    ? height * lipSync.LipSyncValue
                    : MouthValue
            );
    }
}
