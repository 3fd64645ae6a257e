using QV.CutScene;
using R3;

namespace QV.Chara;

/// <summary>
/// The face of a character in 3D: a neutral face and five expressions, eyes, mouth and hair. Timelines, voices and the tables control it;
/// it sets the weights of named shapes.
/// </summary>
public sealed partial class CharaHead : Component
{
    const float WIND_THRESHOLD = 0.5f;
    const float EXPRESSION_THRESHOLD = 0.5f;

    /// <summary>The weights of the expressions, from <see cref="ExpressionType.Smile"/> on.</summary>
    readonly ReactiveProperty<float>[] blends = [new(), new(), new(), new(), new()];
    (float Right, float Left) expressionEyeClosure;
    Sequence? faceExpressionSequence;
    bool isMasterSettingFaceMode;
    float cheekWeight;

    public CharaHead(ExpressionPresets presets, params FaceShapes[] meshRenderers)
    {
        Presets = presets;
        MeshRenderers = meshRenderers;
        SetBlendShapeDictionary();
        foreach (var (index, blend) in blends.Index())
            blend.Skip(1).Subscribe(weight => Blended(ExpressionType.Smile + index, weight));
    }

    public ExpressionPresets Presets { get; }
    public IReadOnlyList<FaceShapes> MeshRenderers { get; }

    /// <summary>The transforms that follow the body's.</summary>
    public IReadOnlyList<Transform> Joints { get; init; } = [];
    public SpringManager? JiggleManager { get; init; }

    public ReactiveProperty<float> SmileBlend => blends[0];
    public ReactiveProperty<float> HappyBlend => blends[1];
    public ReactiveProperty<float> SadBlend => blends[2];
    public ReactiveProperty<float> SeriouslyBlend => blends[3];
    public ReactiveProperty<float> SpecialBlend => blends[4];

    /// <summary>The character whose lines this head speaks.</summary>
    public int CharacterId { get; private set; }

    /// <summary>The strongest expression.</summary>
    public ExpressionType Expression { get; private set; }

    /// <summary>The closure that was requested last, even if the expression prevents it.</summary>
    public (float Right, float Left) EyeClosure { get; private set; }

    public void SetCharacterId(int characterId) => CharacterId = characterId;

    public void Bind(Director director, string suffix, ISet<Track>? bindingSources = null)
    {
        this.BindTrack(director, name => name == "expression_" + suffix, bindingSources);
        this.BindTrack(director, name => name == "eyelook_" + suffix, bindingSources);
        ApplyBlink(FaceBlendShapeType.Blink_Eye_R, FaceBlendShapeType.Blink_Head_R, EyeClosure.Right, expressionEyeClosure.Right);
        ApplyBlink(FaceBlendShapeType.Blink_Eye_L, FaceBlendShapeType.Blink_Head_L, EyeClosure.Left, expressionEyeClosure.Left);
        for (var lip = FaceBlendShapeType.Lip_A; lip <= FaceBlendShapeType.Lip_O; lip++)
            CommonBlendShapes.GetValueOrDefault(lip)?.Apply();
        JiggleManager?.Initialize();
    }

    /// <summary>The lid closes by the part that the expression leaves open.</summary>
    void ApplyBlink(FaceBlendShapeType eye, FaceBlendShapeType lid, float closure, float byExpression)
    {
        float rate = closure == 0 ? 0 : (closure - Math.Clamp(byExpression * closure, 0, 1)) / closure;
        CommonBlendShapes[eye].Apply(rate);
        CommonBlendShapes[lid].Apply(rate);
    }

    protected override void OnDestroyed()
    {
        faceExpressionSequence?.Kill();
        blends.Foreach(static blend => blend.Dispose());
    }

    // ---- expressions

    /// <summary>Plays the rows of a group of the expression table one after another.</summary>
    public void SetCharaHeadExpressionByMasterId(int faceExpressionMasterGroupId)
    {
        IExpressionWeight[] steps =
        [
            .. DatabaseManager
                .Instance.CCharacterFaceExpressionMasterTable.FindByFaceExpressionGroupId(faceExpressionMasterGroupId)
                .Select(static row => new FaceExpressionSettingData(
                    row.BlendSmile,
                    row.BlendHappy,
                    row.BlendSad,
                    row.BlendSeriously,
                    row.BlendSpecial
                )
                {
                    RawDelay = row.BlendDelay,
                    RawDuration = row.BlendDuration,
                }),
        ];
        if (steps.Length == 0)
            return;
        var before = Expression;
        SetupFaceByExpressionWeight(steps);
        Expression = before;
        isMasterSettingFaceMode = true;
    }

    public void SetupFaceByExpressionWeight(IEnumerable<IExpressionWeight> expressionWeights)
    {
        ResetExpressionWeight();
        faceExpressionSequence = Tween.Sequence();
        foreach (var weight in expressionWeights)
            faceExpressionSequence.Append(PlayFaceExpressionAsync(weight));
        faceExpressionSequence.Start();
    }

    /// <summary>The motion to one state of the face, not yet started. A state without any expression is only a pause.</summary>
    public Sequence PlayFaceExpressionAsync(IExpressionWeight weight)
    {
        var change = Tween.Sequence().Gap(weight.GetDelay());
        if (ExpressionTypes.Skip(1).Sum(weight.GetWeight) <= 0)
            return change;
        foreach (var (index, blend) in blends.Index())
            change.Insert(
                weight.GetDelay(),
                Tweens.To(
                    () => blend.Value,
                    blend.OnNext,
                    weight.GetWeight(ExpressionType.Smile + index),
                    weight.GetDuration(),
                    owner: this
                )
            );
        return change;
    }

    public void ResetExpressionWeight()
    {
        faceExpressionSequence?.Kill();
        faceExpressionSequence = null;
        foreach (var blend in blends)
            blend.OnNext(0);
        foreach (var preset in Presets.Presets)
            SetBlendShapeValues(preset.Blends, 0);
        ShowLips(BringUpLipBlendShapes, default, 0);
        Expression = ExpressionType.Normal;
    }

    void Blended(ExpressionType type, float weight)
    {
        SetExpressionBlendShapeWeight(type, weight);
        if (weight > EXPRESSION_THRESHOLD)
            Expression = type;
    }

    public void SetExpressionBlendShapeWeight(ExpressionType expressionType, float weight)
    {
        if (ExpressionBlendShapes.GetValueOrDefault(expressionType) is not { Count: > 0 } shapes)
            return;
        if (weight > EXPRESSION_THRESHOLD)
            Expression = expressionType;
        // The smile is written first in each update, so the blush is the sum of one update.
        if (expressionType == ExpressionType.Smile)
            cheekWeight = 0;
        foreach (var shape in shapes)
        {
            if (!shape.IsCheek)
            {
                shape.Show(shape.IsOwnMouth && isSetLipMorph ? 0 : weight);
                continue;
            }
            shape.Weight = cheekWeight = Math.Min(cheekWeight + weight, 1);
            shape.ApplyMaterial();
        }
    }

    public void SetBlendShapeValues(IReadOnlyList<ExpressionPresets.Blend> blends, float weight)
    {
        foreach (var blend in blends)
        foreach (var shape in ExpressionBlendShapes[ExpressionOf(blend.name)])
        {
            shape.Show(weight);
            if (shape.IsEyeClose)
                StoreEyeClosure(blend.name, weight);
        }
    }

    /// <summary>Applies one frame of a face clip. While an expression from the tables is playing, only the eyes follow the clip.</summary>
    public void SetTimelineFaceWeight(IExpressionWeight weight)
    {
        SetEyeClosure(weight.GetEyeClosureRight(), weight.GetEyeClosureLeft());
        if (faceExpressionSequence != null)
            return;
        float sum = 0;
        for (var type = ExpressionType.Smile; type <= ExpressionType.Special; type++)
        {
            float share = weight.GetWeight(type);
            foreach (var shape in ExpressionBlendShapes[type])
                shape.Show(shape.IsOwnMouth && type == Expression && isSetLipMorph ? 0 : share);
            sum += share;
            if (share > EXPRESSION_THRESHOLD)
                Expression = type;
        }
        if (sum <= EXPRESSION_THRESHOLD)
            Expression = ExpressionType.Normal;
        TimelineLipSyncCL(weight);
    }

    // ---- eyes and hair

    /// <summary>Closes the eyes; from 1 on they are shut. An expression that defines its own eyes keeps them.</summary>
    public void SetEyeClosure(float closureRight, float closureLeft)
    {
        EyeClosure = (closureRight, closureLeft);
        var shapes = ExpressionBlendShapes[Expression];
        float? ownEyes = null;
        foreach (var shape in shapes)
            if (shape.IsOwnEye)
                ownEyes = (ownEyes ?? 0) + shape.Weight;
        if (ownEyes == null)
            SetCommonEyeClosure(closureRight, closureLeft);
        if (ownEyes is null or > 0)
            return;
        foreach (var shape in shapes)
        {
            shape.Weight = 0;
            if (!shape.IsEyeClose)
                continue;
            shape.Apply();
            StoreEyeClosure(shape.Name, 0);
        }
        SetCommonEyeClosure(0, 0);
    }

    public void SetCommonEyeClosure(float closureRight, float closureLeft)
    {
        CommonBlendShapes[FaceBlendShapeType.Blink_Eye_R].Show(closureRight);
        CommonBlendShapes[FaceBlendShapeType.Blink_Head_R].Show(closureRight);
        CommonBlendShapes[FaceBlendShapeType.Blink_Eye_L].Show(closureLeft);
        CommonBlendShapes[FaceBlendShapeType.Blink_Head_L].Show(closureLeft);
    }

    void StoreEyeClosure(string name, float weight) =>
        expressionEyeClosure = name.EndsWith('R') ? (weight, expressionEyeClosure.Left) : (expressionEyeClosure.Right, weight);

    /// <param name="direction">x to the character's right, y up, each from -1 to 1.</param>
    public void SetEyeLookDirection(Vector2 direction)
    {
        CommonBlendShapes[FaceBlendShapeType.Look_Right].Show(Math.Max(direction.X, 0));
        CommonBlendShapes[FaceBlendShapeType.Look_Left].Show(Math.Max(-direction.X, 0));
        CommonBlendShapes[FaceBlendShapeType.Look_Up].Show(Math.Max(direction.Y, 0));
        CommonBlendShapes[FaceBlendShapeType.Look_Down].Show(Math.Max(-direction.Y, 0));
    }

    /// <param name="direction">The direction in which the head moves; the wind blows the other way.</param>
    public void UpdateHeadWind(Vector3 direction)
    {
        if (JiggleManager is { IsEnabled: true } hair)
            hair.Wind = direction.Length() > WIND_THRESHOLD ? -Vector3.Normalize(direction) : null;
    }
}
