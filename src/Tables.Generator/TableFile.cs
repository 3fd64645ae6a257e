/*
 * Turns the text declarations of tables into Table objects and reports mistakes as compiler
 * errors. Read handles one file: a line without indentation opens a table, and the indented lines
 * below it add columns, keys and indexes. Close checks a table after its last line, because a key
 * may be declared above its columns. Order then needs the tables of all files together, since it
 * looks for duplicates and for the table named by 'after'. Reading goes on after a mistake, so
 * that one run can report several.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Tables.Generator
{
    /// <summary>A column: its name in C#, its name in the JSON rows, and its type.</summary>
    sealed class Column
    {
        public Column(string name, string type)
        {
            Name = name;
            Type = type;
            Wire = Snake(name);
        }

        public string Name { get; }
        public string Type { get; }
        public string Wire { get; }
        public string CSharp => Type == "text" ? "string" : Type;
        /// <summary>
        /// A float also ends in the last branch; Close admits no float column to a key or an index.
        /// </summary>
        public string Order =>
            Type == "text" ? "TextOrder"
            : Type == "bool" ? "BoolOrder"
            : "IntOrder";

        /// <summary>Converts a name to snake case.</summary>
        static string Snake(string name)
        {
            // Each capital except a first character gets an underscore, so RewardGroupId becomes
            // reward_group_id and UserID becomes user_i_d.
            var parts = name.Select(
                (c, i) => i > 0 && char.IsUpper(c) ? "_" + char.ToLowerInvariant(c) : char.ToLowerInvariant(c).ToString()
            );
            return string.Concat(parts);
        }
    }

    sealed class Table
    {
        /// <summary>Reports a mistake at the table's first line.</summary>
        public Action<string> Tell = m => { };
        public string Name = "";
        public string File = "";
        public string? After;
        public bool IsCommon;

        /// <summary>
        /// True if a mistake was reported. No code is generated for the table then, because the compiler would repeat the mistake in many
        /// places.
        /// </summary>
        public bool IsWrong;
        public List<Column> Columns = new List<Column>();
        public List<string> Key = new List<string>();
        public List<(string Column, bool IsUnique)> Indexes = new List<(string, bool)>();

        /// <summary>
        /// Throws if no column has the name. Close checks the names in Key and Indexes, so those
        /// are found unless the table is wrong.
        /// </summary>
        public Column Find(string name) => Columns.First(c => c.Name == name);
    }

    /// <summary>Reads the declarations. A mistake is reported at its line.</summary>
    static class TableFile
    {
        static readonly DiagnosticDescriptor Mistake = new DiagnosticDescriptor(
            "TABLE001",
            "Mistake in a table declaration",
            "{0}",
            "Tables",
            DiagnosticSeverity.Error,
            true
        );
        static readonly string[] Types = { "int", "text", "bool", "float" };

        public static List<Table> Read(AdditionalText file, Action<Diagnostic> report)
        {
            var tables = new List<Table>();
            var text = file.GetText();
            if (text == null)
                return tables;
            Table? table = null;
            foreach (var line in text.Lines)
            {
                // Cutting at # comes first, so a line with only a comment has no words and does
                // not end the current table.
                string content = line.ToString().Split('#')[0];
                var words = content.Split(new[] { ' ', '\t' }, StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0)
                    continue;
                void Tell(string message, TextLine at) =>
                    report(
                        Diagnostic.Create(Mistake, Location.Create(file.Path, at.Span, text.Lines.GetLinePositionSpan(at.Span)), message)
                    );
                if (!char.IsWhiteSpace(content[0]))
                {
                    Close(table);
                    table = Open(words, m => Tell(m, line));
                    if (table == null)
                        continue;
                    // The lambda keeps the header's line, as foreach makes a new variable for each
                    // round. Close and Order run later and still report there.
                    table.Tell = m => Tell(m, line);
                    tables.Add(table);
                }
                else if (table == null)
                    Tell("A column stands before the first table", line);
                else
                    Add(table, words, m => Tell(m, line));
            }
            Close(table);
            return tables;
        }

        /// <summary>
        /// Returns null only if the fixed words do not fit. A wrong store or name is reported, but
        /// the table is returned so that its lines can be read. The shortest header has six words,
        /// as in 'table CardMaster file cards store main'; 'after' and a table name make eight.
        /// </summary>
        static Table? Open(string[] words, Action<string> tell)
        {
            if (words[0] != "table" || words.Length < 6 || words[2] != "file" || words[4] != "store")
            {
                tell("Expected: table NAME file FILE store main|common [after TABLE]");
                return null;
            }
            var table = new Table
            {
                Name = words[1],
                File = words[3],
                IsCommon = words[5] == "common",
            };
            if (words[5] != "main" && words[5] != "common")
                tell($"There is no store '{words[5]}': it is main or common");
            if (!words[1].EndsWith("Master", StringComparison.Ordinal))
                tell($"The name '{words[1]}' must end with Master");
            if (words.Length == 8 && words[6] == "after")
                table.After = words[7];
            else if (words.Length > 6)
                tell("Only 'after TABLE' may follow the store");
            return table;
        }

        static void Add(Table table, string[] words, Action<string> tell)
        {
            // These words are tested before the column form, so 'key int' names a key column and
            // does not declare a column called key.
            if (words[0] == "key")
                table.Key.AddRange(words.Skip(1));
            else if (words[0] == "index" && (words.Length == 2 || (words.Length == 3 && words[2] == "unique")))
                table.Indexes.Add((words[1], words.Length == 3));
            else if (words[0] == "index")
                tell("Expected: index COLUMN [unique]");
            else if (words.Length != 2 || !Types.Contains(words[1]))
                tell($"Expected: COLUMN int|text|bool|float, not '{string.Join(" ", words)}'");
            else if (table.Columns.Any(c => c.Name == words[0]))
                tell($"{table.Name} has the column {words[0]} twice");
            else
                table.Columns.Add(new Column(words[0], words[1]));
        }

        static void Close(Table? table)
        {
            if (table == null)
                return;
            if (table.Key.Count < 1 || table.Key.Count > 2)
            {
                table.Tell($"{table.Name} needs a key of one or two columns");
                table.IsWrong = true;
            }
            // The condition holds if the name is missing among the columns or belongs to a float,
            // and also if the table has no columns.
            foreach (var name in table.Key.Concat(table.Indexes.Select(i => i.Column)))
                if (table.Columns.All(c => c.Name != name || c.Type == "float"))
                {
                    table.Tell($"{table.Name} has no column {name} to find rows by");
                    table.IsWrong = true;
                }
        }

        /// <summary>Puts the tables of all files into their loading order, and leaves out those that cannot be made.</summary>
        public static List<Table> Order(IEnumerable<Table> read)
        {
            var tables = new List<Table>();
            // Sorting by file name makes the order independent of the order of reading. Of two
            // tables with the same name, the one whose file sorts first stays.
            foreach (var table in read.Where(t => !t.IsWrong).OrderBy(t => t.File, StringComparer.Ordinal))
                if (tables.Any(t => t.Name == table.Name || t.File == table.File))
                    table.Tell($"{table.Name} or its file {table.File} is declared twice");
                else
                    tables.Add(table);
            // The loop changes the list, so it runs over a copy. Removing the table before the
            // search keeps the index right: with A, B, C and A after C, removal leaves B, C, C is
            // found at 1, and A goes in at 2. A missing table gives -1, so the insertion at 0 is
            // still valid.
            foreach (var late in tables.Where(t => t.After != null).ToList())
            {
                tables.Remove(late);
                int place = tables.FindIndex(t => t.Name == late.After);
                if (place < 0)
                    late.Tell($"There is no table {late.After} to stand behind");
                tables.Insert(place + 1, late);
            }
            return tables;
        }
    }
}
