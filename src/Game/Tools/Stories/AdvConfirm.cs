using QV.ADV;
using QV.AssetBundle;
using QV.Story;

namespace QV.Tools;

public sealed class AdvConfirmView : SceneView
{
    const float SampleWidth = 450;

    public readonly ListView<AdvScenarioCellData> Scripts = List("Scripts", static () => new AdvScenarioCell(), new(570, 66), columns: 3);
    readonly ScenarioText broken = Make("Broken", new ScenarioText { Color = Tone.Ink });
    readonly Label ruby = Label("Ruby", "", Face.Talk),
        table = Label("Table", "", Face.Talk);

    protected override SceneObject Build() =>
        Page(
            "AdvConfirm",
            Scripts.At(Fill),
            Foot(broken.At(Left, w: SampleWidth, h: 140), ruby.At(Left, 510, 0, 360, 90), table.At(Left, 900, 0, 360, 90))
        );

    /// <summary>Samples of the text helpers that stories do not use: line breaking, simple ruby, and scripts in table form.</summary>
    protected override void OnStarted()
    {
        broken.SetText(
            new RichTextFormatter(broken).Replace(
                "「まだ間に合う」と、湊は<b>全速力</b>で走った。Full speed で、港まで。",
                (int)broken.Size,
                SampleWidth
            )
        );
        new TextRubyTypewriter(ruby).Play(TextRubyUtility.GetExpandText("<r=なぎ>凪</r><r=はま>浜</r>の<r=あさ>朝</r>"), 4, 0.25f, null);
        table.Text = new CsvParser().Parse("id,command_name,arg_9\n番号,命令,本文\n1,TextSetMessage,\"表の一行, 読了\"")[0].GetContent();
    }
}

/// <summary>A developer scene that opens any script: the command tests directly, the episodes through their voice question.</summary>
public sealed class AdvConfirm(AdvConfirmView view) : MenuSceneBase
{
    const string TestFolder = "ADV/Manuscripts/Test/";

    protected override Task Initialize()
    {
        var tests = AssetManager
            .Instance.GetLoadAssets(TestFolder)
            .Select(static item => Path.ChangeExtension(item.AssetPath, null))
            .Order()
            .Select(static path => new AdvScenarioCellData(Path.GetFileName(path), () => Go(SceneConstants.ADVSCENE, [path])));
        var episodes =
            from type in Enum.GetValues<StoryType>()
            from episode in DatabaseManager.Instance.Episodes(type)
            where !episode.IsChat
            select new AdvScenarioCellData(
                $"{episode.Id} {(type == StoryType.Cross ? "クロスストーリー" : episode.Title)}",
                () => Read(type, episode.Id)
            );
        view.Scripts.Show(tests.Concat(episodes));
        OnTap(view.Scripts.Tapped, static row => row.Open());
        return Task.CompletedTask;
    }

    Task Read(StoryType type, int id)
    {
        StoryDataController.Instance.Select((StoryManager.Mode)type, id);
        return StoryManager.Instance.DoADV(Lifetime);
    }
}
