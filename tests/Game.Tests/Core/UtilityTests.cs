/*
 * Covers small independent helpers: timer texts, enum and flag functions, text colouring and
 * listing, and a rectangle read from JSON. The timer test needs a game with built content for its
 * language; the others call the helpers directly.
 */
using Fennow.Engine.Assets;
using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Texts;
using Fennow.Game.Core.Time;
using Fennow.Game.Core.Values;

namespace Fennow.Game.Tests.Core;

public sealed class UtilityTests
{
    /// <summary>
    /// The members are declared out of order on purpose. By value Both is the last and Next wraps
    /// to None; by declaration it would wrap to Left.
    /// </summary>
    [Flags]
    private enum Sides
    {
        Left = 1,
        None = 0,
        Right = 2,
        Both = 3,
    }

    /// <summary>
    /// Seconds are cut, not rounded, and negative times count as zero. 94,000 seconds are 1 day, 2
    /// hours and some minutes, and the minutes are dropped as a third unit; a unit of zero is left
    /// out, as in 2 d.
    /// </summary>
    [Theory]
    [InlineData("en", -5, "0:00")]
    [InlineData("en", 299.9f, "4:59")]
    [InlineData("en", 3600, "1 h")]
    [InlineData("de", 94_000, "1 T 2 h")]
    [InlineData("fr", 80_100, "22 h 15 min")]
    [InlineData("es", 2 * 86_400 + 59, "2 d")]
    public void A_time_has_at_most_two_units_in_the_language_of_the_player(string language, float seconds, string expected)
    {
        using var game = TestGame.WithBuiltContent(language: language);

        Assert.Equal(expected, UITimerUtil.GetTimerString(seconds).Replace('\u00A0', ' '));
    }

    [Fact]
    public void Members_and_flags_go_by_value_not_by_declaration()
    {
        Assert.Equal(Sides.None, Sides.Both.Next());
        // None is among the flags of Right because a value of zero is contained in every other.
        Assert.Equal([Sides.None, Sides.Right], FlagUtil.GetFlags(Sides.Right));
        Assert.Equal((false, Sides.None), (EnumUtility.TryParse("left", isCaseSensitive: true, out Sides side), side));
    }

    [Fact]
    public void Texts_are_coloured_and_sequences_listed()
    {
        // Colour parts outside 0 to 1 are clamped: 2 becomes FF and -1 becomes 00.
        Assert.Equal(("<color=#FF8080FF>x</color>", "<color=#FF0000FF>x</color>"), ("x".Pink(), "x".Col(2, -1, 0, 1)));
        Assert.Equal(("[{1}, {2}]", "10\n9\n"), (new[] { 1, 2 }.Log(), new[] { 9, 10 }.PrintSorted()));
    }

    [Fact]
    public void A_stored_rectangle_reads_back()
    {
        var reader = new AssetReader();
        var stored = reader.Read<Stored>("""{ "area": { "width": 10, "height": 10 } }""", "Stored.json", [])!;
        stored.Area.Trim(1, 2, 3, 4);

        // Trim with these values widens the rectangle: the corner moves by -1 and -2, the width
        // becomes 10 + 1 + 3 and the height 10 + 2 + 4.
        Assert.Equal("[-1, -2, 14, 16]", reader.Copy(stored).Area.ToString());
    }

    private sealed class Stored
    {
        public SerializableRect Area = default;
    }
}
