using R3;

namespace QV.CardEnhance;

/// <summary>The steps of an enhancement as signals, for panels that do not know the screen around them.</summary>
public interface ICardEnhancePresenter
{
    Subject<ECardEnhanceState> StateSubject { get; }
    Subject<Unit> ResetSubject { get; }

    /// <summary>How well the enhancement went, from 1 to 3.</summary>
    Subject<int> ResultSubject { get; }

    /// <summary>Whether anything is selected.</summary>
    Subject<bool> EnhanceAvaSubject { get; }
    Subject<Unit> FinishResultSubject { get; }
}
