/*
 * Posts the ids of finished missions and returns the ids of the sheets this completes, with an
 * empty array when the answer names none.
 */
namespace QV.Proxy;

public sealed class MissionProxy : ProxyBase<MissionProxy>
{
    /// <returns>The sheets that are now complete.</returns>
    public Task<Answer<int[]>> CompleteMissionReceive(int[] missions, CancellationToken token, CallOptions options = 0) =>
        Post(
            "mission/receive",
            new MissionRequestVO { mission_ids = missions },
            static (MissionResponseVO vo) => vo.action.complete_sheet_ids ?? [],
            token,
            options
        );
}
