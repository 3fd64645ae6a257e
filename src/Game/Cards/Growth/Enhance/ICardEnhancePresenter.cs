using R3;

namespace QV.CardEnhance;

/// <summary>
/// The steps of an enhancement as signals, for panels and tools that do not know the screen around them. The panel of items tells here
/// what becomes of its selection; the scene goes on by awaited calls and only reports its other steps.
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
