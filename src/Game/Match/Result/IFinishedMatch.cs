using QV.CutScene;

namespace QV.MatchResult;

/// <summary>What the result needs of the match that it closes.</summary>
public interface IFinishedMatch
{
    /// <summary>Ends when the match has nothing more to send. False when it has failed, and leads to the title by itself.</summary>
    Task<bool> WaitForRequests(MatchResultManager scene);

    (int User, int Rival) Score { get; }
    SkipFlags SkipFlags { get; }
    ResultDeck Deck { get; }
    IReadOnlyList<ICutSceneMember> StartingMembers { get; }
    ICutSceneMember? CheerCharacter { get; }
    bool IsLotteryDoHighTouch { get; }
    bool IsRushInHighTouch { get; }

    /// <summary>The highlights are replayed behind the result.</summary>
    bool HasReplay { get; }
    CutScenePlayer CutScenePlayer { get; }

    /// <summary>While it is set, faces keep their expression from one cut to the next.</summary>
    bool IsOnReadyCutNoResetExpression { get; set; }

    void StopReplay();
    Task ShowAppearStarPlayer();
}

/// <param name="CaptainNumber">Counts from 1; a pair has no captain and gives 0.</param>
public sealed record ResultDeck(string Name, IReadOnlyList<int> CardIds, int CaptainNumber)
{
    public ResultDeck(UDeckDO deck)
        : this(deck.Name ?? "", deck.StartingMemberCardIdList, deck.CaptainNumber) { }

    public ResultDeck(UEventDoublesDeckDO deck)
        : this(deck.Name ?? "", deck.StartingMemberCardIdList, 0) { }

    /// <summary>The captain's card, or the first.</summary>
    public int LeaderCardId => CardIds.ElementAtOrDefault(Math.Max(CaptainNumber - 1, 0));
}
