using QV.CutScene;

namespace QV.Timeline;

/// <summary>Gives all members of the cut the same height for the duration of the clip.</summary>
public sealed class CharacterHeightAdjustAsset : TimelineClip
{
    protected override void OnStart(Director director) => this.Bound<CutScenePlayer>()?.CharacterHeightAdjust(true);

    protected override void OnEnd(Director director) => this.Bound<CutScenePlayer>()?.CharacterHeightAdjust(false);
}
