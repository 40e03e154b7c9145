using System.Numerics;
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
    public void Values_become_texts_and_come_back()
    {
        var text = StringUtil.LocationToString(true, new Vector3(1.5f, -2, 0.12345f), Quaternion.Identity);
        Assert.Equal("1:1.500,-2.000,0.123:0.000;0.000;0.000;1.000", text);
        StringUtil.ParseLocation(text, out var isLocal, out var position, out var rotation);
        Assert.Equal((true, new Vector3(1.5f, -2, 0.123f), Quaternion.Identity), (isLocal, position, rotation));

        Assert.Empty(StringUtil.ParseIntArray(StringUtil.IntArrayToString([])));
        Assert.Equal(["1023 B", "1.5 KB", "1024 KB"], new ulong[] { 1023, 1536, 1048575 }.Select(StringUtil.FileSizeToString));
        Assert.Equal(("<color=#FF8080FF>x</color>", "<color=#FF0000FF>x</color>"), ("x".Pink(), "x".Col(2, -1, 0, 1)));
        Assert.Equal(("[{1}, {2}]", "10\n9\n"), (new[] { 1, 2 }.Log(), new[] { 9, 10 }.PrintSorted()));
        Assert.Equal('E', CharUtility.GetFirstCharacterWithoutDiacritics("été"));
    }

    [Theory]
    [InlineData("Portuguese (Brazil)", SystemLanguage.Portuguese)]
    [InlineData("Chinese (Traditional)", SystemLanguage.ChineseTraditional)]
    [InlineData("french", SystemLanguage.English)]
    [InlineData("", SystemLanguage.English)]
    public void A_language_is_found_by_its_name(string name, SystemLanguage language) =>
        Assert.Equal(language, LanguageUtility.GetSystemLanguageFromLanguageName(name));

    [Fact]
    public void Members_and_flags_go_by_value_not_by_declaration()
    {
        Assert.Equal(Sides.None, Sides.Both.Next());
        Assert.Equal([Sides.None, Sides.Right], FlagUtil.GetFlags(Sides.Right));
        Assert.Equal([Sides.Left, Sides.Right], Sides.Both.GetUniqueFlags());
        Assert.Equal((false, Sides.None), (EnumUtility.TryParse("left", isCaseSensitive: true, out Sides side), side));
    }

    [Fact]
    public void A_stored_map_and_a_stored_rectangle_read_back()
    {
        var reader = new AssetReader();
        var stored = reader.Read<Stored>("""{ "names": { "b": "2", "a": "1" }, "area": { "width": 10, "height": 10 } }""", "Stored.json", [])!;
        Assert.Equal(["b", "a"], stored.Names.Keys);
        stored.Names.SortKeys();
        stored.Area.Trim(1, 2, 3, 4);

        var copy = reader.Copy(stored);
        Assert.Equal(["a", "b"], copy.Names.Keys);
        Assert.Equal("[-1, -2, 14, 16]", copy.Area.ToString());
    }

    [Fact]
    public void A_throw_reaches_its_target()
    {
        var target = new Vector3(10, 0, 0);
        Assert.Equal(new Vector3(10, 4.905f, 0), PhysicUtils.BestThrowForceForSpeed(Vector3.Zero, target, 1));

        var velocity = PhysicUtils.BestThrowForceForAngle(Vector3.Zero, target, 30);
        Assert.Equal(10, velocity.X * 2 * velocity.Y / 9.81f, tolerance: 0.001f);
    }

    private sealed class Stored
    {
        public StringToStringDictionary Names = [];
        public SerializableRect Area = default;
    }
}
