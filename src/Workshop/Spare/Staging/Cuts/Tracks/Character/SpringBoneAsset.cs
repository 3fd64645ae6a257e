using QV.Chara;

namespace QV.Timeline;

/// <summary>Changes the elasticity of the bound costume's spring bones while it is active.</summary>
public sealed class SpringBoneAsset(params SpringBoneParam[] param) : TimelineClip
{
    protected override void OnStart(Director director) => this.Bound<CharaCosCtrl>()?.SetSpringBoneParam(param);

    protected override void OnEnd(Director director) => this.Bound<CharaCosCtrl>()?.ResetSpringBoneParam();
}
