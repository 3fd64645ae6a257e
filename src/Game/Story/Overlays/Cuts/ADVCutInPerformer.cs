using R3;

namespace QV.ADV;

/// <summary>The frame in which a story shows a 3D cut: a band that opens across the stage and closes again.</summary>
public sealed class ADVCutInPerformer : SceneView
{
    /// <summary>Below the message window, and above the cuts' cameras, so that it shows their picture in the same frame.</summary>
    const int Order = AdvSceneView.WindowOrder - 1;

    /// <summary>Canvas units above and below the open band.</summary>
    const float Margin = 66;

    static readonly KeyClip Opening = new(
        """
        Band open 0 0 | .25 1 OutCubic
        Veil alpha 0 0 | .2 1
        Glare alpha 0 1 | .3 0
        """
    );
    static readonly KeyClip Closing = new(
        """
        Band open 0 1 | .22 0 InCubic
        Veil alpha 0 1 | .1 1 | .25 0
        Glare alpha 0 0 | .2 1
        """
    );

    readonly Animator anim = new();
    readonly RawImage cutInRawImage = Make("Cut", new RawImage { TakesHits = false });
    SceneObject band = null!;
    readonly Subject<Unit> onCompleteBegin = new();
    readonly Subject<Unit> onCompleteEnd = new();

    public Observable<Unit> OnCompleteEnd => onCompleteEnd;

    protected override SceneObject Build()
    {
        var window = Group("Window", cutInRawImage.At(Center, 0, 36, 1920, 1080), Image("Glare").At(Fill)).With(new RectMask());
        band = Group("Band", Image("Edge", color: Tone.Lemon).At(Fill, -6, -6), window);
        var frame = Group("Frame", Image("Veil", color: Tone.Ink).At(Fill), band);
        anim.Add("Idle")
            .Add("Begin", Opening.Length, Show(Opening, frame))
            .Then("Open")
            .Add("Open")
            .Add("End", Closing.Length, Show(Closing, frame))
            .Then("Idle")
            .OnAnywhere("Begin", "Begin")
            .OnAnywhere("End", "End");
        anim.Entered += state => frame.IsActive = state.Name != "Idle";
        anim.Left += state =>
        {
            if (state is { Time: > 1, Name: "Begin" or "End" })
                (state.Name == "Begin" ? onCompleteBegin : onCompleteEnd).OnNext(Unit.Default);
        };
        return Group("ADVCutIn", frame).With(new Canvas { Order = Order }).With(anim);
    }

    Action<float> Show(KeyClip clip, SceneObject frame)
    {
        var show = clip.Bind(frame, ("open", Open));
        return part => show(part * clip.Length);
    }

    /// <summary>Hangs the band on the window's middle and its edges, so that it fits any shape.</summary>
    void Open(float share)
    {
        band.Rect.AnchorMin = new(0, 0.5f - share / 2);
        band.Rect.AnchorMax = new(1, 0.5f + share / 2);
        band.Rect.SizeDelta = new(0, -2 * Margin * share);
    }

    /// <summary>The observable signals when the band has opened.</summary>
    public Observable<Unit> Begin(Texture? tex)
    {
        cutInRawImage.Texture = tex;
        if (tex != null)
            cutInRawImage.Rect.Size = new Vector2(tex.Width, tex.Height) * Math.Max(Rect.Width / tex.Width, Rect.Height / tex.Height);
        anim.ResetTrigger("End");
        anim.SetTrigger("Begin");
        return onCompleteBegin;
    }

    /// <summary>The observable signals when the band has closed.</summary>
    public Observable<Unit> End()
    {
        anim.SetTrigger("End");
        return onCompleteEnd;
    }

    protected override void OnDestroyed()
    {
        onCompleteBegin.Dispose();
        onCompleteEnd.Dispose();
    }
}
