/*
 * Builds the models behind the stage's script commands and files the commands in the registry.
 * Register is the entry: it creates the sound presenter, then calls one helper for each group,
 * which makes the models it still needs and passes them to the commands. Commands that start and
 * end the same thing receive the same model object, because that is where their state meets.
 * Register has to run before anything uses Sound, and once per stage, since each run adds another
 * presenter to the stage's object.
 */
using QV.Sound;

namespace QV.ADV;

public sealed partial class AdvStage
{
    /// <summary>There from <see cref="Register"/> on.</summary>
    public AudioSoundPresenter Sound { get; private set; } = null!;

    /// <summary>Files the commands of the stage, for its one script.</summary>
    /// <param name="voiceCueSheet">The sheet of voices that name none.</param>
    /// <param name="advanceMessage">Lets the message window go on after a caption.</param>
    public void Register(
        IScriptCommandManager registry,
        ISoundPlayer soundPlayer,
        TextAreaController messages,
        string voiceCueSheet,
        Action advanceMessage
    )
    {
        Title.SoundPlayer = soundPlayer;
        // Has to come before RegisterSound, whose model is given this presenter; the other way
        // round it would be given null.
        Sound = Object.Add(new AudioSoundPresenter(Characters, soundPlayer, messages));
        RegisterPeople(registry, new(Characters, messages.TextAreaTerminalConditioner));
        // LegacyCommands passes on the same Pictures model, so older and newer picture commands
        // work on one state.
        RegisterPictures(registry, Pictures);
        RegisterSound(registry, new(Sound, voiceCueSheet));
        RegisterFades(registry);
        RegisterEffects(registry);
        // Each new(...) builds a separate object. The three share Caption and the advanceMessage
        // callback, but nothing that one of them keeps for itself.
        registry.Register(
            new TitleAnimationCommand(Title),
            new ContinueAnimationCommand(new(Caption, advanceMessage)),
            new EndAnimationCommand(new(Caption, advanceMessage)),
            new WordTelopCommand(new(Caption, advanceMessage))
        );
    }

    void RegisterPeople(IScriptCommandManager registry, Anim2dCharacterModel model)
    {
        // The type names do not matter to scripts, as the runner finds a command by its
        // CommandName. A command left out of these lists is reported as "is no command", and
        // ScriptCommandManager silently drops one whose keyword is already taken, whatever its
        // case.
        registry.Register(
            new anim2dCharacter(model),
            new Anim2dPosition(model),
            new Anim2dScale(model),
            new Anim2dAnimation(model),
            new A2DFaceExpression(model),
            new A2DEyeBlinkCommand(model),
            new A2DLookAtCommand(model),
            new Anim2dUpdateCommand(model),
            new Anim2DAutoMouthCommand(model),
            new Anim2DSpeaker(model),
            new Anim2DShakeCommand(model),
            new Anim2DShakeStopCommand(model),
            new Anim2dFadeIn(model),
            new Anim2dFadeOut(model),
            new Anim2dMaskCommand(model),
            new Anim2dOrderCommand(model),
            new Anim2dUnLoadCommand(model),
            new Anim2dMobCharacter(model),
            new Anim2dCheekCommand(model),
            new Anim2dSunglassCommand(model),
            new A2DIsLipSyncCommand(model),
            new Anim2DSetActiveCommand(model),
            new Anim2dKatyushaCommand(model),
            new Anim2DLipSyncValueCommand(model),
            new Anim2dGlassesCommand(model),
            new Anim2dAssetBundleUnLoadCommand(model)
        );
        var zoom = new ZoomModel(Zoom);
        registry.Register(new Anim2dZoomCommand(zoom), new Anim2dZoomOutCommand(zoom));
        var order = new AdvAnim2DRenderOrderModel(Layers);
        registry.Register(new AdvAnim2DRenderOrderCommand(order), new AdvAnim2DRenderOrderResetCommand(order));
        // All five cut-in commands share this model; with one each, the off commands would not see
        // the state of the on commands.
        var cutIn = new CutInModel(CutIn);
        registry.Register(
            new CutInOnCommand(cutIn),
            new CutInOffCommand(cutIn),
            new CutInLinkOnCommand(cutIn),
            new CutInLinkSecondOnCommand(cutIn),
            new CutInLinkOffCommand(cutIn)
        );
    }

    void RegisterPictures(IScriptCommandManager registry, GraphicObjectModel model)
    {
        registry.Register(
            new SpriteCommand(model),
            new TwoCharacterCommand(model),
            new TwoScaleCommand(model),
            new TwoPositionCommand(model),
            new TwoFaceCommand(model),
            new TwoBackgroundCommand(model),
            new TwoEmoticonCommand(model),
            new TwoCommand(model),
            new TwoLayerCommand(model),
            new TwoShowCommand(model),
            new TwoHideCommand(model),
            new TwoEffectBackgroundCommand(model),
            new TwoEffectCommand(model),
            new TwoComicIconCommand(model)
        );
        // Two models are given the one ShakeTarget, each with its own stop command:
        // ShakeStopCommand gets only jitter and Tw2DShakeStopCommand only tremble, so the stop has
        // to match the kind of shake.
        var jitter = new ShakeModel(ShakeTarget);
        var tremble = new TwShakeModel(ShakeTarget);
        registry.Register(
            new ShakeCommand(jitter),
            new ShakeStopCommand(jitter),
            new Tw2DShakeCommand(tremble, model),
            new Tw2DShakeStopCommand(tremble)
        );
    }

    /// <summary>
    /// The ten commands hold one model, which also carries the voice sheet given to Register. A
    /// command with a model of its own would be cut off from what the others change.
    /// </summary>
    static void RegisterSound(IScriptCommandManager registry, AudioSoundModel model) =>
        registry.Register(
            new AudioMusicCommand(model),
            new AudioSECommand(model),
            new AudioVoiceCommand(model),
            new AudioMusicStopCommand(model),
            new AudioSEStopCommand(model),
            new AudioVoiceStopCommand(model),
            new AudioMusicPauseCommand(model),
            new AudioSEPauseCommand(model),
            new AudioVoicePauseCommand(model),
            new AudioVoiceSetCueSheetCommand(model)
        );

    void RegisterFades(IScriptCommandManager registry)
    {
        var fade = new FadeModel(Fades);
        // The two fade image commands get a model of their own over fadeImage; the other fades
        // share the one over Fades.
        var image = new FadeImageModel(fadeImage);
        registry.Register(
            new FadeCommand(fade),
            new MaskFadeCommand(fade),
            new MaskFadeOutCommand(fade),
            new CrossFadeBackgroundCommand(fade),
            new TransitionFadeOutCommand(fade),
            new TransitionFadeInCommand(fade),
            new FadeImageOnCommand(image),
            new FadeImageOffCommand(image)
        );
    }

    void RegisterEffects(IScriptCommandManager registry)
    {
        var icons = new ComicIconParticleModel(comicIcons);
        // The main camera comes first, then one camera object for each value of EAdvAnim2DLayer,
        // so two layers would give three entries. The array is filled once, at registration: a
        // camera exchanged later is not picked up, and a new enum value needs a camera that
        // GetCamera can return. Both image effect commands get this same array, so switching off
        // covers the same cameras as switching on.
        SceneObject[] cameras = [mainCamera, .. Enum.GetValues<EAdvAnim2DLayer>().Select(layer => Layers.Cameras.GetCamera(layer).Object)];
        registry.Register(
            new AdvTwoEffectCommand(Particles),
            new AdvTwoEffectEndCommand(Particles),
            new ComicIconParticleCommand(icons),
            new ComicIconParticleEndCommand(icons),
            new ImageEffectCommand(cameras),
            new ImageEffectOffCommand(cameras)
        );
    }
}
