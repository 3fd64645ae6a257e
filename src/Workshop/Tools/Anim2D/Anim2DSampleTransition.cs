/*
 * A test page that shows one painted character twice: at the left in a flat group that keys fade
 * and with a voice, at the right under a sepia filter. The presenter connects the buttons, paints
 * the source, opens both figures from it and at last loads the voice. From then on the components
 * added to the left side work on their own, reading the keys in each frame.
 */
using QV.Anim2D;

namespace QV.Tools;

/// <summary>Always shows everything below it through the same colour filter.</summary>
public sealed class A2DTestPostEffect(Matrix4x4 postEffectMaterial) : ColorFilter(postEffectMaterial);

/// <summary>The key A makes a figure more transparent by a tenth, D less.</summary>
public sealed class Anim2DSampleRenderTexture(FlatGroup renderController) : Component, IFrame
{
    float opacity = 1;

    public void Frame()
    {
        var input = App.Current.Input;
        // The field keeps the value between presses, so that they add up: 0.9 after the first, 0.8
        // after the second.
        if (input.WentDown(Key.A))
            renderController.Alpha = opacity -= 0.1f;
        // One press goes straight back to full opacity, however often A was pressed before.
        if (input.WentDown(Key.D))
            renderController.Alpha = opacity = 1;
    }
}

/// <summary>The keys Z and Y let a figure say a line, with lips that follow the voice.</summary>
public sealed class Anim2DSampleAudio(Figure figure, SoundSource audioMouthInput) : Component, IFrame
{
    public void Frame()
    {
        var input = App.Current.Input;
        if (input.WentDown(Key.Z) || input.WentDown(Key.Y))
            playAudio(stopAudio);
        // While the line runs, the mouth gets the current vowels anew in each frame. After its end
        // this branch is skipped, and the callback closes the mouth.
        if (audioMouthInput.Playback is { IsOver: false } playback)
            figure.Mouth.Open([.. playback.Vowels]);
    }

    /// <param name="callback">Called after the line.</param>
    public void playAudio(Action callback)
    {
        var playback = audioMouthInput.Play();
        // The wait runs as a task of its own, so playAudio returns at once and the frame goes on.
        Run(async token =>
        {
            await Wait.Until(() => playback.IsOver, token);
            callback();
        });
    }

    void stopAudio() => figure.Mouth.Close();
}

public sealed class Anim2DSampleTransition : SceneView
{
    public readonly QVButton Transition = Button("Transition", "コマンドの舞台", "film");
    public readonly QVButton ModelViewer = Button("ModelViewer", "2Dモデルビューア", "person");
    public readonly QVButton Home = Button("Home", "ホーム", "home");
    public readonly SceneObject Plain = Group("Plain");
    public readonly SceneObject Filtered = Group("Filtered");

    protected override SceneObject Build() =>
        Page(
            "Anim2DSampleTransition",
            Plain.At(Left, 0, 0, 840, 756),
            Filtered.At(Right, 0, 0, 840, 756),
            Label("Keys", "A：うすく\nD：もどす\nZ・Y：話す", Face.Lead).At(Center, 0, 0, 240, 150),
            Foot(Across(18, Transition.WithSize(360, 84), ModelViewer.WithSize(390, 84), Home.WithSize(240, 84)).Aligned(0))
                .With(new Canvas { Order = 2 })
        );
}

/// <summary>Small tests with a drawn figure: shown through a texture, speaking, and with a colour filter. They open the larger tools.</summary>
public sealed class Anim2DSampleTransitionPresenter(Anim2DSampleTransition view) : ToolScene("2Dの見本")
{
    const int Speaker = 1;
    const float Zoom = 1.1f;

    protected override async Task Initialize()
    {
        await base.Initialize();
        // The buttons are connected before the painting is awaited, so that the page can be left
        // meanwhile.
        OnTap(view.Transition, static () => Go(SceneConstants.ADVTEST_SCENE));
        OnTap(view.ModelViewer, static () => Go(SceneConstants.ANIM2DSAMPLE_MODEL_VIEWER));
        OnTap(view.Home, static () => Go(SceneConstants.HOME));

        var source = await PaintedFigure.Make(Speaker, (int)Art.People.Clothes.Uniform, Lifetime);
        // Both figures below draw from this one source, so its owner sits on the scene's object
        // and not on either figure.
        Object.Add(new PaintedFigure.Owner(source));
        var flat = new FlatGroup();
        var figure = Make("Figure", new Figure(source) { Zoom = Zoom });
        view.Plain.AddChild(Placement.Group("Layer", Placement.Group("Texture", figure).With(flat)).With(new Canvas { Order = 1 }));
        // The component gets the same flat group that holds the left figure, so a change of its
        // alpha shows there.
        view.Plain.Add(new Anim2DSampleRenderTexture(flat));
        view.Filtered.AddChild(Figure.Open(source, out _, order: 1, Zoom).With(new A2DTestPostEffect(ColorFilter.Sepia)));

        // Takes the speaker's first line with a voice; First throws if there is none.
        var line = DatabaseManager.Instance.CharacterVoiceMasterTable.FindByCharacterId(Speaker).First(static line => line.HasVoice);
        await SoundPlayer.LoadAsyncVoice(line.FileName).WaitAsync(Lifetime);
        var voice = new SoundSource { CueSheet = line.FileName, CueName = line.CueName };
        voice.SetSelector(line.CueSelecta, line.CueSelectaName);
        view.Plain.Add(voice);
        // Added after the voice has loaded, so Z and Y have no effect until the line can be
        // played.
        view.Plain.Add(new Anim2DSampleAudio(figure, voice));
    }
}
