namespace QV.Card;

/// <summary>A scene that works on one card.</summary>
public abstract class CardGrowthSceneBase : MenuSceneBase
{
    protected int CardId { get; set; }
}
