namespace QV.CustomMarker;

public interface ICharacterHeightAdjustNotify
{
    /// <param name="target">A slot of the cut. If it is empty or has no member, the camera fits the main character.</param>
    void AdjustCameraCharacter(string target);
}

public interface IGoalObjectNotify
{
    void SetGoalObject(bool isActive);
}

/// <summary>Is told when the ball has to follow a goalkeeper's hands, and when that ends.</summary>
public interface IGoleiroCutSceneNotify
{
    void OnGoleiroCutSceneEnter();
    void OnSlidingSaveCutSceneEnter();
    void OnSideHandThrowCutSceneEnter();
    void OnGoleiroCutSceneExit();
}

/// <summary>Fits the camera to the height of a member.</summary>
public sealed record CharacterHeightAdjustMarker(string AdjustCharacterTarget = "");

/// <summary>Shows or hides the goals, for a camera that stands inside one.</summary>
public sealed record GoalObjectMarker(bool IsShowGoalObject = true)
{
    public static readonly IReadOnlyList<string> StadiumParts = ["goal"];
}

public sealed record GoleiroCutSceneEnterMarker;

public sealed record SideHandThrowCutSceneEnterMarker;

public sealed record SlidingSaveCutSceneEnterMarker;

/// <summary>Ends any of the three holds of a goalkeeper.</summary>
public sealed record GoleiroCutSceneExitMarker;
