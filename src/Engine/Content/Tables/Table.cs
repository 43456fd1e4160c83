namespace Brindle;

/// <summary>Turns rows of a table into records, by the same rules as content files.</summary>
public static class Table
{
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
