using QV.Chara;
using QV.CustomMarker;
using QV.Sound;
using QV.Timeline;
using R3;

namespace QV.CutScene;

// What cut motions, tracks and markers read from the player while they play, and what they call back.
public sealed partial class CutScenePlayer : ISoundTrackCallback
{
    public const string BALL_MODEL_NAME = "qv_ball_50";
    static readonly string[] BodySizes = ["1A", "2A", "3A", "4A"];
    static readonly Vector3 BallCatchBallOffset = new(-0.013f, 0.046f, -0.007f);
    static readonly Vector3 SideThrowBallOffset = new(0.0843f, 0.015f, -0.021f);
    static readonly Vector3 SlidingBallOffset = SideThrowBallOffset;

    readonly List<ICutSceneMember> cacheBindCharaList = [];
    readonly Subject<Unit> readyCutBind = new();
    readonly Subject<MatchVoiceMarker> matchVoiceMarker = new();

    /// <summary>The hidden parent of characters and objects that are in no cut.</summary>
    public SceneObject? CutSceneObjectPool { get; private set; }

    /// <summary>The members of the cut motions that have started in this play.</summary>
    public IReadOnlyList<ICutSceneMember> CacheBindCharaList => cacheBindCharaList;
    public CutMotionController? CurrentCutMotionController { get; private set; }

    /// <summary>Its sound player plays the cuts' sounds, and an <see cref="IUIDirector"/> on its object gets their cues.</summary>
    public IPlayingScene? PlayingScene
    {
        get;
        set => TransitionController.SetSoundPlayer((field = value)?.SoundPlayer);
    }

    public ISoundPlayer? SoundPlayer => PlayingScene is { IsDestroyed: false } scene ? scene.SoundPlayer : null;
    public SpeakerLips Lips { get; } = new();
    public bool IsAdjustHeightCamera { get; private set; }
    public bool IsSoundPlay { get; set; } = true;

    /// <summary>Fires each time a cut motion has been bound.</summary>
    public Observable<Unit> OnReadyCutBind => readyCutBind;

    // ---- set by a match

    public bool IsSecondHalf { get; set; }

    /// <summary>The member who speaks the voice clips of a special technique.</summary>
    public ICutSceneMember? CheerMember { get; set; }
    public bool IsStopPlayMarkerVoice { get; set; }
    public bool IsStopPlaySpecialSkillVoice { get; set; }

    /// <summary>Picks the speaker and line of a voice marker from a cut motion's members by slot.</summary>
    public Func<MatchVoiceMarker, IReadOnlyDictionary<string, ICutSceneMember>, MarkerVoice?> ChooseVoice { get; set; } = MarkerVoice.Any;

    /// <summary>Fires when a voice marker is reached, before its line is spoken: for word bubbles and expressions.</summary>
    public Observable<MatchVoiceMarker> OnMatchVoiceMarker => matchVoiceMarker;

    internal void Reached(MatchVoiceMarker marker) => matchVoiceMarker.OnNext(marker);

    public void ResetPoolObject() => CutSceneObjectPool = null;

    public void SetCutMotionCharaData(CutMotionController controller)
    {
        CurrentCutMotionController = controller;
        readyCutBind.OnNext(Unit.Default);
        if (CutMotionLoader.RowOf(controller.CutPlayMotionInfo) != null)
            cacheBindCharaList.AddRange(controller.CutPlayMemberDic.Values);
    }

    public void CharacterHeightAdjust(bool isAdjust)
    {
        foreach (var member in CurrentCutMotionController?.CutPlayMemberDic.Values ?? [])
            GeneratorManager.GetCharaInstance(member)?.Get<CharaBody>()?.AdjustHeight(isAdjust);
    }

    public void OnPlaySound(string cutSheet, string cutName, IReadOnlyDictionary<string, string>? selector)
    {
        if (!IsSoundPlay || SoundPlayer is not { } sound)
            return;
        sound.LoadSe(cutSheet).Forget();
        sound.PlaySe(cutSheet, cutName, selector);
    }

    // ---- the ball in a goalkeeper's hands

    public void OnGoleiroCutSceneEntered(int goleiroCharacterId) => HoldBall(goleiroCharacterId, BallCatchBallOffset);

    public void OnSideHandThrowCutSceneEnter(int goleiroCharacterId) => HoldBall(goleiroCharacterId, SideThrowBallOffset);

    public void OnSlidingSaveCutSceneEnter(int goleiroCharacterId) => HoldBall(goleiroCharacterId, SlidingBallOffset);

    void HoldBall(int characterId, Vector3 offset)
    {
        if (BodySizes.Contains(DatabaseManager.Instance.CharacterMasterTable.FindById(characterId)?.SizeCode))
            SetBallLocalPosition(offset.X, offset.Y, offset.Z);
    }

    public void SetBallLocalPosition(float x, float y, float z) => TryGetBallTransform()?.LocalPosition = new(x, y, z);

    public void ResetBallLocalPosition() => SetBallLocalPosition(0, 0, 0);

    public Transform? TryGetBallTransform() =>
        GeneratorManager.GetMatchObjectInstanceDictionary().Values.FirstOrDefault(static thing => thing.Name == BALL_MODEL_NAME)?.Transform;

    protected override void OnDestroyed()
    {
        ResetPoolObject();
        readyCutBind.Dispose();
        matchVoiceMarker.Dispose();
    }
}
