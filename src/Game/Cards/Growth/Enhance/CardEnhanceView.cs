/*
 * Shows a card's picture, level and experience, both while items are being selected and during the
 * result animation. The setters write to the labels and the gauge, and some also remember their
 * value: the card's own level, the level to reach, the points and the added gauge.
 * PlayResutAnimationAsync works from these remembered values, so they must all be set before it
 * starts. It passes through intermediate levels on the way and finally restores the exact end
 * values.
 */
using QV.CardList;
using QV.PlayerCardDetails;

namespace QV.CardEnhance;

/// <summary>The card's picture, and the panel with its level and its experience gauge.</summary>
public sealed class CardEnhanceView : UIComponentBase
{
    const float LevelSeconds = 0.2f;
    const float LastLevelSeconds = 0.6f;

    public readonly CardPortrait CardImage = new();
    public readonly CardListFullScreenViewer LargeCardImage = new();

    readonly LevelExpGauge levelExpGauge = new(bed: Tone.Paper.Fade(0.25f));
    readonly ImageLoader gaugeImageLoader = Picture("PositionBar");
    readonly Label cardNameText = Line("CardName", "", Face.Number, Tone.Paper);
    readonly Label currentLevelText = Line("Level", "", Face.Count, Tone.Lemon, TextAlign.Right);
    readonly Label enhanceMaxLevelText = Line("MaxLevel", "", Face.Title, Tone.Paper);
    readonly Label levelText = Line("LevelBefore", "", Face.Small, Tone.Line);
    readonly Label currentLimitedText = Line("LimitBreaks", "", Face.Number, Tone.Paper, TextAlign.Right);
    readonly Label nextDiffLevelPtText = Line("NextExp", "", Face.Number, Tone.Paper, TextAlign.Right);
    readonly Label earnExperiencePtText = Line("EarnedExp", "", Face.Title, Tone.Lemon, TextAlign.Right);
    readonly TextPlate campaign = New("Campaign", Text("CARD_ENHANCE_CAMPAIN_BIG_SUCCESS_TEXT"));
    /// <summary>
    /// Assigned in Build, so ViewEarnExperiencePtText can only be called after that.
    /// </summary>
    SceneObject earned = null!;

    ExpSliderInfo added = new(0, 1, 0);
    int currentLv = -1;
    int enhanceLv = -1;
    /// <summary>
    /// The number on screen at this moment, which lags behind EarnExPt while a count is running.
    /// </summary>
    long shownExp;
    Tween? countUp;

    public long EarnExPt { get; private set; } = -1;

    /// <summary>Keeps the panels together in the middle of a tall window.</summary>
    public static SceneObject Stage(string name, params ReadOnlySpan<INode> parts) => Group(name, parts).At(Center, 0, 0, 1800, 756);

    protected override SceneObject Build()
    {
        earned = Group(
            "Earned",
            levelText.At(TopLeft, 432, 126, 250, 36),
            Line("Caption", Text("CARD_ENHANCE_GET_EXP_TEXT"), Face.Small, Tone.Line, TextAlign.Right).At(TopRight, 300, 126, 180, 36),
            earnExperiencePtText.At(TopRight, 39, 111, 255, 57)
        );
        var panel = Ground(
            "LevelPanel",
            Parts.Panel(),
            Tone.Ink,
            cardNameText.At(TopLeft, 36, 15, 840, 51),
            Line("LimitCaption", Text("CARD_BOARD_PARAM_LIMITBREAK_COUNT"), Face.Small, Tone.Line, TextAlign.Right)
                .At(TopRight, 159, 24, 150, 36),
            currentLimitedText.At(TopRight, 39, 15, 111, 51),
            gaugeImageLoader.At(Top, 0, 72, 1188, 9),
            Line("Lv", Text("CARD_ENHANCE_LEVEL_ICON_TEXT"), Face.Title, Tone.Lemon).At(TopLeft, 36, 111, 78, 57),
            currentLevelText.At(TopLeft, 108, 78, 156, 99),
            enhanceMaxLevelText.At(TopLeft, 276, 111, 150, 57),
            earned,
            levelExpGauge.At(Top, 0, 180, 1176, 27),
            Line("NextCaption", Text("CARD_ENHANCE_NEXT_LEVELUP_EXP_TEXT"), Face.Small, Tone.Line, TextAlign.Right)
                .At(BottomRight, 198, 14, 240, 36),
            nextDiffLevelPtText.At(BottomRight, 39, 9, 150, 48),
            campaign.At(BottomLeft, 36, 12)
        );
        return Stage("CardPanel", CardImage.At(Left, 0, 0, 504, 720), panel.At(TopRight, 0, 0, 1260, 270));
    }

    public Task ShowCard(CardMaster row, UCardDO card)
    {
        cardNameText.Text = row.Name;
        return CardImage.Show(row, card.ImageType);
    }

    public void SetCharaPositionImage(int position) =>
        gaugeImageLoader.LoadImage(AssetDataLoad.GetPlayerDetailGaugeIconImagePath(position)).Forget();

    public void SetCurrentLvText(int lv)
    {
        currentLv = lv;
        levelText.Text = $"{Text("CARD_ENHANCE_NOW_LEVEL_TEXT")} {lv}";
    }

    public void SetEnhanceLvText(int lv)
    {
        enhanceLv = lv;
        currentLevelText.Text = $"{lv}";
    }

    public void SetMaxLvText(int lv) => enhanceMaxLevelText.Text = $"/ {lv}";

    public void SetLimitBreakText(int count) => currentLimitedText.Text = $"{count} / {QVConstants.App.Card.CARD_LIMIT_BREAK_MAX}";

    public void SetNextDiffLvPtText(long points) => nextDiffLevelPtText.Text = $"{points}";

    public void ResetGauge() => levelExpGauge.OnInit();

    public void SetCardExpValue(int from, int to, int value)
    {
        levelExpGauge.SetExpGaugeParameter(from, to);
        levelExpGauge.CardExp = value;
    }

    /// <summary>
    /// The range 0 to 1 with value 1 draws a full gauge without needing real experience bounds.
    /// </summary>
    public void SetMaxExpSilder() => SetCardExpValue(0, 1, 1);

    public void SetCardExpActive(bool flag) => levelExpGauge.SetExpGaugeActive(flag);

    public void SetAddExpValue(ExpSliderInfo info)
    {
        // Kept because the result animation puts the gauge on a 0 to 1 range and needs the real
        // bounds again at its end.
        added = info;
        levelExpGauge.SetAddGaugeParameter(info.From, info.To);
        levelExpGauge.AddExp = info.Value;
    }

    /// <summary>Counts from the number that is shown to the new one.</summary>
    public void SetEarnExperiencePtText(long points, float animationTime)
    {
        // The old count must stop first, or two tweens would write to the same label. The new one
        // starts from shownExp, so an interrupted count goes on without a jump.
        countUp?.Kill();
        EarnExPt = points;
        long from = shownExp;
        if (animationTime > 0)
            countUp = Tweens.To(static () => 0, Count, 1, animationTime, Ease.OutCubic, this).Start();
        // Draws the first frame at once: the old number when a tween follows, the final one when
        // there is no animation.
        Count(animationTime > 0 ? 0 : 1);

        void Count(float part)
        {
            // Going from 100 to 500, a part of 0.5 shows 300. The cast to double keeps large
            // totals from losing digits in float arithmetic.
            shownExp = from + (long)Math.Round((points - from) * (double)part);
            earnExperiencePtText.Text = $"+ {shownExp:N0}";
        }
    }

    public void ViewEarnExperiencePtText(bool isView) => earned.IsActive = isView;

    public void SetCampaignImgActive(bool isActive, string valueText)
    {
        campaign.Object.IsActive = isActive;
        campaign.Text = $"{Text("CARD_ENHANCE_CAMPAIN_BIG_SUCCESS_TEXT")} {valueText}{Text("CARD_ENHANCE_CAMPAIN_BIG_SUCCESS_MAG_TEXT")}";
    }

    /// <summary>Sweeps the gauge once for each level from the old to the new one. A skip jumps to the end.</summary>
    public async Task PlayResutAnimationAsync(Action onLevelUp, CancellationToken skip)
    {
        // Copies are needed because the calls below overwrite the fields: SetEnhanceLvText changes
        // enhanceLv at each level, and resetting the counter sets EarnExPt to 0.
        int afterLv = enhanceLv;
        long points = EarnExPt;
        var end = added;
        float startPart = levelExpGauge.GetAddExpValue() / 100;
        // The share of the last level that is filled, rounded to hundredths: bounds 200 and 299
        // with value 250 give 50 / 99, so 0.51. Max avoids a division by zero when both bounds are
        // equal.
        float endPart = MathF.Round((end.Value - end.From) / (float)Math.Max(end.To - end.From, 1) * 100) / 100;
        levelText.Text = "";
        // The first call sets the shown number to 0 without animation, so that the second counts
        // up from zero.
        SetEarnExperiencePtText(0, 0);
        SetEarnExperiencePtText(points, 1);
        levelExpGauge.SetAddGaugeParameter(0, 1);
        // The last level is included. From level 5 to 7 there are three sweeps: 5 from startPart
        // to full, 6 from empty to full, and 7 from empty to endPart, with onLevelUp called for 6
        // and 7. With no level gained, a single slow sweep runs from startPart to endPart and
        // onLevelUp is not called.
        for (int lv = currentLv; lv <= afterLv && !skip.IsCancellationRequested; lv++)
        {
            SetEnhanceLvText(lv);
            if (lv > currentLv)
                onLevelUp();
            var sweep = Tweens
                .Value(
                    lv == currentLv ? startPart : 0,
                    lv == afterLv ? endPart : 1,
                    lv == afterLv ? LastLevelSeconds : LevelSeconds,
                    part => levelExpGauge.AddExp = part,
                    Ease.Linear
                )
                .Start();
            // A skip ends the wait through the condition, not as a cancellation, so the closing
            // steps after the loop still run.
            await Wait.While(() => sweep.IsActive && !skip.IsCancellationRequested, Lifetime);
            // Keeps a sweep that was cut short from writing to the gauge after the final values
            // are set.
            sweep.Kill();
        }
        // A skip may leave the level, gauge and counter halfway, so all three are set to their end
        // values. Level-ups that were skipped do not call onLevelUp afterwards.
        SetEnhanceLvText(afterLv);
        SetAddExpValue(end);
        SetEarnExperiencePtText(points, 0);
    }
}
