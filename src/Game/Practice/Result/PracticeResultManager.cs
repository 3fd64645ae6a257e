/*
 * Builds the result panels of a course and plays them one after another. Setup has to be awaited
 * before Play, since its task ends when all the panels have loaded and Play walks the same array.
 */
using QV.Sound;

namespace QV.Practice;

/// <summary>The results of a course over the last menu's field: the pair that rose, the team's gains, and the summary.</summary>
public sealed class PracticeResultManager : SceneView
{
    public const int Order = 20;

    /// <summary>The last menu's field shines through it.</summary>
    const float GroundAlpha = 0.88f;
    const float GroundTime = 0.4f;

    Image ground = null!;
    PracticeResultPanel[] panels = [];

    protected override SceneObject Build() => Group("PracticeResultManager").With(new Canvas { Order = Order });

    public Task Setup(PracticeResultData data, ISoundPlayer sound, StoryUnlockDialog storyUnlock)
    {
        panels = [new PracticeResultTeamInforDialog(data), new PracticeResultUserInformationDialog(data, sound, storyUnlock)];
        // The pair's panel comes first and exists only when a level rose, which makes three panels
        // instead of two.
        if (PracticeResultData.GetCooperationPair(data.TeamInfoDataList) is { } pair)
            panels = [new PracticeResultCooperationUpDialog(pair, data, sound, storyUnlock), .. panels];
        (ground = Image("Ground", Parts.Ground)).Alpha = 0;
        Object.ReplaceChildren([Image("Veil", null, Tone.Ink.Fade(0.25f)).At(Fill), ground.At(Fill), .. panels]);
        return Task.WhenAll(panels.Select(static panel => panel.Load()));
    }

    public async Task Play()
    {
        foreach (var panel in panels)
        {
            panel.Object.IsActive = true;
            // The fade is not awaited: the panel begins to play while the ground is still
            // changing.
            ground.FadeTo(panel.IsOnField ? 0 : GroundAlpha, GroundTime).Start();
            await panel.Play();
            panel.Object.IsActive = false;
        }
    }
}
