namespace Brindle;

/// <summary>Turns rows of a table into records, by the same rules as content files.</summary>
public static class Table
{
    /// <summary>Whether the first row can be meant. Columns may be people's own, but one that is nearly called like a missing field was to fill it.</summary>
    public static bool Check<T>(string table, IReadOnlyList<string> columns)
    {
        var (fields, before) = (Fields.Of(typeof(T)).Names, Content.Problems.Count);
        var missing = fields.Except(columns).ToList();
        foreach (var column in columns.Except(fields))
            if (column != "" && Nearest.Find(column, missing) is { } meant) Report(table, 1, column, $"did you mean '{meant}'?");
        if (!columns.Intersect(fields).Any()) Report(table, 1, columns[0], $"expected names of fields with commas between them, such as {string.Join(",", fields.Take(3))}");
        return Content.Problems.Count == before;
    }

    /// <summary>Empty cells leave a field as it is. Null if any can't be read, which is reported.</summary>
    public static T? Read<T>(string table, int row, IEnumerable<(string Column, string Text)> cells) where T : class, new()
    {
        var (record, before) = (new T(), Content.Problems.Count);
        foreach (var (column, text) in cells)
            if (column != "" && text != "") Fields.Of(typeof(T)).ReadCell(record, new(table, row, column, text));
        return Content.Problems.Count == before ? record : null;
    }

    /// <summary>For whoever finds out later that a cell makes no sense.</summary>
    public static void Report(string table, int row, string column, string problem) => Content.Report(new TableCell(table, row, column, "").Name, problem);
}
