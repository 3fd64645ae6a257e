using QV.CutScene;

namespace QV.Timeline;

/// <summary>Brings all members of the cut to one height while it is active.</summary>
public sealed class CharacterHeightAdjustAsset : TimelineClip
{
    protected override void OnStart(Director director) => this.Bound<CutScenePlayer>()?.CharacterHeightAdjust(true);

    protected override void OnEnd(Director director) => this.Bound<CutScenePlayer>()?.CharacterHeightAdjust(false);
}
