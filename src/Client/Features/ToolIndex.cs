/*
 * Builds the developers' index of scenes by reflection over the private static Feature properties
 * of this class, so a new property is listed without being registered here.
 */
using System.Reflection;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// ToolGroups runs inside the lambda, when the index is opened. It skips this property, rows
    /// without a Purpose and groups left empty.
    /// </summary>
    static Feature ToolIndex =>
        Apart(
            new SceneRow(
                DebugTransition.SceneName,
                static _ => Scene(new DebugTransitionView([.. ToolGroups]), static view => new DebugTransition(view))
            ).ForDevelopers("開発用シーンの一覧")
        );

    /// <summary>The developers' scenes, grouped by the files in this folder.</summary>
    static IEnumerable<IndexGroup> ToolGroups =>
        from file in typeof(Scenes).GetProperties(BindingFlags.Static | BindingFlags.NonPublic)
        where file.PropertyType == typeof(Feature) && file.Name != nameof(ToolIndex)
        let tools = ((Feature)file.GetValue(null)!).Scenes.Where(static row => row.Purpose != null).ToArray()
        where tools.Length > 0
        select new IndexGroup(file.Name, [.. tools.Select(static row => new IndexEntry(row.Name, row.Purpose!, row.SampleArgs))]);
}
