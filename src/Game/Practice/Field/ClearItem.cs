using R3;

namespace Performances.Drills;

/// <param name="RandomRotation">The most that a piece with this look is tilted, in degrees.</param>
public sealed record ClearItemSetting(SkeletonPart? Sprite, SkeletonPart? Glow, int RandomRotation);

/// <summary>A piece of litter. A press on it, or a held pointer that slides onto it, wipes it away.</summary>
public sealed class ClearItem : PerformerBase, IPointerDown, IPointerOver, IMarkable
{
    static readonly Do<float> scaleDown = new(0, .6f, Ease: Ease.InBack);

    readonly Subject<int> onClear = new();
    readonly SkeletonPicture mainSprite = Make("Picture", new SkeletonPicture { TakesHits = false });
    readonly SkeletonPicture glowSprite = Make("Glow", new SkeletonPicture { TakesHits = false });
    readonly TweenAlpha glowObject;
    bool canClean;
    bool cleanedItem;
    bool isLocked;

    public ClearItem() => glowObject = glowSprite.Object.Add(new TweenAlpha(glowSprite));

    public int IdentityId { get; private set; }

    /// <summary>The guided practice holds pieces back until it points at them.</summary>
    public bool IsTutorialBlock { get; set; }
    public Observable<int> OnClearItemAsObservable => onClear;

    /// <summary>A hidden piece; its hit area is larger than its picture.</summary>
    public static ClearItem Create()
    {
        var item = new ClearItem();
        var node = SceneObject.Flat("ClearItem", new HitArea(), item).AddChild(item.glowSprite).AddChild(item.mainSprite);
        node.Rect.Size = new(210, 190);
        node.IsActive = false;
        return item;
    }

    public void SetItem(ClearItemSetting clearItemSetting)
    {
        mainSprite.Transform.Turn += App.Current.Random.Next(-clearItemSetting.RandomRotation, clearItemSetting.RandomRotation);
        mainSprite.Part = clearItemSetting.Sprite;
        glowSprite.Part = clearItemSetting.Glow;
    }

    public void Initialize(int identityId)
    {
        IdentityId = identityId;
        Object.IsActive = true;
        canClean = true;
        glowObject.Run();
    }

    public void UpdateCanClean(bool isAllowed) => canClean = isAllowed;

    public bool CanClean() => !cleanedItem && !IsTutorialBlock && canClean && !isLocked;

    /// <summary>Final: nothing makes the piece cleanable again.</summary>
    public void DisableOperation()
    {
        isLocked = true;
        glowObject.KillSequence();
    }

    void IPointerDown.PointerDown(PointerEvent e) => Clean();

    void IPointerOver.PointerEnter(PointerEvent e)
    {
        if (App.Current.Input.PointerIsHeld)
            Clean();
    }

    void IPointerOver.PointerLeave(PointerEvent e) { }

    void Clean()
    {
        if (!CanClean())
            return;
        cleanedItem = true;
        onClear.OnNext(IdentityId);
        DisableOperation();
        ParticleController.CreateParticle(Object.Parent!, ParticleType.ShineEffect);
        ParticleController.CreateParticle(Object.Parent!, ParticleType.DisappearEffect);
        MainSequence = GoScale(this, scaleDown).OnComplete(() => Object.IsActive = false).Start();
    }
}
