/*
 * Offers the framework's test views as tabs of a PagedTool, with the chosen one in the room below.
 */
namespace QV.Tools;

/// <summary>The parts of the framework that no screen uses, on a page for each kind.</summary>
public sealed class FrameworkTestView(int first) : PagedTool(first, Pages)
{
    /// <summary>
    /// Static, so that it can be passed to the base constructor. Each entry is a factory, so
    /// listing a page here doesn't build its view.
    /// </summary>
    static readonly (string Name, Func<SceneView> Make)[] Pages =
    [
        ("リスト", static () => new PagedLists()),
        ("値と文字", static () => new RuntimeValues()),
        ("サウンド", static () => new PlainSounds()),
        ("データ", static () => new PlainData()),
        ("配置", static () => new Placements()),
    ];

    protected override SceneObject Lay() =>
        Group(
            "FrameworkTest",
            Image("Ground", Parts.Ground).At(Fill),
            Band("Title", "フレームワーク", indent: 90).At(TopLeft, -51, 21, h: 90),
            tabs.At(TopRight, 48, 36, 1050, 60),
            room.At(Center, 0, -66, 1800, 900)
        );
}
