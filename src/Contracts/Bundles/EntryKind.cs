namespace Tarnwick;

/// <summary>What an entry of a bundle holds, and so what may be made from it.</summary>
public enum EntryKind : byte
{
    /// <summary>An encoded picture with the measures of its sprite: <see cref="PictureContent"/>.</summary>
    Picture,
    Text,

    /// <summary>Bytes whose reader knows their form: motions, charts, recipes.</summary>
    Data,
    Model,
    Sound,

    /// <summary>The name of a registered factory and what it is given, never code: <see cref="TemplateContent"/>.</summary>
    Template,
}
