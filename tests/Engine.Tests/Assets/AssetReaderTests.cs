/*
 * Checks how JSON text becomes typed objects, with Spell as a sample that has a field for each
 * kind of value. AssetReader reads or copies an object and adds what it dislikes to a list of
 * findings, each with a line, a place and a remedy, instead of stopping at the first. AssetStore
 * puts paths and sources on top of the reader and passes the findings to a log. The exact wording
 * of the findings is tested, so a changed message needs a change here too.
 */
using System.Numerics;
using System.Text.Json.Serialization;
using Fennow.Engine.Assets;

namespace Fennow.Engine.Tests.Assets;

public class AssetReaderTests
{
    private readonly AssetReader reader = new(new Palette { ["jade"] = Color.FromHex("#4FE0C0") });
    /// <summary>
    /// xUnit makes a new instance for each test, so findings from one test don't reach another.
    /// </summary>
    private readonly List<Finding> findings = [];

    private enum Cycle
    {
        Day,
        Night,
    }

    [Fact]
    public void Every_kind_of_value_is_read_by_field_name_and_missing_ones_keep_their_defaults()
    {
        // Beyond the values, the text tries a comment, trailing commas and a kind that comes after
        // another field of its object. Range is left out and has to stay 7.
        var spell = Read<Spell>("""
            {
                // Comments are welcome.
                "title": "Fire ball",
                "cycle": "Night",
                "tint": "jade",
                "shade": "jade/50%",
                "offset": [1, 2.5, -3],
                "speed": [[0, 1], [0.5, 3], [1, 3]],
                "sky": ["#000000", "#FFFFFF"],
                "costs": { "Day": 3 },
                "effects": [
                    { "power": 4, "kind": "Damage" },
                    { "kind": "Heal" },
                ],
            }
            """);

        Assert.Empty(findings);
        Assert.Equal(("Fire ball", Cycle.Night, 7), (spell.Title, spell.Cycle, spell.Range));
        Assert.Equal((Color.FromHex("#4FE0C0"), 0.5f), (spell.Tint, spell.Shade.A));
        Assert.Equal(new Vector3(1, 2.5f, -3), spell.Offset);
        // Between the keys at 0 and 0.5 the curve rises from 1 to 3, so 0.25 gives 2. Outside its
        // keys it holds the nearest value, here 1 at -1 and 3 at 2.
        Assert.Equal((1f, 2f, 3f), (spell.Speed.Evaluate(-1), spell.Speed.Evaluate(0.25f), spell.Speed.Evaluate(2)));
        Assert.Equal(0.25f, spell.Sky.Evaluate(0.25f).R);
        Assert.Equal(3, spell.Costs[Cycle.Day]);
        Assert.Equal([new Damage { Power = 4 }, new Heal()], spell.Effects);
    }

    [Fact]
    public void Each_fault_is_told_with_line_place_and_remedy_and_the_rest_is_kept()
    {
        var spell = Read<Spell>("""
            {
                "titel": "Fire ball",
                "range": "far",
                "cycle": "Dusk",
                "tint": "jaed",
                "offset": [1, 2],
                "effects": [
                    { "kind": "Damage", "power": 2, "pover": 3 },
                    { "kind": "Demage", "power": 2 },
                    { "power": 4 },
                    { "kind": "Heal" }
                ],
                "shade": "white",
                "shade": "black"
            }
            """);

        // Lines count from 1 at the opening brace, and the findings come in the order of the text.
        // The remedy offers the nearest name where one was mistyped and the possible values or
        // form otherwise.
        string[] expected =
            [
                "spell.json:2: titel: Spell has no such field. Write \"title\".",
                "spell.json:3: range: This cannot be read as Int32. Write a whole number.",
                "spell.json:4: cycle: This cannot be read as Cycle. Write one of Day, Night.",
                "spell.json:5: tint: This cannot be read as Color. Write \"#RRGGBB\", \"#RRGGBBAA\" or the name of a colour of the theme.",
                "spell.json:6: offset: This cannot be read as Vector3. Write [x, y, z].",
                "spell.json:8: effects[0].pover: Damage has no such field. Write \"power\".",
                "spell.json:9: effects[1].kind: There is no such kind. Write one of Damage, Heal. A new one needs its line on Effect.",
                "spell.json:10: effects[2]: The kind is missing. Add \"kind\": one of Damage, Heal.",
                "spell.json:14: shade: The field is given twice. Keep one of them.",
            ];
        Assert.Equal(string.Join('\n', expected), string.Join('\n', findings));
        // An unknown field costs just itself, so the first Damage keeps its power of 2. An unknown
        // or missing kind costs the whole element, which leaves two of four.
        Assert.Equal([new Damage { Power = 2 }, new Heal()], spell.Effects);
    }

    [Theory]
    [InlineData("{ \"title\": ", 1)]
    [InlineData("{\n\"title\": \"a\"\n\"range\": 3 }", 3)]
    [InlineData("[]", 1)]
    public void What_is_no_asset_at_all_is_one_finding(string text, int line)
    {
        Assert.Null(reader.Read<Spell>(text, "spell.json", findings));
        Assert.Equal(line, Assert.Single(findings).Line);
    }

    [Fact]
    public void A_copy_shares_nothing_and_runs_the_hooks()
    {
        // The braces after Effects and Runtime fill the objects that Spell has made itself, as
        // neither property can be set.
        var spell = new Spell { Title = "Ball", Effects = { new Damage { Power = 4 } }, Tint = Color.White, Runtime = { Uses = 3 } };

        var copy = reader.Copy(spell);
        ((Damage)copy.Effects[0]).Power = 1;

        Assert.Equal(4, ((Damage)spell.Effects[0]).Power);
        // Runtime isn't part of the JSON, so the copy starts with a counter of its own at 0 while
        // the original stays at 3.
        Assert.Equal(("Ball", Color.White, 0), (copy.Title, copy.Tint, copy.Runtime.Uses));
        // The original was built without the hook and has an empty Shout, so this text can't have
        // been copied.
        Assert.Equal("Ball!", copy.Shout);
    }

    [Fact]
    public void The_same_path_is_the_same_object_until_its_source_leaves()
    {
        // The misspelt field serves as a counter: each reading of the text logs one message, so a
        // single message after Get and Find shows that it was read once.
        var source = new TextSource { ["spells/Ball.json"] = """{ "title": "Ball", "rang": 1 }""" };
        var log = new Log();
        List<string> messages = [];
        log.Written += entry => messages.Add(entry.Message);
        var store = new AssetStore(reader, log);
        store.Add(source);

        var first = store.Get<Spell>("spells/Ball");

        Assert.Same(first, store.Find<Spell>("spells/Ball"));
        Assert.Equal("spells/Ball.json:1: rang: Spell has no such field. Write \"range\".", Assert.Single(messages));
        Assert.Null(store.Find<Spell>("spells/Bell"));
        store.Remove(source);
        Assert.Null(store.Find<Spell>("spells/Ball"));
        store.Add(source);
        // Removing the source also dropped the object made from it, so the same source added again
        // is read anew.
        Assert.NotSame(first, store.Get<Spell>("spells/Ball"));
    }

    /// <summary>
    /// The result is null when the text is no asset at all, so this helper is for texts that give
    /// at least an object.
    /// </summary>
    private T Read<T>(string text)
        where T : class => reader.Read<T>(text, "spell.json", findings)!;

    private sealed class Spell : IJsonOnDeserialized
    {
        public string Title { get; set; } = "";

        public int Range { get; set; } = 7;

        public Cycle Cycle { get; set; }

        public Color Tint { get; set; }

        public Color Shade { get; set; }

        public Vector3 Offset { get; set; }

        public Curve Speed { get; set; } = Curve.Linear;

        public Gradient Sky { get; set; } = Gradient.Of(Color.White);

        /// <summary>
        /// There is no setter, so the reader has to fill the dictionary that is already there. The
        /// same goes for the list of effects.
        /// </summary>
        public Dictionary<Cycle, int> Costs { get; } = [];

        public List<Effect> Effects { get; } = [];

        [JsonIgnore]
        public Counter Runtime { get; } = new();

        [JsonIgnore]
        public string Shout { get; private set; } = "";

        public void OnDeserialized() => Shout = Title + "!";
    }

    private sealed class Counter
    {
        public int Uses { get; set; }
    }

    /// <summary>
    /// These names are the values of "kind" and also the choices listed in findings. Effects are
    /// records, so the tests can compare whole lists by value.
    /// </summary>
    [JsonDerivedType(typeof(Damage), "Damage")]
    [JsonDerivedType(typeof(Heal), "Heal")]
    private abstract record Effect;

    private sealed record Damage : Effect
    {
        public int Power { get; set; } = 1;
    }

    private sealed record Heal : Effect;
}
