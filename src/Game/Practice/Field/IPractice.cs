using R3;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

/// <summary>What the practice run sees of a drill. It is initialised once and run once.</summary>
public interface IPractice
{
    /// <param name="characterMotivationList">In the order of the characters; without it they get no balloons.</param>
    /// <param name="itemNum">How much litter lies about.</param>
    void Initialize(
        IReadOnlyList<CharacterSkeletonData> characterSkeletonDataList,
        IReadOnlyList<ResultType>? characterMotivationList,
        int itemNum,
        QV.Sound.ISoundPlayer soundPlayer
    );
    void ChangeMotivation(IReadOnlyList<ResultType> motivationResultTypes);
    void Run(StartType startType, ResultType resultType);

    /// <summary>Emits once, just before the result is staged.</summary>
    Observable<Unit> OnCompletedAsObservable { get; }

    /// <summary>The identity id of each piece of litter that is wiped away.</summary>
    Observable<int> OnClearItemAsObservable { get; }
    void CommonAnimation(AnimationName animationName, bool loop);

    /// <summary>Poses play once, and lead back to the idle.</summary>
    void PoseAnimation(PoseType poseType);
    void PoseAnimation(int position, PoseType poseType);
    void PoseAnimation(CharacterSkeletonData characterSkeletonData, PoseType poseType);
    void RandomPoseAnimation(bool loop);
    void PlayGlowParticle(CharacterSkeletonData characterSkeletonData);
    void PlayIconParticle();
}
