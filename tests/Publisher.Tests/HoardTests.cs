/*
 * Checks the encrypted stores of the game, from the cipher up to whole runs. A store keeps its
 * values as a map, which StoreWriter turns into bytes and Encryptor encrypts; in the preferences
 * the result lies as Base64 text. The tests declare the classes they want back with
 * StoreFormat.Declare before such objects are written or read. Damaged content has to show up as
 * an error when a store is opened, not as an exception.
 */
using System.Security.Cryptography;
using System.Text;
namespace QuillmoorGames.Tests;

public class HoardTests
{
    public sealed class Bag { public string Owner = ""; public List<Thing> Things = []; }
    /// <summary>
    /// Being nested gives the class a full name with "+Thing" in it, which Renamed looks for. Marks
    /// has a default, so a test that wants to see it restored must store other numbers.
    /// </summary>
    public sealed class Thing { public string Name = ""; public int Count; public int[] Marks = [1, 2]; }
    /// <summary>
    /// Can point to itself, and isn't declared to StoreFormat by any test here.
    /// </summary>
    public sealed class Knot { public Knot? Self; }

    [Fact]
    public void The_cipher_is_Rijndael_with_blocks_of_256_bits()
    {
        // Published with the cipher, for a key and a block of 256 bits
        var key = Convert.FromHexString("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe");
        var plain = Convert.FromHexString("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8");
        var cipher = Encryptor.Transform(true, key, new byte[32], plain);
        // Only the first 32 bytes are the published block. The rest is padding, checked by the
        // length and by the way back.
        Assert.Equal("a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a", Convert.ToHexStringLower(cipher[..32]));
        Assert.Equal(64, cipher.Length);                // a full block gains one of padding
        Assert.Equal(plain, Encryptor.Transform(false, key, new byte[32], cipher));
    }

    [Fact]
    public void A_map_is_written_exactly_as_the_class_library_serialised_it()
    {
        var bytes = StoreWriter.Write(new()
        {
            ["FirstSession"] = false,
            ["CumulativeRevenue"] = 1.25,
            ["Level"] = 7ul,
            ["Count"] = 3,
            ["Next"] = new DateTime(2025, 3, 7, 14, 5, 9, DateTimeKind.Utc),
            ["AppVersion"] = "1.2.0",
        });
        // The hash covers the whole output, so names, values and their types belong to it: 7ul
        // written as 7 would be other bytes and another hash.
        Assert.Equal("4cd6fc4ad8a7288ae4aa596a74397627f30e0ce55cf6b5dfa3acd15aed47124f", Convert.ToHexStringLower(SHA256.HashData(bytes)));
    }

    [Fact]
    public void What_was_saved_is_there_in_the_next_run()
    {
        StoreFormat.Declare(typeof(Bag));
        StoreFormat.Declare(typeof(Thing));
        var saves = Play.Folder("saves-of-test");
        Run.Start(saves: saves);
        foreach (var store in new[] { Hoard.Preferences("prefs"), Hoard.PersistentPath("file") })
        {
            store.Set("big", long.MaxValue);
            store.Set("share", .1f);
            // A stored null is a value: Get("none", "some") must give null below, while "missing",
            // which was not stored, gives the default 5.
            store.Set("none", (string?)null);
            store.Set("consent", new Dictionary<string, bool> { ["a"] = true, ["b"] = false });
            store.Set("bag", new Bag { Owner = "me", Things = [new() { Name = "rope", Count = 2 }, new() { Name = "key", Count = 1 }] });
            store.Save();
            store.Set("big", 0L);                       // never saved
        }
        var texts = Preferences.GetText("prefs");
        Run.Start(saves: saves);
        foreach (var store in new[] { Hoard.Preferences("prefs"), Hoard.PersistentPath("file") })
        {
            Assert.Equal((long.MaxValue, .1f, null, 5), (store.Get<long>("big"), store.Get<float>("share"), store.Get("none", "some"), store.Get("missing", 5)));
            Assert.Equal(new() { ["a"] = true, ["b"] = false }, store.Get<Dictionary<string, bool>>("consent"));
            Assert.Equal(("me", "rope 2, key 1"), (store.Get<Bag>("bag").Owner, string.Join(", ", store.Get<Bag>("bag").Things.Select(thing => $"{thing.Name} {thing.Count}"))));
            // The value was stored as a long, and asking for another type throws instead of
            // converting.
            Assert.Throws<InvalidCastException>(() => store.Get<int>("big"));
            // Nothing has changed since the store was opened, so the text compared below differs
            // by its encryption and not by its values.
            store.Save();
        }
        Assert.NotEqual(texts, Preferences.GetText("prefs"));       // never the same twice
    }

    [Fact]
    public void Values_of_any_kind_come_back_and_one_that_cant_be_kept_costs_no_other()
    {
        StoreFormat.Declare(typeof(Thing));
        Run.Start();
        var store = Hoard.Preferences("store");
        store.Set("ids", new List<string> { "a", "b" });
        store.Set("names", new[] { "x" });
        store.Set("scores", new Dictionary<string, int> { ["me"] = 3 });
        store.Set("place", new Vector2(1, float.NaN));
        store.Set("seed", 4_000_000_000);
        store.Set("thing", new Thing { Marks = [7, 9] });
        store.Set("map", new Dictionary<string, object?> { ["depth"] = 2.5, ["inner"] = new Dictionary<string, object?> { ["end"] = "here" } });
        var knot = new Knot();
        // The assignment closes the circle and hands the knot on to Set. It can't be kept and
        // comes back as null, but the values stored beside it must survive.
        store.Set("knot", knot.Self = knot);
        store.Save();
        // The first round reads what was set above, the second what the first one wrote from
        // values it had read, so a kind that survives only one passage is found out. The handler
        // fails the test if opening reports an error.
        for (var opened = 1; opened <= 2; opened++)
        {
            store = Hoard.Preferences("store", error => Assert.Fail($"{error}"));
            Assert.Equal(("x", 3, new Vector2(1, float.NaN), 4_000_000_000, 9, null), (store.Get<string[]>("names")[0], store.Get<Dictionary<string, int>>("scores")["me"],
                store.Get<Vector2>("place"), store.Get<uint>("seed"), store.Get<Thing>("thing").Marks[1], store.Get<Knot>("knot")));
            var map = store.Get<Dictionary<string, object?>>("map");
            Assert.Equal((2.5, "here"), (map["depth"], ((Dictionary<string, object?>)map["inner"]!)["end"]));
            // Changes the list that Get returned, without a Set. Save has to write it all the
            // same, so "1" and then "2" follow "a" and "b".
            store.Get<List<string>>("ids").Add($"{opened}");
            store.Save();
        }
        Assert.Equal(["a", "b", "1", "2"], Hoard.Preferences("store").Get<List<string>>("ids"));
    }

    /// <summary>
    /// The first four spoil the encrypted bytes: 63 are too few, one less breaks the blocks of 32,
    /// and without the last block the padding is gone. The last three are encrypted properly, so
    /// the fault lies in what they contain. They are functions because the Thing can only be
    /// written once the test has declared it.
    /// </summary>
    public static TheoryData<string, Func<byte[], byte[]>> Damages => new()
    {
        { "too short", blob => blob[..63] },
        { "no whole blocks", blob => blob[..^1] },
        { "wrong padding", blob => blob[..^32] },
        { "another salt", blob => [(byte)(blob[0] + 1), .. blob[1..]] },
        { "no map", _ => Encryptor.Encrypt(Encoding.UTF8.GetBytes("Level = 99")) },
        { "a map that holds itself", _ => Encryptor.Encrypt(StoreWriter.Write(Ring())) },
        { "an object of an unknown kind", _ => Encryptor.Encrypt(Renamed(StoreWriter.Write(new() { ["thing"] = new Thing() }))) },
    };

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_store_is_reported_and_stays_until_the_next_save(string what, Func<byte[], byte[]> damage)
    {
        StoreFormat.Declare(typeof(Thing));
        Run.Start();
        var store = Hoard.Preferences("store");
        store.Set("Level", 7);
        store.Save();
        // The text is taken back to bytes first, so that the damage hits the encrypted content and
        // not the Base64 around it.
        var damaged = Convert.ToBase64String(damage(Convert.FromBase64String(Preferences.GetText("store"))));
        Preferences.SetText("store", damaged);

        var errors = new List<HoardError>();
        store = Hoard.Preferences("store", errors.Add, autoSave: true);
        // Opening must not write, even with autoSave: the damaged text is still there, unchanged,
        // and the store is empty.
        Assert.Equal((what, false, damaged), (what, store.Has("Level"), Preferences.GetText("store")));
        Assert.Equal([HoardError.CorruptedFile], errors);
        store.Set("Level", 1);
        // Save isn't called in between, so the Set above must have replaced the damaged text by
        // itself.
        Assert.Equal(1, Hoard.Preferences("store").Get<int>("Level"));
    }

    /// <summary>
    /// A map that is its own entry, and so has no end for a reader that follows it.
    /// </summary>
    static Dictionary<string, object?> Ring()
    {
        var ring = new Dictionary<string, object?>();
        ring["again"] = ring;
        return ring;
    }

    /// <summary>
    /// Latin1 turns each byte into one character and back again, so nothing but the name changes.
    /// "Thief" is as long as "Thing", which keeps lengths and positions in the data right.
    /// </summary>
    static byte[] Renamed(byte[] bytes) => Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(bytes).Replace("+Thing", "+Thief"));
}
