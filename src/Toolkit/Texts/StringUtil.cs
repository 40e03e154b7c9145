using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Text;
using Fennow.Engine;

namespace Fennow.Toolkit.Texts;

/// <summary>Simple values as compact texts and back, the same on every machine.</summary>
public static class StringUtil
{
    private static readonly ImmutableArray<string> sizeUnits = ["B", "KB", "MB", "GB", "TB", "PB", "EB"];

    public static string BoolToString(bool value) => value ? "1" : "0";

    public static bool ParseBool(string value) => value == "1";

    public static string BoolArrayToString(bool[]? values) => Join(';', values, BoolToString);

    public static bool[] ParseBoolArray(string value) => Split(';', value, ParseBool);

    public static string IntArrayToString(int[]? values) => Join(';', values, number => number.ToString(CultureInfo.InvariantCulture));

    public static int[] ParseIntArray(string value) => Split(';', value, part => int.Parse(part, CultureInfo.InvariantCulture));

    public static string FloatToString(float value) => value.ToString("0.000", CultureInfo.InvariantCulture);

    public static string FloatArrayToString(float[]? values) => Join(';', values, FloatToString);

    public static float[] ParseFloatArray(string value) => Split(';', value, ParseFloat);

    public static string ByteArrayToString(byte[] value) => Encoding.UTF8.GetString(value);

    public static byte[] ParseByteArray(string value) => Encoding.UTF8.GetBytes(value);

    public static string ColorToString(Color value) =>
        Join(';', [value.R, value.G, value.B, value.A], channel => channel.ToString(CultureInfo.InvariantCulture));

    public static Color ParseColor(string value)
    {
        var channels = ParseFloatArray(value);
        return new Color(channels[0], channels[1], channels[2], channels[3]);
    }

    public static string QuaternionToString(Quaternion value) => FloatArrayToString([value.X, value.Y, value.Z, value.W]);

    public static Quaternion ParseQuaternion(string value)
    {
        var parts = ParseFloatArray(value);
        return new Quaternion(parts[0], parts[1], parts[2], parts[3]);
    }

    public static string Vector3ToString(Vector3 vec) => Join(',', [vec.X, vec.Y, vec.Z], FloatToString);

    public static Vector3 ParseVector3(string vectorString) => new(Split(',', vectorString, ParseFloat));

    public static string Vector2ToString(Vector2 vec) => Join(',', [vec.X, vec.Y], FloatToString);

    public static Vector2 ParseVector2(string vectorString) => new(Split(',', vectorString, ParseFloat));

    public static string Position3DToString(bool isLocal, Vector3 pos) => $"{BoolToString(isLocal)}:{Vector3ToString(pos)}";

    public static void ParsePosition3D(string value, out bool isLocal, out Vector3 pos)
    {
        var parts = value.Split(':');
        isLocal = ParseBool(parts[0]);
        pos = ParseVector3(parts[1]);
    }

    public static string LocationToString(bool isLocal, Vector3 pos, Quaternion rot) =>
        $"{Position3DToString(isLocal, pos)}:{QuaternionToString(rot)}";

    public static void ParseLocation(string value, out bool isLocal, out Vector3 pos, out Quaternion rot)
    {
        ParsePosition3D(value, out isLocal, out pos);
        rot = ParseQuaternion(value.Split(':')[2]);
    }

    public static string ArrayToString<T>(T[]? array) => ListToString(array);

    public static string ListToString<T>(IReadOnlyList<T>? list) => list is null ? "null" : $"[{string.Join(", ", list)}]";

    public static string DictionaryToString<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? dictionary) =>
        dictionary is null ? "null" : string.Join("; ", dictionary.Select(entry => $"{entry.Key} = {entry.Value}"));

    public static string FileSizeToString(ulong bytes)
    {
        double size = bytes;
        var unit = 0;
        while (size >= 1024 && unit < sizeUnits.Length - 1)
        {
            size /= 1024;
            unit++;
        }

        return string.Create(CultureInfo.InvariantCulture, $"{size:0.##} {sizeUnits[unit]}");
    }

    private static float ParseFloat(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static string Join<T>(char separator, T[]? values, Func<T, string> write) =>
        string.Join(separator, (values ?? []).Select(write));

    private static T[] Split<T>(char separator, string text, Func<string, T> read) =>
        text.Length == 0 ? [] : [.. text.Split(separator).Select(read)];
}
