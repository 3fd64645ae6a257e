using Art.Interface;

namespace QV.UI;

/// <summary>A part that is painted anew for each school, in its colours.</summary>
sealed class SkinSprite(Func<School, Sprite> make) : Sprite
{
    readonly Dictionary<int, Sprite> schools = [];

    /// <summary>The radius of the two round corners of an upright part; 0 for other parts.</summary>
    public float Shoulder { get; init; }

    /// <summary>Whether the part has the slant of buttons and plates.</summary>
    public bool IsLeaning { get; init; }

    Sprite Worn
    {
        get
        {
            var school = Skin.Current.School;
            return schools.TryGetValue(school.Id, out var sprite) ? sprite : schools[school.Id] = make(school);
        }
    }

    public override Vector2 Size => Worn.Size;

    public override Sprite For(Vector2 size) => Worn.For(size);

    public override Picture Take(float scale) => Worn.Take(scale);

    public override void Dispose()
    {
        if (IsDisposed)
            return;
        base.Dispose();
        foreach (var sprite in schools.Values)
            sprite.Dispose();
    }
}
