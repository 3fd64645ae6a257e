using Art.World3D;
using QV.Chara;
using QV.CutScene;

namespace QV.MatchResult;

/// <summary>
/// The high touch of a group: the members run up, form a line in front of a camera of their own, and touch the player's hand one after
/// another.
/// </summary>
public sealed class HighTouchModelController(IFinishedMatch match) : SceneView
{
    const int RunUpCut = 9001;
    const int BallId = 50;

    /// <summary>Half the height of the camera's view at the members' distance, in metres.</summary>
    const float HalfHeight = 0.8f;
    const float AreaOffsetX = -3 * HalfHeight;
    const float Distance = 3.2f;
    const float EyeHeight = 1.35f;
    const float MoveSeconds = 0.5f;
    const float BlinkSeconds = 0.1f;
    const float LongestOpenSeconds = 5;

    readonly SceneObject charaRoot = new("Members");
    CharaBody[] bodies = [];
    bool isMoveRightArea;

    public Camera3D WorldCamera { get; } = new() { FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(HalfHeight / Distance)) };
    public IReadOnlyList<HighTouchCutMember> AppearMembers { get; private set; } = [];

    /// <summary>The number of members in the line.</summary>
    public int ShownCount => bodies.Length;

    CutScenePlayer Player => match.CutScenePlayer;

    protected override SceneObject Build() =>
        new SceneObject("HighTouchGroup").AddChild(charaRoot).AddChild(new SceneObject("Camera", WorldCamera) { IsActive = false });

    public void LotteryHighTouch() =>
        AppearMembers = HighTouchGroup.LotteryHighTouch(
            DatabaseManager.Instance,
            ProxyBase.Data!,
            match.StartingMembers,
            match.CheerCharacter,
            App.Current.Random
        );

    /// <summary>Replaces the match's characters by the group, and ends when they have run up.</summary>
    public async Task PlayRunUpCut()
    {
        var generator = Player.GeneratorManager;
        int leagueType = LeagueClassInfo.GetLeagueClassMaster(ProxyBase.User!.LeagueClassId)?.Type ?? 0;
        await generator.InitializePreloadInstances(BallId, leagueType, AppearMembers, null, isClearCharaInstancesCash: true);
        var data = new CutSceneData { ActionMembers = [.. AppearMembers], IsUserSide = true };
        var source = new CutScenePlayer.DirectCutSceneDataSource(new SimpleCutSceneInfo(RunUpCut, CutMotionType.Motion), data, generator);
        bool isOver = false;
        await Player.Play(source, Wrap.Hold, () => isOver = true, isAdjustHeightCamera: true);
        await Wait.Until(() => isOver, Lifetime);
    }

    /// <summary>Ends the cut and places the members in a line in its stadium.</summary>
    public void ShowHighTouchCharacter()
    {
        Player.Stop();
        Player.GeneratorManager.StadiumObject.SafeActive(true);
        bodies =
        [
            .. AppearMembers.Select(member => Player.GeneratorManager.GetCharaInstance(member)?.Get<CharaBody>()).OfType<CharaBody>(),
        ];
        foreach (var (i, body) in bodies.Index())
        {
            body.Object.SetParent(charaRoot);
            // Smaller members stand higher, so that all faces are in the picture.
            body.Transform.LocalPosition = new(
                HighTouchGroup.CalcCharacterPosition(i, bodies.Length, AreaOffsetX),
                1 - body.HeightAjustScale,
                0
            );
            body.Animator.Play("idle");
            body.Head?.SetTimelineFaceWeight(Faces.Of("smile"));
            if (body.Head?.Object.Get<BlinkCtrl>() is not { } eyes)
                continue;
            eyes.Init(BlinkSeconds, 0, LongestOpenSeconds);
            eyes.StartRandom(App.Current.Random.NextSingle());
        }
        WorldCamera.Transform.Look(new(0, EyeHeight, Distance), new(0, EyeHeight, 0));
        WorldCamera.Object.IsActive = true;
    }

    public Task MoveCameraToMainCharacter() => MoveCamera(bodies[0].Transform.LocalPosition.X);

    Task MoveCamera(float x) =>
        WorldCamera.LocalMoveTo(WorldCamera.Transform.LocalPosition with { X = x }, MoveSeconds, Ease.InOutSine).Play(Lifetime);

    public void PlayHighTouchAnimation() => bodies.Foreach(static body => body.Animator.Play("hand_up"));

    /// <summary>Moves a member into view, and returns the hand for the prompt.</summary>
    public async Task<Transform> SetHighTouchPerformer(int modelIndex)
    {
        await Wait.Seconds(MoveSeconds, Lifetime);
        if (modelIndex >= HighTouchGroup.LeftAreaSize(bodies.Length) && !isMoveRightArea)
        {
            isMoveRightArea = true;
            await MoveCamera(WorldCamera.Transform.LocalPosition.X + AreaOffsetX);
        }
        return bodies[modelIndex].BoneOf(Bone.HandL).Transform;
    }

    public void SetHighTouchFinish(int touchIndex)
    {
        bodies[touchIndex].Animator.Play("fist_pump");
        bodies[touchIndex].Head?.SetTimelineFaceWeight(Faces.Of("happy"));
    }
}
