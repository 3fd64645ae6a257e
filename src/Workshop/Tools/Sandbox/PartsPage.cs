/*
 * Tries out small widgets in three panels: number displays, animated shapes and touch controls. In
 * the first, a single count is the source for counter, slide bar, experience gauge and bonus, and
 * Set is the one place that changes it and refreshes them. Pictures prepares components that
 * OnStarted sets in motion later, so Build has to come first. In the third, the handlers made in
 * Press report to one label through Say, while Change links a toggle to a pair of labels.
 */
using Art.Interface;
using Performances;
using R3;

namespace QV.Tools;

/// <summary>Smaller widgets of the screens in use.</summary>
sealed class PartsPage : SceneView
{
    /// <summary>
    /// Upper limit of the count; the plus and maximum buttons are masked when it is reached.
    /// </summary>
    const int Most = 10;
    /// <summary>
    /// Experience already owned, on the gauge's scale of 0 to 100. A step of the count adds Each to
    /// it.
    /// </summary>
    const int Owned = 35;
    const int Each = 9;
    readonly CounterUI counter = new();
    readonly SlideBar slide = new();
    readonly LevelExpGauge experience = new();
    readonly PointFontImageView bonus = new();
    readonly Label said = Label("Said", "さわってみてください", Face.Lead);
    readonly FocusFrontTabView tabs = new() { TabWidth = 180 };
    readonly Image glow = Image("Glow", Parts.Dot, Tone.Lemon);
    /// <summary>
    /// A field, unlike the other corners, because OnStarted moves it after Pictures has put it into
    /// the shape.
    /// </summary>
    readonly DeformationImageVertex corner = Corner(60, -96);
    int count;

    protected override SceneObject Build() =>
        Group(
            "Parts",
            Numbers().At(TopLeft, 60, 174, 570, 846),
            Pictures().At(TopLeft, 660, 174, 570, 846),
            Touches().At(TopLeft, 1260, 174, 600, 846)
        );

    // ---- numbers and what shows them

    SceneObject Numbers()
    {
        var medals = new MedalDetailView();
        medals.SetValue(320, 960);
        var price = new PayItemTemplate();
        price.SetHaveNumText("1,280");
        // The range and the owned part are set before the first call of Set, which adds the
        // preview on top of them.
        experience.SetExpGaugeParameter(0, 100);
        experience.CardExp = Owned;
        Set(3);
        // The handlers may ask for a value outside the range, since Set clamps it.
        counter.OnPlusBtnClickAsObservable().Subscribe(_ => Set(count + 1));
        counter.OnMinusBtnClickAsObservable().Subscribe(_ => Set(count - 1));
        counter.OnMaxBtnClickAsObservable().Subscribe(_ => Set(Most));
        return Panel(
            "Numbers",
            Band("Name", "数").At(TopLeft, -18, -27, h: 60),
            counter.At(Top, 0, 75, 420, 72),
            Label("Slide", "つかう分", Face.Small, Tone.Muted).At(TopLeft, 48, 186, 400, 36),
            slide.At(TopLeft, 48, 231, 474, 30),
            Label("Experience", "経験値", Face.Small, Tone.Muted).At(TopLeft, 48, 300, 400, 36),
            experience.At(TopLeft, 48, 345, 474, 30),
            bonus.At(TopLeft, 48, 420, 474, 84),
            medals.At(Top, 0, 540, 474, 150),
            price.At(BottomRight, 48, 48, 240, 54)
        );
    }

    /// <summary>
    /// A count of 3 gives a slide value of 0.3, added experience of (35 + 27) / 100 = 0.62 and a
    /// bonus of 450. From 8 on, 35 + 72 = 107 is cut to 100, so the gauge stays full while the
    /// bonus still grows.
    /// </summary>
    void Set(int value)
    {
        count = Math.Clamp(value, 0, Most);
        counter.SetCountText(count);
        counter.SetMinusButtonMask(count == 0);
        counter.SetPlusButtonMask(count == Most);
        counter.SetMaxButtonMask(count == Most);
        // Without the cast this would be an integer division, and the bar would stay at 0 until
        // the count reached 10.
        slide.Value = count / (float)Most;
        experience.AddExp = Math.Min(Owned + count * Each, 100) / 100f;
        bonus.SetPointView(count * 150, PointFontImageView.PointCodeType.Positive);
    }

    // ---- shapes and motions

    protected override void OnStarted()
    {
        // Relies on the TweenAlpha that Pictures adds to the same object.
        glow.Object.Get<TweenAlpha>()!.Run();
        // The corner swings between (60, -96) and (0, -156), and the shape has it as its last
        // vertex.
        corner.MoveBy(new(-60, -60), 1.6f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).Start();
    }

    SceneObject Pictures()
    {
        glow.Object.Add(new TweenAlpha(glow));
        var corners = new[] { (0f, 0f), (-210, -75), (-150, 84), (216, 30), (120, -90) }
            .Select(static at => Corner(at.Item1, at.Item2))
            .Append(corner)
            .ToArray();
        var shape = Make("Shape", new DeformationImage { Vertices = corners, Sprite = Sea });
        // The corners become children of the shape, so their positions are relative to it. The
        // loop variable hides the field of the same name here.
        foreach (var corner in corners)
            shape.Object.AddChild(corner);
        return Panel(
            "Pictures",
            Band("Name", "形と動き").At(TopLeft, -18, -27, h: 60),
            Make(
                    "Waves",
                    new UVScroll
                    {
                        Sprite = Wave,
                        Color = Tone.Main,
                        Speed = new(0.4f, 0),
                    }
                )
                .At(TopLeft, 48, 75, 474, 96),
            Make("Leaning", new UIParallelogram { Sprite = Sea }).At(TopLeft, 78, 210, 414, 150),
            shape.At(Top, 0, 396, 474, 210),
            glow.At(BottomLeft, 90, 75, 120, 120),
            Image("Turning", Parts.Mascot()).Object.With(new TweenRotation { Speed = 2 }).At(Center, 135, -285, 150, 150)
        );
    }

    /// <summary>
    /// One period of the wave is 96 wide, exactly the width of the sprite, so copies join without a
    /// seam as it scrolls. The path runs from -24 to 120 to keep the ends of the line outside the
    /// picture.
    /// </summary>
    static Sprite Wave =>
        Parts.Whole("wave", static (pen, _) => pen.Line(Shape.Svg("M-24 24Q0 0 24 24T72 24T120 24"), Look.Colors.Paper, 6), new(96, 48));

    static Sprite Sea => Parts.Whole("sea", static (pen, r) => pen.Bay(r, Daylight.Dusk));

    static DeformationImageVertex Corner(float x, float y)
    {
        var corner = Make("Corner", new DeformationImageVertex());
        corner.Rect.AnchoredPosition = new(x, y);
        return corner;
    }

    // ---- fingers

    SceneObject Touches()
    {
        tabs.Open();
        tabs.AddTab(Press(), "押す");
        tabs.AddTab(Change(), "変える");
        var hint = Label("Hint", "タップ・長押し・スワイプ", Face.Lead, Tone.Deep);
        said.Align = hint.Align = TextAlign.Center;
        var prompt = Group("Prompt", hint.At(Fill));
        prompt.Add(new TapScreenAnimation { Target = hint.Object });
        return Panel(
            "Touches",
            Band("Name", "さわる").At(TopLeft, -18, -27, h: 60),
            tabs.At(TopLeft, 30, 75, 540, 480),
            said.At(Bottom, 0, 150, 540, 60),
            prompt.At(Bottom, 0, 60, 540, 60)
        );
    }

    /// <summary>
    /// Both detectors sit on the same pad, so one area answers to taps, long presses and swipes.
    /// </summary>
    SceneObject Press()
    {
        var button = new LongTapButton();
        var swipes = new SwipeDetector();
        var pad = Well("Pad", Icon("Ball", "ball").At(Center, 0, 0, 96, 96));
        pad.Add(button);
        pad.Add(swipes);
        button.OnClickEvent.Subscribe(_ => Say("タップ"));
        button.OnLongTapEvent.Subscribe(_ => Say("長押し"));
        // The actions go by position: left, right, up, down.
        swipes.SetActions(() => Say("左へ"), () => Say("右へ"), () => Say("上へ"), () => Say("下へ"));
        return pad;
    }

    SceneObject Change()
    {
        var sun = Label("Sun", "朝の練習", Face.Title);
        var moon = Label("Moon", "夜の練習", Face.Title);
        // Either state lists both labels, so switching shows one and hides the other, whatever was
        // visible before. They share one place on the page and would overlap otherwise.
        var times = new SetActiveGroup(
            ("day", [(sun.Object, true), (moon.Object, false)]),
            ("night", [(sun.Object, false), (moon.Object, true)])
        );
        var button = Area("Ball", Parts.Ball);
        var toggle = new QVToggle
        {
            Button = button,
            Image = button.Object.Get<Image>(),
            AfterImage = Parts.Badge,
        };
        var tinted = Button("Tinted", "更新", "refresh");
        var tint = new QVButtonChangeColor(tinted.Body!.Top);
        tint.SetButtonColor(Tone.Lemon);
        var page = Well(
            "Page",
            sun.At(Top, 0, 36),
            moon.At(Top, 0, 36),
            button.At(Center, 0, 0, 120, 120),
            tinted.At(Bottom, 0, 36, 240, 84)
        );
        page.Add(times);
        page.Add(toggle);
        page.Add(tint);
        // Sets the starting state by hand, since the subscription below reacts to later changes of
        // the toggle.
        times.SetActive("day");
        toggle.OnToggleValueChange.Subscribe(isOn => times.SetActive(isOn ? "night" : "day"));
        return page;
    }

    void Say(string what) => said.Text = what;
}
