/*
 * Builds a small game out of random numbers, saves it as JSON beside the program and runs it, so
 * that benchmarks have a world of any size. Start writes scene, settings and the person template,
 * which have to be there before the loop starts. Write also fills Boxes, from which a benchmark
 * can work out hits without the physics.
 */
using System.Globalization;
using System.Text;
namespace Brindle.Bench;

/// <summary>A level made of chance: a ground of 100 by 100 metres with boxes on it, and people who walk about.</summary>
static class Yard
{
    static readonly string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "yard")).FullName;

    /// <summary>
    /// Belongs to the latest call of Write, which empties it first.
    /// </summary>
    public static readonly List<(Vector3 Middle, Vector3 Size, Quaternion Turn)> Boxes = [];

    /// <summary>Its text, as a designer would have written it.</summary>
    public static string Write(int boxes, int people)
    {
        // The fixed seed gives the same text for the same counts. Another draw in between would
        // shift all that follow.
        var chance = new Random(1);
        float Between(float low, float high) => low + (high - low) * chance.NextSingle();
        // Colliders stand on their position, so a ground 3 high at -3 has its top at 0.
        var text = new StringBuilder("""{ "Ground": { "at": [0, -3, 0], "collider": "box 100 3 100" }""");
        Boxes.Clear();
        for (var i = 0; i < boxes; i++)
        {
            // Every third box is turned, by a multiple of 3 below 90: box 93 by 3 degrees, box 94
            // not at all.
            var (at, size, turn) = (new Vector3(Between(-50, 50), 0, Between(-50, 50)), new Vector3(Between(.5f, 3), Between(.5f, 3), Between(.5f, 3)), i % 3 == 0 ? i % 90 : 0);
            // The text gives the foot of a box, this list its middle: one 2 high has it at 1.
            Boxes.Add((at + Vector3.UnitY * (size.Y / 2), size, Angles.Turn((float)turn)));
            // With the invariant culture, since a decimal comma would break the JSON.
            text.Append(CultureInfo.InvariantCulture, $$""", "Box {{i}}": { "at": [{{at.X}}, 0, {{at.Z}}], "turn": {{turn}}, "collider": "box {{size.X}} {{size.Y}} {{size.Z}}" }""");
        }
        for (var i = 0; i < people; i++)
            text.Append(CultureInfo.InvariantCulture, $$""", "Person {{i}}": { "template": "person", "at": [{{Between(-45, 45)}}, 0, {{Between(-45, 45)}}] }""");
        return text.Append('}').ToString();
    }

    /// <summary>Starts a run there, on a clock that is driven, and lets everything come to rest.</summary>
    public static void Start(int boxes, int people)
    {
        Save("scenes/Yard", Write(boxes, people));
        Save("game", """{ "Scenes": ["Yard"], "Layers": ["Default", "Effects", "Ignored"] }""");
        // Eleven capsules from 0 to 1.5 up, so each person brings eleven moving colliders.
        var bones = Enumerable.Range(0, 11).Select(i => FormattableString.Invariant(
            $$""" "Bone {{i}}": { "at": [0, {{.15 * i}}, 0], "Collider": { "Shape": "capsule .08 .4", "Center": [0, 0, 0] }, "Body": { "Kinematic": true } }"""));
        Save("templates/person", $$"""{ "PathAgent": {}, "Wanderer": {}, "children": { {{string.Join(",", bones)}} } }""");
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        Loop.Start(new() { Content = folder, Clock = new DrivenClock(), Seed = 1 });
        Loop.Advance(3);
    }

    static void Save(string name, string text)
    {
        var file = Path.Combine(folder, name + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}

/// <summary>Always on the way to somewhere.</summary>
public sealed class Wanderer : Component
{
    /// <summary>
    /// The person template adds the agent beside this component; without one this would fail.
    /// Targets stay 5 metres inside the ground's edge.
    /// </summary>
    protected override void OnFrame()
    {
        var agent = Get<PathAgent>()!;
        if (!agent.HasDestination || agent.Arrived) agent.Destination = new(Chance.Between(-45, 45), 0, Chance.Between(-45, 45));
    }
}
