using Performances.Drills;

namespace QV.Practice;

/// <summary>Holds the drill that is on stage, and puts the next in its place.</summary>
sealed class PracticeChangePracticeMenu(SceneObject stage)
{
    PracticeBase? root;

    public PracticeBase PracticeMenuRoot => root ?? throw new InvalidOperationException("No drill is on stage yet");

    /// <summary>The old drill goes last, so that the pictures which both use stay loaded.</summary>
    public async Task<PracticeBase> StartLoadPracticeMenu(PracticeMenuMaster menu, int joinCount, CancellationToken token)
    {
        var next = await PracticeTemplates.Load(menu.SceneName, joinCount, stage, token);
        root?.Object.Destroy();
        return root = next;
    }
}
