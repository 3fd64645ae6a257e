namespace QV.Sound;

/// <summary>A scene whose sound player is also used by the cuts and effects that play in it.</summary>
public interface IPlayingScene : INode
{
    ISoundPlayer SoundPlayer { get; }
}
