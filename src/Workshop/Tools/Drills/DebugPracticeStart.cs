/*
 * Starts a drill with sample characters, as a performer on the drill's own object. It must be
 * added to that object before Begin is called, because Begin looks there for the PracticeBase.
 * Begin then initializes the drill with figures and motivations from SampleData.
 */
using Performances;
using Performances.Drills;
using QV.Sound;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace QV.Tools;

/// <summary>Starts the drill of its object with sample characters.</summary>
public sealed class DebugPracticeStart : PerformerBase
{
    const float StartDelay = .5f;

    public required SampleData SampleData { get; init; }
    public StartType StartType { get; init; } = StartType.Center;
    public ResultType ResultType { get; init; } = ResultType.Success;
    public int ItemNum { get; init; } = 5;

    /// <summary>If false, the drill shows its balloons and litter, and waits until its start is called.</summary>
    public bool IsAutoPlay { get; init; }

    public async Task Begin(IEnumerable<string> ids, ISoundPlayer soundPlayer)
    {
        soundPlayer.LoadBgm("Bgm_Practice");
        soundPlayer.LoadSe("Me_PracticeResult").Forget();
        // Without a drill on this object, Begin ends quietly and nothing is started.
        if (Object.Get<PracticeBase>() is not { } practice)
            return;
        practice.Initialize(
            await SampleData.SetCharacterSkeletonDataListAsync(ids, Lifetime),
            SampleData.Motivations,
            ItemNum,
            soundPlayer
        );
        // Begin does not wait for this part, so its caller goes on while the balloons stay visible
        // for half a second. They are hidden just before the drill runs.
        if (IsAutoPlay)
            Run(async token =>
            {
                await Engine.Wait.Seconds(StartDelay, token);
                practice.ClearItems.OnHideAnimation();
                practice.Run(StartType, ResultType);
            });
    }
}
