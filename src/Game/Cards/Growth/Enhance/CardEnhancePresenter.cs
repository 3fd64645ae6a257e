/*
 * Binds the streams of CardEnhanceModel to the setters of CardEnhanceView. OnInit subscribes first
 * and then writes the card's stored values directly, because the model's subjects do not replay
 * anything to a late subscriber. While items are being selected, the streams drive the panel;
 * OnSetCardInformation puts it back to the card alone. After the enhancement,
 * PlayResutAnimationAsync pushes the result through the same streams before the view animates it.
 */
namespace QV.CardEnhance;

/// <summary>Feeds the card panel from the card and from the model's streams.</summary>
public sealed class CardEnhancePresenter(CardEnhanceView view, CardEnhanceModel model) : Component
{
    const float CountSeconds = 0.4f;

    public Task OnInit()
    {
        view.ViewEarnExperiencePtText(false);
        On(model.EnhanceLv, view.SetEnhanceLvText);
        On(model.NextDiffLvPt, view.SetNextDiffLvPtText);
        On(model.EarnExperiencePt, points => view.SetEarnExperiencePtText(points, CountSeconds));
        On(model.OnExpInfo, view.SetAddExpValue);
        // The flag is inverted: once the level changes, the card's old experience belongs to
        // another level's range, so that part of the gauge is hidden.
        On(model.OnViewArrowImage, changesLevel => view.SetCardExpActive(!changesLevel));
        OnTap(view.CardImage.Button, OpenLargeCardImage);
        OnSetCardInformation();
        // Both values are assumed to exist here, so the player must own the card and its master
        // row must be present before OnInit runs.
        return view.ShowCard(model.CardMaster!, model.Card!);
    }

    public static IEnumerable<string> PreloadImagePath(CardEnhanceModel model) => [model.CardMaster!.GetCardNameLarge(model.Card)];

    Task OpenLargeCardImage()
    {
        view.LargeCardImage.OnCanvasActive(true);
        return view.LargeCardImage.SetLargeCardImage(model.CardId);
    }

    public void OnSetEarnExpText(bool isView) => view.ViewEarnExperiencePtText(isView);

    /// <summary>Shows the card's own values, without any selection.</summary>
    public void OnSetCardInformation()
    {
        view.ResetGauge();
        view.SetEarnExperiencePtText(0, 0);
        view.SetCardExpActive(true);
        view.SetCampaignImgActive(false, "");
        SetEnhanceCardLevelInfo();
    }

    void SetEnhanceCardLevelInfo()
    {
        // Without the card or its character, the panel keeps the cleared state that
        // OnSetCardInformation has just set.
        if (model.Card is not { MstChara: { } character } card)
            return;
        view.SetCharaPositionImage(character.Position);
        view.SetCurrentLvText(card.CardLevel);
        view.SetEnhanceLvText(card.CardLevel);
        view.SetLimitBreakText(card.LimitBreakCount);
        view.SetMaxLvText(model.MaxLevel);
        if (card.CardLevel >= model.MaxLevel)
        {
            view.SetNextDiffLvPtText(0);
            view.SetMaxExpSilder();
        }
        else if (DatabaseManager.Instance.CardLevelMasterTable.FindById(card.CardLevel) is { } level)
        {
            // LevelExpTo still belongs to the current level, hence the 1: with a level ending at
            // 199 and 150 experience, 50 points are missing.
            view.SetNextDiffLvPtText(level.LevelExpTo + 1 - card.CardExp);
            view.SetCardExpValue(level.LevelExpFrom, level.LevelExpTo, card.CardExp);
        }
    }

    public Task PlayResutAnimationAsync(Action onLevelUp, CancellationToken skip)
    {
        // The inner call runs first and publishes the scaled points; the outer one then publishes
        // level, gauge and points again, where reaching the cap replaces the points by what the
        // card could still take. The view's current level is not touched, so the animation still
        // knows where to start.
        model.OnResultCardEnhanceParameter(model.SetEnhanceResultEarnPt(view.EarnExPt));
        return view.PlayResutAnimationAsync(onLevelUp, skip);
    }
}
