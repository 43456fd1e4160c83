using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
namespace Brindle;

/// <summary>One of Inter's faces, or another font: its file, and the exact widths of its letters, so that text can be measured without a window.</summary>
sealed class Typeface
{
    /// <summary>From the baseline up and from the top of the highest to the foot of the lowest letters, in ems.</summary>
    public const float Ascent = .969f, Full = 1.21f;

    /// <summary>From the top of a line to the feet of its letters, in ems.</summary>
    public const float Baseline = Ascent + (Lettering.LineHeight - Full) / 2;

    static readonly Dictionary<string, Typeface> faces = Read();
    static readonly PerRun<ConcurrentDictionary<string, Typeface>> others = new(() => new());

    public readonly byte[] File;
    readonly float em;
    readonly int letters, widths, widthCount;
    readonly List<int> pairTables = [];
    readonly Dictionary<(char, char), float> kerns = [];

    /// <summary>What isn't of Inter is in content/fonts, such as Runes.ttf.</summary>
    public static Typeface Of(string face) => faces.TryGetValue(face, out var known) ? known : others.Value.GetOrAdd(face, ReadOther);

    static Typeface ReadOther(string face)
    {
        try { return new(System.IO.File.ReadAllBytes(Path.Combine(Content.Folder, "fonts", face + ".ttf"))); }
        catch (Exception e) when (e is IOException or InvalidOperationException or IndexOutOfRangeException or ArgumentException)
        {
            Log.Error($"The font '{face}' can't be read: {e.Message}");
            return faces["SemiBold"];
        }
    }

    /// <summary>They come inside an assembly of their own: an index of paths, starts and sizes, then the files.</summary>
    static Dictionary<string, Typeface> Read()
    {
        using var package = new MemoryStream();
        using (var inter = typeof(Typeface).Assembly.GetManifestResourceStream("Inter")!) inter.CopyTo(package);
        using var stream = Assembly.Load(package.ToArray()).GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(stream);
        var data = reader.ReadInt32() + sizeof(int);
        reader.ReadInt32();                                 // the form's version
        var index = new (string Path, int Start, int Size)[reader.ReadInt32()];
        for (var i = 0; i < index.Length; i++) index[i] = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        var found = new Dictionary<string, Typeface>();
        foreach (var (path, start, size) in index.Where(entry => entry.Path.EndsWith(".ttf")))
        {
            stream.Position = data + start;
            found[Path.GetFileNameWithoutExtension(path).Replace("Inter-", "")] = new(reader.ReadBytes(size));
        }
        return found;
    }

    Typeface(byte[] file)
    {
        File = file;
        em = Word(Table("head") + 18);
        widths = Table("hmtx");
        widthCount = Word(Table("hhea") + 34);
        var maps = Table("cmap");
        letters = Enumerable.Range(0, Word(maps + 2)).Select(i => maps + Long(maps + 8 + i * 8)).First(table => Word(table) == 4);
        if (Tables.Any(at => Tag(at) == "GPOS")) FindPairs(Table("GPOS"));
    }

    /// <summary>In ems.</summary>
    public float Width(char letter) => Word(widths + 4 * Math.Min(Glyph(letter), widthCount - 1)) / em;

    /// <summary>How much nearer or further two letters stand, in ems.</summary>
    public float Kern(char left, char right)
    {
        if (!kerns.TryGetValue((left, right), out var kern)) kerns[(left, right)] = kern = Pair(Glyph(left), Glyph(right)) / em;
        return kern;
    }

    int Word(int at) => File[at] << 8 | File[at + 1];
    int Long(int at) => Word(at) << 16 | Word(at + 2);
    string Tag(int at) => Encoding.ASCII.GetString(File, at, 4);
    IEnumerable<int> Tables => Enumerable.Range(0, Word(4)).Select(i => 12 + i * 16);
    int Table(string tag) => Long(Tables.First(at => Tag(at) == tag) + 8);

    int Glyph(char letter)
    {
        var size = Word(letters + 6);                       // twice the number of ranges
        for (var at = letters + 14; at < letters + 14 + size; at += 2)
        {
            if (Word(at) < letter) continue;
            var (start, shift, offset) = (Word(at + size + 2), Word(at + 2 * size + 2), at + 3 * size + 2);
            if (start > letter) return 0;
            return Word(offset) == 0 ? letter + shift & 0xffff : Word(offset + Word(offset) + 2 * (letter - start));
        }
        return 0;
    }

    /// <summary>The tables that belong to the feature "kern".</summary>
    void FindPairs(int positions)
    {
        const int Pairs = 2, Elsewhere = 9;
        var (features, lookups) = (positions + Word(positions + 6), positions + Word(positions + 8));
        var wanted = new SortedSet<int>();
        for (var i = 0; i < Word(features); i++)
        {
            if (Tag(features + 2 + i * 6) != "kern") continue;
            var feature = features + Word(features + 6 + i * 6);
            for (var j = 0; j < Word(feature + 2); j++) wanted.Add(lookups + Word(lookups + 2 + 2 * Word(feature + 4 + j * 2)));
        }
        foreach (var lookup in wanted)
            for (var i = 0; i < Word(lookup + 4); i++)
            {
                var table = lookup + Word(lookup + 6 + i * 2);
                if (Word(lookup) == Elsewhere && Word(table + 2) == Pairs) pairTables.Add(table + Long(table + 4));
                else if (Word(lookup) == Pairs) pairTables.Add(table);
            }
    }

    int Pair(int left, int right)
    {
        foreach (var table in pairTables)
        {
            var index = Find(table + Word(table + 2), left, coverage: true);
            var (first, second) = (Word(table + 4), Word(table + 6));       // which values a pair has; 4 is the advance
            if (index < 0 || (first & 4) == 0) continue;
            var (before, size) = (2 * BitOperations.PopCount((uint)first & 3), 2 * BitOperations.PopCount((uint)(first | second << 16)));
            if (Word(table) == 2)                           // by classes of letters
            {
                var (row, column) = (Find(table + Word(table + 8), left, coverage: false), Find(table + Word(table + 10), right, coverage: false));
                return (short)Word(table + 16 + before + size * (row * Word(table + 14) + column));
            }
            var pairs = table + Word(table + 10 + index * 2);
            for (var i = 0; i < Word(pairs); i++)
                if (Word(pairs + 2 + i * (2 + size)) == right) return (short)Word(pairs + 4 + i * (2 + size) + before);
        }
        return 0;
    }

    /// <summary>A glyph's place in a coverage list (-1: not in it), or its class (0: none).</summary>
    int Find(int table, int glyph, bool coverage)
    {
        var single = Word(table) == 1;
        if (single && !coverage) return glyph - Word(table + 2) is >= 0 and var i && i < Word(table + 4) ? Word(table + 6 + 2 * i) : 0;
        for (var (i, at) = (0, table + 4); i < Word(table + 2); i++, at += single ? 2 : 6)
            if (single) { if (Word(at) == glyph) return i; }
            else if (glyph >= Word(at) && glyph <= Word(at + 2)) return Word(at + 4) + (coverage ? glyph - Word(at) : 0);
        return coverage ? -1 : 0;
    }
}
