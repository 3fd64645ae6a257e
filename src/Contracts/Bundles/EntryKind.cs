namespace Tarnwick;

/// <summary>The kind of an entry, which decides how it is read.</summary>
public enum EntryKind : byte
{
    /// <summary>An encoded picture and the size of its sprite: <see cref="PictureContent"/>.</summary>
    Picture,
    Text,

    /// <summary>Bytes in a format that only their reader knows, such as motions or charts.</summary>
    Data,
    Model,
    Sound,

    /// <summary>The name of a registered factory and its data, but no code: <see cref="TemplateContent"/>.</summary>
    Template,
}
