/*
 * Runs stage scripts picked from a bar of buttons. Play replaces the stage, builds a fresh
 * registry with commands bound to that stage, and hands the script to Continue, which parses and
 * runs it. Continue can also be called alone to add to the current stage, but only after a Play.
 * The pause button works through the static RuntimeScriptCommandRunner, which is reset when the
 * scene goes.
 */
using QV.ADV;

namespace QV.Tools;

/// <summary>For developers: plays short scripts on a story stage without a message window.</summary>
public sealed class StagePlayground : QVSceneBase
{
    /// <summary>An additional command for features that no story command uses.</summary>
    sealed class Extra(string keyword, Func<CommandData, Task> run) : StageCommand(keyword, run);

    readonly AdvSceneController story = new();
    AdvStage? stage;

    /// <summary>
    /// Play sets the stage before it returns its task, so this is usable as soon as Play has been
    /// called, even while the script still runs.
    /// </summary>
    public AdvStage Stage => stage ?? throw new InvalidOperationException("No script was played yet");
    public ScriptCommandManager Registry { get; private set; } = new();
    public TextAreaController? Messages { get; private set; }
    public ScriptFaults Faults { get; private set; } = new("sample");

    protected override async Task Initialize()
    {
        Object.Add(story).OnInit(SceneAssetManager!);
        // Ten samples fit the bar: ten buttons of 180 and nine gaps of 6 make 1854 of 1860.
        var samples = Across(6, [.. StageSamples.All.Select(Offer)]).At(Edge.Bottom, 0, 24, 1860, 78);
        var hold = Button("Hold", "一時停止", textSize: 24);
        OnTap(hold, () => Hold(hold));
        Object.AddChild(
            Placement.Group("Controls", samples, hold.At(Edge.TopRight, 30, 24, 198, 78)).With(new Canvas { Order = CanvasOrder.Bars })
        );
        // The opening plays during the fade, and Initialize ends only when both are done.
        await Task.WhenAll(PracticeSceneFadeManager.Instance.FadeIn(), Play(StageSamples.Opening));
    }

    /// <summary>Pauses the running sample before its next command, or continues it.</summary>
    static void Hold(QVButton button)
    {
        // The button's Kind is itself the paused state. The condition given to WaitStep reads it
        // anew whenever it is asked, so a second tap lets the script go on.
        button.Kind = button.Kind == Kind.On ? Kind.Plain : Kind.On;
        RuntimeScriptCommandRunner.WaitStep(() => button.Kind == Kind.On);
    }

    protected override void OnDestroyed()
    {
        // The runner is reached through static calls, so what it was given, such as the condition
        // that holds the button, could otherwise outlast this scene.
        RuntimeScriptCommandRunner.Reset();
        base.OnDestroyed();
    }

    INode Offer((string Name, string Script) sample)
    {
        var button = Button(sample.Name, sample.Name, textSize: 24);
        // Opening and sample are joined into one script, so the sample can count on the background
        // and the two people being there. The tap does not wait for the end.
        OnTap(button, () => Play(StageSamples.Opening + sample.Script).Forget());
        return button.WithSize(180, 78);
    }

    /// <summary>Plays a script on an empty stage, and cancels the running one.</summary>
    public Task Play(string script)
    {
        // The old script runs on the old stage's Lifetime, so destroying that stage is what stops
        // it. At the first call there is none.
        stage?.Object.Destroy();
        var plainTitle = new TitleAnimationPresenter();
        Object.AddChild((stage = new()).Open().AddChild(plainTitle.Open().With(new Canvas { Order = AdvSceneView.WindowOrder })));
        // The commands below hold parts of one stage, so a new stage needs a new registry. Keeping
        // the old one would leave commands that point to destroyed parts.
        Registry = new();
        Faults = new("sample");
        // Messages is assigned inside the argument list, so each Play also gets its own text
        // controller.
        stage.Register(Registry, SoundPlayer, Messages = new(new TextAreaVoiceDisableTerminalConditioner()), "", static () => { });
        LegacyCommands.RegisterPictures(Registry, stage.Pictures);
        Registry.Register(
            new TwShakeCommand(new(stage.ShakeTarget)),
            new WaitCommand(),
            new Extra("talk", _ => Now(stage.Characters.OnSetLipsync)),
            new Extra("plainTitle", data => plainTitle.UpdateTitleAnimation(TitleAnimationModel.Read(data))),
            new Extra("darken", data => Now(() => stage.Pictures.SetDarkness(data.GetId(), data.GetValue()))),
            new Extra("tint", data => Picture(data).UpdateColor(data.GetColor())),
            new Extra("restore", data => Picture(data).UpdateBackground(data, Picture(data).Sprite)),
            new Extra("conceal", data => Now(() => stage.Layers.SetAnim2DFadeIn(stage.Characters.GetA2DModel(data.GetId())!, Color.Clear))),
            new Extra("paths", data => stage.Caption.Show(Paths(data.GetCharacterId(), data.GetAnimation()), 1, isMask: false)),
            new Extra(
                "swell",
                data => Picture(data).Presenter!.UpdateCharacterComicIcon(data.GetDuration(), data.GetValue(), new(0, 240), Color.White)
            ),
            new Extra("glide", Glide),
            new Extra("figures", data => stage.Caption.Show(Figures(data.GetId()), 2, isMask: false)),
            new Extra("viewer", _ => Now(stage.OnCameraViewer)),
            new Extra("moveParticle", stage.Particles.UpdatePosition),
            new Extra("ramp", data => Now(() => stage.ShakeTarget.Add(new Grayscale(Tone.Ink, data.GetColor(), data.GetValue())))),
            new Extra("clearPeople", _ => Now(stage.Characters.UnLoadAnim2dModel)),
            new Extra("clearPictures", _ => Now(stage.Pictures.ClearModel))
        );
        // Comes last, because the runner made there takes the Registry and Faults that were just
        // filled.
        return Continue(script);
    }

    /// <summary>Plays a script on the current stage.</summary>
    public Task Continue(string script)
    {
        // Line breaks are removed before parsing, since the samples use them only for layout: two
        // commands on separate lines become "[shakeStop][talk]" with nothing between them. A stage
        // must exist, because the run below is bound to its Lifetime.
        var runner = new ScriptCommandRunner(
            Registry,
            new CommandController(new TextParser().Parse(script.ReplaceLineEndings(""))),
            Faults
        );
        runner.Prepare();
        // Registered before Run, so that the static side already knows this runner when its first
        // command starts.
        RuntimeScriptCommandRunner.Register(runner);
        return runner.Run(Stage.Lifetime);
    }

    /// <summary>
    /// A script must create the picture under this id first. For an unknown id the result is null
    /// despite the mark, and the command fails where it uses it.
    /// </summary>
    SpriteModel Picture(CommandData command) => Stage.Pictures.GetSpriteModel(command.GetId())!;

    /// <summary>
    /// Moves and scales one person at once over the same duration. The command ends when both are
    /// finished, and each is bound to the performer's lifetime.
    /// </summary>
    Task Glide(CommandData command)
    {
        var performer = Stage.Characters.GetA2DModel(command.GetId())!.CharacterPerformer;
        float seconds = command.GetDuration();
        return Task.WhenAll(
            performer.TwUpdatePosition(command.GetPosition2(), seconds).Play(performer.Lifetime),
            performer.TwUpdateScale(command.GetScale(), seconds).Play(performer.Lifetime)
        );
    }

    static string Paths(string key, string motion) =>
        $"{AdvAnim2DCharacterConfig.GetPreafaPath(key)}\n{AdvAnim2DCharacterConfig.GetMotionPath(key, motion)}";

    /// <summary>
    /// Puts computed values into a caption so that they can be checked by eye: the zoom scale of
    /// the person and two cut-in positions on the first line, a background path on the second.
    /// </summary>
    string Figures(string id) =>
        $"{Stage.Zoom.Get(id).Scale} {CutInPresenter.GetTypeLeftBgPositon(default)} {CutInPresenter.GetTypeRightBgPositon(default)}\n{TwoBackgroundCommand.GetAssetPath("bay")}";

    /// <summary>
    /// Fits an immediate change to the task that a command must return. The change is complete
    /// before the task is handed back, so the next command sees its result.
    /// </summary>
    static Task Now(Action change)
    {
        change();
        return Task.CompletedTask;
    }
}
