/*
 * Reads colors, vectors, rectangles and text alignment from the parameters of a script command, in
 * Has and Get pairs. Position, Scale, Rotation and Width can be written with different numbers of
 * parts, so their Has methods name the count they want and the matching Get returns a vector of
 * that size. The other pairs ask just for the key. Get does not repeat the test and throws when
 * the key is missing, so the Has of the same size should come first.
 */
namespace Scenario.Scripts.Commands;

public static partial class ScenarioExtensions
{
    extension(CommandData command)
    {
        // Color is the parameter key in this call but a type in the getter's signature; C# tells
        // them apart by where the name stands. Rect below works the same way.
        public bool HasColor() => command.Has(Color);

        public Color GetColor() => command.Parameters[Color].ToColor();

        public bool HasCrossBackgroundColor() => command.Has(CrossBackgroundColor);

        public Color GetCrossBackgroundColor() => command.Parameters[CrossBackgroundColor].ToColor();

        public bool HasRightColor() => command.Has(RightColor);

        public Color GetRightColor() => command.Parameters[RightColor].ToColor();

        public bool HasLeftColor() => command.Has(LeftColor);

        public Color GetLeftColor() => command.Parameters[LeftColor].ToColor();

        public bool HasFontColor() => command.Has(FontColor);

        public Color GetFontColor() => command.Parameters[FontColor].ToColor();

        // The default colors are ordinary parameters. GetFontColor and GetBackgroundColor do not
        // fall back on them, so a command that wants such a default has to ask for it.
        public bool HasDefaultColor() => command.Has(DefaultColor);

        public Color GetDefaultColor() => command.Parameters[DefaultColor].ToColor();

        public bool HasBackgroundColor() => command.Has(BackgroundColor);

        public Color GetBackgroundColor() => command.Parameters[BackgroundColor].ToColor();

        public bool HasDefaultBackgroundColor() => command.Has(DefaultBackgroundColor);

        public Color GetDefaultBackgroundColor() => command.Parameters[DefaultBackgroundColor].ToColor();

        public bool HasNameTextColor() => command.Has(NameTextColor);

        public Color GetNameTextColor() => command.Parameters[NameTextColor].ToColor();

        public bool HasNameBackgroundColor() => command.Has(NameBackgroundColor);

        public Color GetNameBackgroundColor() => command.Parameters[NameBackgroundColor].ToColor();

        // The two-part form of Position. HasPosition3 tests the same key for three parts, so a
        // command that takes both asks each and calls the getter that matches.
        public bool HasPosition2() => command.HasParts(Position, 2);

        public Vector2 GetPosition2() => command.Parameters[Position].ToVector2();

        // The one-part form of this key is HasScale, which gives a single float instead of a
        // vector.
        public bool HasScale2() => command.HasParts(Scale, 2);

        public Vector2 GetScale2() => command.Parameters[Scale].ToVector2();

        public bool HasWidth2() => command.HasParts(Width, 2);

        public Vector2 GetWidth2() => command.Parameters[Width].ToVector2();

        public bool HasPosition3() => command.HasParts(Position, 3);

        public Vector3 GetPosition3() => command.Parameters[Position].ToVector3();

        public bool HasScale3() => command.HasParts(Scale, 3);

        public Vector3 GetScale3() => command.Parameters[Scale].ToVector3();

        // Rotation has no two-part form here; a single angle is read by GetRotation or
        // GetRotationInt.
        public bool HasRotation3() => command.HasParts(Rotation, 3);

        public Vector3 GetRotation3() => command.Parameters[Rotation].ToVector3();

        public bool HasWidth3() => command.HasParts(Width, 3);

        public Vector3 GetWidth3() => command.Parameters[Width].ToVector3();

        // The left and right positions have just a three-number form, and the test does not count
        // the parts. Whatever text the key holds goes to ToVector3.
        public bool HasLeftCharaPos() => command.Has(LeftCharaPos);

        public Vector3 GetLeftCharaPos() => command.Parameters[LeftCharaPos].ToVector3();

        public bool HasRightCharaPos() => command.Has(RightCharaPos);

        public Vector3 GetRightCharaPos() => command.Parameters[RightCharaPos].ToVector3();

        public bool HasRect() => command.Has(Rect);

        public Rect GetRect() => command.Parameters[Rect].ToRect();

        // The text becomes a TextAnchor in the getter, so a true answer here does not show that
        // the text names one.
        public bool HasAlignment() => command.Has(Alignment);

        public TextAnchor GetAlignment() => command.Parameters[Alignment].ToTextAnchor();
    }
}
