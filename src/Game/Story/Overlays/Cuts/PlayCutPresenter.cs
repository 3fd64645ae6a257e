/*
 * Spawns a cut's members and loads its motion in OnCutPrepare, then plays the prepared cut in
 * OnCutCreate, drawn into one shared texture that the cut-in band shows. The first preparation
 * makes the player, so a cut must have been prepared before it can be created. Playing links the
 * steps: OnCutCreate sets it, OnComplete clears it, and a waiting OnCutCreate returns once it no
 * longer holds its own cut. OnStart shows the band, the stadium and the motes; OnComplete starts
 * to close the band, and what surrounds the cut is hidden only when the band reports its end.
 */
using System.Globalization;
using Art.World3D;
using QV.Common;
using QV.CutScene;
using QV.Match;

namespace QV.ADV;

/// <summary>Prepares and plays the 3D cuts of a story. They play in the gym, and are drawn into a texture.</summary>
public sealed class PlayCutPresenter : SceneView
{
    public const string SoundSheet = "Se_Cut";
    const string CARD_PREFIX = "20001";
    const int StoryLeague = 99;
    const float BACKGROUND_EFFECT_SCALE_Y = 0.3f;

    /// <summary>The background effect: motes that rise from the floor.</summary>
    static readonly ParticleKind Motes = new(SparkShape.Glow, 160, 3, Color.Parse("#FFE9A8"), Color.White)
    {
        Loops = true,
        Room = new(16, 20, 30),
        Speed = new(0, 2, 0),
        Size = 0.12f,
        LastSize = 0.04f,
    };

    /// <summary>
    /// Pairs the motions to play with the members of both sides, so that OnCutCreate needs no
    /// further lookup.
    /// </summary>
    public sealed record PreparedCut(CutSceneInfo Info, CutSceneData Data);

    readonly ADVCutInPerformer cutInPerformer = new();
    readonly CutSceneRenderTexture renderTexture = new();
    SceneObject? backgroundEffect;
    QVSceneBase? sceneBase;
    /// <summary>
    /// What SetFps returned when a cut raised the rate, or null while there is nothing to restore.
    /// It is filled only when null, so a cut that replaces a playing one keeps the rate from before
    /// the first.
    /// </summary>
    int? frameRateBefore;

    /// <summary>Null until the first preparation: most stories have no cut.</summary>
    public CutScenePlayer? Player { get; private set; }

    /// <summary>The cut that is playing, if any.</summary>
    public PreparedCut? Playing { get; private set; }

    protected override SceneObject Build() => Group("PlayCut", cutInPerformer).With(renderTexture);

    protected override void OnCreated() => On(cutInPerformer.OnCompleteEnd, _ => OnBandClosed());

    /// <summary>
    /// Must come before the first preparation: CreatePlayer hands the scene to the player once, and
    /// a later call does not reach it.
    /// </summary>
    public void SetSceneBase(QVSceneBase scene) => sceneBase = scene;

    /// <summary>Spawns the members and loads the cut motion.</summary>
    /// <exception cref="ScenarioException">A card, a technique or the cut is missing.</exception>
    public async Task<PreparedCut> OnCutPrepare(PlayCutModel model)
    {
        var data = new CutSceneData();
        // The joined list and the two lists in data hold the same member objects, so the generator
        // prepares the very members that the play later reads from data.
        var members = CreateCutMemberList(model, data);
        // Like the member list, this throws when master data is missing, and so before a player
        // and a stadium are made for nothing.
        var info = CreateCutSceneData(model);
        // Preparations must run one after another, as PlayCutCommand chains them: Player is
        // assigned before its stadium has been painted, so an overlapping call would go on with a
        // half-made player.
        var player = Player ?? await CreatePlayer();
        await player.GeneratorManager.InitializePreloadInstances(
            model.BallId,
            StoryLeague,
            members,
            AdvSceneController.Instance!.SceneAssetManager
        );
        // A result whose second part is null counts as a missing cut, and one such motion fails
        // the whole preparation.
        foreach (var motion in info.CutMotionList)
            if (await player.LoadCutMotion(motion, addRefCountFlag: true) is (_, null))
                throw new ScenarioException("there is no such cut");
        return new(info, data);
    }

    async Task<CutScenePlayer> CreatePlayer()
    {
        var player = Player = new CutScenePlayer
        {
            isCache = false,
            IsUseVoiceMaker = false,
            IsStopPlayMarkerVoice = true,
            IsStopPlaySpecialSkillVoice = true,
        };
        // The player is added to the scene itself and not below this view, which is why
        // OnDestroyed has to destroy it separately.
        Object.Scene!.Add(player.Open());
        player.PlayingScene = sceneBase;

        var stadium = player.GeneratorManager.StadiumObject = StadiumScene.Make(Court.Gym);
        player.Object.AddChild(stadium);
        await player.GeneratorManager.Stadium!.Painted;
        // This view may have gone during the wait. The preparation then ends as cancelled, which
        // PlayCutCommand does not log as a cut left out.
        Lifetime.ThrowIfCancellationRequested();
        // Hidden until OnStart shows it for a cut.
        stadium.IsActive = false;
        return player;
    }

    /// <summary>
    /// Fills both sides of data and returns them joined, the acting side first. Acting character 7
    /// and blocker 12, without assistants, give one member on each side.
    /// </summary>
    static List<ICutSceneMember> CreateCutMemberList(PlayCutModel model, CutSceneData data)
    {
        Add(data.ActionMembers, model.ActionCharaId, model.IsGoleiro);
        Add(data.ActionMembers, model.ActionAssistCharaId);
        Add(data.BlockMembers, model.BlockCharaId);
        // In the cuts that were made for stories he keeps the goal.
        Add(data.BlockMembers, model.BlockAssistCharaId, isGoleiro: model is { IsCommonCut: false, MotionId: >= 1 });
        return [.. data.ActionMembers, .. data.BlockMembers];

        void Add(List<ICutSceneMember> side, int number, bool isGoleiro = false)
        {
            // The "is var" pattern matches whatever CardOf returns and only names it. Number 0 is
            // skipped before the lookup, while a number without a card throws instead of leaving
            // the member out.
            if (number > 0 && CardOf(number) is var card)
                side.Add(new SimpleCutSceneMember(card, isGoleiro, model.IsCaptainChara(card.Id)));
        }
    }

    /// <summary>
    /// The number is padded to three digits and put behind the prefix: 7 gives the id 20001007.
    /// Text that does not fit an int, as with a number of six digits, is treated like a missing
    /// card.
    /// </summary>
    static CardMaster CardOf(int number) =>
        int.TryParse($"{CARD_PREFIX}{number:D3}", CultureInfo.InvariantCulture, out int id)
        && DatabaseManager.Instance.CardMasterTable.FindById(id) is { } card
            ? card
            : throw new ScenarioException($"the character {number} has no card");

    /// <summary>
    /// A motion id of 1 or more names the cut directly: a common cut by its number, a story's cut
    /// by a padded name, so that 42 gives "qv_adv_00042". Below 1 the acting character must have a
    /// card, since his techniques are looked up through it.
    /// </summary>
    static CutSceneInfo CreateCutSceneData(PlayCutModel model)
    {
        if (model.MotionId >= 1)
            return model.IsCommonCut
                ? new SimpleCutSceneInfo(model.MotionId, CutMotionType.Motion)
                : new SimpleCutSceneInfo($"qv_adv_{model.MotionId:D5}", CutMotionType.Adv);
        // The random pick is made once, while preparing, so a command that runs again in a loop
        // shows the same technique.
        var techniques = DatabaseManager.Instance.TechniqueSpecialMasterTable.FindByCharacterId(CardOf(model.ActionCharaId).CharacterId);
        return new SkillCutSceneInfo(
            techniques.ToArray().RandomElementAt()?.ResourceName
                ?? throw new ScenarioException($"the character {model.ActionCharaId} has no special technique")
        );
    }

    /// <summary>Ends when the cut has played, or when another takes its place. A cancelled cut stops.</summary>
    public async Task OnCutCreate(PlayCutModel model, PreparedCut cut, CancellationToken lifetime)
    {
        var player = Player!;
        // A start of -1 becomes 0 and an end of -1 becomes 1, so a cut without times plays whole.
        // With 0.25 and 0.5 only its second quarter plays.
        var option = new CutScenePlayer.PlayOption(Math.Max(model.StartTime, 0), model.EndTime >= 0 ? model.EndTime : 1)
        {
            WrapMode = model.ContinuePlayCut ? Wrap.Hold : Wrap.None,
        };
        // A cut that still plays is drawn into the texture.
        if (Playing == null)
            renderTexture.Init();
        // Replacing the former cut here ends the wait of its OnCutCreate.
        Playing = cut;
        // Two seconds after a touch the window would fall to its idle rate, in the middle of a shot.
        frameRateBefore ??= ScreenController.SetFps((int)ScreenController.InGameFps);
        try
        {
            // The first motion decides about the camera's height for the whole cut, so the motion
            // list must not be empty.
            await player.Play(
                new CutScenePlayer.DirectCutSceneDataSource(cut.Info, cut.Data, player.GeneratorManager),
                option,
                OnComplete,
                model.CutSceneCameraDepth,
                isAdjustHeightCamera: cut.Info.CutMotionList[0].CutMotionType != CutMotionType.TechniqueSpecial,
                renderTexture.GetRenderTexture(),
                OnStart
            );
            await Wait.Until(() => Playing != cut, lifetime);
        }
        finally
        {
            // After a normal end Playing is null, and after a replacement it holds another cut,
            // which must not be stopped from here. It is still this cut when the wait was
            // cancelled or Play threw.
            if (Playing == cut && IsRunning)
                OnCutSkip();
        }
    }

    void OnStart()
    {
        cutInPerformer.Begin(renderTexture.GetRenderTexture());
        Player!.GeneratorManager.StadiumObject!.IsActive = true;
        SetBackgroundEffect();
    }

    /// <summary>
    /// Reached at the cut's own end and through OnCutSkip. The stadium and the motes are left alone
    /// here, so that they do not vanish while the band is still closing.
    /// </summary>
    void OnComplete()
    {
        cutInPerformer.End();
        Player!.ReleaseRenderTexture();
        Playing = null;
        RestoreFrameRate();
    }

    /// <summary>
    /// May run twice, from OnComplete and then from OnDestroyed; clearing the field makes the
    /// second call do nothing.
    /// </summary>
    void RestoreFrameRate()
    {
        if (frameRateBefore is { } rate)
            ScreenController.SetFps(rate);
        frameRateBefore = null;
    }

    /// <summary>Hides what surrounds the cut. The stadium stays while the last frame is held.</summary>
    void OnBandClosed()
    {
        backgroundEffect?.IsActive = false;
        Player!.GeneratorManager.StadiumObject!.IsActive = Player.GetDirector().IsPlaying;
    }

    void OnCutSkip()
    {
        Player!.Stop();
        OnComplete();
    }

    /// <summary>
    /// The motes are made for the first cut and afterwards only switched on and off. They hang
    /// below the player's director, so the player must exist. Scaled to 0.3 in height, their room
    /// of 20 units takes up 6.
    /// </summary>
    void SetBackgroundEffect()
    {
        if (backgroundEffect == null)
        {
            backgroundEffect = new("BackgroundEffect", new Particles(Motes) { Age = Motes.Life });
            Player!.GetDirector().Object.AddChild(backgroundEffect);
            backgroundEffect.Transform.LocalScale = new(1, BACKGROUND_EFFECT_SCALE_Y, 1);
        }
        backgroundEffect.IsActive = true;
    }

    /// <summary>
    /// The frame rate is not this view's own, so it must be given back even when the view goes in
    /// the middle of a cut. Without a prepared cut there is no player to destroy.
    /// </summary>
    protected override void OnDestroyed()
    {
        RestoreFrameRate();
        Player?.Tree?.Destroy();
    }
}
