using R3;

namespace Performances;

/// <summary>A place whose people a screen can replace and pose.</summary>
public interface IChangePlayer
{
    /// <summary>Others stand there now, or a run in or out has ended.</summary>
    Observable<Unit> OnCharacterChangedAsObservable { get; }

    void InitializeCharacter(IReadOnlyList<CharacterSkeletonData> people);
    void ReloadAllCharacters(IReadOnlyList<CharacterSkeletonData> people);
    void DeleteAllCharacters();
    void EnterCharacter(CharacterSkeletonData data);
    void LeaveCharacter(CharacterSkeletonData data);
    void LeaveCharacterMotion();
    void PoseAnimation(CharacterSkeletonData data, PoseType pose, bool loop, bool toIdle);
    void PoseAnimation(Character? character, PoseType pose, bool loop, bool toIdle);
    void PoseAnimation(PoseType pose, bool loop);
    void RandomPoseAnimation(bool loop);
    void Run();
}
