namespace QV.CutScene;

/// <summary>The ball of the cuts, with its place in the hands of a goalkeeper of any usual size.</summary>
sealed class CutBall(CutSceneGeneratorManager generator)
{
    static readonly string[] BodySizes = ["1A", "2A", "3A", "4A"];
    static readonly Vector3 Caught = new(-0.013f, 0.046f, -0.007f);
    static readonly Vector3 InOneHand = new(0.0843f, 0.015f, -0.021f);

    /// <summary>Null before the ball has been made.</summary>
    public Transform? Transform =>
        generator
            .GetMatchObjectInstanceDictionary()
            .Values.FirstOrDefault(static thing => thing.Name == CutScenePlayer.BALL_MODEL_NAME)
            ?.Transform;

    public void Place(Vector3 at) => Transform?.LocalPosition = at;

    public void Catch(int characterId) => Hold(characterId, Caught);

    /// <summary>The place of the ball before a throw and after a sliding save.</summary>
    public void TakeInOneHand(int characterId) => Hold(characterId, InOneHand);

    void Hold(int characterId, Vector3 at)
    {
        if (BodySizes.Contains(DatabaseManager.Instance.CharacterMasterTable.FindById(characterId)?.SizeCode))
            Place(at);
    }
}
