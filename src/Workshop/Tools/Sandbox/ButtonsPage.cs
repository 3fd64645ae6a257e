/*
 * Shows samples of the interface controls in two panels, most of them without any action of their
 * own. Build wires the few live ones first: the notice button shows a toast and raises its badge,
 * and the amount slider writes its value into a label through Follow. Kinds then lays out buttons,
 * tiles and badges, and Settings lays out choices, switches, gauges and inputs.
 */
using R3;

namespace QV.Tools;

/// <summary>All kinds of buttons, switches and input fields.</summary>
sealed class ButtonsPage : SceneView
{
    /// <summary>
    /// Shared by the three sort choices in Settings, which makes them one group; Rarity is the one
    /// that starts on.
    /// </summary>
    readonly ToggleGroup order = new();
    readonly QVButton notice = Button("Notice", "知らせを出す", "bell", Kind.Go);
    readonly BadgeView badge = Badge("Badge", 2);
    readonly Slider amount = Slider("Amount", 3, 1, 10, isWhole: true);
    /// <summary>
    /// Starts with the slider's own first value, because Follow writes only when the slider reports
    /// a value.
    /// </summary>
    readonly Label count = Label("Count", "3", Face.Title);

    protected override SceneObject Build()
    {
        OnTap(
            notice,
            () =>
            {
                Toasts.Show("アイテムを受け取りました");
                // Counts on from 2 with each tap and is not reset, so the badge can be watched as
                // it grows.
                badge.Count++;
            }
        );
        count.Align = TextAlign.Right;
        // Attached to the slider's own object, so the link is part of the same tree as the control
        // it listens to.
        amount.Object.Add(new Follow { Slider = amount, Label = count });
        // The left panel ends at 60 + 900 = 960, which leaves a gap of 48 before 1008. The right
        // one ends at 1008 + 852 = 1860.
        return Group("Buttons", Kinds().At(TopLeft, 60, 174, 900, 846), Settings().At(TopLeft, 1008, 174, 852, 846));
    }

    SceneObject Kinds()
    {
        // Made ahead of the tree because its state has to be set by a separate statement; it is
        // placed beside the glass buttons below.
        var off = Button("Off", "使えません");
        off.IsInteractable = false;
        // The badge follows the notice button in the list and overlaps its corner: the button
        // spans 48 to 438 across and begins at 66, while the badge sits at 414 and 54.
        return Panel(
            "Kinds",
            Band("Name", "ボタン").At(TopLeft, -18, -27, h: 60),
            notice.At(TopLeft, 48, 66, 390, 108),
            badge.At(TopLeft, 414, 54),
            Button("Plain", "やめる").At(TopLeft, 456, 66, 390, 108),
            Button("On", "えらんだもの", "check", Kind.On).At(TopLeft, 48, 216, 390, 84),
            Button("Danger", "消去する", "trash", Kind.Danger).At(TopLeft, 456, 216, 390, 84),
            Ground(
                    "Picture",
                    Parts.Panel(21, 0),
                    Tone.Second,
                    Button("Glass", "スキップ", "skip", Kind.Glass).At(Left, 24, 0, 270, 72),
                    Button("Auto", "オート", "auto", Kind.Glass).At(Left, 294, 0, 240, 72),
                    off.At(Left, 546, 0, 240, 72)
                )
                .At(TopLeft, 48, 336, 804, 120),
            Menu("News", "bell", "お知らせ", -1).At(TopLeft, 42, 504, 228, 132),
            Menu("Mission", "mission", "課題", 0).At(TopLeft, 240, 504, 228, 132),
            Menu("Present", "present", "プレゼント", 4).At(TopLeft, 438, 504, 228, 132),
            Menu("Chat", "chat", "チャット", 12).At(TopLeft, 636, 504, 228, 132),
            Round("Left", "left").At(TopLeft, 54, 696, 84, 84),
            Round("Right", "right").At(TopLeft, 162, 696, 84, 84),
            Round("Plus", "plus", Kind.Go).At(TopLeft, 270, 696, 84, 84),
            Round("Close", "close", Kind.Glass).At(TopLeft, 378, 696, 84, 84),
            Counter("Medals", "medal").At(TopLeft, 504, 711),
            New().At(TopLeft, 726, 720)
        );
    }

    /// <summary>
    /// Builds a tile with a badge on its corner. The callers pass -1, 0, 4 and 12, so that the
    /// badge can be compared for a negative, a zero, a one-digit and a two-digit count.
    /// </summary>
    static SceneObject Menu(string name, string icon, string text, int count)
    {
        var tile = Tile(name, icon, text);
        // The negative offsets push the badge out past the tile's corner.
        tile.Object.AddChild(Badge("Badge", count).At(TopRight, -3, -9));
        return tile.Object;
    }

    /// <summary>
    /// The three choices are 246 wide and start 252 apart, at 48, 300 and 552, so 6 remains between
    /// them.
    /// </summary>
    SceneObject Settings() =>
        Panel(
            "Settings",
            Band("Name", "えらぶ・書く").At(TopLeft, -18, -27, h: 60),
            Choice("Rarity", "レア度", order, isOn: true).At(TopLeft, 48, 66, 246, 72),
            Choice("Level", "レベル", order).At(TopLeft, 300, 66, 246, 72),
            Choice("School", "学校", order).At(TopLeft, 552, 66, 246, 72),
            Label("Deck", "デッキのカードを先頭に").At(TopLeft, 54, 180, 400, 54),
            Switch("First", true).At(TopRight, 54, 180),
            Label("Voice", "ボイスを自動で再生").At(TopLeft, 54, 252, 400, 54),
            Switch("Auto").At(TopRight, 54, 252),
            Label("Use", "つかう数").At(TopLeft, 54, 324, 200, 60),
            amount.At(TopLeft, 222, 324, 456),
            count.At(TopRight, 54, 324, 90, 60),
            Label("Stamina", "練習スタミナ").At(TopLeft, 54, 405, 220, 54),
            Gauged(0.72f, Gauge("Gauge")).At(TopLeft, 264, 417, 528, 30),
            Label("Trust", "信頼度").At(TopLeft, 54, 474, 220, 54),
            Gauged(0.45f, Gauge("Small", false, Tone.Lemon)).At(TopLeft, 264, 492, 528, 18),
            Input("Name", "デッキの名前").At(TopLeft, 54, 558, 450),
            DropDown("Sort", "入手順", "名前順", "レベル順").At(TopRight, 48, 558, 270),
            Input("Words", "ひとこと", 60, hasLines: true).At(TopLeft, 54, 660, 744, 132)
        );

    /// <summary>
    /// Sets the value and hands the same gauge back, so that a filled gauge can be written inline
    /// in the layout.
    /// </summary>
    static Gauge Gauged(float value, Gauge gauge)
    {
        gauge.Value = value;
        return gauge;
    }

    /// <summary>
    /// Both properties are required, so the compiler rejects a Follow without its slider or label,
    /// and OnCreated can use them unchecked.
    /// </summary>
    sealed class Follow : Component
    {
        public required Slider Slider { get; init; }
        public required Label Label { get; init; }

        protected override void OnCreated() => Slider.Changes.Subscribe(value => Label.Text = $"{value}");
    }
}
