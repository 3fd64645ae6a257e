/*
 * Shows one drawn person at a time, chosen by tabs from a fixed list, with a line of speech and a
 * button for each expression and motion. Show does the main work: it loads the source, clears the
 * stage, opens the new figure and refills both button boxes through Offer. Opener calls it for the
 * first person when the page starts. Actor steers the gaze and disposes the source when its object
 * is destroyed, so a source lives as long as its figure.
 */
using Art.People;
using QV.Anim2D;

namespace QV.Tools;

/// <summary>People who stand, breathe, look at the pointer, speak, and show every expression and motion.</summary>
sealed class FiguresPage : SceneView
{
    /// <summary>
    /// Person is the key into Cast.People, and the order here is the order of the tabs.
    /// </summary>
    static readonly (int Person, Clothes Clothes, string Says)[] People =
    [
        (1, Clothes.Uniform, "まだ間に合う！"),
        (16, Clothes.Uniform, "見てた？ 見てたよね？"),
        (30, Clothes.Training, "マネージャー、こちらです！"),
        (7, Clothes.Casual, "想定の範囲内だよ"),
        (23, Clothes.Casual, "通さぬ"),
        (28, Clothes.Training, "諸君、今日も健康かね"),
    ];

    readonly SceneObject stage = Group("Stage");
    readonly Label says = Label("Says", "", Face.Talk);
    readonly TextPlate name = Band("Name", "");
    readonly SceneObject faces = Group("Faces"),
        motions = Group("Motions"),
        people = Group("People");
    readonly QVButton talk = Button("Talk", "話す", "chat", Kind.Go);
    readonly ToggleGroup group = new();

    protected override SceneObject Build()
    {
        for (int i = 0; i < People.Length; i++)
        {
            // Each lambda needs its own copy. Sharing i would make every tab call Show(6), one
            // past the last of the six entries.
            int at = i;
            var who = Cast.People[People[i].Person];
            // The tab shows the last word of the name, or all of it if there is no space. The
            // first tab starts on, to match Opener's Show(0).
            var tab = Tab(who.Name, who.Name.Split(' ')[^1], group, isOn: i == 0);
            On(tab.Taps, _ => Show(at));
            people.AddChild(tab.At(TopLeft, 0, i * 72, 240, 63));
        }
        // Above the figures, whose canvas has order 1.
        var speech = Panel("Speech", name.At(TopLeft, -18, -27, h: 60), says.At(TopLeft, 48, 54, 660, 60));
        speech.Add(new Canvas { Order = 2 });
        var root = Group(
            "Figures",
            people.At(TopLeft, 60, 186, 240, 460),
            stage.At(Bottom, -210, 0, 760, 900),
            speech.At(BottomLeft, 60, 60, 750, 144),
            Panel("Faces", Band("Name", "表情").At(TopLeft, -18, -27, h: 60), faces.At(TopLeft, 33, 60, 710, 260))
                .At(TopRight, 60, 186, 768, 336),
            Panel("Motions", Band("Name", "しぐさ").At(TopLeft, -18, -27, h: 60), motions.At(TopLeft, 33, 60, 710, 180))
                .At(TopRight, 60, 588, 768, 252),
            talk.At(BottomRight, 60, 48, 330, 96)
        );
        root.Add(new Opener { Open = () => Show(0) });
        return root;
    }

    async Task Show(int at)
    {
        var (person, clothes, words) = People[at];
        // Loaded before the stage is cleared, so the earlier figure stays visible during the wait.
        var source = await PaintedFigure.Make(person, (int)clothes, Lifetime);
        // Destroying a child changes the collection, hence the copy. It also makes the old Actor
        // dispose its source.
        foreach (var old in stage.Children.ToArray())
            old.Destroy();
        var actor = Figure.Open(source, out var figure, order: 1, zoom: 0.78f);
        actor.Add(new Actor { Source = source, Figure = figure });
        stage.AddChild(actor.At(Bottom, 0, 620));
        (name.Text, says.Text) = (Cast.People[person].Name, words);
        Offer(faces, figure.Face.All.Select(static face => face.Name), face => figure.Face.Show(face));
        Offer(motions, figure.Motions.All.Select(static motion => motion.Name), motion => figure.Motions.Play(motion).Forget());
        // The button outlives the figures, so without clearing, a tap would also reach the mouths
        // of those already destroyed.
        talk.Clicked.Clear();
        OnTap(talk, () => figure.Mouth.IsAuto = !figure.Mouth.IsAuto);
    }

    void Offer(SceneObject box, IEnumerable<string> names, Action<string> choose)
    {
        foreach (var old in box.Children.ToArray())
            old.Destroy();
        foreach (var (i, text) in names.Index())
        {
            // The prefix is dropped from the label only; choose still gets the full name, by which
            // the figure knows it.
            var button = Button(text, text.Replace("mtn_", ""), textSize: 21);
            OnTap(button, () => choose(text));
            // Five buttons to a row: i = 7 gives column 2 and row 1, so x = 282 and y = 84.
            box.AddChild(button.At(TopLeft, i % 5 * 141, i / 5 * 84, 135, 66));
        }
    }

    sealed class Opener : Component
    {
        public required Func<Task> Open { get; init; }

        protected override void OnStarted() => Open().Forget();
    }

    /// <summary>Follows the pointer with the eyes, and answers a touch.</summary>
    sealed class Actor : Component, IFrame
    {
        public required FigureSource Source { get; init; }
        public required Figure Figure { get; init; }

        public void Frame()
        {
            var head = Screen.FromWorld(Transform.Position, Object) + new Vector2(0, 130 * Figure.Zoom);
            // The gaze is the distance from the head in units of 60% of the screen height: 324
            // away on a screen 1080 high gives 324 / 648 = 0.5.
            Figure.Gaze.Target = (App.Current.Input.Position - head) / (Screen.Height * 0.6f);
        }

        protected override void OnDestroyed() => Source.Dispose();
    }
}
