namespace QV.World;

/// <summary>A tab-separated source file: the first line names the columns, "#" begins a comment line.</summary>
public sealed class Sheet
{
    Sheet(string file, Month month, string[] columns)
    {
        File = file;
        Month = month;
        Columns = columns;
    }

    /// <summary>The path below the content folder, as a mistake is reported.</summary>
    public string File { get; }
    public Month Month { get; }
    public string[] Columns { get; }
    public IReadOnlyList<Line> Lines { get; private set; } = [];

    public static Sheet Read(string folder, string file, Month month)
    {
        var texts = System.IO.File.ReadAllLines(Path.Combine(folder, file));
        if (texts.Length == 0)
            throw new ContentException(file, 1, "the file is empty; its first line names the columns");
        var sheet = new Sheet(file, month, texts[0].Split('\t'));
        var lines = new List<Line>();
        for (int i = 1; i < texts.Length; i++)
        {
            if (texts[i].Length == 0 || texts[i][0] == '#')
                continue;
            var fields = texts[i].Split('\t');
            if (fields.Length != sheet.Columns.Length)
                throw new ContentException(file, i + 1, $"{fields.Length} fields instead of {sheet.Columns.Length}");
            lines.Add(new(sheet, i + 1, fields));
        }
        sheet.Lines = lines;
        return sheet;
    }
}

/// <summary>The folder of the content sources, and the month that they are read for.</summary>
public sealed class Content(string folder, Month month)
{
    readonly Dictionary<string, Sheet> sheets = [];

    /// <summary>Where the sources lie beside the program.</summary>
    public static string Delivered => Path.Combine(AppContext.BaseDirectory, "content");

    public Month Month => month;

    /// <summary>The lines of a sheet, named by its path without extension. Read once.</summary>
    public IReadOnlyList<Line> this[string name] =>
        (sheets.TryGetValue(name, out var sheet) ? sheet : sheets[name] = Sheet.Read(folder, name + ".tsv", month)).Lines;

    public IEnumerable<Sheet> Folder(string name) =>
        Directory
            .GetFiles(Path.Combine(folder, name), "*.tsv")
            .Order(StringComparer.Ordinal)
            .Select(path => Sheet.Read(folder, $"{name}/{Path.GetFileName(path)}", month));
}
