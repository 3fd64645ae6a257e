/*
 * Puts four balls in a row, each with a small helper component and a name tag, and adds a smaller
 * ball beside the first and a flat figure on the canvas. Arrange builds everything in order, since
 * later steps use the objects of earlier ones: the spinning ball is also the new parent for the
 * smaller one and the target of the focus. Buttons let a developer trigger the effects again.
 */
using Performances;
using QV.PostProcessing;

namespace QV.Tools;

/// <summary>The helpers for small figures and the switches that no screen uses. The camera draws into a part of the canvas.</summary>
sealed class SwitchesExhibit : Exhibit
{
    const float Gap = 1.45f;

    protected override async Task Arrange()
    {
        Watch(new(0, 0, 0), 6, new(0, 6), 28);
        View.Stage.AddChild(Placement.Group("Viewport").With(new CameraRect(Camera)).At(Edge.Right, 60, 0, 1260, 600));
        // Another camera, with nothing before it, fills the rest of the window.
        var rest = new SceneObject("Rest", new Camera3D { Order = Camera.Order - 1, Background = Camera.Background });
        // The second camera stands 1000 units above the exhibits, so that they are not in front of
        // it.
        rest.Transform.LocalPosition = new(0, 1000, 0);
        Object.AddChild(rest);
        var spin = (await Show(nameof(BallRotate), -1.5f)).Add(new BallRotate(new(new(0, 90, 200))));
        spin.Run();
        var blinking = await Show(nameof(BlinkRoot), -.5f);
        blinking.Add(new BlinkRoot([.. blinking.GetAllBelow<Visual>()]));
        var hidden = await Show(nameof(DisableSelfMesh), .5f);
        // The visuals are copied to an array first, because the loop adds components to the object
        // that is being searched.
        foreach (var visual in hidden.GetAllBelow<Visual>().ToArray())
            hidden.Add(new DisableSelfMesh(visual));
        var late = await Show(nameof(DeactivateOnAwake), 1.5f);
        late.Add(new LogOnSetActive());
        late.Add(new DeactivateOnAwake());
        Offer("出す・消す", () => late.IsActive = !late.IsActive);
        Offer("回転を止める", spin.End);
        var moon = await Ball();
        moon.Transform.Position = spin.Transform.Position + new Vector3(.35f, 0, 0);
        moon.Add(new ChangeParentOnAwake(spin.Object));
        Camera.With(new AutoFocus(spin.Transform)).With(new qv_ef_0502_FocalLengthCtrl()).With(new qv_ef_0502_VignetteCtrl());
        await AddFigure();
    }

    /// <summary>
    /// Places a ball and its tag at the same horizontal position: a place of -1.5 becomes -2.175
    /// with the gap of 1.45.
    /// </summary>
    async Task<SceneObject> Show(string name, float place)
    {
        var ball = await Ball();
        ball.Transform.Position = new(place * Gap, 0, 0);
        Tag(name, new(place * Gap, -.6f, 0));
        return ball;
    }

    /// <summary>Shows a tinted figure that jumps whenever it is shown again, with dust where it lands.</summary>
    async Task AddFigure()
    {
        // Without skeleton data the page stays usable, but has neither the figure nor its button.
        if (await PracticeSkeletonDataManager.Instance.GetSkeletonDataByCahaId(1).WaitAsync(Lifetime) is not { } data)
            return;
        var figure = Make("Figure", new SkeletonFigure(data.SkeletonDataAsset));
        var dust = Make(
            "Dust",
            new CanvasParticles(new(SparkShape.Puff, 8, .4f, Color.White) { Spread = 300, Size = 80 }) { IsPlaying = false }
        );
        var shoe = new ShoesDust(dust);
        figure.With(new ResetSkeletonOnEnable("cheer")).With(new SetSkeletonColor(figure) { Color = Tone.Lemon });
        figure.Object.AddChild(dust).AddChild(SceneObject.Flat("Shoe", new SkeletonFollower(figure, "footN"), shoe));
        View.Stage.AddChild(figure.At(Edge.BottomLeft, 300, 240, 1, 1));
        // This reads the figure's world position, so it has to come after the figure is placed on
        // the stage.
        shoe.EmittY = figure.Transform.Position.Y + 70;
        Offer(
            nameof(ResetSkeletonOnEnable),
            () =>
            {
                // Switching the object off and on again enables its components anew, which
                // restarts the motion.
                figure.Object.IsActive = false;
                figure.Object.IsActive = true;
            }
        );
    }
}
