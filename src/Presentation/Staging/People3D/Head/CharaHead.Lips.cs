/*
 * Turns the loudness of vowels into mouth shapes, using one set for smiling expressions and the
 * common set for the others. SetLipMorphAmount writes one set and zeroes the other. While
 * isSetLipMorph is true, the expression code keeps an expression's own mouth at 0, until
 * ResetLipAmount gives it back.
 */
namespace QV.Chara;

/// <summary>The mouth during speech.</summary>
public sealed partial class CharaHead
{
    /// <summary>
    /// A vowel below this counts as silent; exactly 0.15 is heard.
    /// </summary>
    const float Silence = 0.15f;
    bool isSetLipMorph;
    bool isLipSync;

    bool IsSmiling => CharaUtils.IsBringUpLipExpression(Expression);

    /// <param name="amount">The vowels a, i, u, e and o, each from 0 to 1.</param>
    public void SetLipMorphAmount(IReadOnlyList<float> amount)
    {
        float Heard(int vowel) => amount[vowel] < Silence ? 0 : amount[vowel];
        // Five vowels share three shapes: i with e, u with o, the louder one winning. Amounts 0.1,
        // 0.3, 0, 0.5, 0.2 give (0, 0.5, 0.2).
        var mouth = new Vector3(Heard(0), Math.Max(Heard(1), Heard(3)), Math.Max(Heard(2), Heard(4)));
        isLipSync = mouth != Vector3.Zero;
        ShowLips(BringUpLipBlendShapes, IsSmiling ? mouth : default, IsSmiling && isMasterSettingFaceMode && !isLipSync ? 1 : 0);
        ShowLips(CommonBlendShapes, IsSmiling ? default : mouth, 0);
        // After an expression from the tables, the lips keep control of the mouth even in silence.
        isSetLipMorph = isMasterSettingFaceMode || isLipSync;
        if (isSetLipMorph)
            ClearMouths();
    }

    /// <summary>Restores the mouth of the expression after the voice has ended.</summary>
    public void ResetLipAmount()
    {
        ShowLips(CommonBlendShapes, default, 0);
        ShowLips(BringUpLipBlendShapes, default, 0);
        if (Expression != ExpressionType.Normal)
            ExpressionBlendShapes[Expression].Find(static shape => shape.IsOwnMouth)?.Show(1);
        isSetLipMorph = false;
    }

    static void ShowLips(Dictionary<FaceBlendShapeType, BlendShape> shapes, Vector3 mouth, float closed)
    {
        shapes.GetValueOrDefault(FaceBlendShapeType.Lip_A)?.Show(mouth.X);
        shapes.GetValueOrDefault(FaceBlendShapeType.Lip_I)?.Show(mouth.Y);
        shapes.GetValueOrDefault(FaceBlendShapeType.Lip_O)?.Show(mouth.Z);
        shapes.GetValueOrDefault(FaceBlendShapeType.Lip_Cl)?.Show(closed);
    }

    void TimelineLipSyncCL(IExpressionWeight weight)
    {
        // A closure of 0.3 shows the closed smile at 0.3 and leaves the expression's own mouth
        // 0.7.
        float closed = weight.GetLipClosureCL();
        if (isLipSync || !IsSmiling || closed == 0)
            return;
        BringUpLipBlendShapes.GetValueOrDefault(FaceBlendShapeType.Lip_Cl)?.Show(closed);
        if (ClearMouths())
            foreach (var shape in ExpressionBlendShapes[Expression])
                shape.Show(shape.IsOwnMouth ? 1 - closed : shape.Weight);
    }

    /// <summary>False when the pass ended early at an expression without shapes.</summary>
    bool ClearMouths()
    {
        foreach (var shapes in ExpressionBlendShapes.Values)
        {
            // Later expressions then keep their mouths, and TimelineLipSyncCL leaves the
            // expression's shapes alone.
            if (shapes.Count == 0)
                return false;
            foreach (var shape in shapes)
                if (shape.IsMouth)
                    shape.Show(0);
        }
        return true;
    }
}
