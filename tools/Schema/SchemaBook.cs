/*
 * Builds JSON schemas (draft-07) for content files by reflecting over the program's types. The
 * constructor does the work: it goes through the concrete components and assets, while Record, Of
 * and Plain follow their field types downwards. Named results collect in the shared definitions
 * and are pointed to with $ref, so a type may contain itself. Of(folder) then only puts the rule
 * for that folder beside a copy of them. Paths and layers are listed during construction, so
 * content that appears later needs a new book.
 */
using System.Reflection;
using System.Text.Json.Nodes;
namespace Brindle.Schema;

/// <summary>Says of every type that content can name what may stand there, in the same way as the reader of content sees it.</summary>
sealed class SchemaBook
{
    /// <summary>
    /// An optional target up to a dot, a name, optional arguments: "Open", "Door.Open" and
    /// "Door.Open(3)" fit, but "Door." doesn't, as no name follows the dot.
    /// </summary>
    const string Operation = @"^(.+?\.)?[A-Za-z_]\w*\s*(\(.*\))?$";

    const BindingFlags anywhere = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static readonly string[] Folders = ["scenes", "templates", "assets"];

    /// <summary>
    /// A null value marks a record that is still being built. The names matter beyond lookup: Offer
    /// skips references with a dot in them, so names such as "operation" must stay without one to
    /// be offered.
    /// </summary>
    readonly JsonObject definitions = [];

    public SchemaBook()
    {
        // The order of these three is free: they refer to one another by name only, so a component
        // may point to "operation" before it is there.
        definitions["thing"] = DescribeThing();
        definitions["operation"] = DescribeOperation();
        definitions["asset"] = new JsonObject
        {
            ["type"] = "object", ["minProperties"] = 1, ["maxProperties"] = 1, ["additionalProperties"] = false,
            ["properties"] = new JsonObject(Named<Asset>().Select(type => KeyValuePair.Create(type.Name, (JsonNode?)Record(type)))),
        };
    }

    /// <summary>What a file of that folder can be.</summary>
    public JsonObject Of(string folder) => new()
    {
        ["$schema"] = "http://json-schema.org/draft-07/schema#", ["allowTrailingCommas"] = true,
        ["allOf"] = new JsonArray(folder switch
        {
            "scenes" => new() { ["type"] = "object", ["additionalProperties"] = Ref("thing") },
            "templates" => Ref("thing"),
            _ => Ref("asset"),
        }),
        ["definitions"] = definitions.DeepClone(),
    };

    static IEnumerable<Type> Named<T>() => Types.All.Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && !type.IsGenericType).OrderBy(type => type.Name);

    JsonObject DescribeThing()
    {
        var keys = new JsonObject
        {
            ["template"] = With(Path("template", Content.List("templates")), "The template that it is a copy of. All else here changes the copy."),
            ["name"] = With(Text(), "In place of its key, where several have the same name."),
            ["tag"] = With(Text(), "What code can find it by."),
            ["layer"] = With(Text(Content.Game.Layers), "Decides which cameras and rays see it."),
            ["active"] = With(Of(typeof(bool)), "False: it isn't there until something switches it on."),
            ["at"] = With(Of(typeof(Vector3)), "Metres from what it stands below: to the right, up, and towards the viewer."),
            ["turn"] = With(Of(typeof(Quaternion)), "Degrees to the left, or about [x, y, z]."),
            ["scale"] = With(Any(Of(typeof(float)), Of(typeof(Vector3))), "One number, or [x, y, z]."),
            ["children"] = With(new JsonObject { ["type"] = "object", ["additionalProperties"] = Ref("thing") }, "What stands below it, by name."),
        };
        // One key for the type's name and one for each ShortAttribute. Under a short key, a plain
        // value sets mark.Field instead of the first field.
        foreach (var type in Named<Component>())
        {
            keys[type.Name] = Component(type, null);
            foreach (var mark in type.GetCustomAttributes<ShortAttribute>()) keys[mark.Key] = Component(type, mark.Field);
        }
        return new()
        {
            ["type"] = "object", ["properties"] = keys, ["additionalProperties"] = false,
            ["patternProperties"] = new JsonObject { ["^@"] = With(Ref("thing"), "Changes something below it that comes from the template.") },
        };
    }

    /// <summary>Offers what code of the game has added to the engine's own, for whatever stands above. Other targets are up to the designer.</summary>
    static JsonObject DescribeOperation()
    {
        // Only choices declared by a subclass of Component remain. A setter appears as its
        // property: set_Open on Door gives "^Door.Open". Distinct merges overloads, which share a
        // name.
        var known = Named<Component>().SelectMany(type => Operations.Of(type).SelectMany(choices => choices).Where(choice => choice.DeclaringType!.IsSubclassOf(typeof(Component)))
            .Select(choice => $"^{type.Name}.{choice.Name.Replace("set_", "")}")).Distinct();
        var operation = Text(known);
        operation["pattern"] = Operation;
        return operation;
    }

    /// <summary>A list stands for several of the same type.</summary>
    JsonObject Component(Type type, string? plain)
    {
        var one = Record(type, plain);
        var all = new JsonObject { ["if"] = IsList(), ["then"] = new JsonObject { ["items"] = one }, ["else"] = one.DeepClone() };
        return With(MainField(type, plain) is { } field ? Offer(all, Of(field.FieldType)) : all, Help.Of(type));
    }

    // ---- Values, in the order in which the reader tries them

    JsonObject Of(Type type)
    {
        // The first case that fits wins, and a type that fits none ends as a record.
        if (Nullable.GetUnderlyingType(type) is { } inner) return Any(Of(inner), new() { ["type"] = "null" });
        if (PlainKind.For(type) != null) return Kind.Of(type) is EitherKind ? Either(Record(type), Plain(type)) : Plain(type);
        if (Kind.Of(type) is ReferenceKind) return new() { ["type"] = new JsonArray("string", "null") };
        if (Kind.Of(type) is TemplateKind) return Path("template", Content.List("templates"));
        if (Kind.Of(type) is AssetKind) return type.IsAbstract ? AssetPath(type) : Either(Record(type), AssetPath(type));
        if (type.IsSubclassOf(typeof(EventListBase))) return OneOrMore(Ref("operation"));
        if (type.IsArray) return OneOrMore(Of(type.GetElementType()!));
        // Two type arguments mean a dictionary, of which only the values are described:
        // Dictionary<string, float> takes any key with a number. Otherwise the first argument is
        // the item, and List<float> takes 2 as well as [2, 3].
        if (type.IsGenericType) return type.GetGenericArguments() is [_, var value] ? new() { ["type"] = "object", ["additionalProperties"] = Of(value) } : OneOrMore(Of(type.GetGenericArguments()[0]));
        return Record(type);
    }

    /// <summary>With the keys that the code knows of, if it is a dictionary of such. Others may stand there as well.</summary>
    JsonObject Of(FieldInfo field)
    {
        var schema = Of(field.FieldType);
        if (field.GetCustomAttribute<KeysAttribute>() is not { } keys) return schema;
        // Marks are looked for on types and on their fields. The attribute type in keys.Mark must
        // have a Name property that holds a string.
        var names = Types.All.SelectMany(type => type.GetFields(anywhere).Prepend<MemberInfo>(type)).SelectMany(member => member.GetCustomAttributes(keys.Mark, false))
            .Select(mark => (string)keys.Mark.GetProperty("Name")!.GetValue(mark)!).Distinct().Order(StringComparer.Ordinal);
        // The known keys need their own copies of the value schema, because additionalProperties
        // doesn't apply to a key listed in properties.
        schema["properties"] = new JsonObject(names.Select(name => KeyValuePair.Create(name, schema["additionalProperties"]?.DeepClone())));
        return schema;
    }

    static JsonObject Plain(Type type)
    {
        if (type == typeof(string)) return Text();
        // Has to come before IsPrimitive, which is true of bool too and would make it an integer.
        if (type == typeof(bool)) return new() { ["type"] = "boolean" };
        if (type == typeof(Vector2)) return Numbers(2);
        if (type == typeof(Vector3)) return Numbers(3);
        if (type == typeof(Vector4)) return Numbers(4);
        if (type == typeof(Quaternion)) return Any(new() { ["type"] = "number" }, Numbers(3));
        // Flags can be combined in one text, so their names are only examples; any other enum must
        // be one of its names.
        if (type.IsEnum) return type.IsDefined(typeof(FlagsAttribute)) ? Text(Enum.GetNames(type)) : new() { ["enum"] = List(Enum.GetNames(type)) };
        if (type.IsPrimitive) return new() { ["type"] = type == typeof(float) || type == typeof(double) ? "number" : "integer" };
        return new() { ["type"] = new JsonArray("string", "number") };
    }

    /// <summary>What isn't { } sets one field: the first, unless another is named.</summary>
    JsonObject Record(Type type, string? plain = null)
    {
        // A short key gets an entry of its own, with ".Field" after the type's name: the same
        // properties, but another field for plain values.
        var name = Help.Name(type) + (plain == null ? "" : "." + plain);
        if (definitions.ContainsKey(name)) return Ref(name);
        definitions[name] = null;                       // types may contain themselves
        var fields = Fields(type);
        // A fresh instance shows what each field holds by default, and Help.Of gets that value
        // with the field. A concrete class therefore needs a parameterless constructor.
        var sample = type.IsAbstract ? null : Activator.CreateInstance(type);
        var known = new JsonObject(fields.Select(field => KeyValuePair.Create(field.Name, (JsonNode?)With(Of(field), Help.Of(field, field.GetValue(sample))))));
        if (type.IsSubclassOf(typeof(Component))) known[nameof(Brindle.Component.Enabled)] = Of(typeof(bool));
        var main = MainField(type, plain);
        // Without a main field the else branch is false, which refuses whatever isn't an object.
        // This replaces the null set above, so references made in the meantime now lead to the
        // finished record.
        definitions[name] = With(Either(new() { ["properties"] = known, ["additionalProperties"] = false }, main == null ? false : Of(main.FieldType)), Help.Of(type));
        return Ref(name);
    }

    static FieldInfo[] Fields(Type type) =>
        [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(field => !field.IsInitOnly && Kind.Of(field.FieldType) != null)];

    /// <summary>
    /// A named field isn't checked against Fields. If no public field has that name the result is
    /// null, and Record then refuses plain values.
    /// </summary>
    static FieldInfo? MainField(Type type, string? plain) => plain == null ? Fields(type).FirstOrDefault() : type.GetField(plain);

    // ---- Their forms

    static JsonObject Ref(string name) => new() { ["$ref"] = "#/definitions/" + name };
    static JsonObject IsList() => new() { ["type"] = "array" };
    static JsonObject Any(params JsonObject[] choices) => new() { ["anyOf"] = new JsonArray(choices) };
    static JsonObject Numbers(int count) => new() { ["type"] = "array", ["items"] = new JsonObject { ["type"] = "number" }, ["minItems"] = count, ["maxItems"] = count };
    static JsonArray List(IEnumerable<string> texts) => [.. texts.Select(text => JsonValue.Create(text))];

    static JsonObject Either(JsonObject record, JsonNode other) =>
        Offer(new() { ["if"] = new JsonObject { ["type"] = "object" }, ["then"] = record, ["else"] = other }, other as JsonObject);

    /// <summary>
    /// An array is always taken as the list: for Vector3[], [1, 2, 3] fails as three items that
    /// aren't vectors, and a single vector has to be [[1, 2, 3]].
    /// </summary>
    static JsonObject OneOrMore(JsonObject one) => Offer(new() { ["if"] = IsList(), ["then"] = new JsonObject { ["items"] = one }, ["else"] = one.DeepClone() }, one);

    /// <summary>Editors don't look for what to offer behind a condition, so it stands here once more, beside "anything else". Records would lead back to themselves.</summary>
    static JsonObject Offer(JsonObject schema, JsonObject? offered)
    {
        // If the offered schema is itself a condition, its else part is taken: for a list, that is
        // the single item.
        offered = offered?["else"] as JsonObject ?? offered;
        // The empty schema accepts everything, so this anyOf refuses nothing; checking is left to
        // if, then and else.
        if (offered != null && offered["$ref"]?.GetValue<string>().Contains('.') != true) schema["anyOf"] = new JsonArray(offered.DeepClone(), new JsonObject());
        return schema;
    }

    /// <summary>Examples are offered, but others may stand there as well: files come and go.</summary>
    static JsonObject Text(IEnumerable<string>? examples = null)
    {
        var text = new JsonObject { ["type"] = "string" };
        if (examples != null) text["examples"] = List(examples);
        return text;
    }

    /// <summary>
    /// The filter runs only when Path lists the examples, so Assets.Find goes through the assets
    /// once for each type name, not for each field.
    /// </summary>
    JsonObject AssetPath(Type type) => Path(type.Name, Content.List("assets").Where(path => type.IsInstanceOfType(Assets.Find(path))));

    JsonObject Path(string what, IEnumerable<string> examples)
    {
        var name = "path of " + what;
        if (!definitions.ContainsKey(name)) definitions[name] = Any(Text(examples), new() { ["type"] = "null" });
        return Ref(name);
    }

    /// <summary>A reference allows nothing beside it, so its words go around it.</summary>
    static JsonObject With(JsonObject schema, string? help)
    {
        if (help == null) return schema;
        if (schema.ContainsKey("$ref")) schema = new() { ["allOf"] = new JsonArray(schema) };
        schema["description"] = help;
        return schema;
    }
}
