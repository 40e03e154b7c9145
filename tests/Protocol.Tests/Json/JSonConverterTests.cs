/*
 * Pins what JSonConverter writes and what it accepts, mostly with the nested Card record. Writing
 * is strict plain ASCII; reading tolerates comments, single quotes and unknown members. Read
 * reports problems in two grades: a misfit leaves one member at its default and still gives a
 * value, a failure means that there is no record, and ToObject turns it into a JsonReadException.
 */
using System.Globalization;
using Fennow.Protocol.Json;

namespace Fennow.Protocol.Tests.Json;

public class JSonConverterTests
{
    public enum Rarity
    {
        COMMON,
        RARE,
    }

    [Theory]
    [InlineData("é\n\"\\\u007f", "\"\\u00E9\\n\\\"\\\\\\u007F\"")]
    [InlineData(2.0, "2.0")]
    [InlineData(1e30, "1E+30")]
    [InlineData(-7L, "-7")]
    [InlineData(Rarity.RARE, "1")]
    [InlineData(new[] { true, false }, "[true,false]")]
    [InlineData(null, "null")]
    public void Values_are_written_as_plain_ascii(object? value, string json) => Assert.Equal(json, JSonConverter.ToJSon(value));

    [Fact]
    public void A_record_comes_back_as_it_went()
    {
        // The values are chosen to show losses: long.MaxValue would lose digits if it went through
        // a double, and the costs are entered with b before a to show that maps keep their order
        // and are not sorted.
        var card = new Card
        {
            Title = "Sun",
            name = "Bolt",
            rarity = Rarity.RARE,
            copies = long.MaxValue,
            price = 2.5f,
            levels = [1, 2],
            costs = new() { ["b"] = 1, ["a"] = 2 },
            next = new() { copies = 3 },
        };

        var json = JSonConverter.ToJSon(card);

        // Title comes first although Card declares it after its fields: properties are written
        // before fields.
        Assert.StartsWith("{\"Title\":\"Sun\",\"name\":\"Bolt\",\"rarity\":1,\"copies\":9223372036854775807,\"price\":2.5,", json);
        Assert.Contains("\"costs\":{\"b\":1,\"a\":2}", json);
        Assert.Equal(json, JSonConverter.ToJSon(JSonConverter.ToObject<Card>(json)));
    }

    [Fact]
    public void A_text_overwrites_only_the_members_that_it_has()
    {
        var card = new Card { name = "Bolt", copies = 3 };

        // The text is read into the existing object, so name keeps "Bolt" while copies goes from 3
        // to 4. A list cannot fill a record and throws.
        JSonConverter.Overwrite(card, """{ "copies": 4 }""");

        Assert.Equal(("Bolt", 4L), (card.name, card.copies));
        Assert.Throws<JsonReadException>(() => JSonConverter.Overwrite(card, "[]"));
    }

    [Fact]
    public void Reading_takes_what_peers_send()
    {
        var before = CultureInfo.CurrentCulture;
        // This culture uses a comma as decimal separator. The price 2.5 must be read the same
        // under it, and the old culture is restored even when an assertion fails, so that later
        // code does not run with this one.
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        try
        {
            var card = JSonConverter.ToObject<Card>("""
                { // a comment
                  'name': 'B\u00e9 "x"', "unknown": [1, {"a": null}], /* another */ "rarity": "RARE",
                  "price": 2.5, "copies": 7, "next": [], "deadline": null, "levels": null, "Doubled": 5 }
                """)!;

            Assert.Equal(("Bé \"x\"", Rarity.RARE, 2.5f, 7L), (card.name, card.rarity, card.price, card.copies));
            // An empty list stands for an empty record, so next is an object and not null. A null
            // for levels likewise gives an empty array, but deadline is nullable and stays null.
            Assert.NotNull(card.next);
            Assert.Null(card.deadline);
            Assert.Empty(card.levels);
            Assert.Equal(14, card.Doubled);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }

        Assert.Null(JSonConverter.ToObject<Card>(" "));
    }

    /// <summary>
    /// These texts are well formed, but one value does not suit its member: 3000000000 exceeds the
    /// int limit of 2147483647, names of enumerations must match in case, and a number in quotes is
    /// not taken as a number.
    /// </summary>
    [Theory]
    [InlineData("""{"rarity":"rare"}""")]
    [InlineData("""{"rarity":"1"}""")]
    [InlineData("""{"level":3000000000}""")]
    [InlineData("""{"level":99999999999999999999}""")]
    [InlineData("""{"level":1.5}""")]
    [InlineData("""{"level":"1"}""")]
    [InlineData("""{"level":{"of":[1]}}""")]
    [InlineData("""{"deadline":{}}""")]
    [InlineData("""{"level":[]}""")]
    [InlineData("""{"price":1e999}""")]
    [InlineData("""{"price":-1e60}""")]
    public void A_value_that_does_not_fit_leaves_the_default_and_is_told(string json)
    {
        var reading = JSonConverter.Read<Card>(json);

        Assert.Single(reading.Misfits);
        Assert.False(reading.IsFaithful);
        Assert.Equal((Rarity.COMMON, 0, 0f, null), (reading.Value!.rarity, reading.Value.level, reading.Value.price, reading.Value.deadline));
    }

    /// <summary>
    /// The first two are well-formed JSON and still failures: null for an int, and a list with
    /// content for a record, although an empty one is accepted. The others are cut off, malformed
    /// or followed by more text.
    /// </summary>
    [Theory]
    [InlineData("""{"level":null}""")]
    [InlineData("""{"next":[1]}""")]
    [InlineData("""{"level":1""")]
    [InlineData("""{"level":01}""")]
    [InlineData("""{"level":-}""")]
    [InlineData("""{"name":"a""")]
    [InlineData("""{"name":"\""")]
    [InlineData("""{"name":"\u12""")]
    [InlineData("""{"level":1}{}""")]
    [InlineData("""{"level" 1}""")]
    [InlineData("tru")]
    [InlineData("/*")]
    public void Text_that_cannot_be_the_record_is_a_failure(string json)
    {
        Assert.NotNull(JSonConverter.Read<Card>(json).Failure);
        Assert.Throws<JsonReadException>(() => JSonConverter.ToObject<Card>(json));
    }

    [Fact]
    public void Nesting_has_an_end_both_ways()
    {
        // A record that contains itself would recurse until the stack overflows, which .NET cannot
        // catch, so writing must stop with an exception. The reading case puts its brackets under
        // an unknown member, so the limit has to hold for skipped values too.
        var circle = new Card();
        circle.next = circle;

        Assert.Throws<InvalidOperationException>(() => JSonConverter.ToJSon(circle));
        Assert.NotNull(JSonConverter.Read<Card>("{\"unknown\":" + new string('[', 100_000)).Failure);
    }

    public sealed class Card
    {
        public string name = "";
        public Rarity rarity;
        public long copies;
        public float price;
        public int level;
        public int[] levels = [];
        public Dictionary<string, int> costs = [];
        public long? deadline;
        public Card? next;
        public readonly int fixedSize = 3;

        public string? Title { get; set; }

        /// <summary>
        /// There is no setter, so a value sent for it is dropped: the 5 in the reading test has no
        /// effect, and 7 copies give 14.
        /// </summary>
        public long Doubled => copies * 2;
    }
}
