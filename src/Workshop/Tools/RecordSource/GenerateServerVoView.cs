/*
 * Gives TexyToRecordSource a page with a button. Build shows which text file belongs in which
 * folder, and a tap runs Convert, which lists what DoConvert returns, one entry per line, or shows
 * the message of a failure. The hint and the conversion both use the generator's BasePath, so they
 * name the same folder.
 */
using QV.Tools;

namespace QV.SandBox;

/// <summary>Runs the generator for record classes, and shows the written files.</summary>
public sealed class GenerateServerVoView : SceneView
{
    readonly TexyToRecordSource generator = new() { BasePath = Path.Combine(GameFiles.Folder.Root, "Temp", "Texy") };
    readonly QVButton convert = Button("DoConvert", "変換する", "refresh", Kind.Go);
    readonly Label place = Label("Place", "", Face.Small, align: TextAlign.TopLeft);
    readonly Label result = Label("Result", "", Face.Lead, align: TextAlign.TopLeft, fit: TextFit.Shrink);

    protected override SceneObject Build()
    {
        place.Text = $"{TexyToRecordSource.SOURCE}.txt を次のフォルダーに置く\n{generator.BasePath}";
        // A folder path can contain any characters, so the label must not read them as markup.
        place.HasMarkup = false;
        OnTap(convert, Convert);
        return ToolKit
            .ToolPage(
                "GenerateServerVo",
                "サーバーのテーブル構造から、クライアントのレコードのソースを作る",
                place.At(TopLeft, 0, 6, 1200, 108),
                convert.At(TopRight, 0, 0, 420, 108),
                Well("Files", result.At(Fill, 36, 30)).At(Fill).Below(144)
            )
            .With(generator);
    }

    void Convert()
    {
        try
        {
            // Create the folder for the export, so that developers can find it.
            Directory.CreateDirectory(generator.BasePath);
            result.Text = string.Join('\n', generator.DoConvert());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or FormatException)
        {
            result.Text = fault.Message;
        }
    }
}
