/*
 * Shows a 3D highlight inside a picture on the page and lets the pointer steer its camera. Stage
 * creates the highlight, adds it to the scene and links its camera to the picture, and is busy
 * until the highlight exists. The first drag or wheel turn goes through Free, which reads the
 * camera's position as turn, height and distance around Middle. Drag and Wheel then change those
 * values, and Look turns them back into a position.
 */
using Art.World3D;

namespace QV.Tools;

/// <summary>A moment of a match in 3D. Dragging turns the camera, the wheel brings it nearer.</summary>
sealed class WorldPage : SceneView
{
    readonly RawImage picture = new();
    readonly Label hint = Label("Hint", "ひっぱると、まわりを見られます", Face.Small, Tone.Paper);

    protected override SceneObject Build()
    {
        var frame = SceneObject.Flat("Picture", picture, new Stage { Picture = picture });
        return Group("World", frame.At(TopLeft, 60, 150, 1800, 870), hint.At(BottomLeft, 96, 84, 700, 42));
    }

    /// <summary>Keeps the highlight, which stands in the world and not on the canvas, as long as the page is open.</summary>
    sealed class Stage : Component, IBusy, IDrag, IWheel
    {
        static readonly Vector3 Middle = new(0, 1.1f, 5);
        Highlight? highlight;
        float turn,
            height,
            distance;

        public required RawImage Picture { get; init; }
        public bool IsBusy => highlight == null;

        protected override void OnStarted() => Run(Open);

        async Task Open(CancellationToken token)
        {
            highlight = await Highlight.Create(token);
            Object.Scene!.Add(highlight);
            Object.Add(new WorldPicture { Camera = highlight.Camera, Image = Picture });
        }

        /// <summary>
        /// Null if the page closes before the highlight was created.
        /// </summary>
        protected override void OnDestroyed() => highlight?.Object.Destroy();

        public void DragStart(PointerEvent e) => Free();

        /// <summary>The player takes the camera where it is.</summary>
        void Free()
        {
            // Fails for a missing highlight as well as for a camera already freed, so later drags
            // keep the angles reached so far.
            if (highlight is not { IsCameraFree: false })
                return;
            highlight.IsCameraFree = true;
            var way = highlight.Camera.Transform.Position - Middle;
            distance = Math.Clamp(way.Length(), 3, 24);
            // Angles are in degrees. A camera at (3, 5.1, 5) is (3, 4, 0) from Middle: distance 5,
            // turn 90, height about 53.
            turn = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
            height = Math.Clamp(MathF.Asin(way.Y / way.Length()) * 180 / MathF.PI, 2, 80);
        }

        public void Drag(PointerEvent e)
        {
            var way = e.DeltaIn(this) / 5;
            turn -= way.X;
            // Stays above Middle and short of straight overhead, where the direction of view would
            // run along the vertical.
            height = Math.Clamp(height - way.Y, 2, 80);
            Look();
        }

        public void DragEnd(PointerEvent e) { }

        public void Wheel(PointerEvent e)
        {
            Free();
            // One step up multiplies the distance by 0.9, so 10 becomes 9.
            distance = Math.Clamp(distance * (1 - e.Wheel.Y * 0.1f), 3, 24);
            Look();
        }

        void Look()
        {
            // The pitch is negated because a positive one would tip the Z axis downwards.
            var way = Vector3.Transform(
                Vector3.UnitZ,
                Quaternion.CreateFromYawPitchRoll(turn * MathF.PI / 180, -height * MathF.PI / 180, 0)
            );
            highlight?.Camera.Transform.Look(Middle + way * distance, Middle);
        }
    }
}
