/*
 * Fills the result view in two steps that share model.BeforeCardStatus. PlayResult starts the
 * headline and shows the old statuses on both sides; AddResultParams later puts the new totals in
 * the right column. Without a BeforeCardStatus the columns are left as they are, though the
 * headline still plays.
 */
using QV.Card;
using static QV.CardEnhance.CardEnhanceModel;

namespace QV.CardEnhance;

/// <summary>Shows the old statuses in both columns, and the new ones when the gauge has arrived.</summary>
public sealed class CardEnhanceResultPresenter(CardEnhanceResultView view, CardEnhanceModel model)
{
    public enum EResultStatus
    {
        Success = 1,
        BigSuccess,
        SuperSuccess,
    }

    public void PlayResult(int resultStatus)
    {
        view.PlaySuccessTextAnimation((EResultStatus)resultStatus);
        if (model.BeforeCardStatus is not { } status)
            return;
        view.Before.Show(status.Before, DefaultParameterColor);
        view.After.Show(status.Before, AfterSameParameterColor);
    }

    public void AddResultParams()
    {
        if (model.BeforeCardStatus is not { } status)
            return;
        // The new totals are read from UCardDoValue at this moment, so that object must already
        // hold the enhanced statuses.
        foreach (var (row, (before, after)) in status.Before.InOrder().Zip(TotalsOf(status.UCardDoValue).InOrder()).Index())
        {
            // Any difference turns the number blue, but only a rise makes it bounce.
            view.After.Show(row, after, after == before ? AfterSameParameterColor : LevelUpEnhanceLvTextColor);
            if (after > before)
                view.After.PlayAfterParamAnimation(row);
        }
    }
}
