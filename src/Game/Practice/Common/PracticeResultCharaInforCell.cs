/*
 * Shows what a practice course brought one character, as a column with his points and a gauge for
 * each partner. The caller passes his record first to SetViewCellData, which writes the texts and
 * has the controller build the partner cells, and then to PlayAnimation, which returns a single
 * tween for the whole column. The controller keeps the cells it built last, so that ShowCells can
 * merge their tweens into that one. A partner cell takes its pair's data in the constructor, so
 * new data means new cells.
 */
using Performances.Drills;

namespace QV.Practice;

/// <summary>A character's practice points, what a course added to them, and his pairs.</summary>
public sealed record PracticeResultCharaInforCellData(
    int CharaId,
    int SkillValue,
    int GetSkillValue,
    IReadOnlyList<PracticeResultCharaInforCoopCellData> CoopCellDataList
);

/// <summary>The level of a pair before and after a course; its fraction is the progress to the next.</summary>
/// <param name="CharaId">The partner.</param>
public sealed record PracticeResultCharaInforCoopCellData(int CharaId, float PrevLevel, float NextLevel, int GetPoint);

/// <summary>One character of the set as a column: his practice points, and a gauge for each partner.</summary>
public sealed class PracticeResultCharaInforCell : UIComponentBase
{
    readonly CharaIconSdView charaIconView = new();
    readonly Label charaName = Line("Name", "", Face.Lead, align: TextAlign.Center);
    readonly Label skillValueText = Line("Points", "", Face.Title, Tone.Deep, TextAlign.Right);
    readonly Label additiveText = Line("Gain", "", Face.Number, Tone.Main, TextAlign.Right);
    readonly CooperationCharacterCellsController coopCharaCellsController = new();

    protected override SceneObject Build() =>
        Sized(
            "CharaInfo",
            new(336, 690),
            Panel("Sheet").At(Fill).Below(60),
            charaIconView.At(Top, 0, 0, 156, 156),
            charaName.At(Top, 0, 159, 300, 42),
            Well(
                    "Points",
                    Line("Title", Text("PRACTICE_POINT_TITLE"), Face.Note, Tone.Muted).At(Left, 15, 0, 90, 36),
                    skillValueText.At(Right, 18, 0, 180, 60)
                )
                .At(Top, 0, 210, 300, 66),
            Line("Pairs", Text("PRACTICE_COOPERATION_TITLE"), Face.Small, Tone.Deep).At(TopLeft, 24, 288, 280, 36),
            additiveText.At(TopRight, 36, 276, 150, 45),
            coopCharaCellsController.At(Top, 0, 330, 300, 345)
        );

    /// <summary>
    /// Has to run before PlayAnimation, which collects the tweens of the partner cells built here.
    /// SkillValue is written without the gain, and an id that the character table lacks leaves the
    /// name blank.
    /// </summary>
    public void SetViewCellData(PracticeResultCharaInforCellData data)
    {
        charaIconView.Load(data.CharaId);
        charaName.Text = DatabaseManager.Instance.CharacterMasterTable.FindById(data.CharaId)?.FullName ?? "";
        skillValueText.Text = $"{data.SkillValue:#,0}";
        coopCharaCellsController.Initialize(data.CoopCellDataList);
    }

    /// <summary>The cell fades in, the gain flows into the points, and then the pairs' gauges run.</summary>
    public Tween PlayAnimation(PracticeResultCharaInforCellData data)
    {
        // Seconds on one timeline: the fade fills 0 to 1, the counting 1 to 1.4, and from 1.4 on
        // the gain fades away while the partners' gauges start. The gauges are inserted at the sum
        // of both constants, so changing either moves them along.
        const float fadeTime = 1;
        const float countTime = 0.4f;
        // The gain counts down while the points rise by the same amount: with 1200 points and a
        // gain of 30, one label goes from 30 to 0 and the other from 1,200 to 1,230.
        var gain = new TextAdditiveAnimator(additiveText) { TextValue = data.GetSkillValue };
        var show = Tween
            .Sequence()
            .Append(Object.Add(new CanvasGroup { Alpha = 0 }).FadeTo(1, fadeTime))
            .Append(gain.SetAdditiveAnimation(0, countTime))
            .Join(skillValueText.Count(data.SkillValue, data.SkillValue + data.GetSkillValue, countTime, static points => $"{points:#,0}"));
        // The spent gain goes, because beside the heading of the pairs it would read as theirs.
        return show.Append(additiveText.FadeTo(0, countTime)).Insert(fadeTime + countTime, coopCharaCellsController.ShowCells());
    }
}

/// <summary>A character's partners, one below the other. Their gauges run together.</summary>
sealed class CooperationCharacterCellsController : SceneView
{
    PracticeResultCharaInforCoopCell[] cells = [];

    protected override SceneObject Build() => Down(9).Aligned(0);

    /// <summary>
    /// The query is turned into an array, so the cells put on screen are the very ones that
    /// ShowCells animates later.
    /// </summary>
    public void Initialize(IEnumerable<PracticeResultCharaInforCoopCellData> dataList) =>
        Object.ReplaceChildren(cells = [.. dataList.Select(static pair => new PracticeResultCharaInforCoopCell(pair))]);

    public Tween ShowCells()
    {
        var show = Tween.Sequence();
        foreach (var cell in cells)
            show.Insert(0, cell.AnimationSequence());
        return show;
    }
}

/// <summary>A partner with the level of the pair.</summary>
public sealed class PracticeResultCharaInforCoopCell(PracticeResultCharaInforCoopCellData data) : UIComponentBase
{
    readonly CharaIconSdView characterIconView = new();
    readonly Gauge gauge = Gauge("Gauge", hasBall: false);
    readonly MarkImage levelUpArrowImage = Icon("Arrow", "right", Tone.Coral);
    readonly Label nextLevelText = Line("NextLevel", $"{(int)data.NextLevel}", Face.Tag, Tone.Coral);
    readonly Label additiveText = Line("Gain", "", Face.Tag, Tone.Main, TextAlign.Right);

    protected override SceneObject Build()
    {
        // Measured from the whole part of the earlier level: a pair going from 2.4 to 2.7 gives
        // 0.7.
        gauge.Value = data.NextLevel - (int)data.PrevLevel;
        levelUpArrowImage.Alpha = 0;
        nextLevelText.Alpha = 0;
        return Sized(
            "Partner",
            new(300, 78),
            characterIconView.At(Left, 0, 0, 78, 78),
            Line("Level", Text("PRACTICE_CHARA_INFO_LIST_COOPERATION_PREV_LEVEL") + (int)data.PrevLevel, Face.Tag)
                .At(TopLeft, 90, 3, 72, 36),
            levelUpArrowImage.At(TopLeft, 162, 12, 18, 18),
            nextLevelText.At(TopLeft, 183, 3, 39, 36),
            additiveText.At(TopRight, 6, 3, 72, 36),
            gauge.At(BottomLeft, 90, 15, 204, 18)
        );
    }

    protected override void OnStarted() => characterIconView.Load(data.CharaId);

    public Tween AnimationSequence()
    {
        const float fadeTime = 0.3f;
        // Here the gauge is given levels, not a fraction, and starts at the whole part: 2 to 2.7
        // for a pair going from 2.4 to 2.7. The points gained count up from 0 in the same second.
        var show = Tween
            .Sequence()
            .Append(gauge.GetGaugeAnimation((int)data.PrevLevel, data.NextLevel, 1))
            .Join(new TextAdditiveAnimator(additiveText) { TextValue = 0 }.SetAdditiveAnimation(data.GetPoint, 1));
        // Only whole levels matter: 2.4 to 2.9 shows no arrow, 2.9 to 3.1 does. Arrow and number
        // fade in one after the other, so the particle comes once the number is fully visible, 1.6
        // seconds in.
        if ((int)data.NextLevel > (int)data.PrevLevel)
            show.Append(levelUpArrowImage.FadeTo(1, fadeTime))
                .Append(nextLevelText.FadeTo(1, fadeTime))
                .Call(() => ParticleController.CreateParticle(nextLevelText.Object, ParticleType.ShineEffect));
        return show;
    }
}
