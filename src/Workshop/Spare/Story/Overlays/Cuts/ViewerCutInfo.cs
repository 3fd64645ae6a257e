using QV.CutScene;

namespace QV.ADV;

/// <summary>A description with one empty cut motion, for a viewer to fill.</summary>
public sealed class ViewerCutInfo : CutSceneInfo
{
    public ViewerCutInfo(string motionPath)
    {
        MotionPath = motionPath;
        CutMotionList = [new()];
    }

    public string MotionPath { get; }
}
