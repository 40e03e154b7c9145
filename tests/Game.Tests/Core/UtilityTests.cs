using Fennow.Engine.Assets;
using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Texts;
using Fennow.Game.Core.Time;
using Fennow.Game.Core.Values;

namespace Fennow.Game.Tests.Core;

public sealed class UtilityTests
{
    [Flags]
    private enum Sides
    {
        Left = 1,
        None = 0,
        Right = 2,
        Both = 3,
    }

    [Theory]
    [InlineData(59_999, "00:59", "0h 00:59", "00m59s")]
    [InlineData(3_723_000, "01:02", "1h 02:03", "01h02m")]
    [InlineData(90_061_000, "25:01", "1d 01:01", "1d01h01m")]
    public void Durations_show_their_largest_units(long milliseconds, string brief, string full, string countdown) =>
        Assert.Equal(
            (brief, full, countdown),
            (TimeUtil.FormatTime(milliseconds), TimeUtil.FormatLongTime(milliseconds), UITimerUtil.GetTimerString(milliseconds / 1000f)));

    [Fact]
    public void Members_and_flags_go_by_value_not_by_declaration()
    {
        Assert.Equal(Sides.None, Sides.Both.Next());
        Assert.Equal([Sides.None, Sides.Right], FlagUtil.GetFlags(Sides.Right));
        Assert.Equal((false, Sides.None), (EnumUtility.TryParse("left", isCaseSensitive: true, out Sides side), side));
    }

    [Fact]
    public void Texts_are_coloured_and_sequences_listed()
    {
        Assert.Equal(("<color=#FF8080FF>x</color>", "<color=#FF0000FF>x</color>"), ("x".Pink(), "x".Col(2, -1, 0, 1)));
        Assert.Equal(("[{1}, {2}]", "10\n9\n"), (new[] { 1, 2 }.Log(), new[] { 9, 10 }.PrintSorted()));
    }

    [Fact]
    public void A_stored_rectangle_reads_back()
    {
        var reader = new AssetReader();
        var stored = reader.Read<Stored>("""{ "area": { "width": 10, "height": 10 } }""", "Stored.json", [])!;
        stored.Area.Trim(1, 2, 3, 4);

        Assert.Equal("[-1, -2, 14, 16]", reader.Copy(stored).Area.ToString());
    }

    private sealed class Stored
    {
        public SerializableRect Area = default;
    }
}
