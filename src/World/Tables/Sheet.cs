namespace QV.World;

/// <summary>A source file with columns separated by tabs. The first line names the columns, and "#" starts a comment line.</summary>
public sealed class Sheet
{
    Sheet(string file, Month month, string[] columns)
    {
        File = file;
        Month = month;
        Columns = columns;
    }

    /// <summary>The path below the content folder, for messages about mistakes.</summary>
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

/// <summary>The files of the content folder, read for one month.</summary>
public sealed class Content(string folder, Month month)
{
    readonly Dictionary<string, Sheet> sheets = [];

    /// <summary>The content folder that comes with the program.</summary>
    public static string Delivered => Path.Combine(AppContext.BaseDirectory, "content");

    public Month Month => month;

    /// <summary>The lines of a file, by its path without the extension. Each file is read once.</summary>
    public IReadOnlyList<Line> this[string name] =>
        (sheets.TryGetValue(name, out var sheet) ? sheet : sheets[name] = Sheet.Read(folder, name + ".tsv", month)).Lines;

    public IEnumerable<Sheet> Folder(string name) =>
        Directory
            .GetFiles(Path.Combine(folder, name), "*.tsv")
            .Order(StringComparer.Ordinal)
            .Select(path => Sheet.Read(folder, $"{name}/{Path.GetFileName(path)}", month));
}
