namespace Brindle;

/// <summary>What has names and fields: a text stands for a ready one, { } describes another.</summary>
sealed class EitherKind(Kind named, Kind described) : Kind
{
    public override object? Read(Data data, Site site) => (data.Form == Form.Record ? described : named).Read(data, site);
}
