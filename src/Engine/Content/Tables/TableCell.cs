/*
 * Presents one cell's text as Data, so that the readers for content files can take it. As picks a
 * form from the target type and splits lists at semicolons; the Data made here points back to the
 * cell, whose Place names row and column whatever the offset.
 */
using System.Globalization;
namespace Brindle;

/// <summary>A cell of a table, read as if it stood in a content file. Mistakes are told with its row and column.</summary>
sealed class TableCell(string table, int row, string column, string text) : ContentFile("", [])
{
    const char Between = ';';

    public string Column => column;
    public Data Name => new(this, 0, Form.Text, column);

    public override string Place(int at) => $"{table}, row {row}, {column}";

    public Data As(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsArray) return List(text.Split(Between), type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return List(text.Split(Between), type.GetGenericArguments()[0]);
        if (type == typeof(Vector2) || type == typeof(Vector3)) return List(text.Trim('(', ')', ' ').Split(','), typeof(float));
        return One(text, type);
    }

    Data List(string[] parts, Type item)
    {
        var list = new Data(this, 0, Form.List);
        // Empty parts drop out of lists of texts but stay for primitive types: a;;b gives two
        // items, 1;;3 as numbers gives three, the middle one an empty text.
        list.Items.AddRange(from part in parts where part != "" || item.IsPrimitive select One(part, item));
        return list;
    }

    Data One(string value, Type type) => new(this, 0, type == typeof(bool) ? Form.Switch
        : type.IsPrimitive && double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out _) ? Form.Number : Form.Text,
        type == typeof(bool) ? value.ToLowerInvariant() : value.Trim());
}
