/*
 * Lays out the tabs, the button row and the input area for the exhibits, and holds the table from
 * which they are made. A tab's index is also its index in Pages, so a new row there adds both the
 * tab and its exhibit.
 */
namespace QV.Tools;

/// <summary>Tabs, buttons and name tags over the 3D world.</summary>
public sealed class ModelTestView(int page) : SceneView
{
    public static readonly (string Name, Func<Exhibit> Make)[] Pages =
    [
        ("顔", static () => new FacesExhibit()),
        ("衣装", static () => new CostumesExhibit()),
        ("からだ", static () => new BodiesExhibit()),
        ("球場", static () => new StadiumExhibit(1)),
        ("体育館", static () => new StadiumExhibit(2)),
        ("道具", static () => new HelpersExhibit()),
        ("飾り", static () => new DressingExhibit()),
        ("動き", static () => new TweensExhibit()),
        ("仕掛け", static () => new SwitchesExhibit()),
    ];

    /// <summary>
    /// The page counts from 1 and is clamped: 1 selects index 0, and 20 selects index 8, the last.
    /// </summary>
    public readonly TabBase Tabs = UI.Kit.Tabs(
        "Tabs",
        new TabBase { First = Math.Clamp(page - 1, 0, Pages.Length - 1) },
        [.. Pages.Select(static page => page.Name)]
    );
    public readonly SceneObject Stage = SceneObject.Flat("Stage", new HitArea());
    public readonly SceneObject Buttons = Across(15).Aligned(0.5f);

    protected override SceneObject Build() =>
        Group(
            "ModelTest",
            Stage.At(Fill),
            Band("Title", "3Dの人びと", indent: 90).At(TopLeft, -51, 21, h: 90),
            Tabs.At(TopRight, 48, 36, 1200, 60),
            Buttons.At(Bottom, 0, 24, 1800, 72)
        );
}
