using QV.Master.Database;

namespace QV.Practice;

/// <summary>
/// The results of a course that the server has ended, while its answer got lost on the way. The title offers to go on with them.
/// </summary>
public sealed class PracticeLostResult : Singleton<PracticeLostResult>
{
    UUserDO? userBefore;
    int? owner;

    public PracticeResultData? Data { get; private set; }

    /// <summary>Keeps the player's record from before the course's end, because the login already brings the new one.</summary>
    public void Expect() => userBefore = new(ProxyBase.User!.VO);

    /// <summary>To be called when the title has fetched the player's data, before any other answer arrives.</summary>
    public void Find()
    {
        var user = userBefore;
        userBefore = null;
        // The title may open again before the player has seen them.
        if (user == null && owner == ProxyBase.User?.Id)
            return;
        owner = ProxyBase.User?.Id;
        Data = null;
        if (
            user == null
            || user.Id != ProxyBase.User?.Id
            || PracticeResumeMainSequence.IsSuspendedPractice
            || !MasterDataDB.IsMasterDataLoaded
        )
            return;
        ProxyBase.PrevData!.UpdateGetData(new() { u_user = [user.VO] });
        Data = PracticeResultModel.CreatePracticeResult([]);
        // The run makes its own copy of the set.
        PracticeTmpIngameDeck.OnDestroy();
    }

    public PracticeResultData? Take()
    {
        var taken = Data;
        Data = null;
        return taken;
    }
}
