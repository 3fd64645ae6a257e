namespace Performances;

// What belongs to a character besides its figure: anchors, particles, and the back half of a split figure.
public partial class Character
{
    const float ClapDelay = .25f;
    const string LayerLine = "--LayerLine";

    static readonly ParticleKind glow = new(SparkShape.Star, 22, .8f, Color.White, Color.Parse("#FFE36B"), Color.Parse("#9BE8FF"))
    {
        Duration = .5f,
        Room = new(260, 300, 0),
        Speed = new(0, 260, 0),
        Spread = 50,
        Size = 90,
        LastSize = 30,
    };
    static readonly ParticleKind clap = new(SparkShape.Star, 8, .4f, Color.White, Color.Parse("#FFE36B"))
    {
        Spread = 420,
        Size = 70,
        LastSize = 20,
    };

    readonly int[] partOrders = [0, 10];
    SceneObject? anchors;
    Transform balloonFront = null!;
    Transform balloonBack = null!;
    Transform hand = null!;
    Standing? backHalf;
    int wholeOrder;

    /// <summary>The character's place; throws unless he is on a <see cref="TrainingGround"/>.</summary>
    public Standing Standing => Object.GetAbove<Standing>() ?? throw new InvalidOperationException($"{this} stands on no ground");

    public Transform GetBalloonPosition() => balloonFront;

    public Transform GetBalloonPositionBack() => balloonBack;

    /// <summary>The transform that follows the item in the near hand.</summary>
    public Transform GetItemPosition() => hand;

    void AddAnchors()
    {
        anchors?.Destroy();
        Object.AddChild(anchors = SceneObject.Flat("Anchors"));
        balloonFront = Follow("emoticon_front");
        balloonBack = Follow("emoticon_back");
        hand = Follow("item_01");
    }

    protected Transform Follow(string bone)
    {
        var anchor = SceneObject.Flat(bone, new SkeletonFollower(GetSkeletonAnimation(), bone));
        anchors!.AddChild(anchor);
        return anchor.Transform;
    }

    // ---- particles

    public void PlayGlowParticle() => Burst(glow, new(0, 170));

    public void PlayClapParticle() =>
        Run(async token =>
        {
            await Engine.Wait.Seconds(ClapDelay, token);
            var palm = GetSkeletonAnimation().PlaceOf("handF");
            Burst(clap, new(palm.X, palm.Y + 30));
        });

    /// <summary>Plays particles once, at an offset from the feet in the figure's units.</summary>
    public void Burst(ParticleKind kind, Vector2 at)
    {
        var particles = new CanvasParticles(kind);
        var node = SceneObject.Flat("Burst", particles);
        node.Rect.AnchoredPosition = at;
        particles.Ended += node.Destroy;
        Object.AddChild(node);
    }

    // ---- drawing order

    /// <summary>Draws the near arm with its item (part 1) apart from the rest (part 0), so that a prop can be between them.</summary>
    public void SetIsSkeletonSeparate(bool isSeparate)
    {
        if (isSeparate == (backHalf != null))
            return;
        var figure = GetSkeletonAnimation();
        var stand = Standing;
        if (isSeparate)
        {
            var back = SceneObject.Flat(Name + "Back", figure.Split(LayerLine), new Shadowing(stand));
            backHalf = stand.Ground.Put(back, stand.Spot, hasShadow: false);
            stand.Shadow?.SetParent(backHalf.Object, 0);
        }
        else
        {
            figure.Join();
            stand.Shadow?.SetParent(stand.Object, 0);
            backHalf!.Object.Destroy();
            backHalf = null;
        }
        ApplyOrders();
    }

    /// <summary>Sets the drawing order of one part of the split figure.</summary>
    public void SetOrderInLayer(int separateObjectNum, int orderInLayer)
    {
        partOrders[separateObjectNum] = orderInLayer;
        ApplyOrders();
    }

    /// <summary>Sets the drawing order of the whole figure.</summary>
    public void SetOrderInLayer(int orderInLayer)
    {
        wholeOrder = orderInLayer;
        ApplyOrders();
    }

    void ApplyOrders()
    {
        Standing.Order = backHalf == null ? wholeOrder : partOrders[1];
        backHalf?.Order = partOrders[0];
    }

    /// <summary>Keeps the back half at the figure's place, and removes it with the figure.</summary>
    sealed class Shadowing(Standing leader) : Component, ILateFrame
    {
        void ILateFrame.LateFrame()
        {
            if (leader.IsDestroyed)
                Object.Parent!.Destroy();
            else
                Object.GetAbove<Standing>()!.Position = leader.Position;
        }
    }
}
