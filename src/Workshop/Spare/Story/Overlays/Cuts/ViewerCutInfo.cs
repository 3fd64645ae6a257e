using QV.CutScene;

namespace QV.ADV;

/// <summary>A cut scene with one empty cut motion, which a viewer fills in.</summary>
public sealed class ViewerCutInfo : CutSceneInfo
{
    public ViewerCutInfo(string motionPath)
    {
        MotionPath = motionPath;
        CutMotionList = [new()];
    }

    public string MotionPath { get; }
}
