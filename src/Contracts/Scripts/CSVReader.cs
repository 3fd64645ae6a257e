/*
 * Scans the text once, building up a field, a row and the list of rows; quotes switch a mode in
 * which commas and line ends belong to the field.
 */
using System.Text;

namespace Scenario.Scripts;

/// <summary>Splits comma-separated text into rows of fields.</summary>
public static class CSVReader
{
    public static List<List<string>> ParseCSV(string text)
    {
        List<List<string>> rows = [];
        List<string> row = [];
        var field = new StringBuilder();
        bool isQuoted = false;
        bool isRowStart = false;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            // Drops the \n of a \r\n, empty lines and indentation, so none of them makes a row or
            // a field.
            if (isRowStart && char.IsWhiteSpace(c))
                continue;
            isRowStart = false;
            // Two quotes within quotes stand for one: "a""b" gives a"b.
            if (c == '"' && isQuoted && i + 1 < text.Length && text[i + 1] == '"')
                field.Append(text[i++]);
            else if (c == '"')
                isQuoted = !isQuoted;
            else if (isQuoted || c is not (',' or '\r' or '\n'))
                field.Append(c);
            else
                EndField(endsRow: isRowStart = c != ',');
        }
        // The last row may lack a line end.
        if (text.Length > 0 && !isRowStart)
            EndField(endsRow: true);
        return rows;

        void EndField(bool endsRow)
        {
            row.Add(field.ToString());
            field.Clear();
            if (!endsRow)
                return;
            rows.Add(row);
            row = [];
        }
    }
}
