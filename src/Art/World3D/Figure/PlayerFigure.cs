/*
 * Puts a player into the scene as a model with motions and a changeable face. Create sets up view,
 * rig, first face and idle motion; from then on Frame counts down to the next blink and shows the
 * face again on each call. The chosen expression is kept apart from the one on show, so a blink
 * passes without changing it.
 */
using Engine;

namespace Art.World3D;

/// <summary>Which pictures a face shows.</summary>
public readonly record struct Expression(Eye Left, Eye Right, Mouth Mouth, Brow Brow)
{
    public static readonly Expression Calm = new(Eye.Open, Eye.Open, Mouth.Calm, Brow.Calm);
    public static readonly Expression Smile = new(Eye.Open, Eye.Open, Mouth.Smile, Brow.Up);
    public static readonly Expression Joy = new(Eye.Joy, Eye.Joy, Mouth.A, Brow.Up);
    public static readonly Expression Fight = new(Eye.Sharp, Eye.Sharp, Mouth.Grit, Brow.Firm);
    public static readonly Expression Shout = new(Eye.Wide, Eye.Wide, Mouth.A, Brow.Firm);
    public static readonly Expression Firm = new(Eye.Sharp, Eye.Sharp, Mouth.Calm, Brow.Firm);
}

/// <summary>A player on the pitch: moves by name, a face that blinks, a place and a direction.</summary>
public sealed class PlayerFigure : Component, IFrame
{
    /// <summary>
    /// One round lasts 3.22: 3.1 with open eyes, then 0.12 with shut ones.
    /// </summary>
    const float BlinkEvery = 3.1f,
        BlinkLength = 0.12f;
    Expression face = Expression.Calm;
    /// <summary>
    /// Runs from BlinkEvery down to -BlinkLength; the eyes are shut while it is negative.
    /// </summary>
    float untilBlink;

    public required Player Player { get; init; }
    public required ModelView View { get; init; }

    public Expression Face
    {
        get => face;
        set
        {
            face = value;
            // Shows the new face at once, without waiting for the next Frame.
            Show(face);
        }
    }

    /// <param name="owns">The models go with the figure; otherwise several figures may share them.</param>
    public static PlayerFigure Create(FigureParts parts, bool owns = false)
    {
        var view = new ModelView
        {
            Model = parts.Near,
            FarModel = parts.Far,
            OwnsModels = owns,
            Rig = new PersonRig(parts.Bones),
        };
        var figure = new PlayerFigure { Player = parts.Player, View = view };
        // Spreads the first blinks, so that a team does not blink in step: id 1 starts at 0.37, id
        // 9 at 3.33 - 3.1 = 0.23.
        figure.untilBlink = parts.Player.Id * 0.37f % BlinkEvery;
        figure.Face = Expression.Calm;
        _ = new SceneObject($"Player{parts.Player.Id}", view, figure);
        view.Motion.Play(Motions.All["idle"]);
        return figure;
    }

    public MotionPlayer Motion => View.Motion;

    public void Play(string motion, float fade = 0.18f, float at = 0) => View.Motion.Play(Motions.All[motion], fade, at);

    /// <summary>Puts the player on the pitch; turn 0 looks along z.</summary>
    public void Stand(float x, float z, float turn)
    {
        Transform.LocalPosition = new(x, 0, z);
        // The turn is in degrees; 90 looks along +X.
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
    }

    public void Frame()
    {
        untilBlink -= Time.Delta;
        // A frame long enough to pass the whole blink starts the next round without showing it.
        if (untilBlink < -BlinkLength)
            untilBlink = BlinkEvery;
        // The left eye decides for both. Joyful or closed eyes do not blink, as shut lids would
        // replace their picture.
        bool isShut = untilBlink < 0 && face.Left is not (Eye.Joy or Eye.Closed);
        Show(isShut ? face with { Left = Eye.Closed, Right = Eye.Closed } : face);
    }

    void Show(Expression now)
    {
        // The place in this list is the index given to SetCell, so the order must not change. One
        // brow value supplies both sides.
        ReadOnlySpan<Vector4> cells =
        [
            FaceArt.Cell(now.Left, false),
            FaceArt.Cell(now.Right, true),
            FaceArt.Cell(now.Brow, false),
            FaceArt.Cell(now.Brow, true),
            FaceArt.Cell(now.Mouth),
            FaceArt.Back,
            FaceArt.Front,
        ];
        for (int i = 0; i < cells.Length; i++)
            View.SetCell(i, cells[i]);
    }
}
