using static QV.Match.HudKit;

namespace QV.Match.Cheer;

/// <summary>Shows how much the tension rose after a cheer, or that the gauge is full.</summary>
public sealed class TensionRise : SceneView
{
    readonly Label cheerMax = Headline("Max", Text("MATCH_TENSION_MAX"), 132, Color.White, Gold);
    readonly Label tensionGainNum = Headline("Gain", "", 168, Color.White, Gold);
    readonly Image whiteFade = Image("White");
    SceneObject rise = null!;
    bool leadsToSkill;

    protected override SceneObject Build()
    {
        rise = Group("Rise", Headline("Caption", Text("MATCH_TENSION_UP"), 72).Shifted(0, 120), tensionGainNum.Shifted(0, -30));
        var root = Group("TensionRise", Ribbon("Sheet", Tone.Deep, 360, 30), cheerMax, rise, whiteFade.At(Fill));
        root.IsActive = false;
        return root.With(new Canvas { Order = MatchLayers.CheerResult, TakesHits = false });
    }

    /// <param name="riseNum">0 keeps the last number.</param>
    public void SetTensionRise(bool isMax, int riseNum, bool argIsUseSkill)
    {
        cheerMax.Object.IsActive = isMax;
        rise.IsActive = !isMax;
        leadsToSkill = isMax && argIsUseSkill;
        if (riseNum != 0 && !isMax)
            tensionGainNum.Text = $"+{riseNum}";
    }

    /// <summary>Before a special technique it ends with a white screen, which stays. Otherwise it disappears.</summary>
    public async Task StartTensionAnimation()
    {
        Object.IsActive = true;
        whiteFade.Alpha = 0;
        await Wait.Seconds(1.5, Lifetime);
        if (leadsToSkill)
            await whiteFade.FadeTo(1, 1).Play(Lifetime);
        else
            Object.IsActive = false;
    }
}
