using Art.World3D;
using QV.Costume;
using QV.Match.Loader;
using QV.Shaders;

namespace QV.Chara;

public sealed record SpringBoneParam(string boneName = "", float elasticity = 0);

/// <summary>Dresses a body, and lets timelines change the stiffness of its cloth.</summary>
public sealed class CharaCosCtrl : Component
{
    const string CLOTH_UPPER_ARM_R = "Cloth_UpperArm_R_00";
    const string CLOTH_UPPER_ARM_L = "Cloth_UpperArm_L_00";
    readonly Dictionary<SpringBone, float> tempSpringBoneElasticity = [];

    /// <summary>Skin, clothes and number.</summary>
    public required ModelView CosRender { get; init; }

    /// <summary>The captain's mark.</summary>
    public required ModelView OtherRender { get; init; }

    /// <summary>The school's jacket, which covers the mark; null on a body that wears none.</summary>
    public ModelView? JacketRender { get; init; }
    public CharacterCostumeData? CostumeData { get; private set; }

    /// <summary>If there is no data for the costume, the body keeps its plain clothes and a warning is logged.</summary>
    public async Task Init(int charaId, int cosId, bool isGoleiro, bool isCap, IModelResourceLoader loader)
    {
        string path = AssetDataLoad.GetCharacterMotionTemplatesPath(charaId, cosId, isGoleiro);
        CostumeData = await Load(loader, path);
        Lifetime.ThrowIfCancellationRequested();
        if (CostumeData is not { } costume)
        {
            App.Current.Log.WarnOnce($"There is no costume '{path}'");
            return;
        }
        Object.Get<BodyAnimator>()?.Fit(costume.Skeleton);
        if (JacketRender == null)
        {
            CosRender.SetModels(costume.Near, costume.Far, costume.Close);
            CosRender.SetDecal((int)Slot.Back, new(KitArt.Back));
            CosRender.SetDecal((int)Slot.Front, new(KitArt.Front));
        }
        else
        {
            CosRender.SetModels(costume.Jacket.Near, costume.Jacket.Far, costume.Jacket.Close);
            JacketRender.SetModels(costume.Jacket.Model, closeModel: costume.Jacket.CloseModel);
            JacketRender.SetDecal((int)Slot.Front, new(KitArt.Front));
            JacketRender.IsEnabled = true;
        }
        OtherRender.SetModels(costume.CaptainMark);
        OtherRender.IsEnabled = isCap && JacketRender == null;
        Object.Get<VTFController>()?.SetCaptain(isCap);
    }

    static async Task<CharacterCostumeData?> Load(IModelResourceLoader loader, string path)
    {
        try
        {
            return await loader.LoadCharacterCostumeData(path);
        }
        catch (Tarnwick.NullAssetException)
        {
            return null;
        }
    }

    public void Bind(Director director, string suffix, ISet<Track>? bindingSources) =>
        this.BindTrack(director, name => name == "springBoneTrack_" + suffix, bindingSources);

    public static Transform? GetTransform(Transform parent, string name) => CharacterUtilities.GetTransform(parent, name);

    /// <summary>Stops the spring of the sleeve that carries the captain's mark.</summary>
    public void DisableSpringBone(string captainMarkPosition) =>
        GetTransform(Transform, captainMarkPosition == "right" ? CLOTH_UPPER_ARM_R : CLOTH_UPPER_ARM_L)
            ?.Object.Get<SpringBone>()
            ?.IsEnabled = false;

    /// <summary>Stops at the first name that is not a bone.</summary>
    public void SetSpringBoneParam(IEnumerable<SpringBoneParam> paramList)
    {
        tempSpringBoneElasticity.Clear();
        foreach (var param in paramList)
        {
            if (GetTransform(Transform, param.boneName) is not { } bone)
                return;
            if (bone.Object.Get<SpringBone>() is not { } spring)
                continue;
            tempSpringBoneElasticity.TryAdd(spring, spring.Elasticity);
            spring.Elasticity = param.elasticity;
        }
    }

    public void ResetSpringBoneParam()
    {
        foreach (var (spring, elasticity) in tempSpringBoneElasticity)
            spring.Elasticity = elasticity;
    }
}
