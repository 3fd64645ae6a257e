namespace QV.Sound;

/// <summary>A scene that lends its sound player to what is staged in it.</summary>
public interface IPlayingScene : INode
{
    ISoundPlayer SoundPlayer { get; }
}
