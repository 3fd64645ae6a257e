namespace QV.Timeline;

public enum WordType
{
    PassGive,
    PassReceive,
    Dribble,
    Shoot,
    BlockPass,
    BlockDribble,
    BlockShoot,
}

public interface ICharaWordsEmit
{
    void OnEmitCharaWords(WordType type, string target);
}

/// <summary>Tells a receiver on the bound object that a character calls something.</summary>
public sealed class CharaWordsAsset(WordType wordType, string target = "") : TimelineClip
{
    protected override void OnStart(Director director) => this.Bound<ICharaWordsEmit>()?.OnEmitCharaWords(wordType, target);
}
