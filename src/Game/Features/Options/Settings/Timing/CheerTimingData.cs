using QV.DorAzuv;
using static QV.QVConstants.Option.Environment;

namespace QV.Option.Settings;

/// <summary>One beat of the metronome. Times are milliseconds of its music.</summary>
public readonly record struct CheerTimingData(long AdjustJudgeTime)
{
    const int JudgeTimeLength = 600;

    public long AdjustStartTime => AdjustJudgeTime - JudgeTimeLength;
    public long AdjustEndTime => AdjustJudgeTime + JudgeTimeLength;

    public static CheerTimingData[] OfMetronome() =>
        [
            .. (DorAzuvDataFromJson.Parse(TextResource.Load(Art.Sound.CheerFiles.MetronomeChart)?.Text)?.dataList ?? []).Select(
                static note => new CheerTimingData(note.startTime / 1000)
            ),
        ];

    /// <summary>How late a tap at this time is, in the units of the setting.</summary>
    public int OffsetOf(long time) =>
        (int)Math.Clamp((time - AdjustJudgeTime) / MILLISECONDS_PER_ADJUST_UNIT, MIN_ADJUST_UNIT_VALUE, MAX_ADJUST_UNIT_VALUE);

    /// <summary>Truncated towards zero. A beat without a tap counts as 0.</summary>
    public static int Mean(IReadOnlyCollection<int?> offsets) =>
        offsets.Count == 0 ? 0 : offsets.Sum(static offset => offset ?? 0) / offsets.Count;
}
