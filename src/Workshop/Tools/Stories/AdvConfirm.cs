/*
 * Offers a grid of buttons, each of which plays one short test script, and a last one that leads
 * to the story menu. A button's position in the grid is the id that SetText receives, so the order
 * of Tests decides what each button opens.
 */
namespace QV.Tools;

/// <summary>Plays the test scripts for the commands of stories, by number. After the last one it opens the story menu.</summary>
public sealed class AdvConfirm : Component
{
    const string Folder = "ADV/Manuscripts/Test/commandTest/";
    public static readonly IReadOnlyList<(string Name, string Script)> Tests =
    [
        ("スコアボード", "scoreboard_command"),
        ("マスク", "test_Mask_command"),
        ("ゆれ", "test_shale_command"),
        ("視線", "test_LookAt_command"),
        ("並び順", "test_order_command"),
        ("フェード", "test_transitionFade_command"),
        ("ベンチ", "bench_command"),
        ("ミニマップ", "minimap_command"),
    ];

    /// <summary>
    /// With the 8 tests, ids 0 to 7 play a script and 8 opens the story menu. Other ids do nothing.
    /// </summary>
    public Task SetText(int id) =>
        id >= 0 && id < Tests.Count ? Go(SceneConstants.ADVSCENE, new AdvArgs(Folder + Tests[id].Script))
        : id == Tests.Count ? Go(SceneConstants.STORY)
        : Task.CompletedTask;
}

public sealed class AdvConfirmView : SceneView
{
    readonly AdvConfirm confirm = new();

    protected override SceneObject Build()
    {
        // The extra name comes last, so its index equals Tests.Count, the id that SetText takes
        // for the story menu.
        string[] names = [.. AdvConfirm.Tests.Select(static test => test.Name), "ストーリーへ"];
        return ToolKit.ToolPage(
            "AdvConfirm",
            "命令ごとの短い台本を再生します",
            Grid(3, new(540, 120), 30, [.. names.Select(Test)]).With(confirm).At(Top, h: 450)
        );
    }

    INode Test(string name, int id)
    {
        var button = Button($"Test{id}", name);
        OnTap(button, () => confirm.SetText(id));
        return button;
    }
}
