/*
 * Checks the small value helpers for texts, languages, stored maps, times, flags, throws and
 * curves. Most are pure functions compared with fixed results; only the map carries state from
 * step to step.
 */
using System.Numerics;
using Fennow.Engine.Assets;
using Fennow.Game.Core.Time;
using Fennow.Toolkit.Texts;
using Fennow.Toolkit.Values;
using VorlixTools.Utils;

namespace Fennow.Toolkit.Tests;

public sealed class ValueToolTests
{
    [Fact]
    public void Values_become_texts_and_come_back()
    {
        // Numbers are written with three decimals, so 0.12345 comes back as 0.123.
        var text = StringUtil.LocationToString(true, new Vector3(1.5f, -2, 0.12345f), Quaternion.Identity);
        Assert.Equal("1:1.500,-2.000,0.123:0.000;0.000;0.000;1.000", text);
        StringUtil.ParseLocation(text, out var isLocal, out var position, out var rotation);
        Assert.Equal((true, new Vector3(1.5f, -2, 0.123f), Quaternion.Identity), (isLocal, position, rotation));

        Assert.Empty(StringUtil.ParseIntArray(StringUtil.IntArrayToString([])));
        // The unit is chosen before rounding: 1048575 is one byte short of a megabyte and
        // therefore reads 1024 KB.
        Assert.Equal(["1023 B", "1.5 KB", "1024 KB"], new ulong[] { 1023, 1536, 1048575 }.Select(StringUtil.FileSizeToString));
        // The stroke of ø is no separable accent, so the letter stays and only becomes a capital.
        Assert.Equal("AETØЕΗ", string.Concat(new[] { "Ǻre", "ếch", "Țara", "ø", "ёлка", "ἦθος" }.Select(CharUtility.GetFirstCharacterWithoutDiacritics)));
    }

    /// <summary>
    /// The addition in brackets is dropped for Portuguese but decides the kind of Chinese. Case
    /// matters, and an unknown name falls back to English.
    /// </summary>
    [Theory]
    [InlineData("Portuguese (Brazil)", SystemLanguage.Portuguese)]
    [InlineData("Chinese (Traditional)", SystemLanguage.ChineseTraditional)]
    [InlineData("french", SystemLanguage.English)]
    [InlineData("", SystemLanguage.English)]
    public void A_language_is_found_by_its_name(string name, SystemLanguage language) =>
        Assert.Equal(language, LanguageUtility.GetSystemLanguageFromLanguageName(name));

    [Fact]
    public void A_stored_map_keeps_its_order_until_it_is_sorted()
    {
        var reader = new AssetReader();
        var names = reader.Read<StringToStringDictionary>("""{ "b": "2", "a": "1" }""", "Names.json", [])!;
        Assert.Equal(["b", "a"], names.Keys);

        names.SortKeys();

        Assert.Equal(["a", "b"], reader.Copy(names).Keys);

        names.OnBeforeSerialize();
        // After sorting, the first key is "a". Without its key the entry is dropped on loading,
        // and "b" must keep its own value's place.
        names.keys[0] = null;
        names.OnAfterDeserialize();
        Assert.Equal(["b"], names.Keys);
    }

    /// <summary>
    /// Below an hour the short form shows minutes and seconds, from then on hours and minutes: 3723
    /// seconds are 1 h 2 min 3 s, so "01:02". The long form changes likewise at a day. Fractions of
    /// a second are cut off, and negative times wrap backwards.
    /// </summary>
    [Theory]
    [InlineData(59_999, "00:59", "0h 00:59")]
    [InlineData(3_599_999, "59:59", "0h 59:59")]
    [InlineData(3_723_000, "01:02", "1h 02:03")]
    [InlineData(90_061_000, "25:01", "1d 01:01")]
    [InlineData(-1_000, "59:59", "23h 59:59")]
    public void A_time_is_written_short_or_long(long milliseconds, string time, string longTime) =>
        Assert.Equal((time, longTime), (TimeUtil.FormatTime(milliseconds), TimeUtil.FormatLongTime(milliseconds)));

    [Fact]
    public void Flags_come_apart_into_single_bits() =>
        Assert.Equal([FileAccess.Read, FileAccess.Write], FileAccess.ReadWrite.GetUniqueFlags());

    [Fact]
    public void A_throw_reaches_its_target()
    {
        var target = new Vector3(10, 0, 0);
        // The last argument works as one second of flight: 10 along X covers the distance, and
        // half of 9.81 upwards brings the throw back to its starting height.
        Assert.Equal(new Vector3(10, 4.905f, 0), PhysicUtils.BestThrowForceForSpeed(Vector3.Zero, target, 1));

        var velocity = PhysicUtils.BestThrowForceForAngle(Vector3.Zero, target, 30);
        // The flight lasts twice the upward speed divided by gravity; times the forward speed,
        // that is the range.
        Assert.Equal(10, velocity.X * 2 * velocity.Y / 9.81f, tolerance: 0.001f);
    }

    /// <summary>
    /// A time before the start must give the start value and not an extended swing of the curve.
    /// </summary>
    [Fact]
    public void The_elastic_curves_of_the_tools_rest_before_the_start() =>
        Assert.Equal(0, TweenFunctions.EaseOutElastic(0, 1, -0.5f));
}
