using QV;
using QV.AssetBundle;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.Story;

namespace Client.Tests;

/// <summary>This test is long, so it has a class, and with it a process, of its own.</summary>
public sealed class EveryScriptTests
{
    [Fact]
    public void Every_scene_script_runs_to_its_end_through_each_branch()
    {
        using var journey = Journey.Veteran(SceneConstants.HOME);
        journey.See(SceneConstants.HOME);
        journey.Settle();
        var reader = new StoryReader(journey);
        var episodes = Enum.GetValues<StoryType>().SelectMany(DatabaseManager.Instance.Episodes).Where(episode => !episode.IsChat);
        var tests = AssetManager.Instance.GetLoadAssets("ADV/Manuscripts/Test/").Select(item => Path.ChangeExtension(item.AssetPath, null));
        foreach (object selection in episodes.Select(episode => (object)episode.Id).Concat(tests).ToArray())
            for (int answer = 1, answers = 1; answer <= answers; answer++)
            {
                var script = reader.Open(selection).Script;
                Assert.True(script != null, string.Join('\n', journey.Faults));
                // The second of two effects would cut off the first.
                Assert.DoesNotContain(
                    script.Commands.Zip(script.Commands.Skip(1)),
                    static pair => pair is ({ Name: "SE" }, { Name: "SE" })
                );
                // In this mode the end of a script starts no request and no dialog.
                StoryDataController.Instance.TransitionDebugScene();
                answers = script.Commands.Max(command => command.Name == "selection" ? command.Parameters.Count : 1);
                reader.ReadToEnd(answer);
                Assert.Empty(script.Faults.All);
            }
    }
}
