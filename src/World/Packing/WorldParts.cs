namespace QV.World;

/// <summary>Everything that the world's asset files are made by. A new kind of content is a new row.</summary>
public static class WorldParts
{
    public static readonly WorldPart[] All = [SoundPart.Part];
}
