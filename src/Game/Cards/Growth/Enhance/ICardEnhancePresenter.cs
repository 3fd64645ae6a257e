using R3;

namespace QV.CardEnhance;

/// <summary>
/// The steps of an enhancement as signals, for panels and tools that do not know the screen around them. The scene itself goes on by
/// awaited calls, so nobody has to listen.
/// </summary>
public interface ICardEnhancePresenter
{
    Subject<ECardEnhanceState> StateSubject { get; }

    /// <summary>The selection was emptied.</summary>
    Subject<Unit> ResetSubject { get; }

    /// <summary>How well the enhancement went, from 1 to 3.</summary>
    Subject<int> ResultSubject { get; }

    /// <summary>Whether anything is selected, after each change.</summary>
    Subject<bool> EnhanceAvaSubject { get; }

    /// <summary>The player has closed the result.</summary>
    Subject<Unit> FinishResultSubject { get; }
}
