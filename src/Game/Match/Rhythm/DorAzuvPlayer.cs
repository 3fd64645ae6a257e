/*
 * Turns judged and missed notes into gauge, combo and counts. Initialize must come first, as it
 * sets the points and the full gauge that all rates are measured against; SetStartScore may then
 * fill a part. During the song CalcResultGauge books judged notes and ResetComboCounter those that
 * passed, and both change the gauge through Add. Others watch the gauge and the combo as reactive
 * properties.
 */
using QV.Match;
using QV.Temporary;
using R3;

namespace QV.DorAzuv;

/// <summary>Keeps the score of a run: gauge, combo and the result of every note.</summary>
public sealed class DorAzuvPlayer
{
    const float TutorialStartRate = 0.3f;
    /// <summary>
    /// Lies above 1 so that SetTutorialGaugeValue, which is called every frame once the notes are
    /// gone, stops writing after its first jump.
    /// </summary>
    const float TutorialEndRate = 1.1f;
    readonly ReactiveProperty<float> resultGauge = new();
    readonly ReactiveProperty<int> comboCounter = new();
    readonly List<Judge> notesInfoList = [];
    CheerPoints points = new();
    float resultGaugeMax;
    float cheerUp;

    public ReadOnlyReactiveProperty<float> ResultGauge => resultGauge;
    public ReadOnlyReactiveProperty<int> ComboCounter => comboCounter;
    public int Perfect { get; private set; }
    public int Good { get; private set; }
    public int Bad { get; private set; }
    public int Miss { get; private set; }
    public int MaxCombo { get; private set; }
    public int[] NotesInfo => [.. notesInfoList.Select(static result => (int)result)];
    public bool IsCheerGaugeOverPhase1 => GetRateGaugePercent(false) >= 0.333f;
    public bool IsCheerGaugeOverPhase2 => GetRateGaugePercent(false) >= 0.666f;
    public bool IsCheerGaugeMax => GetRateGaugePercent(false) >= 1;
    /// <summary>
    /// A full gauge of 0, as without a song, gives 0 instead of a division by zero.
    /// </summary>
    float Rate => resultGaugeMax > 0 ? resultGauge.Value / resultGaugeMax : 0;

    /// <summary>What a Good adds to the gauge, without bonuses. The length of every gauge is counted in it.</summary>
    public static int GetGoodNoteScore(IMasterTables tables) =>
        tables.LeagueSetting("cheer_notes_judgment_value_good", MatchConst.OTO_GAME_GOOD_ONCE_SCORE);

    /// <summary>The list of results is kept from earlier runs.</summary>
    /// <param name="adjustValue">How many Goods for each note fill the gauge.</param>
    public void Initialize(int musicNotesAmount, float adjustValue, IDorAzuvSkillEffect? dorAzuvSkill, CheerPoints settings)
    {
        points = settings;
        // Reads points.Good, so the new settings must be stored before this line.
        resultGaugeMax = musicNotesAmount * points.Good * adjustValue;
        cheerUp = dorAzuvSkill?.GetCheerUpValue() ?? 0;
        Perfect = Good = Bad = Miss = MaxCombo = 0;
        resultGauge.Value = 0;
        comboCounter.Value = 0;
    }

    /// <summary>
    /// With a full gauge of 160, a skill value of 0.1 starts the run at 16; without a skill it
    /// starts at 0.
    /// </summary>
    public void SetStartScore(IDorAzuvSkillEffect? dorAzuvSkill) =>
        resultGauge.Value =
            resultGaugeMax * (TemporaryVariable.Match.IsTutorial ? TutorialStartRate : dorAzuvSkill?.GetCheerInitGaugeUpValue() ?? 0);

    /// <summary>The tutorial's cheer always succeeds.</summary>
    public void SetTutorialGaugeValue()
    {
        if (Rate <= 1)
            resultGauge.Value = resultGaugeMax * TutorialEndRate;
    }

    /// <summary>
    /// In the tutorial the argument has no effect, and the rate stays between 0.3 and 1. Elsewhere
    /// a gauge of 180 out of 160 gives 1.125 if true is passed, and 1 if not.
    /// </summary>
    public float GetRateGaugePercent(bool isUseOriginalValue) =>
        TemporaryVariable.Match.IsTutorial ? Math.Clamp(Rate, TutorialStartRate, 1)
        : isUseOriginalValue ? Rate
        : Math.Min(Rate, 1);

    /// <summary>
    /// The grade's own counter rises by one for each call, while combo, result list and gain follow
    /// count. With default points, combo 25, cheerUp 0.2 and a Perfect with count 2: bonus 1 plus 2
    /// is 3, raised to 3.6, times 2 adds 7.2, and the combo becomes 27.
    /// </summary>
    public void CalcResultGauge(Judge result, int count)
    {
        if (result == Judge.None || count < 1)
            return;
        // Read before the combo changes, so a note gets the bonus of the combo it meets, not of
        // the one it makes.
        float gain = points.BonusAt(comboCounter.Value);
        switch (result)
        {
            case Judge.Perfect:
                Perfect++;
                gain += points.Perfect;
                break;
            case Judge.Good:
                Good++;
                gain += points.Good;
                break;
            default:
                Bad++;
                gain += points.Bad;
                break;
        }
        bool isHit = result != Judge.Bad;
        comboCounter.Value = isHit ? comboCounter.Value + count : 0;
        MaxCombo = Math.Max(MaxCombo, comboCounter.Value);
        notesInfoList.AddRange(Enumerable.Repeat(result, count));
        // The skill's cheerUp raises hits only; a Bad is added as it is.
        Add((isHit ? gain + cheerUp * gain : gain) * count);
    }

    /// <summary>Books a note that passed without being hit.</summary>
    public void ResetComboCounter()
    {
        comboCounter.Value = 0;
        Miss++;
        // A passed note enters the list as None, which tells it apart from a Bad tap.
        notesInfoList.Add(Judge.None);
        Add(points.Miss);
    }

    /// <summary>
    /// The gauge never falls below 0 but has no upper limit, which is why callers of Rate cap it
    /// where they need to.
    /// </summary>
    void Add(float gain) => resultGauge.Value = Math.Max(resultGauge.Value + gain, 0);
}
