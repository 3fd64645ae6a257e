namespace Art.Cuts;

public enum BodyPart
{
    Waist,
    Chest,
    Head,
    Hands,
    Left,
    Right,
    Foot,
    Floor,
}

/// <summary>A point "x,y,z", the ball "b", a slot "01", a part of it "01.head", or the middle of several: "01+b".</summary>
public abstract record Place
{
    public sealed record Point(Vector3 At) : Place;

    public sealed record Ball : Place;

    public sealed record Body(string Slot, BodyPart Part) : Place;

    public sealed record Middle(Place[] Of) : Place;

    public static Place Parse(string word) =>
        word.Contains('+') ? new Middle(Array.ConvertAll(word.Split('+'), Parse))
        : word.Contains(',') ? new Point(CutCue.PointOf(word))
        : word == "b" ? new Ball()
        : word.Split('.') is [var slot, var part] ? new Body(slot, Enum.Parse<BodyPart>(part, ignoreCase: true))
        : new Body(word, BodyPart.Waist);
}
